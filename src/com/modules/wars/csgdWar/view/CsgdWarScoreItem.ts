/*
 * Shows one step of the score rewards with its progress, its goods and a button to claim it.
 * UpdateItem keeps the row and the list's parameter, which is the war type; the score getter and
 * claim read both. Whether the reward is claimed or can be claimed comes from CsgdWarDataCenter,
 * and a claim goes out as a request.
 */
import type { cfg_wars_score_reward } from '#core/config/tables/war';
import { GoodsItem } from '#modules/items/goods/GoodsItem';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { UIGoodsListViewH } from '#modules/items/goods/UIGoodsListViewH';
import { CsgdWarScoreItemUI } from '#res/csgdwar/CsgdWarScoreItemUI';
import { UIProgressBar } from '#ui/controls/UIProgressBar';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { WarState } from '../../wars/WarState.ts';
import { CsgdWarDataCenter } from '../CsgdWarDataCenter.ts';

const { CSGD_WAR_SCORE_SOLO } = CsgdWarDataCenter;
const wars = () => CsgdWarDataCenter.instance;

/** A score, and what it brings. */
export class CsgdWarScoreItem extends CsgdWarScoreItemUI {
  private row!: cfg_wars_score_reward;
  private warType!: number;
  private progress!: UIProgressBar;
  private goods!: UIGoodsListViewH<GoodsItem>;

  protected override initUI(): void {
    this.progress = UIProgressBar.SetUIProgressBar(this, this.bar);
    this.goods = UIGoodsListViewH.setListView(this, this.goodsBox, 'left', GoodsItem, 0.8);
    this.goods.SetSpace(10);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btn, this.claim);
  }

  UpdateItem({ data: row, parameter }: UIListItemData<cfg_wars_score_reward, number>): void {
    const { btn } = this;
    const isOwn = row.type === CSGD_WAR_SCORE_SOLO;
    // Has to be set, like warType, before the first use of score below, because the getter reads
    // both.
    this.row = row;
    this.warType = parameter;
    this.titleTxt.text = `${isOwn ? '个人' : '军团'}总积分达到${row.score}`;
    this.progress.SetProgress(this.score, row.score);
    this.goods.array = GoodsVO.parseRewards(row);
    const isClaimed = wars().isClaimed(row.type, row.id, parameter);
    const isReached = this.score >= row.score;
    const canClaim = wars().isCanGetScoreRewardById(row, parameter);
    // Claimed wins over reached. With a score of 500 and a row of 300 the button offers the
    // reward, but it is grey if canClaim is false; it still takes taps then, so that claim can
    // name the reason.
    btn.label = isClaimed ? '已领取' : isReached ? '领 取' : '未达成';
    btn.gray = !canClaim;
    btn.mouseEnabled = !isClaimed;
    this.SetRedPoint(btn, canClaim);
  }

  private get score(): number {
    return wars().scoreOf(this.row.type, this.warType);
  }

  private claim(): void {
    const { row, warType } = this;
    if (this.score < row.score) TipsUtil.showTips('未满足积分条件');
    else if (wars().isCanGetScoreRewardById(row, warType)) {
      wars().m_csm_war_kill_fetch_tos(warType, row.type, row.id);
    } else {
      // The score suffices but the reward still can't be had: the tip names the personal score
      // that the war type demands.
      const { reward_receive_limit: needed } = WarState.of(warType).type;
      TipsUtil.showTips(`未满足领取条件, 需要个人积分达到 ${needed}`);
    }
  }
}
