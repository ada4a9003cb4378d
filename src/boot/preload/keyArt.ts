import { GlobalConfig } from '#core/GlobalConfig';
import { PUrlConfig } from '#core/PUrlConfig';
import { EventType } from '#engine/core/EventType';
import { engine } from '#engine/Engine';
import type { Box } from '#engine/ui/Box';
import { Image } from '#engine/ui/Image';
import { add } from './add.ts';
import { PModuleCommand } from './PModuleCommand.ts';

/** The picture of a whole phone, with room above and below for the longest ones. */
const phone = { width: 720, height: 1760 };

/** A picture that covers the whole stage, in its middle. */
export function addGround(screen: Box, url: string): Image {
  const inMiddle = { centerX: 0, centerY: 0, anchorX: 0.5, anchorY: 0.5 } as const;
  if (GlobalConfig.isYeGame) return add(screen, new WideGround(url), inMiddle);
  return add(screen, new Image(url), { ...inMiddle, ...phone });
}

/** The wide layout has wide pictures, and windows of all shapes. */
class WideGround extends Image {
  constructor(url: string) {
    super(url);
    this.on(EventType.LOADED, this, this.coverStage);
    engine.stage.on(PModuleCommand.DEVICE_WH_CHANGE, this, this.coverStage);
  }

  private coverStage(): void {
    const { DeviceW, DeviceH } = GlobalConfig;
    this.scale(Math.max(DeviceW / this.width, DeviceH / this.height));
  }

  override destroy(destroyChild = true): void {
    engine.stage.offAllCaller(this);
    super.destroy(destroyChild);
  }
}

/** The game's name. It stays in its place from the login until the game begins. */
export function addLogo(screen: Box): Image {
  return add(screen, new Image(PUrlConfig.GAME_LOGO_URL), { centerX: 0, centerY: -460 });
}
