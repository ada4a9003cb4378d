/*
 * Shows the name, recommended power and monster heads of one guard line-up, picked by its index
 * from the stage it is opened with.
 */
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { CrossLookBossUI } from '#res/crossTeam/CrossLookBossUI';
import type { Guards } from '../crossTeamEvents.ts';
import { guardsOf } from './CrossTeamUnlockDialog.ts';

/** One of the line-ups that guard a boss. */
export class CrossLookBossDialog extends CrossLookBossUI {
  protected override addClick(): void {
    this.addOnClick(this, this.btnbz, () => {
      this.dispatchEvent(ModuleCommand.OPEN_MATCH_LINEUP_DIALOG, GameConst.MATCH_TYPE_TM_BOSS_TEAM);
    });
  }

  override onOpen({ stage, guard }: Guards): void {
    this.nameTxt.text = stage.name;
    this.powerTxt.text = String(stage.recommend_powers[guard] ?? 0);
    const heads = [this.hero1, this.hero2, this.hero3, this.hero4, this.hero5, this.hero6];
    // The same index reads the powers and the guards, so both must keep one order. Ids of 0 and
    // places beyond the sixth head are skipped.
    for (const [place, monsterId] of guardsOf(stage)[guard].entries()) {
      if (monsterId > 0) heads[place]?.setInfoByMonsterId(monsterId);
    }
  }
}
