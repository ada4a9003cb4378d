/*
 * Shows one hero's biography before and after its next level, with the chips for the step, and
 * sends the request to raise it. The role passed on opening serves mainly as a key: the getter
 * finds the current object by group and hero id, and all drawing and tapping goes through it.
 * Levels and chips are not changed here; they come from the data centre.
 */
import { FightAttrMgr } from '#modules/items/attributes/FightAttrMgr';
import { HeroLevelUpdateItem, stepsOf } from '#modules/items/attributes/HeroLevelUpdateItem';
import { GoodsManager } from '#modules/items/bag/GoodsManager';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { LieZhuanRoleUpdateDialogUI } from '#res/liezhuan/LieZhuanRoleUpdateDialogUI';
import { UIProgressBar } from '#ui/controls/UIProgressBar';
import { UIList } from '#ui/lists/UIList';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { HeroDataCenter } from '../../hero/HeroDataCenter.ts';
import { BookWork, LieZhuanDataCenter } from '../LieZhuanDataCenter.ts';
import type { LieZhuanRoleVo } from '../LieZhuanVo.ts';

/** What the next level of a hero's biography takes and gives. */
export class LieZhuanRoleUpdateDialog extends LieZhuanRoleUpdateDialogUI {
  private opened!: LieZhuanRoleVo;
  private progress!: UIProgressBar;
  private attributes!: UIList<HeroLevelUpdateItem>;

  protected override initUI(): void {
    this.progress = UIProgressBar.SetUIProgressBar(this, this.bar);
    this.attributes = UIList.SetUIList(this, this.attrBox, HeroLevelUpdateItem);
    this.attributes.SetSpace(0, 4);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.goBtn, this.raise);
    this.addOnClick(this, this.allBtn, this.showCommonChips);
  }

  override onOpen(role: LieZhuanRoleVo): void {
    this.opened = role;
    this.Refresh();
  }

  /**
   * The present state of the biography: each message about all groups puts new objects in the place of the old ones.
   */
  private get role(): LieZhuanRoleVo {
    const { group_id, roleId } = this.opened;
    // Falls back to the role the dialog was opened with if the group or hero can no longer be
    // found.
    return LieZhuanDataCenter.instance.showList.get(group_id)?.getRole(roleId) ?? this.opened;
  }

  protected override Refresh(): void {
    const { herobase, lv, attr, nextcfg, roleId } = this.role;
    this.titleTxt.text = `${herobase?.name ?? ''}列传${nextcfg ? '升级' : ''}`;
    this.arrowImg.visible = this.newHead.visible = this.costBox.visible = nextcfg !== undefined;
    this.maxImg.visible = !nextcfg;
    // The place in the array doubles as the gain: at level 5 the old head shows Lv.5 and the new
    // one Lv.6.
    [this.oldHead, this.newHead].forEach((head, gain) => {
      head.setInfoByCfg(herobase);
      head.setLevelTxt(true, `Lv.${lv + gain}`);
    });
    this.attributes.parameter = roleId;
    this.attributes.array = stepsOf(attr, FightAttrMgr.instance.parseAttrVo(nextcfg));
    // At the top level there is no price, and the cost box is already hidden.
    if (nextcfg) this.showCost();
  }

  private showCost(): void {
    const { cfg, herobase, getItemNumber, itemTrueNumber, canUp } = this.role;
    this.chip.SetData(GoodsVO.GetVoByTypeId(herobase?.hero_chip_id ?? 0));
    // The price of a step stands in the row of the present level, while what the step gives stands
    // in the next row. With 7 chips and a price of 10 the bar gets 7 of 10.
    this.progress.SetValue(getItemNumber, cfg?.cost_num ?? 0);
    // Hidden while chips are still held back for getting the hero, and for colours that have no
    // common chip.
    this.allBtn.visible = itemTrueNumber >= 0 && this.commonChip > 0;
    this.goBtn.gray = !canUp;
    this.SetRedPoint(this.goBtn, this.role.isRed, this.goBtn.width - 20, 0);
  }

  private raise(): void {
    // A grey button still takes taps; it then explains the shortage and shows where the chips come
    // from.
    const { canUp, group_id, roleId, herobase } = this.role;
    if (canUp) LieZhuanDataCenter.instance.m_hero_book_operate_tos(BookWork.hero, group_id, roleId);
    else {
      TipsUtil.showTips('碎片数量不足');
      TipsUtil.ShowPathTypeIdToTips(herobase?.hero_chip_id ?? 0);
    }
  }

  // ---- chips that serve for every hero ----

  private get commonChip(): number {
    return HeroDataCenter.debrisArr[this.role.getHeroColor] ?? 0;
  }

  private showCommonChips(): void {
    // Common chips are offered only while the hero's own do not suffice. If the player owns some,
    // their item tip opens, otherwise the ways to get them.
    const { commonChip } = this;
    if (this.role.canUp) TipsUtil.showTips('碎片已满，请先升星吧');
    else if (GoodsManager.instance.GetGoodsNumByTypeId(commonChip) > 0) {
      TipsUtil.ShowGoodsVoToTips(GoodsVO.GetVoByTypeId(commonChip));
    } else TipsUtil.ShowPathTypeIdToTips(commonChip);
  }
}
