/*
 * Draws one score reward with its progress, and a button that either claims it or closes the
 * dialog. UpdateItem keeps the award and chooses the look from its state, the preview flag and
 * whether the legion takes part; act decides from the stored award again at the click. The claim
 * itself goes through KingWarData.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { GoodsItem } from '#modules/items/goods/GoodsItem';
import { UIGoodsListViewH } from '#modules/items/goods/UIGoodsListViewH';
import { KingWarScoreAwardItemUI } from '#res/kingWar/KingWarScoreAwardItemUI';
import { emphasize } from '#ui/controls/emphasize';
import { UIProgressBar } from '#ui/controls/UIProgressBar';
import type { UIList } from '#ui/lists/UIList';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { KingWarData } from '../KingWarData.ts';
import { AwardState, type KingWarScoreAwardVo } from '../KingWarScoreAwardVo.ts';

const goodsScale = 0.82;

/** A score and what it brings. */
export class KingWarScoreAwardItem extends KingWarScoreAwardItemUI {
  private award!: KingWarScoreAwardVo | null;
  private goods!: UIList<GoodsItem>;
  private progress!: UIProgressBar;

  protected override initData(): void {
    this.award = null;
  }

  protected override initUI(): void {
    this.goods = UIGoodsListViewH.setListView(this, this.goodsBox, 'left', GoodsItem, goodsScale);
    this.progress = UIProgressBar.SetUIProgressBar(this, this.scoreBar);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btn, this.act);
  }

  /** `parameter` is true in a preview, where nothing can be taken. */
  UpdateItem({ data: award, parameter: isPreview }: UIListItemData<KingWarScoreAwardVo, boolean>): void {
    const { state, score, maxScore, desc, goodsVos } = award;
    // Bar and button are shown only while something is left to do. A fetched award gives false
    // here and gets the fetched mark instead; a preview also gives false, but shows neither.
    const isOpen = !isPreview && state !== AwardState.Fetched;
    const canFetch = state === AwardState.Reached;
    this.award = award;
    this.titleTxt.text = desc;
    this.goods.array = goodsVos;
    this.progress.SetProgress(score, maxScore);
    this.scoreBar.visible = this.btn.visible = isOpen;
    this.imgFetched.visible = !isPreview && !isOpen;
    emphasize(this.btn, canFetch);
    this.btn.label = canFetch ? '领取' : '前往';
    this.btn.gray = !isTakingPart();
  }

  /**
   * The order matters: a reached award is requested without looking at participation. Only for one
   * not yet reached is an outsider told why there is nothing for him, while a participant has the
   * dialog closed.
   */
  private act(): void {
    const { type, id, state } = this.award!;
    if (state === AwardState.Reached) KingWarData.instance.m_king_match_fetch_tos_req(type, id);
    else if (!isTakingPart()) TipsUtil.showTips('仅参赛军团可领取');
    else this.dispatchEvent(ModuleCommand.CLOSE_KING_WAR_SCORE_AWARD_DIALOG);
  }
}

/**
 * Until the match info has arrived the player counts as taking part, so the button isn't grey too
 * early.
 */
const isTakingPart = () => KingWarData.instance.kingMatchInfo?.is_join ?? true;
