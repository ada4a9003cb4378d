/*
 * Builds a floor from its passes, in order. A single pass goes with its box into box4; otherwise
 * the bosses fill box1 to box3 and the floor's box joins the third.
 */
import type { ConfigManager } from '#core/config/ConfigManager';
import { SentryUtils } from '#core/log/SentryUtils';
import { TrialSceneItemUI } from '#res/trial/TrialSceneItemUI';
import { TrialBossItem } from './TrialBossItem.ts';
import { TrialBoxItem } from './TrialBoxItem.ts';

/** A floor of the tower with its bosses and its box. */
export class TrialSceneItem extends TrialSceneItemUI {
  setData(passes: readonly ConfigManager.cfg_climb_tower[]): void {
    // Clears all four places, as the floor shown before may have used the other layout.
    for (const place of [...this.places, this.box4]) place.destroyChildren();
    const [first] = passes;
    if (first && passes.length === 1) {
      this.box4.addChild(new TrialBossItem()).UpdateInfo(first);
      this.box4.addChild(new TrialBoxItem()).setData(first.floor, 1);
      return;
    }
    for (const [index, pass] of passes.entries()) this.addBoss(pass, index);
  }

  private get places() {
    return [this.box1, this.box2, this.box3];
  }

  private addBoss(pass: ConfigManager.cfg_climb_tower, index: number): void {
    const place = this.places[index];
    // A fourth pass has no place: it is reported and left out, and the rest of the floor still
    // shows.
    if (!place) {
      const where = `i = ${index}, floor = ${pass.floor}`;
      SentryUtils.sendWarningMsg(`-----warning-------TrialSceneItem setData, box is null,  ${where}`);
      return;
    }
    const boss = place.addChild(new TrialBossItem());
    boss.name = `bossitem${index}`;
    // The boss in the middle looks to the right, the first and third to the left.
    boss.UpdateInfo(pass, index === 1 ? 1 : -1);
    if (index === 2) place.addChild(new TrialBoxItem()).setData(pass.floor, 3);
    // The next boss lies above his neighbours, so that they don't cover his hint.
    place.zOrder = Number(boss.isNext);
  }
}
