/*
 * Shows one card of the box, face down or with its reward, and plays a turn when the card it
 * showed face down comes back as fetched. It remembers that card's id between updates, so cards
 * that were fetched before they were first shown here appear without the turn.
 */
import { UrlConfig } from '#core/UrlConfig';
import { ease } from '#engine/core/ease';
import { Tween } from '#engine/core/Tween';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { HeroActBoxCardItemUI } from '#res/heroAct/HeroActBoxCardItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { HeroActDataCenter } from '../HeroActDataCenter.ts';
import type { p_hero_act_box } from '../heroActMessages.ts';

const turnMs = 400;

/** A card with its picture, or with what it has brought. */
export class HeroActBoxCardItem extends HeroActBoxCardItemUI {
  /** The card that lies face down here; 0 for none. */
  private hiddenCard!: number;

  protected override initData(): void {
    this.hiddenCard = 0;
  }

  UpdateItem({ index, data: card }: UIListItemData<p_hero_act_box>): void {
    const show = HeroActDataCenter.instance.getCfgShow();
    const pictures = show ? [show.card_1, show.card_2, show.card_3, show.card_4] : [];
    const [reward] = GoodsVO.GetPItemToVos(card.rewards);
    // Has to be worked out before the next line overwrites hiddenCard. Comparing ids keeps a cell
    // that is given another, already fetched card from turning.
    const isTurning = card.is_fetch && card.id === this.hiddenCard;
    this.hiddenCard = card.is_fetch ? 0 : card.id;
    this.imgCard.visible = !card.is_fetch;
    this.imgCard.skin = UrlConfig.getResUIUrl('hero_act', `${pictures[index % pictures.length]}.png`);
    this.goods.visible = card.is_fetch && reward !== undefined;
    if (reward) this.goods.SetData(reward);
    // Face down, the whole card is to be tapped.
    this.goods.mouseEnabled = card.is_fetch;
    if (isTurning) this.turnUp();
  }

  private turnUp(): void {
    // Stops a turn that is still running, so that two tweens don't pull at scaleX at once.
    Tween.clearAll(this.cardBox);
    this.cardBox.scaleX = 0;
    Tween.to(this.cardBox, { scaleX: 1 }, turnMs, { ease: ease.backOut });
  }
}
