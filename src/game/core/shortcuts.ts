/** Short functions that all parts of the game use. */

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
/** Switches the game to another stage, such as loading or playing. */
export const changeProcedure = (step: DuDoreingSceneProcedureDefine) =>
  sendEvent(KyEventType.EVENT_SCENE_CHANGEPROCEDURE, step);

// data modules: each function returns null while its module doesn't exist

const modules = () => Ky.KyGameWorld.GetDataComponent();
export const mainPlayer = () => modules().GetDataModule(KyModNamS.MainPlayerData);
export const mailData = () => modules().GetDataModule(KyModNamS.MailSystemData);
export const activityData = () => modules().GetDataModule(KyModNamS.ActivityData);

// sounds and messages

export const playSound = (name: string) => Ky.KyGameWorld.GetAudioComponent().PlayEffect(name);
/** Plays the sound of a button. Panels have their own method for this sound. */
export const playClick = () => Ky.KyGameWorld.GetAudioComponent().PlayBtnClickEffect();
/** Shows a short message that disappears by itself. A `quiet` message is dropped while another one is visible. */
export const toast = (text: string, quiet = false) => Ky.KyUIWorldShowCommonTips(text, quiet);

/**
 * Reports progress to all missions of a kind. `what` is an item or a target type. Null is for missions without either.
 */
export const reportMissionProgress = (kind: MissionClass, what: number | null, amount: number) =>
  sendEvent(DuDoreingEvent.EVENT_MISSION_PROGRESS_CHANGE, kind, what, amount);
