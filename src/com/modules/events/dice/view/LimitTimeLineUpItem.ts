/*
 * Draws one place of the line-up from its server record, whether a list passes it through
 * UpdateItem or a caller through setData. The record is kept in data, which the tap on the head
 * reads later and other code can use to tell which place this is.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ItemConst } from '#core/constants/ItemConst';
import { UrlConfig } from '#core/UrlConfig';
import { Handler } from '#engine/core/Handler';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { LimitTimeLineUpItemUI } from '#res/dice/LimitTimeLineUpItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { TipsUtil } from '#ui/tips/TipsUtil';
import type { p_dice_hero_equip } from '../../timeActivity/timeActivityMessages.ts';
import { equipKinds, heroOn, itemOn } from './spoils.ts';

/**
 * Numbers of the background pictures. Five are shared with the slots; the sixth is given
 * separately, while the sixth slot still takes its item from equipKinds.
 */
const pictureKinds = [...equipKinds.slice(0, 5), 9001];

/** A place of a line-up on the board: a hero with what he wears and rides. */
export class LimitTimeLineUpItem extends LimitTimeLineUpItemUI {
  data!: p_dice_hero_equip | null;

  protected override initData(): void {
    this.data = null;
  }

  protected override addClick(): void {
    this.heroHead.OnClickCallback = new Handler(this, () => {
      // Without data or without a hero the tap opens nothing.
      const hero = this.data ? heroOn(this.data) : 0;
      if (hero > 0) TipsUtil.OpenHeroOneLvInfoDialog(null, hero);
    });
  }

  /** Empty places show what belongs there. */
  protected override initUI(): void {
    const pictures = [this.kindImg1, this.kindImg2, this.kindImg3, this.kindImg4, this.kindImg5, this.kindImg6];
    for (const [index, picture] of pictures.entries()) picture.skin = `heroInfo/kind_${pictureKinds[index]}.png`;
  }

  private get slots() {
    return [this.slot1, this.slot2, this.slot3, this.slot4, this.slot5, this.slot6];
  }

  UpdateItem({ data }: UIListItemData<p_dice_hero_equip>): void {
    this.setData(data);
  }

  setData(data: p_dice_hero_equip): void {
    this.data = data;
    const hero = ConfigManager.cfg_hero_baseCache.get(heroOn(data));
    const card = itemOn(data, ItemConst.KIND_HERO);
    // The head needs the hero's item, the name and career his config row, so each is checked on
    // its own.
    this.heroHead.visible = this.careerImg.visible = card !== undefined;
    this.nameTxt.text = hero?.name ?? '空 位';
    if (card) this.heroHead.SetData(GoodsVO.GetVoByCfgItem(card));
    this.careerImg.skin = hero ? `${UrlConfig.COMMON_PATH}career_${hero.career}.png` : '';
    // The order of slots must match that of equipKinds, since the index alone joins them.
    for (const [index, slot] of this.slots.entries()) {
      const item = itemOn(data, equipKinds[index]);
      slot.visible = item !== undefined;
      if (item) slot.SetData(GoodsVO.GetVoByCfgItem(item));
    }
  }

  set isSelect(value: boolean) {
    this.selectItem.visible = value;
  }
}
