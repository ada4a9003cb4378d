import type { p_hero } from '#core/net/sharedRecords';
import { HeroInfoStageItemUI } from '#res/heroInfo/HeroInfoStageItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { HeroRules } from './HeroRules.ts';

/** So many big stages are shown at once; beyond them the next ones take their places. */
const stagesShown = 10;

/**
 * An entry for each ball of a hero at this big stage. Where a career ends earlier, no ball stands for what never comes.
 */
export function stageBalls(hero: Pick<p_hero, 'type_id'>, bigStage: number): number[] {
  const last = HeroRules.lastBigStageOf(HeroRules.careerOf(hero));
  return Array(Math.min(stagesShown, last)).fill(bigStage);
}

const ball = { lit: 'heroInfo/img_21.png', dark: 'heroInfo/img_22.png', second: 'heroInfo/img_23.png' };

/** One of the balls that stand for the big stages of a hero. The entry is the hero's big stage. */
export class HeroStageItem extends HeroInfoStageItemUI {
  UpdateItem({ index, data: bigStage, parameter }: UIListItemData<number, { showEffect?: boolean } | null>): void {
    const firstRound = bigStage > stagesShown ? stagesShown : 0;
    const reached = bigStage - firstRound;
    const [before, after] = firstRound > 0 ? [ball.second, ball.lit] : [ball.lit, ball.dark];
    const isReached = index < reached;
    this.ballImg.skin = isReached ? before : after;
    // Only a whole big stage lights a ball. The number tells which one.
    this.stageTxt.text = String(index + 1 + (isReached ? firstRound : 0));
    if (parameter?.showEffect && index === reached - 1) this.ShowEffectCenter('stage_blink', this);
  }
}
