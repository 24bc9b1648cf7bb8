/*
 * Sends an event; its id decides which values the compiler accepts after it.
 */
import type { EventId, EventValues } from '../../framework/events/EventValues.ts';
import { Ky } from '../../framework/Ky.ts';

export const sendEvent = <Id extends EventId>(event: Id, ...values: EventValues[Id]) =>
  Ky.KyGameWorld.GetEventComponent().SendEvent(event, ...values);
