/*
 * Fills an item of the rankings' hall from a `p_rank_simple` and answers its taps. `UpdateItem`
 * stores the record first, because the shown value and the three click handlers read it from
 * there. Worship, the champion's page and the full list all start from that record.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { RankKeys } from '#core/constants/RankKeys';
import { roleState } from '#core/roleState';
import { StringUtil } from '#core/util/StringUtil';
import type { StageEvent } from '#engine/core/StageEvent';
import { RankBaseItemUI } from '#res/rank/RankBaseItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { openInfoOf } from '../../role/openInfoOf.ts';
import { CommonPrefixItem } from '../../title/CommonPrefixItem.ts';
import { RankDataCenter } from '../RankDataCenter.ts';
import type { p_rank_simple } from '../rankMessages.ts';

/** A ranking with its champion. */
export class RankBaseItem extends RankBaseItemUI {
  private info!: p_rank_simple;

  protected override addClick(): void {
    this.addOnClick(this, this.goBtn, this.onClickGo);
    this.addOnClick(this, this.headItem, this.onClickHead);
    this.addOnClick(this, this, this.OnOpenList);
  }

  UpdateItem({ data: info }: UIListItemData<p_rank_simple>): void {
    this.info = info;
    const { rank_key: key, king_id, king_name, profile, is_worship } = info;
    const hasChampion = king_id !== 0;
    this.colorImg.skin = `rank/color_${key}.png`;
    this.imgTitle.skin = `rank/title_${key}.png`;
    this.posImg.skin = `rank/desc_${key}.png`;
    this.championBox.visible = hasChampion;
    this.emptyTxt.visible = !hasChampion;
    this.goBtn.visible = hasChampion && !is_worship;
    this.completeImg.visible = hasChampion && is_worship;
    // Follows `is_worship` alone; without a champion, the button that carries the point is hidden
    // anyway.
    this.SetRedPoint(this.goBtn, !is_worship);
    this.headItem.UpdateRoleProfile(profile);
    this.nameTxt.text = king_name;
    CommonPrefixItem.showFor(this.nameTxt, RankKeys.isFamily(key) ? null : profile);
    this.txtPower.text = StringUtil.powerFormat(this.value);
  }

  /** The player himself may have come further since the list was made. */
  private get value(): number {
    const { rank_key: key, king_id, sort_val } = this.info;
    // In legion lists `king_id` is the leader, but the value is that of the legion, so the
    // leader's own value must not replace it.
    const isOwn = king_id === roleState.myRoleID && !RankKeys.isFamily(key);
    // Also falls back to the value sent when the live one is undefined or 0.
    return (isOwn && RankDataCenter.instance.replaceMyData(key)) || sort_val;
  }

  private onClickGo(event: StageEvent): void {
    // The whole item listens for taps too. Without this, worshipping would also open the list.
    event.stopPropagation();
    RankDataCenter.instance.m_ranking_worship_tos(this.info.rank_key);
  }

  private onClickHead(event: StageEvent): void {
    event.stopPropagation();
    openInfoOf(this.info.king_id);
  }

  private OnOpenList(): void {
    // An id of 0 means that nobody is ranked, so a hint shows instead of an empty list.
    if (this.info.king_id === 0) TipsUtil.showTips('暂未开放');
    else this.dispatchEvent(ModuleCommand.OPEN_RANK_LIST_DIALOG, this.info.rank_key);
  }
}
