import { PUrlConfig } from '#core/PUrlConfig';
import { EventType } from '#engine/core/EventType';
import { engine } from '#engine/Engine';
import { Box } from '#engine/ui/Box';
import { Image } from '#engine/ui/Image';
import type { Label } from '#engine/ui/Label';
import { add, addLabel } from './add.ts';
import { addGround } from './keyArt.ts';

/** The first picture, with a bar that tells that something is going on. */
export class Splash extends Box {
  private readonly bar: Image;
  private readonly percent: Label;
  private progress = 0;

  /** Tells when the picture is there. */
  constructor(onShown: () => void) {
    super();
    this.left = this.right = this.top = this.bottom = 0;
    addGround(this, PUrlConfig.LOGIN_BG_URL).once(EventType.LOADED, null, onShown);
    const foot = add(this, new Image(PUrlConfig.resUI('preload', 'preload_mask.png')), {
      left: 0,
      right: 0,
      bottom: 0,
      height: 80,
    });
    add(foot, new Image(PUrlConfig.resUI('preload', 'img_2.png')), {
      left: -10,
      right: -10,
      y: 50,
      height: 18,
      sizeGrid: '5,15,5,14',
    });
    this.bar = add(foot, new Image(PUrlConfig.resUI('preload', 'img_3.png')), {
      y: 53,
      height: 12,
      width: 0,
      sizeGrid: '5,10,5,10',
    });
    addLabel(foot, '正在初始化资源', { fontSize: 22, color: '#ebce98', centerX: 0, y: 18 });
    this.percent = addLabel(foot, '0%', { centerX: 0, y: 49, fontSize: 18 });
    engine.stage.addChild(this);
    this.timer.frameLoop(1, this, this.creep);
  }

  /** Nobody knows how long it takes: the bar goes on as long as it does. */
  private creep(): void {
    this.progress = Math.min(100, this.progress + Math.floor(Math.random() * 2));
    this.bar.width = (engine.stage.width * this.progress) / 100;
    this.percent.text = `${this.progress}%`;
  }
}
