import { GoodsVO } from '#modules/items/goods/GoodsVO';

/** An emote or an item that the player puts into a line. */
export class ChatMultiItemDataVO {
  readonly data: string | GoodsVO;

  /** An emote's id, or an item of the bag. */
  constructor(data: string | GoodsVO) {
    this.data = data;
  }

  get goods(): GoodsVO | null {
    return this.data instanceof GoodsVO ? this.data : null;
  }

  /** How the entry stands in the input. */
  get replaceText(): string {
    return this.data instanceof GoodsVO ? `[${this.data.name}]` : `[@${this.data}]`;
  }

  /** How the entry is sent to the server. */
  get replaceValue(): string {
    return this.goods ? '[goods]' : this.replaceText;
  }
}
