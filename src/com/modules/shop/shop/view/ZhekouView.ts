import { ZhekouViewUI } from '#res/shop/ZhekouViewUI';

const deepest = 4;

/** The badge of a discount in tenths: 8 means 80% of the price. Discounts up to 4 have a more striking one. */
export class ZhekouView extends ZhekouViewUI {
  setZhekou(tenths: number): void {
    this.usual.visible = tenths > deepest;
    this.deep.visible = tenths <= deepest;
    this.discountTxt.text = `${tenths}折`;
  }
}
