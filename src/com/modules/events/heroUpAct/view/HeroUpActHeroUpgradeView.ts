/*
 * Turns the data centre's stages into packs for the shared stages view, afresh at each read. With
 * `need_star` 10 the title reads 活动武将达到10星, and only a locked stage gets a lock text.
 */
import type { UpgradePack } from '../../upgradeAct/UpgradePackItem.ts';
import { UpgradeStagesView } from '../../upgradeAct/UpgradeStagesView.ts';
import { HeroUpActDataCenter } from '../HeroUpActDataCenter.ts';

/** The packs that the stars of the activity's heroes open. */
export class HeroUpActHeroUpgradeView extends UpgradeStagesView {
  protected get packs(): UpgradePack[] {
    return HeroUpActDataCenter.instance.stages.map(({ row, pack, isLocked }) => ({
      pack,
      title: `活动武将达到${row.need_star}星`,
      over: '已领取',
      lock: isLocked ? '武将未满足星级条件，无法领取' : '',
    }));
  }
}
