import type { Point } from '#engine/geom/Point';

/** Every line-up has this many places. */
export const placeCount = 6;

/** Called after each change; a hero that was picked comes in from a point of the stage. */
type ChangeListener = (arrival: Arrival | null) => void;

export interface Arrival {
  readonly place: number;
  readonly from: Point;
}

/** A line-up while the player arranges it: the ids of the heroes at its places, 0 at empty ones. */
export class LineUpDraft {
  private readonly onChange: ChangeListener;
  private places: number[];

  constructor(heroIds: readonly number[], onChange: ChangeListener) {
    this.places = full(heroIds);
    this.onChange = onChange;
  }

  get heroIds(): readonly number[] {
    return this.places;
  }

  /** The fielded heroes alone, in the order of their places. */
  get fielded(): number[] {
    return this.places.filter((heroId) => heroId !== 0);
  }

  has(heroId: number): boolean {
    return this.places.includes(heroId);
  }

  get isFull(): boolean {
    return !this.places.includes(0);
  }

  equals(heroIds: readonly number[]): boolean {
    return this.places.every((heroId, place) => heroId === (heroIds[place] ?? 0));
  }

  // ---- changes ----

  set(heroIds: readonly number[]): void {
    this.places = full(heroIds);
    this.onChange(null);
  }

  /** Puts a hero at the first empty place. */
  add(heroId: number, from: Point): void {
    const place = this.places.indexOf(0);
    if (place < 0) return;
    this.places[place] = heroId;
    this.onChange({ place, from });
  }

  remove(heroId: number): void {
    const place = this.places.indexOf(heroId);
    if (place < 0) return;
    this.places[place] = 0;
    this.onChange(null);
  }

  swap(place: number, other: number): void {
    const { places } = this;
    [places[place], places[other]] = [places[other], places[place]];
    this.onChange(null);
  }
}

const full = (heroIds: readonly number[]) => Array.from({ length: placeCount }, (_, place) => heroIds[place] ?? 0);
