import { ConfigManager } from '#core/config/ConfigManager';
import { numberList } from '#core/config/cells';
import { ActBigType } from '#core/constants/ActBigType';
import { ActSubType } from '#core/constants/ActSubType';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { perRole } from '#core/perRole';
import { roleState } from '#core/roleState';
import { LocalStorageUtil } from '#core/util/LocalStorageUtil';
import { HeroDataCenter } from '#modules/heroes/hero/HeroDataCenter';
import { UpgradeActivity } from '../upgradeAct/UpgradeActivity.ts';

type Stage = ConfigManager.cfg_hero_up_act;

/** The activity of growing certain heroes. The player follows one of them. */
export class HeroUpActDataCenter extends UpgradeActivity<Stage> {
  static readonly news = [
    ModuleCommand.UPDATE_HERO_UP_ACT_VIEW,
    ModuleCommand.UPDATE_HERO_UP_ACT_INFO,
    ModuleCommand.ON_HERO_UP_ACT_SELECT_HERO,
  ];

  static get instance(): HeroUpActDataCenter {
    return perRole(HeroUpActDataCenter);
  }

  /** The power that the server counts for the player, and the highest star among the heroes. */
  max_power = 0;
  hero_max_star = 0;

  protected readonly panel = PanelEventConstants.HERO_UP_ACT;
  protected readonly bigType = ActBigType.HERO_UP_ACT;
  protected readonly subType = ActSubType.HERO_UP_ACT;

  protected get rows(): Iterable<Stage> {
    return ConfigManager.cfg_hero_up_actAllCache.values();
  }

  protected get reached(): number {
    return this.hero_max_star;
  }

  needOf({ need_star }: Stage): number {
    return need_star;
  }

  getMiscCfg(): ConfigManager.cfg_hero_up_act_misc | undefined {
    return ConfigManager.cfg_hero_up_act_miscCache.get(this.reward_id);
  }

  // ---- its heroes ----

  get heroTypes(): number[] {
    return numberList(this.getMiscCfg()?.hero_list ?? '');
  }

  private get keySelectHero(): string {
    return `${roleState.myRoleID}_heroUpActSelectHero${this.reward_id}`;
  }

  setLocalStorageSelectHero(typeId: number): void {
    LocalStorageUtil.setNumber(this.keySelectHero, typeId);
  }

  /**
   * The type of the hero whom the player follows: the one he has chosen, or the first whom he has; 0 before the server
   * has told.
   */
  getSelectHero(): number {
    const { heroTypes } = this;
    const chosen = LocalStorageUtil.getNumber(this.keySelectHero);
    if (heroTypes.includes(chosen)) return chosen;
    return heroTypes.find((typeId) => HeroDataCenter.instance.getHeroByTypeId(typeId)) ?? heroTypes[0] ?? 0;
  }
}
