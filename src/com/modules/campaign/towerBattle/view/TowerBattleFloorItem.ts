import { Sprite } from '#engine/display/Sprite';
import { Image } from '#engine/ui/Image';
import type { TowerFloor } from '../TowerGame.ts';
import { TowerBattleFloorItemModel } from './TowerBattleFloorItemModel.ts';

const room = { width: 236, height: 186 };
/** The places of the figures; four fit into a room. */
const slots = { left: 24, width: 48, feet: 162 };

/** A room of a house, with who waits in it. */
export class TowerBattleFloorItem extends Sprite {
  static readonly height = room.height;

  readonly floor: TowerFloor;
  private readonly ground = new Image();
  private readonly figures: TowerBattleFloorItemModel[];

  constructor(floor: TowerFloor) {
    super();
    this.floor = floor;
    this.size(room.width, room.height);
    this.mouseEnabled = true;
    this.addChild(this.ground);
    this.figures = floor.figures.map((row, slot) => {
      const figure = this.put(new TowerBattleFloorItemModel(), slot);
      figure.showMonster(row);
      return figure;
    });
  }

  private put(figure: TowerBattleFloorItemModel, slot: number): TowerBattleFloorItemModel {
    this.addChild(figure).pos(slots.left + slot * slots.width, slots.feet - figure.height);
    return figure;
  }

  show(): void {
    this.ground.skin = `towerBattle/${this.floor.isOwn || this.floor.house.isTaken ? 'blue' : 'red'}_floor.png`;
    for (const figure of this.figures.splice(this.floor.figures.length)) figure.destroy();
    for (const [slot, figure] of this.figures.entries()) figure.showTurn(this.figures.length - 1 - slot);
  }

  /** Puts the player's piece beside the figures, whom it faces. */
  take(piece: TowerBattleFloorItemModel): void {
    this.put(piece, this.figures.length);
    piece.isFacingLeft = this.figures.length > 0;
  }

  attack(): void {
    this.figures.at(-1)?.attack();
  }

  /** Ends the attack of the figure that was fought. */
  rest(): void {
    this.figures.at(-1)?.rest();
  }
}
