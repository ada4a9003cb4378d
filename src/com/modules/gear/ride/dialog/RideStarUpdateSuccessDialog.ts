/*
 * Celebrates a new star by setting the mount's attributes at the star before beside those at the
 * present one. onOpen gets the mount as it is after the step and works out the state before it as
 * one star less. The two columns and the picture between them are then hidden and slide in one by
 * one.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import type { p_goods } from '#core/net/sharedRecords';
import { UrlConfig } from '#core/UrlConfig';
import { Tween } from '#engine/core/Tween';
import type { Box } from '#engine/ui/Box';
import type { Component } from '#engine/ui/Component';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { HeroStarBigItem } from '#modules/items/stars/HeroStarBigItem';
import { RideStarSuccessDialogUI } from '#res/ride/RideStarSuccessDialogUI';
import { UIList } from '#ui/lists/UIList';
import { RideStarAttrValueItem } from '../view/RideStarAttrValueItem.ts';
import { attributesOf } from '../view/steps.ts';

const slideMs = 500;
/**
 * Each part starts this far to the left of its place.
 */
const slideWay = 20;

/** A mount has got its next star: what it was before, and what it is now. */
export class RideStarUpdateSuccessDialog extends RideStarSuccessDialogUI {
  private stars!: UIList<HeroStarBigItem>;
  private before!: UIList<RideStarAttrValueItem>;
  private after!: UIList<RideStarAttrValueItem>;
  /** The parts that slide in one after the other, each to its place. */
  private parts!: readonly { part: Component; x: number }[];

  protected override initUI(): void {
    this.topIns.setTitleIcon('reward_title_139.png');
    this.stars = UIList.SetUIList(this, this.costStarList, HeroStarBigItem);
    this.stars.isBoxCenter = true;
    this.before = this.listIn(this.currentLevelInfo);
    this.after = this.listIn(this.nextLevelInfo);
    this.after.parameter = { isShowUp: true };
    // The resting places are noted once, before anything moves. slideIn changes part.x, so reading
    // it on a later opening could catch a part halfway.
    this.parts = [this.currentBox, this.updateImg, this.nextBox].map((part) => ({ part, x: part.x }));
  }

  private listIn(box: Box): UIList<RideStarAttrValueItem> {
    return UIList.SetUIList(this, box, RideStarAttrValueItem);
  }

  protected override addClick(): void {
    this.addOnClick(this, this, () => this.close());
  }

  override onOpen(goods: p_goods): void {
    const { typeId, star, strength, name } = GoodsVO.GetVoByGoods(goods);
    const look = ConfigManager.getRideUpdate(typeId, star, strength)?.show;
    this.sourceImg.skin = look ? `${UrlConfig.RIDE_URL}${look}.png` : '';
    HeroStarBigItem.setUiStarList(this.stars, star);
    // The goods already carry the new star: with star 5 the old name says 4 and the new one 5.
    // This needs a star of at least 1.
    this.oldNameTxt.text = `${star - 1}星${name}`;
    this.newNameTxt.text = `${star}星${name}`;
    this.before.array = attributesOf(ConfigManager.getRideStar(typeId, star - 1));
    this.after.array = attributesOf(ConfigManager.getRideStar(typeId, star));
    this.parts.forEach(({ part, x }, place) => {
      part.visible = false;
      // The parts start at 0, 500 and 1000 ms, each as the one before it arrives, and the last is
      // in place after 1500 ms. The calls share one caller and one function, and the false at the
      // end keeps a later one from replacing an earlier one.
      this.timer.once(place * slideMs, this, slideIn, [part, x], false);
    });
  }
}

/**
 * A part that belongs at x 300 appears almost transparent at 280, then moves to 300 while it fades
 * in.
 */
function slideIn(part: Component, x: number): void {
  part.visible = true;
  part.alpha = 0.01;
  part.x = x - slideWay;
  Tween.to(part, { x, alpha: 1 }, slideMs);
}
