import { GlobalConfig } from '#core/GlobalConfig';
import { EventType } from '#engine/core/EventType';
import type { Image } from '#engine/ui/Image';

/** Shows a background as large as phones need it, and in the wide layout so large that it covers the whole stage. */
export function coverStage(image: Image, size: { width: number; height: number }): void {
  image.size(size.width, size.height);
  if (!GlobalConfig.isYeGame) return;
  image.on(EventType.LOADED, image, () => {
    const { DeviceW, DeviceH } = GlobalConfig;
    image.scale(Math.max(DeviceW / size.width, DeviceH / size.height));
  });
}
