import { MiscConst } from '#core/constants/MiscConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import { roleState } from '#core/roleState';
import { SettingDataCenter } from '#modules/start/setting/SettingDataCenter';
import { nations } from './camps.ts';
import { LotterySettingType } from './LotterySettingType.ts';

interface DrawKind {
  /** The page of the tavern where the kind is drawn; 0 for kinds that are drawn elsewhere. */
  readonly view: number;
  readonly skipKey: string | null;
  readonly skipLevel: () => number;
}

const never = () => 99_999;
const always = () => 0;

/** The ways to draw, as `lottery_type` names them, and what differs between them. */
export class DrawKinds {
  static readonly TYPE_LOTTERY_0 = 0;
  static readonly TYPE_LOTTERY_1 = 1;
  /** The camps follow each other as their nations do. */
  static readonly TYPE_LOTTERY_NATION_1 = 2;
  static readonly TYPE_LOTTERY_NATION_4 = 5;
  static readonly TYPE_LOTTERY_SOUL = 6;
  static readonly TYPE_HERO_ACT_LOTTERY = 7;
  static readonly TYPE_THOUSAND_LOTTERY = 8;

  // Pages of the recruit dialog. Their pictures and red points have the same numbers.
  static readonly VIEW_TYPE_NORMAL = 1;
  static readonly VIEW_TYPE_HIGH = 2;
  static readonly VIEW_TYPE_NATION = 3;
  static readonly VIEW_TYPE_SOUL = 4;

  static kindOfNation(nation: number): number {
    return nation + 1;
  }

  /** The nation whose camp a kind draws from; 0 for the other kinds. */
  static nationOf(lotteryType: number): number {
    const isCamp = lotteryType >= DrawKinds.TYPE_LOTTERY_NATION_1 && lotteryType <= DrawKinds.TYPE_LOTTERY_NATION_4;
    return isCamp ? lotteryType - 1 : 0;
  }

  static getViewTypeByLotteryType(lotteryType: number): number {
    return kinds.get(lotteryType)?.view ?? 0;
  }

  // ---- skipping the reveal ----

  static getSkipSettingKey(lotteryType: number): string | null {
    return kinds.get(lotteryType)?.skipKey ?? null;
  }

  /** Whether the player wants to see the results of a kind at once. */
  static checkIsSkip(lotteryType: number): boolean {
    const key = DrawKinds.getSkipSettingKey(lotteryType);
    return key !== null && Number(SettingDataCenter.instance.getVal(key)) > 0;
  }

  static isCanSkip(lotteryType: number): boolean {
    return roleState.myLevel >= (kinds.get(lotteryType)?.skipLevel() ?? 0);
  }

  /** Remembers the choice without telling the server. */
  static setLotterySkip(lotteryType: number, isSkip: boolean): void {
    const key = DrawKinds.getSkipSettingKey(lotteryType);
    if (key) SettingDataCenter.instance.updateSetting(key, Number(isSkip));
  }

  static asyncLotterySkip(lotteryType: number, isSkip: boolean): void {
    const key = DrawKinds.getSkipSettingKey(lotteryType);
    if (!key) return;
    DrawKinds.setLotterySkip(lotteryType, isSkip);
    SettingDataCenter.instance.m_role_setting_tos(key, Number(isSkip));
    DispatchManager.dispatchEvent(ModuleCommand.LOTTERY_SKIP_SETTING_CHANGE, lotteryType);
  }
}

const camp: DrawKind = {
  view: DrawKinds.VIEW_TYPE_NATION,
  skipKey: LotterySettingType.TYPE_SKIP_LOTTERY_NATION,
  skipLevel: () => MiscConst.lottery_nation_skip_open_lv,
};

const kinds = new Map<number, DrawKind>([
  [
    DrawKinds.TYPE_LOTTERY_0,
    {
      view: DrawKinds.VIEW_TYPE_NORMAL,
      skipKey: LotterySettingType.TYPE_SKIP_LOTTERY_NORMAL_1,
      skipLevel: () => MiscConst.lottery_normal_skip_open_lv,
    },
  ],
  [
    DrawKinds.TYPE_LOTTERY_1,
    {
      view: DrawKinds.VIEW_TYPE_HIGH,
      skipKey: LotterySettingType.TYPE_SKIP_LOTTERY_NORMAL_2,
      skipLevel: () => MiscConst.lottery_hight_skip_open_lv,
    },
  ],
  ...nations.map((nation) => [DrawKinds.kindOfNation(nation), camp] as const),
  [
    DrawKinds.TYPE_LOTTERY_SOUL,
    {
      view: DrawKinds.VIEW_TYPE_SOUL,
      skipKey: LotterySettingType.TYPE_SKIP_LOTTERY_SOUL,
      skipLevel: () => MiscConst.lottery_soul_skip_open_lv,
    },
  ],
  [
    DrawKinds.TYPE_HERO_ACT_LOTTERY,
    { view: 0, skipKey: LotterySettingType.TYPE_SKIP_HERO_ACT_LOTTERY, skipLevel: always },
  ],
  [DrawKinds.TYPE_THOUSAND_LOTTERY, { view: 0, skipKey: null, skipLevel: never }],
]);
