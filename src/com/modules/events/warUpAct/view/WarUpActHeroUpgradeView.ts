/*
 * Turns the stages of WarUpActDataCenter into packs for the base class, which adds the note. They
 * are built anew at each access, so the lock follows the teams' present level.
 */
import type { UpgradePack } from '../../upgradeAct/UpgradePackItem.ts';
import { UpgradeStagesView } from '../../upgradeAct/UpgradeStagesView.ts';
import { WarUpActDataCenter } from '../WarUpActDataCenter.ts';

/** The packs that the teams' average level opens. */
export class WarUpActHeroUpgradeView extends UpgradeStagesView {
  protected get packs(): UpgradePack[] {
    return WarUpActDataCenter.instance.stages.map(({ row, pack, isLocked }) => ({
      pack,
      title: `队伍平均等级${row.need_power}级`,
      over: '已领取',
      lock: isLocked ? '条件未达成' : '',
    }));
  }
}
