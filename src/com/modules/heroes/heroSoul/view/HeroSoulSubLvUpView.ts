/*
 * Shows the present and next level of a war soul with the attributes of both, and asks the server
 * for the next level when the button is pressed or held. onParameter must come before Refresh and
 * before any press, as both read the soul through shown. The soul is looked up anew through soulOf
 * each time, so a page that stays open works with its present level.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ItemConst } from '#core/constants/ItemConst';
import { FightAttrMgr } from '#modules/items/attributes/FightAttrMgr';
import { type HeroLevelUpdateItem, listOfSteps, stepsOf } from '#modules/items/attributes/HeroLevelUpdateItem';
import { hasEnough } from '#modules/items/goods/CommonXiaoHaoItem';
import { HeroSoulSubLvUpViewUI } from '#res/heroSoul/HeroSoulSubLvUpViewUI';
import { repeatWhileHeld } from '#ui/controls/repeatWhileHeld';
import type { UIList } from '#ui/lists/UIList';
import { EHeroSoulOptionType, HeroSoulDataCenter } from '../HeroSoulDataCenter.ts';
import { type ShownSoul, showStep, soulOf } from './soulPage.ts';

/** Raises the level of a war soul, and with it what it gives its hero. */
export class HeroSoulSubLvUpView extends HeroSoulSubLvUpViewUI {
  private shown!: ShownSoul;
  private attributes!: UIList<HeroLevelUpdateItem>;

  protected override initUI(): void {
    this.attributes = listOfSteps(this.attrBox);
    this.expendItem.isNotShowTips = true;
    this.expendItem.payAt(this.btn);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btn, () => hasEnough(this.expendItem) && this.raise());
    // showStep hides the button at the highest level, so the test of visible keeps a press that is
    // still held from asking for more.
    repeatWhileHeld(this.btn, () => this.btn.visible && !this.expendItem.isLacking && this.raise());
  }

  /** Returns whether the server has been asked for it. */
  private raise(): boolean {
    return HeroSoulDataCenter.instance.m_hero_soul2_op_tos(EHeroSoulOptionType.upLv, soulOf(this.shown));
  }

  onParameter(shown: ShownSoul): void {
    this.shown = shown;
  }

  protected override Refresh(): void {
    const { level, slotIndex, myHeroId, cfgHeroSoulLevel: row } = soulOf(this.shown);
    // No row for the next level means that the soul is at its highest: at level 9 the page looks
    // for row 10, and without it isMax is true.
    const next = ConfigManager.get_cfg_hero_soul2_level(slotIndex, level + 1);
    showStep(this, this.shown, { value: level, unit: '级', isMax: !next, cost: row?.cost_1 });
    // Packs hero and slot into one number: hero 12 with slot 3 gives 1203. Pairs stay distinct as
    // long as slots are below 100.
    this.attributes.parameter = myHeroId * 100 + slotIndex;
    this.attributes.array = stepsOf(attributesOf(row), attributesOf(next));
  }
}

/**
 * Takes undefined too, as the highest level has no next row. Both columns go through the same
 * sort, so attributes they share come in the same order.
 */
const attributesOf = (row: object | undefined) => FightAttrMgr.instance.parseAttrVo(row).sort(ItemConst.SortAttr);
