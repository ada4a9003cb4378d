import { ItemConst } from '#core/constants/ItemConst';
import { roleState } from '#core/roleState';
import { ColorUtil } from '#core/util/ColorUtil';
import { HeroDataCenter } from '#modules/heroes/hero/HeroDataCenter';
import { GoodsManager } from '#modules/items/bag/GoodsManager';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { chipsNeeded, isWholeWeapon } from '#modules/shop/shop/chipsNeeded';
import { GoodsSelectBoxItemUI } from '#res/bag/GoodsSelectBoxItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { UIUtil } from '#ui/UIUtil';

/** One of the rewards that a box lets the player choose from. */
export interface BoxReward {
  typeId: number;
  num: number;
  /** The day of the server from which it can be chosen. */
  openDay: number;
}

/** What the player has of a reward already. */
interface Owned {
  text: string;
  /** Whether the player can't use more of the reward. He may choose it all the same. */
  isEnough?: boolean;
  isMissing?: boolean;
}

const fashionProfile = 3;

/** A reward of a box. A tap on it chooses it, one on its item opens the tip. */
export class GoodsSelectBoxItem extends GoodsSelectBoxItemUI {
  /** Whether an empty box stands on the reward until it is ticked. */
  private hasTickBox!: boolean;

  protected override initUI(): void {
    this.goodsItem.isPathBtn = false;
    this.lockBox.on('click', this, (event) => event.stopPropagation());
  }

  UpdateItem({ data: reward }: UIListItemData<BoxReward>): void {
    const vo = GoodsVO.GetVoByTypeId(reward.typeId, reward.num);
    const lock = lockOf(vo, reward);
    const { text, isEnough = false, isMissing = false } = ownedOf(vo);
    this.goodsItem.SetData(vo);
    UIUtil.showName(this.nameTxt, vo);
    this.countTxt.text = lock ? '' : text;
    this.countTxt.color = isMissing ? ColorUtil.FONT_RED : ColorUtil.FONT_GREEN;
    this.lockBox.visible = lock !== '';
    this.lockTxt.text = lock;
    this.hasTickBox = !lock && !isEnough;
  }

  /**
   * Rewards of which the player has enough show no empty box, as nothing calls for them. If he chooses one all the
   * same, he sees its tick.
   */
  set isSelect(value: boolean) {
    this.check.selected = value;
    this.check.visible = value || this.hasTickBox;
  }
}

/** Why a reward can't be chosen; empty when it can. */
function lockOf(vo: GoodsVO, { openDay }: BoxReward): string {
  if (roleState.serverOpenedDay < openDay) return `第${openDay}天解锁`;
  return isWholeWeapon(vo) ? '敬请期待' : '';
}

function ownedOf(vo: GoodsVO): Owned {
  const { kind, typeId, prop_value } = vo;
  if (kind === ItemConst.KIND_HERO) return possession(HeroDataCenter.instance.getHeroByTypeId(prop_value) !== null);
  if (kind === ItemConst.ITEM_KIND_FASHION) {
    const isOwned = roleState.getIsActive(fashionProfile, prop_value);
    return { ...possession(isOwned), isEnough: isOwned };
  }
  const needed = chipsNeeded(vo);
  if (needed === 0) return { text: '已满星', isEnough: true };
  const count = `拥有：${GoodsManager.instance.GetGoodsNumByTypeId(typeId)}`;
  return { text: needed ? `${count}/${needed}` : count };
}

const possession = (isOwned: boolean): Owned => (isOwned ? { text: '已拥有' } : { text: '未拥有', isMissing: true });
