/*
 * Shows one troop as a running, then fighting figure with its power above it. The constructor
 * fixes start and goal from the two cities, and show() then places the figure by the time that the
 * troop has left. Once the goal is reached, `isThere` stays set: later calls of show() change only
 * the number.
 */
import { ESkeletonType } from '#core/constants/ESkeletonType';
import { Sprite } from '#engine/display/Sprite';
import { Point } from '#engine/geom/Point';
import { Label } from '#engine/ui/Label';
import { ESkeletonAction } from '#ui/animation/ESkeletonAction';
import type { T8AnimationGrp } from '#ui/animation/T8AnimationGrp';
import { GameUtil } from '#ui/GameUtil';
import { type SiegelordCityCfgVo, SiegelordOwner } from '../SiegelordCityCfgVo.ts';
import type { Troop } from '../SiegelordMgr.ts';
import { ownerLooks } from './ownerLooks.ts';

/** The hero who leads a side's troops. */
const leaders: Readonly<Record<number, number>> = { [SiegelordOwner.PLAYER]: 313101, [SiegelordOwner.ENEMY]: 113102 };
const figureScale = 0.5;
const labelY = -110;

/** The player's troops stand left of a city, the enemy's to the right, so that neither covers the other. */
function placeAt({ gate, type }: SiegelordCityCfgVo, owner: number): Point {
  return owner === SiegelordOwner.PLAYER ? gate : new Point(gate.x + type.width, gate.y + 24);
}

/** A troop on its way to a city, and before its walls. */
export class SiegelordHeroItem extends Sprite {
  private readonly model: T8AnimationGrp;
  private readonly powerLabel = new Label();
  private readonly start: Point;
  private readonly goal: Point;
  private isThere = false;

  constructor({ owner, from, to }: Troop) {
    super();
    this.zOrder = 1;
    this.model = GameUtil.createT8AnimationGrpEmpty(this, 0, 0, figureScale);
    GameUtil.getHeroSkinByTypeId2(leaders[owner], this.model, ESkeletonType.MODEL_ACTION);
    this.start = placeAt(from, owner);
    this.goal = placeAt(to, owner);
    // The figure faces right by itself, so it is turned when the way leads to the left.
    this.model.isFlipX = this.start.x > this.goal.x;
    this.model.playAction(ESkeletonAction.RUN);
    this.addLabel(owner);
  }

  private addLabel(owner: number): void {
    const { color, stroke } = ownerLooks[owner];
    const label = this.addChild(this.powerLabel);
    Object.assign(label, {
      fontSize: 22,
      bold: true,
      color,
      stroke: 3,
      strokeColor: stroke,
      width: 100,
      align: 'center',
    });
    // Half of the label's width of 100, which centres it over the figure.
    label.pos(-50, labelY);
  }

  show({ owner, power, marchSeconds, secondsLeft }: Troop): void {
    // Rounded up, so that a troop with a power of 0.4 still shows 1 and not 0.
    this.powerLabel.text = String(Math.ceil(power));
    if (this.isThere) return;
    const { start, goal } = this;
    // The share of the way still ahead, from 1 down to 0. With 1 of 4 seconds left it is 0.25:
    // from x 100 to x 300 the troop stands at 300 − 200 × 0.25 = 250.
    const left = Math.max(0, secondsLeft / marchSeconds);
    this.pos(goal.x + (start.x - goal.x) * left, goal.y + (start.y - goal.y) * left);
    if (left === 0) this.fight(owner);
  }

  private fight(owner: number): void {
    this.isThere = true;
    // The direction of the march no longer counts: the enemy stands to the right of the city and
    // has to face left.
    this.model.isFlipX = owner === SiegelordOwner.ENEMY;
    this.model.playAction(ESkeletonAction.ATTACK);
  }
}
