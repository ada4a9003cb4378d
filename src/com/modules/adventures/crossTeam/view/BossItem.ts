/*
 * Fills an entry of a boss list; the background, the grey portrait and the lock all follow from
 * whether the boss can be unlocked.
 */
import { UrlConfig } from '#core/UrlConfig';
import { BossItemUI } from '#res/crossTeam/BossItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { CrossTeamDataCenter, type TeamBoss } from '../CrossTeamDataCenter.ts';

/** A boss to choose. One that isn't open yet has a lock. */
export class BossItem extends BossItemUI {
  UpdateItem({ data: boss }: UIListItemData<TeamBoss>, isSelected: boolean): void {
    const isOpen = CrossTeamDataCenter.instance.isCanUnlock(boss);
    this.ground.skin = isOpen ? 'crossteam/y.png' : 'crossteam/z.png';
    this.img.skin = UrlConfig.getHeroHead(Number(boss.boss_icon));
    this.img.gray = !isOpen;
    this.lock.visible = !isOpen;
    this.labelname.text = boss.name;
    this.chenghao.text = boss.title;
    this.isSelect = isSelected;
  }

  /**
   * Apart from the filling, so that the mark can move without redrawing the entry.
   */
  set isSelect(value: boolean) {
    this.chosen.visible = value;
  }
}
