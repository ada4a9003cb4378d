import { ConfigManager } from '#core/config/ConfigManager';

type Figure = ConfigManager.cfg_tower_battle_monster;

export const FigureType = { Monster: 1, Weapon: 2 } as const;
const firstValue = 20;
const growth = { step: 0.1, most: 1.6 };

/** A floor of a house, with who waits there. The last one is met first. */
export class TowerFloor {
  readonly house: TowerHouse;
  readonly figures: Figure[];
  /** The player's from the beginning, or taken by him. */
  isOwn: boolean;

  constructor(house: TowerHouse, figures: Figure[] = []) {
    this.house = house;
    this.figures = figures;
    this.isOwn = figures.length === 0;
  }
}

export class TowerHouse {
  /** From the top down. */
  floors: TowerFloor[] = [];

  get isTaken(): boolean {
    return this.floors.every(({ figures }) => figures.length === 0);
  }

  grow(): void {
    this.floors.push(new TowerFloor(this));
  }
}

function housesOf(level: number): TowerHouse[] {
  const rows = [...(ConfigManager.cfg_tower_battleCache.get(level)?.values() ?? [])];
  return rows.map((floors) => {
    const house = new TowerHouse();
    house.floors = [...floors.values()].map(({ monster_ids }) => new TowerFloor(house, figuresOf(monster_ids)));
    return house;
  });
}

const figuresOf = (ids: string) =>
  ids.split('|').flatMap((id) => ConfigManager.cfg_tower_battle_monsterCache.get(Number(id)) ?? []);

/**
 * One game of a level. The player's piece goes from floor to floor; whoever it beats makes it stronger. It knows no
 * screen and no time.
 */
export class TowerGame {
  readonly home = new TowerHouse();
  /** From left to right. The last one decides. */
  readonly houses: readonly TowerHouse[];
  readonly piece: { value: number; size: number; floor: TowerFloor };
  /** A cleared floor stays where it is until the piece fights elsewhere. */
  private cleared: TowerFloor | null = null;
  private lastTaken: TowerHouse | null = null;
  isLost = false;

  constructor(level: number) {
    this.houses = housesOf(level);
    this.home.grow();
    this.piece = { value: firstValue, size: 1, floor: this.home.floors[0] };
  }

  get isWon(): boolean {
    return this.houses.at(-1)?.isTaken ?? true;
  }

  /** Puts the piece on a floor. Answers whether a house loses a floor by that. */
  moveTo(floor: TowerFloor): boolean {
    this.piece.floor = floor;
    const { cleared } = this;
    if (floor.figures.length === 0 || !cleared) return false;
    this.cleared = null;
    return this.takeOut(cleared);
  }

  /** The player's houses grow by what the others lose. A house keeps its last floor. */
  private takeOut(floor: TowerFloor): boolean {
    const { house } = floor;
    const isLast = house.floors.length === 1;
    if (isLast) floor.isOwn = true;
    else house.floors.splice(house.floors.indexOf(floor), 1);
    this.home.grow();
    if (this.lastTaken !== house) this.lastTaken?.grow();
    return !isLast;
  }

  /** The piece against who stands next to it. Answers whether it has won. */
  fight(): boolean {
    const { piece } = this;
    const { figures, house } = piece.floor;
    const { type, value } = figures.at(-1)!;
    if (type === FigureType.Monster && piece.value < value) {
      this.isLost = true;
      return false;
    }
    figures.pop();
    piece.value += value;
    piece.size = Math.min(growth.most, piece.size + growth.step);
    if (figures.length === 0) this.cleared = piece.floor;
    if (house.isTaken) this.lastTaken = house;
    return true;
  }
}
