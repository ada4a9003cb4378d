/*
 * Shows one reinforcement place and the hero in it, or a lock with the level that opens it. Each
 * update stores the place's index and level, and both the drawing and the later click decide from
 * these whether the place is open.
 */
import { roleState } from '#core/roleState';
import { YuanjunListItemUI } from '#res/lineUp/YuanjunListItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { HeroDataCenter } from '../../hero/HeroDataCenter.ts';

const { LINE_UP_YUAN_JUN } = HeroDataCenter;

/** A place for a reinforcement. It opens with the role's level. */
export class YuanjunListItem extends YuanjunListItemUI {
  private position!: number;
  private opensAt!: number;

  protected override initUI(): void {
    this.card.isShowRed = false;
  }

  protected override addClick(): void {
    this.addOnClick(this, this, this.choose);
  }

  UpdateItem({ index, data: level }: UIListItemData<number>): void {
    this.position = index;
    this.opensAt = level;
    const heroes = HeroDataCenter.instance;
    // A place past the end of the saved line-up is looked up as hero 0.
    const hero = heroes.getHero(heroes.getLineUpListByType(LINE_UP_YUAN_JUN)[index] ?? 0);
    this.card.Clean();
    this.card.setItemData(hero, { select: false, state: false });
    // An empty card asks for a hero, which a locked place must not.
    if (!this.isOpen) this.card.emptyBg.visible = false;
    this.lockBox.visible = !this.isOpen;
    this.levelTxt.text = `${level}级开启`;
  }

  private get isOpen(): boolean {
    // Compared anew on each read, so a click after a level-up can already choose a hero while the
    // lock drawn by the last update still shows.
    return roleState.myLevel >= this.opensAt;
  }

  private choose(): void {
    if (this.isOpen) TipsUtil.showChangeHeroDialog(this.position, LINE_UP_YUAN_JUN);
    else TipsUtil.showTips(`${this.opensAt}级开启`);
  }
}
