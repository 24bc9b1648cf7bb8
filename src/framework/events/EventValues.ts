import type { KyUIIDDefine } from '../panels/KyUIIDDefine.ts';
import type { ShownPanel } from '../panels/ShownPanel.ts';
import type { KyResource } from '../resources/KyResource.ts';
import type { StateName } from '../states/KyFSMState.ts';
import type { KyEventType } from './KyEventType.ts';

/**
 * What each event carries after its id; nobody can send or hear one that isn't here. These are the framework's own. The
 * floors above add theirs by declaring this interface again: see `AnswerEvents.ts` and `GameEvents.ts`.
 */
export interface EventValues {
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
  /** The server's words, or its code when it gives none. */
  [KyEventType.EVENT_UI_DATA_LOGIN_FAIL]: [reason: string | number];

  [KyEventType.EVENT_UI_DATA_KEEP_ALIVE]: [];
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

/** The ids as plain numbers: for an id of an enum any `number` would pass, and switch the check off. */
export type EventId = `${keyof EventValues}` extends `${infer Id extends number}` ? Id : never;

/** Gets the event's id, then its values: of every panel that is shown, whatever that takes. */
export type EventHandler<Id extends EventId> = (event: Id, ...values: HeardValues<Id>) => void;

export type HeardValues<Id extends EventId> = Id extends KyEventType.EVENT_UI_SHOW_VIEW
  ? [panel: KyUIIDDefine, data?: unknown, closed?: () => void]
  : EventValues[Id];

/** An event as it is sent, for who keeps or carries it. */
export type SentEvent = { [Id in EventId]: [event: Id, ...values: EventValues[Id]] }[EventId];

/** For a part that leaves its listening to its owner. */
export type Hear = <Id extends EventId>(event: Id, handler: EventHandler<Id>) => void;
