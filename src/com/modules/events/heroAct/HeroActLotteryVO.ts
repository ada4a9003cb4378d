import { ConfigManager } from '#core/config/ConfigManager';
import { cellsOf } from '#core/config/cells';
import { ActBigType } from '#core/constants/ActBigType';
import { ActSubType } from '#core/constants/ActSubType';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { DispatchManager } from '#core/DispatchManager';
import { roleState } from '#core/roleState';
import { has } from '#modules/items/bag/canPay';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import type { m_hero_act_lottery_toc } from './heroActMessages.ts';

type PoolRow = ConfigManager.cfg_hero_act_lottery;

/** What a draw can bring, and how often: in hundredths of a percent. */
export interface Chance {
  readonly typeId: number;
  readonly num: number;
  readonly rate: number;
}

/** How many draws make a series. A red point shows when the player can pay for one. */
const drawsOfSeries = 5;
const { HERO_ACT } = PanelEventConstants;

/** The draw of the hero activity: the player chooses the rare hero of the pool himself. */
export class HeroActLotteryVO {
  readonly subType = ActSubType.HERO_ACT_LOTTERY;
  private state: m_hero_act_lottery_toc | null = null;

  get info(): m_hero_act_lottery_toc | null {
    return this.state;
  }

  set info(state: m_hero_act_lottery_toc | null) {
    this.state = state;
    if (!state) return;
    // The server may still name the hero of another edition, which counts for nothing.
    if (this.cfgMap && !this.cfgMap.has(state.chose_id)) state.chose_id = 0;
    DispatchManager.dispatchEvent(`${ModuleCommand.UPDATE_TIME_ACT_INFO}${ActBigType.HERO_ACT}`, this.subType);
  }

  get rewards_id(): number {
    return this.state?.rewards_id ?? 0;
  }

  get rank_score(): number {
    return this.state?.rank_score ?? 0;
  }

  get end_time(): number {
    return this.state?.end_time ?? 0;
  }

  get isOver(): boolean {
    return roleState.serverTimeSeconds > this.end_time;
  }

  get chose_id(): number {
    return this.state?.chose_id ?? 0;
  }

  // ---- the pool ----

  get cfgMap(): ReadonlyMap<number, PoolRow> | undefined {
    return ConfigManager.cfg_hero_act_lotteryCache.get(this.rewards_id);
  }

  private get rows(): PoolRow[] {
    return [...(this.cfgMap?.values() ?? [])];
  }

  /** The heroes that a nation's draw can bring. An edition with one hero for all nations has one pool. */
  getNationCfgList(nation: number): PoolRow[] {
    const isForAll = Boolean(ConfigManager.cfg_hero_act_hero_showCache.get(this.rewards_id)?.single_hero_img);
    return this.rows.filter((row) => isForAll || row.nation === nation);
  }

  getChoseCfg(choice: number): PoolRow | undefined {
    return this.cfgMap?.get(choice);
  }

  /** The nation of the chosen hero; 0 while there is none. */
  get nation(): number {
    return this.getChoseCfg(this.chose_id)?.nation ?? 0;
  }

  /** What comes besides the rare hero. Until he is chosen, the first pool shows it. */
  get show_rewards(): Chance[] {
    const row = this.getChoseCfg(this.chose_id) ?? this.rows[0];
    if (!row) return [];
    return cellsOf(row, 'reward_')
      .map(chanceOf)
      .filter(({ typeId }) => typeId > 0);
  }

  /** The rare hero, or how rare he will be. */
  get rareHero(): Chance | undefined {
    const row = this.getChoseCfg(this.chose_id) ?? this.rows[0];
    return row && chanceOf(row.rare_reward);
  }

  // ---- red point ----

  /** Whether the bag pays for a series. */
  get canDrawSeries(): boolean {
    const { type_id = 0, num = 0 } = this.state?.cost ?? {};
    return this.state !== null && has(type_id, drawsOfSeries * num);
  }

  checkRedPoint(): void {
    const isUnchosen = this.cfgMap !== undefined && this.chose_id === 0;
    const isWaiting = !this.isOver && (isUnchosen || this.canDrawSeries);
    RedPointMgr.ins.SetRedData(HERO_ACT, this.subType, isWaiting);
  }
}

export function chanceOf(cell: string): Chance {
  const [typeId = 0, num = 0, rate = 0] = cell.split(/[|,]/).map(Number);
  return { typeId, num, rate };
}
