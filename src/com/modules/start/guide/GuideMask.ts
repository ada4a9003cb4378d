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
/** The radius of the round light. One that is large enough for a whole banner would show half the screen beside it. */
const light = { least: 96, most: 150 };
/** The largest part of a target through which clicks pass. */
const mostClickSize = 180;

/**
 * A shade over the whole screen with one hole. It takes the clicks beside the hole also while it is clear, as it is at
 * first.
 */
export class GuideMask extends Sprite {
  private readonly area = new Rectangle();
  private readonly hole = new Rectangle();
  private readonly shade = this.addChild(new Image('common/guide_mask_bg.png'));
  private readonly cut = this.addChild(new Sprite());
  private isDark = false;
  /** The target in the light that wants to be pressed, if there is one. */
  private target: Rectangle | null = null;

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
    this.target = null;
    if (!this.moveHole(x, y, isOpen ? width : 0, isOpen ? height : 0)) return;
    this.cut.graphics.drawRect(x, y, width, height, '#000000');
  }

  /** Shows a whole target: a banner as it is, others in a round light. */
  showTarget(target: Rectangle): void {
    this.target = target;
    const [x, y] = middleOf(target);
    const width = Math.min(target.width, mostClickSize);
    const height = Math.min(target.height, mostClickSize);
    if (!this.moveHole(x - width / 2, y - height / 2, width, height)) return;
    const { graphics } = this.cut;
    const radius = radiusFor(target);
    if (radius > light.most) graphics.drawRect(target.x, target.y, target.width, target.height, '#000000');
    else for (const { width: edge, alpha } of softEdge) graphics.drawCircle(x, y, radius + edge, '#000000', alpha);
  }

  /** Whether the light falls on a target that wants to be pressed. */
  get showsTarget(): boolean {
    return this.target !== null;
  }

  /** Whether a place belongs to that target, or to the light around it. */
  showsTargetAt(x: number, y: number): boolean {
    if (!this.target) return false;
    const [middleX, middleY] = middleOf(this.target);
    const radius = radiusFor(this.target);
    const isInLight = radius <= light.most && Math.hypot(x - middleX, y - middleY) < radius;
    return isInLight || this.target.contains(x, y);
  }

  close(): void {
    this.target = null;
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

const middleOf = ({ x, y, width, height }: Rectangle) => [x + width / 2, y + height / 2] as const;

const radiusFor = ({ width, height }: Rectangle) => Math.max(light.least, width / 2, height / 2);
