import { TweenUtil } from '#core/util/TweenUtil';
import { Tween } from '#engine/core/Tween';
import type { Sprite } from '#engine/display/Sprite';
import { MainOpenTipsViewUI } from '#res/mainui/MainOpenTipsViewUI';

const childName = 'MainOpenTipsView';
const smallestWidth = 100;
/** Longer words get smaller letters, and then a second line. */
const widestText = 310;
const bob = { distance: 10, ms: 800 };

interface Tip {
  /** 0 stands to the right of what it points at, anything else to the left, mirrored. */
  pos: number;
  txt: string;
}

/** A bubble that bobs beside a button. */
export class MainOpenTipsView extends MainOpenTipsViewUI {
  override onOpen({ pos, txt }: Tip): void {
    const isMirrored = pos !== 0;
    // The bubble is as wide as its words, not they as narrow as the last one.
    this.width = widestText;
    this.labTips.text = txt;
    this.width = Math.max(smallestWidth, this.labTips.textWidth + 32);
    this.imgTips.scaleX = isMirrored ? -1 : 1;
    // Anew: a tip may get another text while it bobs.
    Tween.clearAll(this.boxTips);
    this.boxTips.y = 0;
    TweenUtil.onUpDown(this.boxTips, bob.distance, bob.ms);
  }

  /** Points at a node; a tip that it has already shows the new text. */
  static addTip(target: Sprite | null, desc: string, pos = 0, offsetX = 0, offsetY = 0): MainOpenTipsView | null {
    if (!target) return null;
    let tip = target.getChildByName(childName) as MainOpenTipsView | null;
    if (!tip) {
      tip = target.addChild(new MainOpenTipsView());
      tip.name = childName;
      tip.y = -target.height - 5 + offsetY;
    }
    tip.visible = true;
    tip.onOpen({ pos, txt: desc });
    tip.x = pos === 0 ? target.width + offsetX : -tip.width;
    return tip;
  }

  static removeTip(target: Sprite): void {
    target.getChildByName(childName)?.destroy();
  }
}
