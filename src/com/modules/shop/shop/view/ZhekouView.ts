import { ZhekouViewUI } from '#res/shop/ZhekouViewUI';

const deepest = 4;

/** The badge of a discount in tenths: 8 is 80% of the price. Up to 4 it is more striking. */
export class ZhekouView extends ZhekouViewUI {
  setZhekou(tenths: number): void {
    this.usual.visible = tenths > deepest;
    this.deep.visible = tenths <= deepest;
    this.discountTxt.text = `${tenths}折`;
  }
}
