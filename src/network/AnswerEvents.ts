import type { KyEventType } from '../framework/events/KyEventType.ts';
import type { AnswerId, Received } from './schema/messages.ts';
import type { PBSysAnnouncementItem } from './schema/World.ts';

/** Each message from the server is sent as an event with the message's id. */
type AnswerEvents = { [Id in AnswerId]: [message: Received<Id>] };

declare module '../framework/events/EventValues.ts' {
  interface EventValues extends AnswerEvents {
    [KyEventType.EVENT_WEB_NOTICE]: [announcements: PBSysAnnouncementItem[], isWhiteUser: boolean];
  }
}
