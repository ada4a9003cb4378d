import { ConfigManager } from '#core/config/ConfigManager';
import { ActBigType } from '#core/constants/ActBigType';
import { ActSubType } from '#core/constants/ActSubType';
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import type { p_hero } from '#core/net/sharedRecords';
import { perRole } from '#core/perRole';
import { HeroDataCenter } from '#modules/heroes/hero/HeroDataCenter';
import { WarState } from '#modules/wars/wars/WarState';
import { UpgradeActivity } from '../upgradeAct/UpgradeActivity.ts';

type Stage = ConfigManager.cfg_lineup_up_act;

/** The teams that count, by their places: the first two, with six heroes each. */
const countedTeams = [0, 1];
const heroCount = 12;

/** The activity of growing the first two teams of the national war. */
export class WarUpActDataCenter extends UpgradeActivity<Stage> {
  static readonly news = [ModuleCommand.UPDATE_WAR_UP_ACT_VIEW, ModuleCommand.UPDATE_WAR_UP_ACT_INFO];

  static get instance(): WarUpActDataCenter {
    return perRole(WarUpActDataCenter);
  }

  protected readonly panel = PanelEventConstants.WAR_UP_ACT;
  protected readonly bigType = ActBigType.WAR_UP_ACT;
  protected readonly subType = ActSubType.WAR_UP_ACT;

  protected get rows(): Iterable<Stage> {
    return ConfigManager.cfg_lineup_up_actAllCache.values();
  }

  protected get reached(): number {
    return this.getRoleAvgLv();
  }

  needOf({ need_power }: Stage): number {
    return need_power;
  }

  getMiscCfg(): ConfigManager.cfg_lineup_up_act_misc | undefined {
    return ConfigManager.cfg_lineup_up_act_miscCache.get(this.reward_id);
  }

  /** The ids of the heroes in a team, by its place. */
  heroesOf(place: number): readonly number[] {
    return WarState.of(GameConst.MATCH_TYPE_WAR).teams.list[place]?.hero_list ?? [];
  }

  private get heroes(): p_hero[] {
    return countedTeams
      .flatMap((place) => this.heroesOf(place))
      .flatMap((id) => HeroDataCenter.instance.getHero(id) ?? []);
  }

  /** The average level of the heroes in both teams. Empty places count as well. */
  getRoleAvgLv(): number {
    return Math.ceil(this.heroes.reduce((sum, { level }) => sum + level, 0) / heroCount);
  }

  getRoleTotalPower(): number {
    return this.heroes.reduce((sum, { power }) => sum + power, 0);
  }
}
