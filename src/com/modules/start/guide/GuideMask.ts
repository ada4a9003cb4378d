import { GlobalConfig } from '#core/GlobalConfig';
import { Tween } from '#engine/core/Tween';
import { AreaWithHoles } from '#engine/display/HitArea';
import { Sprite } from '#engine/display/Sprite';
import { Rectangle } from '#engine/geom/Rectangle';
import { Image } from '#engine/ui/Image';

const fadeMs = 200;
const shadeAlpha = 0.7;

/** How the round hole fades into the shade. */
const softEdge = [
  { width: 8, alpha: 0.35 },
  { width: 4, alpha: 0.5 },
  { width: 0, alpha: 1 },
];
/** The largest part of a target through which clicks pass. */
const mostClickSize = 180;

/**
 * A shade over the whole screen with one hole. It takes the clicks beside the hole also while it is clear, as it is at
 * first.
 */
export class GuideMask extends Sprite {
  /** The round hole that shows a target. */
  static readonly lightRadius = 96;

  private readonly area = new Rectangle();
  private readonly hole = new Rectangle();
  private readonly shade = this.addChild(new Image('common/guide_mask_bg.png'));
  private readonly cut = this.addChild(new Sprite());
  private isDark = false;
  /** Whether the light falls on a target that wants to be pressed. */
  showsTarget = false;

  constructor() {
    super();
    this.alpha = 0;
    this.mouseEnabled = true;
    this.hitArea = new AreaWithHoles(this.area, [this.hole]);
    // The hole is cut out of the shade alone, and not out of the screen below.
    this.cacheAs = 'bitmap';
    this.shade.sizeGrid = '4,4,4,4';
    this.shade.alpha = GlobalConfig.isNormalPC ? 1 : shadeAlpha;
    this.cut.blendMode = 'destination-out';
  }

  /** Covers the screen, given in the parent's coordinates. */
  cover({ x, y, width, height }: Rectangle): void {
    this.area.setTo(x, y, width, height);
    this.shade.pos(x, y).size(width, height);
  }

  /** Turns dark and stays so. */
  darken(): void {
    if (this.isDark) return;
    this.isDark = true;
    Tween.to(this, { alpha: 1 }, fadeMs);
  }

  /** Shows a part of the screen, whose clicks pass unless it is only to be looked at. */
  showPart({ x, y, width, height }: Rectangle, isOpen = true): void {
    this.showsTarget = false;
    if (!this.moveHole(x, y, isOpen ? width : 0, isOpen ? height : 0)) return;
    this.cut.graphics.drawRect(x, y, width, height, '#000000');
  }

  /** Shows a target through a round hole about its middle, however large the target is. */
  showTarget(target: Rectangle): void {
    this.showsTarget = true;
    const [x, y] = [target.x + target.width / 2, target.y + target.height / 2];
    const width = Math.min(target.width, mostClickSize);
    const height = Math.min(target.height, mostClickSize);
    if (!this.moveHole(x - width / 2, y - height / 2, width, height)) return;
    for (const { width: edge, alpha } of softEdge) {
      this.cut.graphics.drawCircle(x, y, GuideMask.lightRadius + edge, '#000000', alpha);
    }
  }

  close(): void {
    this.showsTarget = false;
    this.moveHole(0, 0, 0, 0);
  }

  /** Moves the hole for clicks. False if it is there already, and needn't be drawn anew. */
  private moveHole(x: number, y: number, width: number, height: number): boolean {
    const { hole, cut } = this;
    const isSame = hole.x === x && hole.y === y && hole.width === width && hole.height === height;
    if (isSame && cut.hasGraphics) return false;
    hole.setTo(x, y, width, height);
    cut.graphics.clear();
    return true;
  }
}
