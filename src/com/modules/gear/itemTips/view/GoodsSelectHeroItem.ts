import { ConfigManager } from '#core/config/ConfigManager';
import { ItemConst } from '#core/constants/ItemConst';
import { ColorUtil } from '#core/util/ColorUtil';
import type { HeroItemBig } from '#modules/heroes/hero/HeroItemBig';
import { GoodsSelectHeroItemUI } from '#res/bag/GoodsSelectHeroItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { type BoxReward, GoodsSelectBoxItem } from './GoodsSelectBoxItem.ts';

/** The hero whom an item stands for, whole or in pieces. */
export function heroOf(typeId: number): ConfigManager.cfg_hero_base | undefined {
  const item = ConfigManager.cfg_itemCache.get(typeId);
  const whole = item?.kind === ItemConst.KIND_HERO ? item.prop_value : 0;
  return ConfigManager.cfg_hero_base_chipIdCache.get(typeId) ?? ConfigManager.cfg_hero_baseCache.get(whole);
}

export const isWhole = ({ typeId }: BoxReward) => ConfigManager.cfg_itemCache.get(typeId)?.kind === ItemConst.KIND_HERO;

/** Where a hero's card stands, and where it stands when it is chosen. */
const back = 10;
const forward = 4;

/** A hero among those of whom a box gives one: the player sees who he is and what he can do. */
export class GoodsSelectHeroItem extends GoodsSelectBoxItem {
  static override readonly scene = GoodsSelectHeroItemUI.scene;
  declare card: HeroItemBig;
  declare gainTxt: GoodsSelectHeroItemUI['gainTxt'];
  declare taskTxt: GoodsSelectHeroItemUI['taskTxt'];
  declare imgChosen: GoodsSelectHeroItemUI['imgChosen'];

  /** A tap on the word beside the small item opens the item's tip, too. */
  protected override addClick(): void {
    super.addClick();
    this.addOnClick(this, this.nameTxt, (event) => this.goodsItem.OnThisClick(event));
  }

  override UpdateItem(entry: UIListItemData<BoxReward>): void {
    super.UpdateItem(entry);
    const type = heroOf(entry.data.typeId);
    if (!type) return;
    this.card.setSimpleInfoByCfg(type, type.init_star);
    // Beside a whole card, the number on the small item is easily missed.
    this.gainTxt.text = entry.data.num > 1 ? `可得：${entry.data.num}` : '';
    this.taskTxt.text = type.desc;
    this.nameTxt.mouseEnabled = isWhole(entry.data);
    // The card shows the hero's name already: the word leads to his details.
    if (this.nameTxt.mouseEnabled) {
      this.nameTxt.text = '详情';
      this.nameTxt.color = ColorUtil.FONT_NORAML;
    }
  }

  /** The chosen one steps forward. */
  override set isSelect(value: boolean) {
    super.isSelect = value;
    this.imgChosen.visible = value;
    this.card.y = value ? forward : back;
  }
}
