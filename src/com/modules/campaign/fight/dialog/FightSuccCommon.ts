import { ConfigManager } from '#core/config/ConfigManager';
import { GameConst } from '#core/constants/GameConst';
import { Dialog } from '#engine/ui/Dialog';
import { CommonRewardList } from '#modules/items/common/CommonRewardList';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { FightSuccCommonUI } from '#res/fightsucc/FightSuccCommonUI';
import { m_team_boss_fight_result_toc, m_world_boss_fight_result_toc } from '../fightMessages.ts';
import {
  addResultButtons,
  endEarlier,
  fitToRewards,
  leaveFight,
  reviewed,
  showResultButtons,
  wasPlayed,
} from '../resultButtons.ts';
import { type FightResult, matchTypeOf, rewardsOf } from '../results.ts';

const { MATCH_TYPE_TM_BOSS_TEAM, MATCH_TYPE_TM_MULTI_BOSS_TEAM, MATCH_TYPE_TRAINING, MATCH_TYPE_FIGHT_SHOW } =
  GameConst;
const withoutStatistics: readonly number[] = [
  MATCH_TYPE_TM_BOSS_TEAM,
  MATCH_TYPE_TM_MULTI_BOSS_TEAM,
  MATCH_TYPE_TRAINING,
];

/** The height of the rewards between the best hero and the buttons. */
const rewardRoom = 320;

/** A team of so many players earns a bonus. */
const fullTeam = 3;

/** A victory in any mode but the campaign, with what it has brought. */
export class FightSuccCommon extends FightSuccCommonUI {
  private matchType = 0;

  protected override initUI(): void {
    this.isTopDialog = this.mouseThrough = true;
  }

  protected override addClick(): void {
    addResultButtons(this, () => this.matchType);
  }

  override onOpen(result: FightResult): void {
    const matchType = matchTypeOf(result);
    this.matchType = matchType;
    const hasReview = wasPlayed(matchType) && matchType !== MATCH_TYPE_FIGHT_SHOW;
    showResultButtons(this, matchType, hasReview, withoutStatistics);
    this.fightSuccTopIns.setMvpHeroInfo(matchType);
    this.showRewards(result);
    this.showDamage(result);
  }

  /** Shows the rewards. In a full team, the last one is marked as the team's bonus. */
  private showRewards(result: FightResult): void {
    const goods = GoodsVO.GetPItemToVos(rewardsOf(result));
    this.titleIcon.visible = goods.length > 0;
    if (goods.length === 0) {
      // Without rewards, the buttons move up.
      endEarlier(this, this.fightSuccTopIns, rewardRoom);
      return;
    }
    fitToRewards(this, this.list, goods.length);
    const list = this.list.addChild(new CommonRewardList());
    list.size(this.list.width, this.list.height);
    list.setData(goods, hasTeamBonus(result) ? { show_tip1: true } : null);
  }

  /** The world boss can't be beaten: the result shows the damage instead of a title. */
  private showDamage(result: FightResult): void {
    this.damageBox.visible = result instanceof m_world_boss_fight_result_toc;
    if (!(result instanceof m_world_boss_fight_result_toc)) return;
    this.titleIcon.visible = false;
    this.lastHurtTxt.text = `本次伤害:${result.last_hurt}`;
    this.allHurtTxt.text = `总计伤害:${result.acc_hurt}`;
  }

  protected override onClosed(type?: string): void {
    if (type === reviewed) return;
    if (this.matchType !== MATCH_TYPE_TM_MULTI_BOSS_TEAM || type !== Dialog.CANCEL) leaveFight(this.matchType, type);
  }
}

function hasTeamBonus(result: FightResult): boolean {
  if (!(result instanceof m_team_boss_fight_result_toc)) return false;
  const { match_type, role_num, boss_id } = result;
  const bonus = ConfigManager.cfg_team_boss_rewardCache.get(boss_id)?.team_reward_1;
  return match_type === MATCH_TYPE_TM_MULTI_BOSS_TEAM && role_num >= fullTeam && Boolean(bonus);
}
