/*
 * Compares a hero before and after a stage upgrade and lays out the difference. The opening
 * parameter pairs the server's answer with the stage held earlier; both are turned into big stages
 * for the two rows of balls and for picking talents, while the attribute gains are worked out from
 * the plain stages. The hero himself is looked up by the id in the answer and supplies type and
 * career.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import type { p_hero } from '#core/net/sharedRecords';
import { UrlConfig } from '#core/UrlConfig';
import type { Box } from '#engine/ui/Box';
import { FightAttrMgr } from '#modules/items/attributes/FightAttrMgr';
import type { FightAttrVO } from '#modules/items/attributes/FightAttrVO';
import { HeroStageUpdateDialogUI } from '#res/heroInfo/HeroStageUpdateDialogUI';
import { FlyAttributeChangeDialog } from '#ui/flyText/FlyAttributeChangeDialog';
import { UIList } from '#ui/lists/UIList';
import { HeroDataCenter } from '../HeroDataCenter.ts';
import { HeroStageItem, stageBalls } from '../HeroStageItem.ts';
import type { m_hero_upgrade_toc } from '../heroMessages.ts';
import { talentsOf } from '../heroTalents.ts';
import { HeroStageAttrItem } from '../view/HeroStageAttrItem.ts';
import { HeroStageUpdateItem } from '../view/HeroStageUpdateItem.ts';

const title = 'reward_title_134.png';
/**
 * The light is put into attrBox, which the attribute list fills as well; the negative order keeps
 * it beneath the entries.
 */
const behindNumbers = -1;

interface StageGain {
  readonly answer: m_hero_upgrade_toc;
  /** Before the answer came. */
  readonly oldStage: number;
}

/** Celebrates a new big stage of a hero: what it gains and which talents open. A tap closes it. */
export class HeroStageUpdateDialog extends HeroStageUpdateDialogUI {
  protected override initData(): void {
    this.resName = UrlConfig.HERO_UPDATE_RES;
    this.isTopDialog = true;
  }

  protected override initUI(): void {
    FlyAttributeChangeDialog.leaveToResult();
    this.topIns.setTitleIcon(title);
    const light = this.ShowEffectCenter('stage_light', this.attrBox, true).scale(1, 1.5);
    light.zOrder = behindNumbers;
  }

  protected override addClick(): void {
    this.addOnClick(this, this, () => this.close());
  }

  override onOpen({ answer, oldStage }: StageGain): void {
    const { hero_id, new_level: stage } = answer;
    const hero = HeroDataCenter.instance.getHero(hero_id);
    if (!hero) return;
    // Both ends come from the parameter, not from the hero's record, which holds one stage only
    // and so can't tell where he started.
    const before = HeroDataCenter.getHeroBigStage({ stage: oldStage });
    const now = HeroDataCenter.getHeroBigStage({ stage });
    for (const head of [this.oldHead, this.newHead]) head.SetInfo(hero);
    this.showStages(this.oldStageBox, hero, before, false);
    this.showStages(this.newStageBox, hero, now, true);

    const attributes = UIList.SetUIList(this, this.attrBox, HeroStageAttrItem);
    attributes.SetSpace(40, 8);
    attributes.array = gainsOf(HeroDataCenter.careerOf(hero), oldStage, stage);

    const talents = UIList.SetUIList(this, this.talentBox, HeroStageUpdateItem);
    // The lower bound is exclusive and the upper one inclusive: going from big stage 2 to 4 lists
    // talents of levels 3 and 4. If the big stage is unchanged, the list is empty.
    talents.array = talentsOf(hero.type_id).filter(({ level }) => before < level && level <= now);
  }

  private showStages(box: Box, hero: p_hero, bigStage: number, showEffect: boolean): void {
    const balls = UIList.SetUIList(this, box, HeroStageItem);
    balls.SetSpace(4, 4);
    balls.parameter = { showEffect };
    balls.array = stageBalls(hero, bigStage);
  }
}

/** The row of a stage holds everything that the hero has got until then. */
function gainsOf(career: number, from: number, to: number): FightAttrVO[] {
  const before = FightAttrMgr.instance.parseAttrVo(ConfigManager.getHeroStage(career, from));
  const gains = FightAttrMgr.instance.parseAttrVo(ConfigManager.getHeroStage(career, to));
  // Matched by code, not by position, so the two rows may differ in order or length. With 500
  // before and 620 now the gain is 120; an attribute missing from the earlier row counts in full.
  for (const gain of gains) gain.val -= before.find(({ code }) => code === gain.code)?.val ?? 0;
  return gains;
}
