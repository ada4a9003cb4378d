/*
 * Shows the job, level, stage, attributes and skills of one hero. UpdateInfo passes the selected
 * hero to setData, which can also be given null and a cfg and then shows the type at level 1 and
 * stage 0. It stores hero and cfg before anything is drawn, because updateSkillInfo and the press
 * on the attribute button read those fields.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import type { p_hero } from '#core/net/sharedRecords';
import { UrlConfig } from '#core/UrlConfig';
import { StringUtil } from '#core/util/StringUtil';
import { FightAttrMgr } from '#modules/items/attributes/FightAttrMgr';
import { HeroInfoSumViewUI } from '#res/heroInfo/HeroInfoSumViewUI';
import { UIList } from '#ui/lists/UIList';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { SkillDataCenter } from '../../skill/SkillDataCenter.ts';
import type { SkillCellLook } from '../../skill/SkillItem.ts';
import { baseLinesOf } from '../attributeGroups.ts';
import { HeroDataCenter } from '../HeroDataCenter.ts';
import { type AttributeLine, HeroSumValueItem } from './HeroSumValueItem.ts';
import { SkillSumViewitem } from './SkillSumViewitem.ts';

/** What a hero is worth and what it can do: of the player's own, or of a type as it begins. */
export class HeroSumView extends HeroInfoSumViewUI {
  protected hero!: p_hero | null;
  protected cfg!: ConfigManager.cfg_hero_base | null;
  private attributes!: UIList<HeroSumValueItem>;
  private skills!: UIList<SkillSumViewitem>;

  protected override initData(): void {
    this.hero = null;
    this.cfg = null;
  }

  protected override initUI(): void {
    this.attributes = UIList.SetUIList(this, this.valueBox, HeroSumValueItem);
    this.attributes.SetSpace(20, 10);
    this.skills = UIList.SetUIList(this, this.skillBox, SkillSumViewitem);
    this.skills.SetSpace(60);
    this.skills.isBoxCenter = true;
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnAttrTip, () => {
      if (this.hero) this.dispatchEvent(ModuleCommand.OPEN_HERO_ATTR_DIALOG, this.hero);
    });
  }

  /** The hero that the screen shows. */
  UpdateInfo(): void {
    const hero = HeroDataCenter.instance.selectedHero;
    if (hero) {
      this.setData(hero);
      return;
    }
    TipsUtil.showTips('获取武将数据出错');
    // Both kinds of dialog are told to close, as nothing here tells which of them holds the view.
    this.dispatchEvent(ModuleCommand.CLOSE_HERO_IFNO_DIALOG);
    this.dispatchEvent(ModuleCommand.CLOSE_HERO_SINGLE_IFNO_DIALOG);
  }

  /**
   * A cfg that is left out is looked up by the hero's type; without a hero the key is 0. To show a
   * type that the player doesn't own, pass null and its cfg.
   */
  setData(hero: p_hero | null, cfg = ConfigManager.cfg_hero_baseCache.get(hero?.type_id ?? 0)): void {
    this.hero = hero;
    this.cfg = cfg ?? null;
    this.btnAttrTip.visible = hero !== null;
    // The fields are set by now, so updateSkillInfo also stops when there is no cfg, and the texts
    // stay as they were.
    if (!cfg) return;
    this.descTxt.text = `${StringUtil.getJobTxt(cfg.career)}型`;
    // What his kind does in fights, such as taking blows for others.
    this.callingTxt.text = cfg.desc;
    this.careerImg.skin = `${UrlConfig.COMMON_PATH}career_${cfg.career}.png`;
    this.lvTxt.text = `等级：${hero?.level ?? 1}`;
    this.stageTxt.text = `等阶：${hero ? HeroDataCenter.getHeroBigStage(hero) : 0}阶`;
    this.attributes.array = hero ? baseLinesOf(hero.fight) : firstLinesOf(cfg);
    this.updateSkillInfo();
  }

  protected updateSkillInfo(): void {
    if (!this.cfg) return;
    this.skills.parameter = this.skillLook(this.cfg.type_id);
    this.skills.array = SkillDataCenter.ins.getHeroActiveSkills(this.cfg.type_id);
  }

  protected skillLook(typeId: number): SkillCellLook {
    const levels = HeroDataCenter.instance.GetSkillParmameter2(typeId, this.hero);
    // SkillSumViewitem writes what a skill waits for only when isGrayWhenNotActive is set here.
    return { ...levels, isGrayWhenNotActive: true, isShowName: true, isShowLevel: true };
  }
}

function firstLinesOf({ init_star, career }: ConfigManager.cfg_hero_base): AttributeLine[] {
  // Key 1 is level 1 at the star that the type begins with, which matches the level text shown
  // when there is no hero.
  const first = ConfigManager.getCfgHeroLevelAttrList(init_star, career)?.get(1);
  return FightAttrMgr.instance.parseAttrVo(first).map(({ name, valString }) => ({
    attrName: name,
    attrValue: valString,
  }));
}
