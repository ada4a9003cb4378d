/*
 * Builds rows of power, level and stage from the values that the heir had when the request went
 * out, carried in the dialog's args, and those of the hero shown, under a title picture of its
 * own.
 */
import { StringUtil } from '#core/util/StringUtil';
import { HeroDataCenter } from '../HeroDataCenter.ts';
import type { HeroInheritSuccVo } from '../HeroInheritDataCenter.ts';
import type { HeroGain } from '../view/HeroGainItem.ts';
import { HeroShowDialog } from './HeroShowDialog.ts';

/** Celebrates a hero that has taken over another one's growth. */
export class HeroInheritSuccDialog extends HeroShowDialog {
  protected override showGrowth(): void {
    super.showGrowth();
    this.titleImg.skin = 'heroInherit/img_inherit_succ.png';
    this.titleImg.visible = true;
  }

  protected override get gains(): HeroGain[] {
    const { hero } = this;
    if (!hero) return [];
    const { heroOldPower, heroOldLevel, heroOldStage } = this.param.args as HeroInheritSuccVo;
    return [
      gainOf('战力', heroOldPower, hero.power, StringUtil.powerFormat),
      gainOf('等级', heroOldLevel, hero.level, String),
      gainOf('阶位', heroOldStage, hero.stage, HeroDataCenter.stageText),
    ];
  }
}

/**
 * A value that hasn't risen gets an empty gain: with String, 1 to 100 gives '99', 100 to 100 gives
 * ''.
 */
function gainOf(name: string, old: number, now: number, write: (value: number) => string): HeroGain {
  return { name, old: write(old), now: write(now), gain: now > old ? write(now - old) : '' };
}
