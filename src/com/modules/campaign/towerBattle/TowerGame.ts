import { ConfigManager } from '#core/config/ConfigManager';

type Figure = ConfigManager.cfg_tower_battle_monster;

export const FigureType = { Monster: 1, Weapon: 2 } as const;
const firstValue = 20;
const growth = { step: 0.1, most: 1.6 };

/** A floor of a house, with the figures that wait there. The last one is fought first. */
export class TowerFloor {
  readonly house: TowerHouse;
  readonly figures: Figure[];
  /** Whether the floor belongs to the player. */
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

/** The rules of a level, without screen and time. The player's piece grows with everybody whom it beats. */
export class TowerGame {
  readonly home = new TowerHouse();
  /** From left to right. The level is won when the last house is taken. */
  readonly houses: readonly TowerHouse[];
  readonly piece: { value: number; size: number; floor: TowerFloor };
  /** The floor that the piece has cleared last. It is taken out of its house when the piece fights elsewhere. */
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

  /** Puts the piece on a floor. Returns whether a floor is taken out of a house, which the screen has to show. */
  moveTo(floor: TowerFloor): boolean {
    this.piece.floor = floor;
    const { cleared } = this;
    if (floor.figures.length === 0 || !cleared) return false;
    this.cleared = null;
    return this.takeOut(cleared);
  }

  /** Takes a cleared floor out of its house, and lets the player's houses grow. The last floor becomes the player's. */
  private takeOut(floor: TowerFloor): boolean {
    const { house } = floor;
    const isLast = house.floors.length === 1;
    if (isLast) floor.isOwn = true;
    else house.floors.splice(house.floors.indexOf(floor), 1);
    this.home.grow();
    if (this.lastTaken !== house) this.lastTaken?.grow();
    return !isLast;
  }

  /** Lets the piece fight the next figure on its floor. Returns whether it has won. */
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
