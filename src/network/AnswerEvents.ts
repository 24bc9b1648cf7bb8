import type { KyEventType } from '../framework/events/KyEventType.ts';
import type { AnswerId, Received } from './schema/messages.ts';
import type { PBSysAnnouncementItem } from './schema/World.ts';

/** Arguments of the events that pass on a message from the server, by message id. */
type AnswerEvents = { [Id in AnswerId]: [message: Received<Id>] };

declare module '../framework/events/EventValues.ts' {
  interface EventValues extends AnswerEvents {
    [KyEventType.EVENT_WEB_NOTICE]: [announcements: PBSysAnnouncementItem[], isWhiteUser: boolean];
  }
}
