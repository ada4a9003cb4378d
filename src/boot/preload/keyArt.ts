import { GlobalConfig } from '#core/GlobalConfig';
import { PUrlConfig } from '#core/PUrlConfig';
import { EventType } from '#engine/core/EventType';
import type { Box } from '#engine/ui/Box';
import { Image } from '#engine/ui/Image';
import { add } from './add.ts';

/** The picture of a whole phone, with room above and below for the longest ones. */
const phone = { width: 720, height: 1760 };

/** A picture that covers the whole stage, in its middle. The wide layout has wide pictures, and windows of all shapes. */
export function addGround(screen: Box, url: string): Image {
  const ground = add(screen, new Image(url), { centerX: 0, centerY: 0, anchorX: 0.5, anchorY: 0.5 });
  if (!GlobalConfig.isYeGame) {
    ground.size(phone.width, phone.height);
    return ground;
  }
  ground.on(EventType.LOADED, ground, () => {
    const { DeviceW, DeviceH } = GlobalConfig;
    ground.scale(Math.max(DeviceW / ground.width, DeviceH / ground.height));
  });
  return ground;
}

/** The game's name. It stays in its place from the login until the game begins. */
export function addLogo(screen: Box): Image {
  return add(screen, new Image(PUrlConfig.GAME_LOGO_URL), { centerX: 0, centerY: -460 });
}
