/*
 * Shows the totems as pages and lets the player take the next step of the one in view: put in
 * fragments, wake it or raise its level. Turning a page sets `shown`, and Refresh redraws from it
 * through showTotem and showCosts. `shown` is the data centre's own object, which changes in
 * place, so a redraw after an answer finds the new level without a lookup. A press goes to grow,
 * which picks the request from the same state; levels and fragments change only when the server
 * answers.
 */
import { goodsCell } from '#core/config/cells';
import { ESkeletonType } from '#core/constants/ESkeletonType';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { roleState } from '#core/roleState';
import { UrlConfig } from '#core/UrlConfig';
import { FightAttrMgr } from '#modules/items/attributes/FightAttrMgr';
import { type HeroLevelUpdateItem, listOfSteps, stepsOf } from '#modules/items/attributes/HeroLevelUpdateItem';
import { GoodsManager } from '#modules/items/bag/GoodsManager';
import { hasEnough } from '#modules/items/goods/CommonXiaoHaoItem';
import { HeroTuTengPanelUI } from '#res/heroTuTeng/HeroTuTengPanelUI';
import { GameUtil } from '#ui/GameUtil';
import type { UIList } from '#ui/lists/UIList';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { UIPageView } from '#ui/lists/UIPageView';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { HeroTuTengDataCenter, TotemUpgrade } from '../HeroTuTengDataCenter.ts';
import type { p_totem } from '../heroTuTengMessages.ts';
import { TuTengPageItem } from '../view/TuTengPageItem.ts';

/**
 * Negative, so that neighbouring pages lie partly over each other.
 */
const overlap = -50;
/** The middle of the beasts, seen from the top of their row. */
const beastY = 170;

/**
 * How long the request waits after the waking effect has started.
 */
const wakingMs = 600;

/** The totems in a row, and what the next step of the one in the middle takes and gives. */
export class HeroTuTengDialog extends HeroTuTengPanelUI {
  private shown: p_totem | null = null;
  private pages!: UIPageView<TuTengPageItem>;
  private attributes!: UIList<HeroLevelUpdateItem>;
  /** Whether the beast is waking: a second press would buy the next level, too. */
  private isWaking = false;

  protected override initData(): void {
    this.panelBgURL = UrlConfig.getResUIUrl('heroTuTeng', 'bg.jpg');
    this.isTopDialog = true;
  }

  protected override initUI(): void {
    this.pages = UIPageView.setUIPageView(this, this.pageBox, TuTengPageItem, this.onPage);
    this.pages.spaceX = overlap;
    this.attributes = listOfSteps(this.attrBox);
    this.cost1.isNotShowTips = this.cost2.isNotShowTips = true;
    for (const cost of [this.cost1, this.cost2]) cost.payAt(this.btn);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.leftBtn, () => this.pages.turn(-1));
    this.addOnClick(this, this.rightBtn, () => this.pages.turn(1));
    this.addOnClick(this, this.attrBtn, () => this.dispatchEvent(ModuleCommand.OPEN_HERO_TUTENG_ATTR_DIALOG));
    this.addOnClick(this, this.btn, this.grow);
  }

  /** Fills the row: the totems that can grow stand first. */
  private fill(): void {
    const { instance: totems } = HeroTuTengDataCenter;
    const canGrow = ({ totem_id }: p_totem) => Number(totems.isTuTengUpById(totem_id));
    // Sorts a copy, so the data centre's own list keeps its order. canGrow gives 1 or 0, and
    // totems that are equal in this stay in the order of the list.
    this.pages.array = [...totems.getTutengInfos].sort((a, b) => canGrow(b) - canGrow(a));
  }

  /**
   * `data` may be null: Refresh then leaves the texts and costs of the totem as they are.
   */
  private onPage({ data }: UIListItemData<p_totem | null>): void {
    this.shown = data;
    this.Refresh();
  }

  /**
   * The row is filled only when the number of totems differs. An upgrade therefore redraws the
   * texts but doesn't sort the pages anew under the player's finger.
   */
  protected override Refresh(): void {
    const { length: count } = HeroTuTengDataCenter.instance.getTutengInfos;
    // The server may tell of the totems only after the screen has opened.
    if (count !== this.pages.length) this.fill();
    this.footBox.visible = count > 0;
    // Read after fill, which may have changed the number of pages.
    const { selectedIndex, length } = this.pages;
    this.leftBtn.visible = selectedIndex > 0;
    this.rightBtn.visible = selectedIndex < length - 1;
    if (this.shown) this.showTotem(this.shown);
  }

  /**
   * needTxt has to be set before showCosts runs, because the button turns grey by that text.
   */
  private showTotem({ totem_id, level }: p_totem): void {
    const { instance: totems } = HeroTuTengDataCenter;
    const now = totems.getTutengCfgByLv(totem_id, level);
    const next = totems.getTutengCfgByLv(totem_id, level + 1);
    this.nameTxt.text = now?.name ?? '';
    this.oldTxt.text = level > 0 ? `${level}级兽灵` : '未激活';
    this.newTxt.text = next ? `${level + 1}级兽灵` : '已达最大等级';
    this.jianTouIcon.visible = this.costBox.visible = next !== undefined;
    this.maxImg.visible = !next;
    this.attributes.parameter = totem_id;
    const { instance: attributes } = FightAttrMgr;
    // Level 0 has a row but gives nothing yet, so its steps start from an empty list.
    const own = level > 0 ? attributes.parseAttrVo(now) : [];
    this.attributes.array = stepsOf(own, attributes.parseAttrVo(next), '全体');
    // The row of the present level, not of the next, says what the next step needs; isTuTengUpById
    // reads it the same way. At the last level nothing is needed.
    const needed = next ? (now?.need_level ?? 0) : 0;
    this.needTxt.text = needed > roleState.myLevel ? `需要主公${needed}级` : '';
    if (next) this.showCosts();
  }

  /**
   * Needs `shown` to be set and a next level to exist. While fragments are missing, cost1 shows a
   * single fragment and cost2 stays empty. With enough fragments, a sleeping totem shows only
   * cost2, the price of waking. From level 1 on, both costs of the row are shown.
   */
  private showCosts(): void {
    const totem = this.shown!;
    const { instance: totems } = HeroTuTengDataCenter;
    const row = totems.getTutengCfgByLv(totem.totem_id, totem.level);
    const isCollecting = this.isCollecting(totem);
    const isRed = totems.isTuTengUpById(totem.totem_id);
    this.progressTxt.text = isCollecting ? `已放入兽灵碎片 ${totem.exp}/${totems.fragmentsOf(totem)}` : '';
    const isAwake = totem.level > 0;
    const fragment = isCollecting ? singlePieceOf(row?.cost_1) : '';
    this.cost1.setCell(isAwake ? row?.cost_1 : fragment);
    this.cost2.setCell(isCollecting ? '' : row?.cost_2);
    const levelUp = isAwake ? '升 级' : '激 活';
    this.btn.label = isCollecting ? '一键合成' : levelUp;
    // The text doubles as the mark of a level that is too low; grow reads it in the same way.
    this.btn.gray = this.needTxt.text !== '';
    this.lightButton(this.btn, isRed && !isAwake);
    this.SetRedPoint(this.btn, isRed, this.btn.width - 20, 0);
  }

  /**
   * If 20 fragments are needed, a sleeping totem with 19 is still collecting, and one with 20 can
   * be woken.
   */
  private isCollecting(totem: p_totem): boolean {
    return totem.level === 0 && totem.exp < HeroTuTengDataCenter.instance.fragmentsOf(totem);
  }

  // ---- growing ----

  private grow(): void {
    const totem = this.shown;
    if (!totem || this.isWaking) return;
    // The order matters: while fragments are collected, cost1 holds only one piece, so hasEnough
    // would take that for the whole price if it were asked before isCollecting.
    if (this.needTxt.text) TipsUtil.showTips(this.needTxt.text);
    else if (this.isCollecting(totem)) this.collect(totem);
    else if (hasEnough(this.cost1, this.cost2)) {
      if (totem.level === 0) this.wake(totem);
      else HeroTuTengDataCenter.instance.m_totem_upgrade_tos(totem.totem_id, TotemUpgrade.level);
    }
  }

  private collect({ totem_id }: p_totem): void {
    // showCosts has put a single fragment of the shown totem into cost1, so this is the type to
    // look for in the bag.
    const { typeId } = this.cost1;
    if (GoodsManager.instance.GetGoodsNumByTypeId(typeId) > 0) {
      HeroTuTengDataCenter.instance.m_totem_upgrade_tos(totem_id, TotemUpgrade.fragments);
    } else {
      TipsUtil.showTips(`未拥有${this.nameTxt.text}兽灵碎片`);
      TipsUtil.ShowPathTypeIdToTips(typeId);
    }
  }

  private wake(totem: p_totem): void {
    this.isWaking = true;
    // The totem changes in place, so its level is read as it is when the timer fires, not as it
    // was at the press.
    const ask = () => {
      this.isWaking = false;
      // The answer to an earlier press may have come meanwhile.
      if (totem.level === 0) HeroTuTengDataCenter.instance.m_totem_upgrade_tos(totem.totem_id, TotemUpgrade.level);
    };
    // Centres the effect across the page box: with x 100 and width 600, px is 400.
    const { x, y, width } = this.pageBox;
    GameUtil.createAndShowSkeleton('ui_shouyintupo', ESkeletonType.UI_EFFECT, this, {
      px: x + width / 2,
      py: y + beastY,
      scale: 1.8,
      isLoop: false,
    });
    this.timer.once(wakingMs, this, ask);
  }
}

/** The same cost with a count of one: the player may put in any number of fragments. */
const singlePieceOf = (cell = '') => {
  // A cost of 20 pieces of type 5001 becomes "5001|1". If goodsCell finds no cost, its empty
  // result is passed on.
  const cost = goodsCell(cell);
  return cost && `${cost.typeId}|1`;
};
