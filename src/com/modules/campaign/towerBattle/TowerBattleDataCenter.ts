import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { request } from '#core/net/send';
import { perRole } from '#core/perRole';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { m_tower_battle_fetch_tos, type m_tower_battle_info_toc } from './towerBattleMessages.ts';

const Fetch = { victory: 0, gift: 1 };

/** How far the player has come in the tower game. The game itself is played without the server. */
export class TowerBattleDataCenter {
  static readonly news = [ModuleCommand.TOWER_BATTLE_DATA_INFO];

  static get instance(): TowerBattleDataCenter {
    return perRole(TowerBattleDataCenter);
  }

  /** The first level that isn't passed. */
  cur_game_level = 1;
  private taken: readonly number[] = [];

  onTowerBattleInfo({ fetch_list, total_fetch_list }: m_tower_battle_info_toc): void {
    this.cur_game_level = (fetch_list[0] ?? 0) + 1;
    this.taken = total_fetch_list;
  }

  countGifts(): void {
    const isWaiting = ConfigManager.get_cfg_tower_battle_rewards().some((gift) => this.canTake(gift));
    RedPointMgr.ins.SetRedData(PanelEventConstants.TOWER_BATTLE, 1, isWaiting);
  }

  get passedLevels(): number {
    return this.cur_game_level - 1;
  }

  /** The chapter of the next level; the last chapter when all levels are passed. */
  get cur_chapter(): number {
    const levels = ConfigManager.cfg_tower_battle_Game_rewardCache;
    return (levels.get(this.cur_game_level) ?? [...levels.values()].at(-1))?.chapter ?? 1;
  }

  isGetReward(id: number): boolean {
    return this.taken.includes(id);
  }

  canTake({ id, num }: ConfigManager.cfg_tower_battle_reward): boolean {
    return num <= this.passedLevels && !this.isGetReward(id);
  }

  // ---- requests ----

  private readonly fetch = request(m_tower_battle_fetch_tos, 'op_type', 'cfg_id');

  takeGift(id: number): void {
    this.fetch(Fetch.gift, id);
  }

  reportVictory(level: number): void {
    this.fetch(Fetch.victory, level);
  }
}
