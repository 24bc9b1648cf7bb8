/** The short ways to what all of the game uses. */

import { KyModNamS } from '../../framework/data/KyModNamS.ts';
import { KyEventType } from '../../framework/events/KyEventType.ts';
import { Ky } from '../../framework/Ky.ts';
import type { MissionClass } from '../data/MissionClass.ts';
import { DuDoreingEvent } from './DuDoreingEvent.ts';
import type { DuDoreingSceneProcedureDefine } from './DuDoreingSceneProcedureDefine.ts';
import { Fish } from './Fish.ts';
import { sendEvent } from './sendEvent.ts';

// where the player is

export const tableLogic = () => Fish.GetCurrentGameRoot().GetFishingTableLogicModule();
export const currentRoom = () => tableLogic().GetCurrentRoomType();
/** To another step of the fishing scene. */
export const changeProcedure = (step: DuDoreingSceneProcedureDefine) =>
  sendEvent(KyEventType.EVENT_SCENE_CHANGEPROCEDURE, step);

// data, each null while its module isn't there

const modules = () => Ky.KyGameWorld.GetDataComponent();
export const mainPlayer = () => modules().GetDataModule(KyModNamS.MainPlayerData);
export const mailData = () => modules().GetDataModule(KyModNamS.MailSystemData);
export const activityData = () => modules().GetDataModule(KyModNamS.ActivityData);

// to the player

export const playSound = (name: string) => Ky.KyGameWorld.GetAudioComponent().PlayEffect(name);
/** Of a button. Panels have it as their own. */
export const playClick = () => Ky.KyGameWorld.GetAudioComponent().PlayBtnClickEffect();
/** A short line that vanishes by itself. A `quiet` one doesn't replace another. */
export const toast = (text: string, quiet = false) => Ky.KyUIWorldShowCommonTips(text, quiet);

/** So much was done of what a mission counts; `what` is the item or the type of target, if it matters. */
export const reportMissionProgress = (kind: MissionClass, what: number | null, amount: number) =>
  sendEvent(DuDoreingEvent.EVENT_MISSION_PROGRESS_CHANGE, kind, what, amount);
