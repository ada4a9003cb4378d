import { ESkeletonType } from '#core/constants/ESkeletonType';
import { ResManager } from '#core/ResManager';
import { roleState } from '#core/roleState';
import type { Sprite } from '#engine/display/Sprite';
import { EffectUtil } from '#ui/animation/EffectUtil';
import { ESkeletonAction } from '#ui/animation/ESkeletonAction';
import type { GSkeleton } from '#ui/animation/GSkeleton';
import { stroll } from '#ui/animation/stroll';
import { GameUtil } from '#ui/GameUtil';

/** Up to this level nobody walks about in the city: newcomers have enough to look at. */
const quietUntilLevel = 4;
const checkMs = 1000;

/** Buildings with people of their own. */
interface Homes {
  /** The smithy. */
  readonly tiejiang: Sprite;
  /** The arena. */
  readonly leitai: Sprite;
}

/** Where somebody or something is: on the map, or on a building. */
interface Inhabitant {
  skin: string;
  on?: keyof Homes;
  x: number;
  y: number;
  scale?: readonly [x: number, y: number];
  /** The name of the figure's action; if left out, the first one of its file. */
  action?: string;
  /** How far the figure walks to the right, before it comes back again. */
  way?: number;
}

const townsfolk: readonly Inhabitant[] = [
  { skin: 'papo01stent', x: 970, y: 890 },
  { skin: 'papo01stent', x: 1420, y: 990 },
  { skin: 'papo02', x: 1290, y: 757, way: 90 },
  { skin: 'papo03', x: 1700, y: 1540, way: 150 },
  { skin: 'papo03', x: 1000, y: 1580, way: 180 },
  { skin: 'papo04', x: 910, y: 1020, way: 70 },
  { skin: 'papo06', x: 1230, y: 1290, way: 110 },
  { skin: 'papo08', on: 'tiejiang', x: 172, y: 120 },
  { skin: 'papobird', x: 500, y: 900 },
  { skin: 'papobird', x: 1000, y: 900 },
  { skin: 'papobird', x: 800, y: 1200 },
  { skin: 'paponu', x: 1566, y: 1322, way: 80 },
  { skin: 'papofish', x: 500, y: 500, scale: [-1.5, 1.5] },
  { skin: 'papofish', x: 600, y: 300 },
];

const { STAND, ATTACK } = ESkeletonAction;

const soldiers: readonly Inhabitant[] = [
  { skin: 'world_front', x: 1508, y: 686, scale: [-0.1, 0.1], action: STAND },
  { skin: 'world_front', x: 1562, y: 712, scale: [-0.1, 0.1], action: STAND },
  { skin: '1001', on: 'leitai', x: 130, y: 140, scale: [0.5, 0.5], action: ATTACK },
  { skin: '1001', on: 'leitai', x: 170, y: 140, scale: [-0.5, 0.5], action: ATTACK },
  { skin: 'world_front', x: 330, y: 1420, scale: [-0.05, 0.05], action: STAND },
  { skin: 'world_front', x: 400, y: 1450, scale: [-0.05, 0.05], action: STAND },
];

/** Frame effects that belong to the land. */
const scenery = [
  { effect: 'city_smoke', x: 1022, y: 1074 },
  { effect: 'city_water', x: 960, y: 1084 },
  { effect: 'city_water', x: 1440, y: 1052 },
  { effect: 'city_water', x: 1760, y: 1058 },
];

/** Brings the city to life when nothing more important has to be loaded. */
export class CityLife {
  private readonly ground: Sprite;
  private readonly homes: Homes;
  private living: Sprite[] = [];
  private nextStep: 'townsfolk' | 'soldiers' | null = null;

  constructor(ground: Sprite, homes: Homes) {
    this.ground = ground;
    this.homes = homes;
  }

  start(): void {
    this.stop();
    this.nextStep = 'townsfolk';
    this.ground.timer.loop(checkMs, this, this.check);
  }

  stop(): void {
    this.ground.timer.clear(this, this.check);
    for (const one of this.living) one.destroy();
    this.living = [];
  }

  private check(): void {
    if (roleState.myLevel <= quietUntilLevel || !ResManager.checkIsFreeNet()) return;
    if (this.nextStep === 'townsfolk') {
      this.animateScenery();
      this.settle(townsfolk);
      this.nextStep = 'soldiers';
    } else {
      this.settle(soldiers);
      this.ground.timer.clear(this, this.check);
    }
  }

  private animateScenery(): void {
    for (const { effect, x, y } of scenery) {
      this.living.push(EffectUtil.ShowEffect(effect, this.ground, true, x, y, undefined, `${effect}${x}`));
    }
  }

  private settle(inhabitants: readonly Inhabitant[]): void {
    for (const inhabitant of inhabitants) this.living.push(this.create(inhabitant));
  }

  private create({ skin, on, x, y, scale = [1, 1], action, way }: Inhabitant): GSkeleton {
    const parent = on ? this.homes[on] : this.ground;
    const figure = GameUtil.createAndShowSkeleton(skin, ESkeletonType.MODEL_ACTION, parent, { px: x, py: y });
    figure.scale(...scale);
    if (action) figure.playAction(action);
    else figure.PlayActionByIndex(0);
    if (way) stroll(figure, way);
    return figure;
  }
}
