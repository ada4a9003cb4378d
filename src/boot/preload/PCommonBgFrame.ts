import { GlobalConfig } from '#core/GlobalConfig';
import { PUrlConfig } from '#core/PUrlConfig';
import { engine } from '#engine/Engine';
import { Box } from '#engine/ui/Box';
import { Image } from '#engine/ui/Image';
import { add } from './add.ts';
import { PModuleCommand } from './PModuleCommand.ts';

const bar = { width: 526, height: 1759, y: -240, sizeGrid: '0,0,0,0,1', mouseEnabled: true } as const;

/** Covers what lies beside the design area where the stage is wider, and keeps taps from it. */
export class PCommonBgFrame extends Box {
  private readonly bars: Image[];

  constructor() {
    super();
    this.name = 'PCommonBgFrame';
    this.size(GlobalConfig.DesignDeviceW, GlobalConfig.DesignDeviceH);
    this.zOrder = 1_000_001;
    this.mouseThrough = true;
    this.bars = [
      add(this, new Image(), { ...bar, scaleX: -1 }),
      add(this, new Image(), { ...bar, x: GlobalConfig.DesignDeviceW }),
    ];
    engine.stage.on(PModuleCommand.DEVICE_WH_CHANGE, this, this.placeInMiddle);
    this.placeInMiddle();
  }

  private placeInMiddle(): void {
    const { uiScale } = GlobalConfig;
    const { width, height } = engine.stage;
    this.scale(uiScale);
    // Most phones have no room beside the design, and needn't load the picture.
    const hasRoom = width > this.width * uiScale;
    for (const image of this.bars) image.skin = hasRoom ? PUrlConfig.resUI('common', 'big_lan_line.jpg') : '';
    this.pos(Math.trunc((width - this.width * uiScale) / 2), Math.trunc((height - this.height * uiScale) / 2));
  }
}
