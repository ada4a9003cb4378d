import { ConfigManager } from '#core/config/ConfigManager';
import { p_kv } from '#core/net/sharedRecords';
import { ColorUtil } from '#core/util/ColorUtil';
import { LotteryWishHeroItemUI } from '#res/lottery/LotteryWishHeroItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { HeroHeadItem } from '../../hero/HeroHeadItem.ts';
import { isHeldBack } from '../heroCalendar.ts';

/** What all cells of a list need to know. */
interface WishLook {
  readonly isOpenWish?: boolean;
  /** The places of the wish list, for the heroes below it. */
  readonly wishes?: readonly p_kv[];
  /** Whether wishes that have come true stay on the list until the next day. */
  readonly keepsMet?: boolean;
}

/** A place of the wish list, or a hero who can take one. */
export class LotteryWishHeroItem extends LotteryWishHeroItemUI {
  private head!: HeroHeadItem;

  protected override initUI(): void {
    this.head = this.heroBox.addChild(new HeroHeadItem());
    this.head.mouseEnabled = false;
    this.Clean();
  }

  UpdateItem({ data, parameter }: UIListItemData<p_kv | ConfigManager.cfg_hero_base, WishLook | null>): void {
    this.Clean();
    if (data instanceof p_kv) this.showPlace(data, parameter?.isOpenWish ?? false);
    else this.showHero(data, parameter ?? {});
  }

  private showPlace({ key, val }: p_kv, isOpenWish: boolean): void {
    const hero = ConfigManager.cfg_hero_baseCache.get(key);
    this.imgGray.visible = this.imgGet.visible = val === 1;
    this.imgAdd.visible = !hero;
    this.SetRedPoint(this, !hero && isOpenWish, 80, -6);
    if (!hero) return;
    this.head.setInfoByCfg(hero);
    this.txtName.text = hero.name;
    this.txtName.color = ColorUtil.qualityOnPicture(hero.color);
  }

  private showHero(hero: ConfigManager.cfg_hero_base, { wishes = [], keepsMet = false }: WishLook): void {
    this.head.setInfoByCfg(hero);
    if (isHeldBack(hero.type_id)) {
      this.head.gray = true;
      return;
    }
    const wish = wishes.find(({ key }) => key === hero.type_id);
    const isMet = wish?.val === 1;
    this.imgGray.visible = wish !== undefined;
    this.imgGet.visible = isMet && keepsMet;
    this.imgSelected.visible = wish !== undefined && !this.imgGet.visible;
  }

  Clean(): void {
    this.head.Clean();
    this.head.gray = false;
    this.txtName.text = '';
    for (const mark of [this.imgAdd, this.imgGray, this.imgSelected, this.imgGet]) mark.visible = false;
    this.SetRedPoint(this, false);
  }
}
