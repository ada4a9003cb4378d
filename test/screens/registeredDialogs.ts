import { vi } from 'vitest';
import { type AnyDialog, BaseController } from '#core/BaseController';
import { DispatchManager } from '#core/DispatchManager';
import type { EventName } from '#core/EventData';
import { Connection } from '#core/net/Connection';
import { answerClass } from '#core/net/messageRegistry';
import { featureControllers } from '#modules/controllers';
import { startStage } from '../testStage.ts';

type Registered = [name: string, type: AnyDialog, openEvent: EventName];

const files = Object.keys(import.meta.glob('/src/com/modules/*/**/*{Controller,Manager,Dialog,Dialog2,Tips}.ts'));

/** The folder of features where each controller and dialog lies. */
const wingOf = new Map(files.map((file) => [file.slice(file.lastIndexOf('/') + 1, -'.ts'.length), file.split('/')[4]]));

export const wings = [...new Set(wingOf.values())];

/** Makes all controllers, for spies on what they register. */
function makeControllers(): void {
  // They listen to it.
  startStage();
  BaseController.init();
  for (const type of featureControllers()) DispatchManager.removeEventListenerAllCaller(new type());
  Connection.reset();
}

/** The names of all messages that controllers listen to. */
export function messagesHeard(): string[] {
  const listening = vi.spyOn(BaseController.prototype, 'addSocketListener');
  makeControllers();
  const names = listening.mock.calls.map(([command]) => answerClass(command)!.name);
  listening.mockRestore();
  return [...new Set(names)];
}

/** Every dialog that a controller registers, of a wing or of all. */
export function registeredDialogs(wing?: string): Registered[] {
  const registering = vi.spyOn(BaseController.prototype, 'registerDialog');
  makeControllers();
  const found = registering.mock.calls
    .filter(
      (_call, index) =>
        !wing || wingOf.get((registering.mock.contexts[index] as BaseController).constructor.name) === wing,
    )
    .map(([type, event]): Registered => [type.name, type, event]);
  registering.mockRestore();
  return found;
}

/**
 * Their controllers open these themselves: they look first whether the player may go there, or what there is to show. The
 * walks through all screens come only to those that stand here.
 */
const guarded = {
  AdDialog: 'OPEN_AD_DIALOG',
  ArenaLineupDialog: 'OPEN_ARENA_LINEUP_DIALOG',
  CommonRewardDialog: 'OPEN_COMMON_REWARD_TIP_DIALOG',
  CsgdWarSceneDialog: 'OPEN_CSGD_WAR_SCENE_DIALOG',
  EquipComposeTipsDialog: 'OPEN_EQUIP_COMPOSE_TIPS_DIALOG',
  EquipRecycleDialog: 'OPEN_EQUIP_RECYCLE_DIALOG',
  FailedShopTips: 'OPEN_FAILED_SHOP_TIPS',
  FamilyDialog: 'OPEN_FAMILY_DIALOG',
  FamilyRedPackDialog: 'OPEN_FAMILY_REDPACK_DIALOG',
  FamilyRedPackOpenListDialog: 'OPEN_FAMILY_REDPACK_OPEN_LIST_DIALOG',
  FamilyTrialWarSceneDialog: 'OPEN_FAMILY_TRIAL_WAR_SCENE_DIALOG',
  FireFoldPayDialog: 'OPEN_FIRE_FOLD_PAY_DIALOG',
  FirstRechargeDialog: 'OPEN_FIRST_RECHARGE_DIALOG',
  ForgeDaChengDialog: 'OPEN_FORGE_DACHENG_DIALOG',
  ForgeDialog: 'OPEN_FORGE_DIALOG',
  GrowDailyMissionDialog: 'OPEN_GROW_DAILY_MISSION_DIALOG',
  GrowthSuccessDialog: 'OPEN_MASTER_WEAPON_LIANXIE_ACTIVITE_DIALOG',
  GuajiAutoFightDialog: 'OPEN_AUTO_PASS_DIALOG',
  GuajiQuickFightDialog2: 'OPEN_GUA_JI_QUICK_FIGHT_DIALOG',
  GuajiWorldSceneDialog: 'OPEN_GUA_JI_WROLD_MAP_DIALOG',
  HelpDialog: 'OPEN_HELP_DIALOG',
  HeroInfoDialog: 'OPEN_HERO_IFNO_DIALOG',
  HeroSoulSkillDetailTipDialog: 'OPEN_HERO_SOUL_SKILL_DETAIL_DIALOG',
  HeroSoulSkillXilianResultDialog: 'OPEN_HERO_SOUL_SKILL_XILIAN_DIALOG',
  HeroSoulSlotUnlockDialog: 'OPEN_HERO_SOUL_SLOT_UNLOCK_DIALOG',
  LetterDetailDialog: 'OPEN_LETTER_DETAIL_DIALOG',
  LineUpDialog: 'OPEN_LINE_UP_DIALOG',
  LotteryGainDialog: 'OPEN_LOTTERY_GAIN_DIALOG',
  LotteryWishDialog: 'OPEN_LOTTERY_WISH_DIALOG',
  MazeDialog: 'OPEN_MAZE_DIALOG',
  MazeMerchantDialog: 'OPEN_MAZE_MERCHANT_DIALOG',
  MenuSystemTipsLogDialog: 'OPEN_MENU_SYSTEM_TIPS_LOG_DIALOG',
  MissionShopDialog: 'OPEN_MISSION_SHOP_DIALOG',
  MissionShopTipDialog: 'OPEN_MISSION_SHOP_TIP_DIALOG',
  OtherShopDialog: 'OPEN_OTHER_SHOP_DIALOG',
  PaymentDialog: 'OPEN_PAYMENT_DIALOG',
  PreviewRewardDialog: 'OPEN_PREVIEW_REWARD_DIALOG',
  RideSkillDetailTipDialog: 'OPEN_RIDE_SKILL_DETAIL_DIALOG',
  RoleOtherHeroInfoDialog: 'OPEN_ROLE_OTHER_HERO_INFO_DIALOG',
  SevenGoalDialog: 'OPEN_SEVEN_GOAL_DIALOG',
  ShopShowDialog: 'OPEN_SHOP_SHOW_DIALOG',
  TeHuiShopDialog: 'OPEN_TE_HUI_SHOP_DIALOG',
  TreasureDialog: 'OPEN_TREASURE_DIALOG',
  TrialDialog: 'OPEN_TRIAL_DIALOG',
  WarAssembleLineUpDialog: 'OPEN_WAR_ASSEMBLE_LINE_UP_DIALOG',
  WarAutoDialog: 'OPEN_WAR_AUTO_DIALOG',
  WarAutoLineUpDialog: 'OPEN_WAR_AUTO_LINE_UP_DIALOG',
  WarFaisedDialog: 'OPEN_WAR_FAISED_DIALOG',
  WarLockAwardDialog: 'OPEN_WAR_LOCK_AWARD_DIALOG',
  WarWorldSceneDialog: 'OPEN_WAR_WORLD_SCENE_DIALOG',
  WelfareDialog: 'OPEN_WELFARE_DIALOG',
  WorldBossDialog: 'OPEN_WORLD_BOSS_DIALOG',
} as const satisfies Record<string, EventName>;

/** A part of the names of some dialogs, to walk through these alone. */
const { SCREEN = '' } = process.env;

/** Every dialog that players come to, of a wing or of all, with the event that opens it. */
export const allDialogs = (wing?: string): (readonly [name: string, event: EventName])[] =>
  [
    ...registeredDialogs(wing).map(([name, , event]) => [name, event] as const),
    ...Object.entries(guarded).filter(([name]) => !wing || wingOf.get(name) === wing),
  ].filter(([name]) => name.includes(SCREEN));
