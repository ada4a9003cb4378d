import { Image } from '#engine/ui/Image';

/** With less room above the hills, the peaks would be squeezed to a line. */
const lowest = 150;

/** Far peaks, which rise above the hills at the foot of a high sheet. */
export class FarPeaks extends Image {
  protected override sizeChanged(): void {
    super.sizeChanged();
    this.visible = this.height >= lowest;
  }
}
