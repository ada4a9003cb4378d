import { Tween } from '#engine/core/Tween';
import { Sprite } from '#engine/display/Sprite';
import { Image } from '#engine/ui/Image';
import type { TowerFloor, TowerHouse } from '../TowerGame.ts';
import { TowerBattleFloorItem } from './TowerBattleFloorItem.ts';

export const takeOutMs = 400;
/** Higher houses wouldn't fit onto the screen. */
const mostFloors = 5;
const slideTo = -284;
/** The roof is wider than the walls, and covers the edge of the highest floor. */
const roofPlace = { x: -12, above: 160 };

/** A house that stands on its lowest floor. Floors slide out of it, and those above come down. */
export class TowerBattleHouseItem extends Sprite {
  private readonly house: TowerHouse;
  private readonly roof = new Image();
  private floors: TowerBattleFloorItem[] = [];

  constructor(house: TowerHouse) {
    super();
    this.house = house;
    this.mouseEnabled = true;
    this.mouseThrough = true;
    this.roof.zOrder = 1;
    this.roof.mouseEnabled = false;
    this.addChild(this.roof).pos(roofPlace.x, -roofPlace.above);
  }

  show(): void {
    const shown = this.house.floors.slice(0, mostFloors);
    for (const view of this.floors) if (!shown.includes(view.floor)) slideOut(view);
    this.floors = shown.map((floor) => this.floorOf(floor) ?? this.addFloor(floor));
    for (const [index, view] of this.floors.entries()) {
      view.show();
      moveTo(view, -TowerBattleFloorItem.height * (shown.length - index));
    }
    this.roof.skin = `towerBattle/${this.house.isTaken ? 'blue' : 'red'}_rooftop.png`;
    moveTo(this.roof, -TowerBattleFloorItem.height * shown.length - roofPlace.above);
  }

  /** Adds the view of a floor. New floors rise from below. */
  private addFloor(floor: TowerFloor): TowerBattleFloorItem {
    const isFirst = this.floors.length === 0;
    const view = this.addChild(new TowerBattleFloorItem(floor));
    if (isFirst) view.y = -TowerBattleFloorItem.height * (this.house.floors.length - this.house.floors.indexOf(floor));
    return view;
  }

  floorOf(floor: TowerFloor): TowerBattleFloorItem | undefined {
    return this.floors.find((view) => view.floor === floor);
  }

  floorUnder(target: Sprite): TowerFloor | undefined {
    return this.floors.find((view) => view.contains(target))?.floor;
  }
}

function moveTo(view: Sprite, y: number): void {
  Tween.clearAll(view);
  Tween.to(view, { y }, takeOutMs);
}

function slideOut(view: Sprite): void {
  Tween.clearAll(view);
  Tween.to(view, { x: slideTo, alpha: 0 }, takeOutMs, { onComplete: () => view.destroy() });
}
