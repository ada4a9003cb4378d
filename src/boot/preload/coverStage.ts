import { GlobalConfig } from '#core/GlobalConfig';
import { EventType } from '#engine/core/EventType';
import type { Image } from '#engine/ui/Image';

/** The picture of a whole phone, with room above and below for the longest ones. */
const phone = { width: 720, height: 1760 };

/** Lets a background cover the whole stage. The wide layout has wide pictures, and windows of all shapes. */
export function coverStage(image: Image): void {
  if (!GlobalConfig.isYeGame) {
    image.size(phone.width, phone.height);
    return;
  }
  image.on(EventType.LOADED, image, () => {
    const { DeviceW, DeviceH } = GlobalConfig;
    image.scale(Math.max(DeviceW / image.width, DeviceH / image.height));
  });
}
