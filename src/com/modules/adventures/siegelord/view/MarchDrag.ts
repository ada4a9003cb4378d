/*
 * Turns a press, a move and a release on the map into an order to march. A press on a city of the
 * player sets `from` and places the arrow, each move updates `aim` and stretches the arrow, and
 * the release reports both cities. `from` also serves as the sign that a drag is running, so end()
 * has to clear it before another can begin.
 */
import { EventType } from '#engine/core/EventType';
import type { StageEvent } from '#engine/core/StageEvent';
import type { Sprite } from '#engine/display/Sprite';
import { Point } from '#engine/geom/Point';
import { Image } from '#engine/ui/Image';
import { followPointer } from '#ui/controls/followPointer';
import { type SiegelordCityCfgVo, SiegelordOwner } from '../SiegelordCityCfgVo.ts';
import type { SiegelordCityItem } from './SiegelordCityItem.ts';

/** Where the foot of the arrow is in its picture, as a share of the width: the tip lies further to the right. */
const foot = 0.15;

const degrees = (x: number, y: number) => (Math.atan2(y, x) * 180) / Math.PI;

/**
 * Draws an arrow from one of the player's cities to his finger, and calls `onMarch` when he lets go over another city.
 */
export class MarchDrag {
  private readonly map: Sprite;
  private readonly cities: readonly SiegelordCityItem[];
  private readonly onMarch: (from: SiegelordCityCfgVo, to: SiegelordCityCfgVo) => void;
  private readonly arrow = new Image('siegelord/sign.png');
  private from: SiegelordCityItem | null = null;
  private aim: SiegelordCityItem | null = null;

  constructor(
    map: Sprite,
    cities: readonly SiegelordCityItem[],
    onMarch: (from: SiegelordCityCfgVo, to: SiegelordCityCfgVo) => void,
  ) {
    this.map = map;
    this.cities = cities;
    this.onMarch = onMarch;
    this.arrow.anchor(foot, 1);
    this.arrow.visible = false;
    this.arrow.zOrder = 2;
    map.addChild(this.arrow);
    for (const city of cities) city.on(EventType.MOUSE_DOWN, this, this.onPress, [city]);
  }

  isAimedAt(city: SiegelordCityItem): boolean {
    return this.aim === city;
  }

  private onPress(city: SiegelordCityItem, press: StageEvent): void {
    // A second finger doesn't begin another arrow.
    if (this.from || city.city.cur_owner !== SiegelordOwner.PLAYER) return;
    this.from = city;
    const { x, y, cityImg } = city;
    this.arrow.pos(x + cityImg.x + cityImg.width / 2, y + cityImg.y + cityImg.height / 2);
    followPointer(this.map, press, this.onMove.bind(this), this.onRelease.bind(this), this.end.bind(this));
  }

  private onMove({ target, stageX, stageY }: StageEvent): void {
    // Null over open land, so that no city stays lit when the finger has left it.
    this.aim = this.cities.find((city) => city.contains(target)) ?? null;
    const { arrow } = this;
    const pointer = this.map.globalToLocal(new Point(stageX, stageY));
    const [x, y] = [pointer.x - arrow.x, pointer.y - arrow.y];
    arrow.visible = true;
    arrow.height = Math.hypot(x, y);
    // The foot is at the bottom of the picture and the tip at its upper right corner, so the
    // unturned arrow already leans. With a width of 20 and a pointer 100 to the right, the first
    // term is 0° and the second atan2(100, 17), about 80°, which lays the tip on the line to the
    // pointer.
    arrow.rotation = degrees(x, y) + degrees((1 - foot) * arrow.width, arrow.height);
  }

  private onRelease({ target }: StageEvent): void {
    // Read before end() clears it.
    const { from } = this;
    const to = this.cities.find((city) => city.contains(target));
    this.end();
    if (from && to && to !== from) this.onMarch(from.city, to.city);
  }

  private end(): void {
    this.from = this.aim = null;
    this.arrow.visible = false;
  }
}
