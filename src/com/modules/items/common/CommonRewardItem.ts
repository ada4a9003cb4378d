import { ColorUtil } from '#core/util/ColorUtil';
import { PoolUtil } from '#core/util/PoolUtil';
import { textStyles } from '#core/util/palette';
import { Tween } from '#engine/core/Tween';
import { CommonRewardItemUI } from '#res/common/CommonRewardItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { GameSoundManager } from '#ui/sound/GameSoundManager';
import { MusicUtil } from '#ui/sound/MusicUtil';
import { type GoodsCellLook, GoodsItem } from '../goods/GoodsItem.ts';
import type { GoodsVO } from '../goods/GoodsVO.ts';

/** How a list wants its rewards. */
export interface RewardLook extends GoodsCellLook {
  /** 2 claimed, 3 expired; others can still be claimed. */
  show_fetch_state?: number;
  show_tip1?: boolean;
}

const stamps: Readonly<Record<number, string>> = { 2: 'common/yilingqu.png', 3: 'common/yiguoqi.png' };

/** An item with its name, as rewards show it: stamped when it was claimed, and popping up when it is won. */
export class CommonRewardItem extends CommonRewardItemUI {
  protected item!: GoodsItem;

  protected override initData(): void {
    this.item = this.box.addChildAt(GoodsItem.create(), 0);
  }

  /** Hidden until `playItemEffect` shows it; its place is its middle. */
  static newInstance(vo: GoodsVO, look: RewardLook | null = null): CommonRewardItem {
    const reward = PoolUtil.getItemByClass(CommonRewardItem);
    reward.anchor(0.5);
    reward.box.visible = false;
    reward.UpdateView(vo, look);
    return reward;
  }

  UpdateItem({ data, parameter }: UIListItemData<GoodsVO | null, RewardLook | null>): void {
    if (data) this.UpdateView(data, parameter);
  }

  UpdateView(vo: GoodsVO, look: RewardLook | null = null): void {
    this.setGoodsData(vo, look);
    const stamp = stamps[look?.show_fetch_state ?? 0];
    this.imgFetch.visible = this.fetchMark.visible = stamp !== undefined;
    if (stamp) this.fetchMark.skin = stamp;
    this.imgTip1.visible = look?.show_tip1 ?? false;
  }

  setGoodsData(vo: GoodsVO, look: RewardLook | null): void {
    this.item.setParameter(look);
    this.item.SetGoodsVoData(vo);
    this.item.setGoodsName(vo.name, 20, 9);
    // The names stand on pictures, dark and light ones.
    const { stroke, strokeWidth } = textStyles.picture;
    Object.assign(this.item.nameTxt, {
      color: ColorUtil.qualityOnPicture(vo.color),
      stroke: strokeWidth,
      strokeColor: stroke,
      width: this.width,
    });
  }

  playItemEffect(): void {
    this.box.visible = true;
    this.box.scale(0.01);
    Tween.to(this.box, { scaleX: 1, scaleY: 1 }, 100);
    // On the icon, so that the effect lies below the count.
    this.ShowEffectCenter('common_daojuhuoqu', this.item.icon);
    GameSoundManager.instance.musicIdPlay(MusicUtil.GOODS);
  }
}

PoolUtil.setPreloadObjNum('CommonRewardItem', CommonRewardItem, 10);
