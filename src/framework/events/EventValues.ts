import type { KyUIIDDefine } from '../panels/KyUIIDDefine.ts';
import type { ShownPanel } from '../panels/ShownPanel.ts';
import type { KyResource } from '../resources/KyResource.ts';
import type { StateName } from '../states/KyFSMState.ts';
import type { KyEventType } from './KyEventType.ts';

/**
 * The values that each event carries after its id. Events that are missing here can't be sent or listened to. Other
 * folders add their events by declaring this interface again, see `AnswerEvents.ts` and `GameEvents.ts`.
 */
export interface EventValues {
  /** No code sends this event yet. */
  [KyEventType.EVENT_SCENE_CHANGESCENE]: [scene: string];
  [KyEventType.EVENT_SCENE_CHANGEPROCEDURE]: [procedure: StateName, param?: unknown];

  [KyEventType.EVENT_RESOURCE_LOADRESFINISHED]: [loader: string];
  [KyEventType.EVENT_RESOURCE_LOADINGPROGRESS]: [total: number, done: number, loader: string];
  [KyEventType.EVENT_DATA_ONERESOURCE_FINISH]: [resource: KyResource<unknown>];

  [KyEventType.EVENT_UI_SHOW_VIEW]: ShownPanel;
  [KyEventType.EVENT_UI_HIDE_VIEW]: [panel: KyUIIDDefine];
  [KyEventType.EVENT_UI_REMOVE_VIEW]: [panel: KyUIIDDefine];
  [KyEventType.EVENT_MAIN_UI_REMOVE_VIEW]: [page: 'hideActiveView' | KyUIIDDefine];
  [KyEventType.EVENT_MAIN_UI_REMOVE_VIEW_2]: [page: 'hideActiveView'];

  [KyEventType.EVENT_NET_GET_LOGININFO_SUCCESS]: [];
  [KyEventType.EVENT_NET_GET_LOGININFO_FAILED]: [];
  [KyEventType.EVENT_START_NATIVE_LOGIN]: [];
  [KyEventType.EVENT_SHOW_ANTHORIZED_BTN]: [];
  [KyEventType.EVENT_UI_DATA_LOGIN_STATUS]: [status: string];
  [KyEventType.EVENT_UI_DATA_LOGIN_SUCCESS]: [code: 0];
  /** `reason` is the server's message, or its error code if there is no message. */
  [KyEventType.EVENT_UI_DATA_LOGIN_FAIL]: [reason: string | number];

  /** No code listens to this event yet. */
  [KyEventType.EVENT_UI_DATA_KEEP_ALIVE]: [];
  /** No code listens to this event yet. */
  [KyEventType.EVENT_ENTER_FOREGROUND_WITH_NET]: [];
  [KyEventType.EVENT_UI_SERVICE_NET_TRYCONNECT_FAIL]: [];
  [KyEventType.EVENT_DATA_OPENSOCKTROOM_ERROR]: [];
  [KyEventType.EVENT_LOGIC_RECONNECT_START]: [];
  [KyEventType.EVENT_WORLD_LOGIC_RECONNECTSUCCESS]: [];
  [KyEventType.EVENT_RESEND_PROTO_MESSAGE]: [frame: Uint8Array<ArrayBuffer>];

  [KyEventType.EVENT_MONEY_DATA_CAHNGE]: [item: number];
  [KyEventType.EVENT_TOP_PROPERTY_CAHNGE]: [item: number];
  [KyEventType.EVENT_SHOP_PURCHASE_MESSAGE]: [];
}

/** The numbers of all events. Unlike an enum, this type rejects values of type `number`. */
export type EventId = `${keyof EventValues}` extends `${infer Id extends number}` ? Id : never;

/** A listener. It receives the event's id and values. */
export type EventHandler<Id extends EventId> = (event: Id, ...values: HeardValues<Id>) => void;

/** The values that listeners receive. The data of `EVENT_UI_SHOW_VIEW` depends on the panel, so its type is unknown. */
export type HeardValues<Id extends EventId> = Id extends KyEventType.EVENT_UI_SHOW_VIEW
  ? [panel: KyUIIDDefine, data?: unknown, closed?: () => void]
  : EventValues[Id];

/** An event with its values, for code that stores or forwards events. */
export type SentEvent = { [Id in EventId]: [event: Id, ...values: EventValues[Id]] }[EventId];

/** A function that adds a listener for an event. */
export type Hear = <Id extends EventId>(event: Id, handler: EventHandler<Id>) => void;
