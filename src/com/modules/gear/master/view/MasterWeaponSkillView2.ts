/*
 * Compares a weapon's skill and attributes at its present star with those at the next, and shows
 * the chips that the step costs. setData stores the weapon and then fills the skill, the
 * attributes and the price, which all look up the next star through the stored weapon. The star
 * button sends an unlock or a star request, depending on whether the player has the weapon, and
 * SWEAPON_INFO_UPDATE leads back into setData.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { SystemAccess } from '#core/SystemAccess';
import { ColorUtil } from '#core/util/ColorUtil';
import { FightAttrMgr } from '#modules/items/attributes/FightAttrMgr';
import { GoodsManager } from '#modules/items/bag/GoodsManager';
import { MasterWeaponSkillView2UI } from '#res/master/MasterWeaponSkillView2UI';
import { UIProgressBar } from '#ui/controls/UIProgressBar';
import { UIList } from '#ui/lists/UIList';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { MasterDataCenter } from '../MasterDataCenter.ts';
import type { SweaponCfgVo } from '../SweaponCfgVo.ts';
import { SweaponOperate } from '../SweaponOperate.ts';
import { MasterStarAttrItem2, type StarGain } from './MasterStarAttrItem2.ts';
import { growFigure, showFigure, showTitle } from './weaponFigure.ts';

/** Where the skill stands alone, and where with the next level beside it. */
const skillPlace = { alone: 282, first: 136 };

/** A weapon at its star and at the next one. Here weapons are also won. */
export class MasterWeaponSkillView2 extends MasterWeaponSkillView2UI {
  private selectData!: SweaponCfgVo | null;
  private attributes!: UIList<MasterStarAttrItem2>;
  private chips!: UIProgressBar;

  protected override initData(): void {
    this.selectData = null;
  }

  protected override initUI(): void {
    growFigure(this, this.eff);
    this.attributes = UIList.SetUIList(this, this.attrList, MasterStarAttrItem2);
    this.attributes.SetSpace(0, 1);
    this.attributes.isFillGrid = true;
    this.chips = UIProgressBar.SetUIProgressBar(this, this.bar, '');
    for (const skill of [this.leftItem, this.rightItem]) skill.showSkillName(false);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.starBtn, this.rise);
    // The chips' id is read at the tap, so it belongs to the weapon shown then; without a star row
    // it is 0.
    this.addOnClick(this, this.lbGetPath, () => TipsUtil.ShowPathTypeIdToTips(this.selectData?.cfgStar?.chip_id ?? 0));
    this.addOnClick(this, this.leftItem, this.explainSkill);
    this.addOnClick(this, this.rightItem, () => this.explain(this.next ?? this.selectData?.cfgStar));
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.SWEAPON_INFO_UPDATE, this, this.setData);
  }

  /** The star to come: the first one for a weapon that the player hasn't got. */
  private get next(): ConfigManager.cfg_sweapon_star | undefined {
    // Looked up at each read and not kept, so it follows selectData. Undefined means that there is
    // no further star.
    return MasterDataCenter.instance.nextStarOf(this.selectData?.type_id ?? 0);
  }

  setData(weapon: SweaponCfgVo): void {
    // Must come before the show methods below, as `next` reads the weapon from this field and not
    // from their parameter.
    this.selectData = weapon;
    showTitle(this.titleName, weapon);
    showFigure(weapon.type_id, this.eff);
    // How many chips a duplicate turns into stands in the weapon's own item row; without that row
    // it is 0.
    const chips = ConfigManager.cfg_itemCache.get(weapon.type_id)?.prop_value ?? 0;
    this.autoTxt.text = `重复获得该神兵可自动转换为${chips}碎片`;
    this.showSkill(weapon);
    this.showAttributes(weapon);
    this.showPrice(weapon);
  }

  private showSkill({ cfgStar, sweaponVo, star }: SweaponCfgVo): void {
    // Without a star row the skill part keeps what it showed before.
    if (!cfgStar) return;
    const { next } = this;
    const words = wordsAt(cfgStar);
    // The growth is listed only for a weapon that the player has and that can still rise;
    // otherwise the list is empty and no extra line appears.
    const growth = sweaponVo && next ? grownNumbers(words, wordsAt(next)) : [];
    const { TOTAL_GREEN } = ColorUtil;
    const more =
      growth.length > 0 ? `<br/>${next!.star}星：${ColorUtil.GetColorHtml(growth.join('、'), TOTAL_GREEN)}` : '';
    this.descHtml.innerHTML = ColorUtil.ReplaceAttrHtml(words, false, TOTAL_GREEN) + more;
    this.panel.refresh();
    this.leftItem.UpdateCfgData(cfgStar);
    this.leftItem.setLabelLevel(sweaponVo ? `Lv.${cfgStar.skill_lv}` : '');
    this.leftItem.gray = !sweaponVo;
    // With a next star the skill moves from 282 to 136 to make room for the one on the right.
    this.leftItem.x = next ? skillPlace.first : skillPlace.alone;
    this.rightItem.visible = this.imgAttr.visible = next !== undefined;
    this.rightItem.UpdateCfgData(cfgStar);
    // Only this label comes from the next star; the item itself is filled from the present row.
    this.rightItem.setLabelLevel(`Lv.${next?.skill_lv ?? 0}`);
    // A weapon at star 2 with a next star reads “神兵提升至3星”.
    if (!sweaponVo) this.lvStarUp.text = '激活神兵';
    else this.lvStarUp.text = next ? `神兵提升至${star + 1}星` : `神兵${cfgStar.skill_lv}星`;
  }

  private showAttributes({ cfgStar, sweaponVo, star }: SweaponCfgVo): void {
    const next = FightAttrMgr.instance.parseAttrVo(this.next);
    const rows = FightAttrMgr.instance.parseAttrVo(cfgStar).map((attribute): StarGain => {
      // A clone, because the value may be set to 0 below, while `attribute` must keep its own
      // value as the fallback for the next one.
      const now = attribute.clone();
      // A weapon that the player hasn't got gives nothing yet, so each attribute starts at 0.
      if (!sweaponVo) now.val = 0;
      // Matched by code, as the two rows may list their attributes differently. One that the next
      // star lacks keeps its present value.
      const coming = next.find(({ code }) => code === now.code) ?? attribute;
      // Null makes the row show the present value alone.
      return { attribute: now, next: this.next ? coming : null };
    });
    // The stars go in as the last row. A next of 0 stands for no further star and has the same
    // effect there as null for an attribute.
    const stars = { star: sweaponVo ? star : 0, next: this.next?.star ?? 0 };
    this.attributes.array = [...rows, stars];
  }

  private showPrice({ type_id, sweaponVo }: SweaponCfgVo): void {
    const { next } = this;
    this.starBox.visible = next !== undefined;
    // Without a next star the whole box is hidden, so nothing in it needs filling.
    if (!next) return;
    const count = GoodsManager.instance.GetGoodsNumByTypeId(next.chip_id);
    const { TOTAL_GREEN, FONT_RED_ITEM } = ColorUtil;
    this.chips.SetProgress(count, next.chip_num);
    // With 30 of 50 chips the count is red and the button grey; at exactly 50 the count turns
    // green and the button is no longer grey.
    const color = count >= next.chip_num ? TOTAL_GREEN : FONT_RED_ITEM;
    this.valTxt.innerHTML = `${ColorUtil.GetColorHtml(count, color)}/${next.chip_num}`;
    this.starBtn.label = sweaponVo ? '升 星' : '激 活';
    this.starBtn.gray = count < next.chip_num;
    this.SetRedPoint(this.starBtn, MasterDataCenter.instance.isWeaponStar(type_id), 0, -5);
  }

  private rise(): void {
    const { selectData: weapon } = this;
    if (!weapon) return;
    const { MASTAR_WEAPON } = PanelEventConstants;
    // Only raising a star depends on this system being open. Unlocking a weapon skips the check.
    if (weapon.sweaponVo && !SystemAccess.isSysOpen(MASTAR_WEAPON, MasterDataCenter.SYS_STAR)) return;
    const operation = weapon.sweaponVo ? SweaponOperate.Star : SweaponOperate.Unlock;
    MasterDataCenter.instance.m_sweapon_operate_tos_req(operation, weapon.type_id);
  }

  private explainSkill(): void {
    // The skill on the left opens only for a weapon that the player has. Otherwise a tip asks to
    // unlock it first, and without a weapon nothing happens.
    if (this.selectData?.sweaponVo) this.explain(this.selectData.cfgStar);
    else if (this.selectData) TipsUtil.showTips('请先激活神兵');
  }

  private explain(star: ConfigManager.cfg_sweapon_star | undefined): void {
    if (star) this.dispatchEvent(ModuleCommand.OPEN_MASTER_WEAPON_SKILL_SHOW_DIALOG, star);
  }
}

/**
 * The text of the skill level that belongs to a star, or an empty one, in which grownNumbers finds
 * no numbers.
 */
const wordsAt = (star: ConfigManager.cfg_sweapon_star) =>
  MasterDataCenter.instance.getSkillLevelCfgByCfgSweaponStar(star)?.skill_desc ?? '';

/** The numbers that differ in the next description of a skill. */
function grownNumbers(words: string, nextWords: string): string[] {
  // Whole or decimal numbers with their percent sign if there is one, such as 12, 1.5 or 30%.
  const numbers = /\d+(\.\d+)?%?/g;
  const before = words.match(numbers) ?? [];
  // Compared by place: 120% and 2 against 150% and 2 give only 150%. This relies on both texts
  // naming their numbers in the same order; a number without a counterpart counts as changed.
  return (nextWords.match(numbers) ?? []).filter((number, place) => number !== before[place]);
}
