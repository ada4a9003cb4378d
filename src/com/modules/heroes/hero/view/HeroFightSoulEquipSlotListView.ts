/*
 * Lists what one hero wears in its soul slots, spread over the width of the box. setHeroId stores
 * the id before it calls drawAnew, because Refresh takes no argument and reads the stored id.
 */
import { HeroFightSoulEquipSlotListViewUI } from '#res/heroInfo/HeroFightSoulEquipSlotListViewUI';
import { UIList } from '#ui/lists/UIList';
import { HeroFightSoulEquipItem } from '../../heroSoul/HeroFightSoulEquipItem.ts';
import { HeroSoulDataCenter } from '../../heroSoul/HeroSoulDataCenter.ts';
import { HeroDataCenter } from '../HeroDataCenter.ts';

/** The war souls of a hero, on both sides of its figure. Heroes in the temple have those of their main hero. */
export class HeroFightSoulEquipSlotListView extends HeroFightSoulEquipSlotListViewUI {
  private cur_hero_id!: number;
  private souls!: UIList<HeroFightSoulEquipItem>;

  protected override initData(): void {
    this.cur_hero_id = 0;
  }

  protected override initUI(): void {
    this.souls = UIList.SetUIList(this, this.listBox, HeroFightSoulEquipItem);
    // The gap is what the box's width leaves beyond twice 120: a box 600 wide gets a gap of 360.
    this.souls.SetSpace(this.listBox.width - 2 * 120, 14);
    this.souls.parameter = { isMyHeroAndShowOperateBtn: true, isShowName: true };
  }

  setHeroId(heroId: number): void {
    this.cur_hero_id = heroId;
    this.drawAnew();
  }

  protected override Refresh(): void {
    const main = HeroDataCenter.getTempleMainHero(this.cur_hero_id);
    // Without a main hero the hero's own id is used.
    this.souls.array = HeroSoulDataCenter.instance.getHeroSoulEquip(main?.hero_id ?? this.cur_hero_id);
  }
}
