import { Ky } from '../../framework/Ky.ts';

/** Tells whoever hears the event. */
export const sendEvent = (event: number, ...values: unknown[]) =>
  Ky.KyGameWorld.GetEventComponent().SendEvent(event, ...values);
