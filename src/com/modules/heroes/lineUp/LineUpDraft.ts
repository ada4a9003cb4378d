import { placeCount } from '#core/constants/lineUpPlaces';
import type { Point } from '#engine/geom/Point';

/** Stands for no place. */
export const nowhere = -1;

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
  /**
   * The place that the next hero takes, whoever stands there; `nowhere` while the player hasn't chosen one. Each change
   * ends the choice.
   */
  chosen = nowhere;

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

  /** The fielded heroes who stay when the next one comes. */
  get staying(): number[] {
    return this.places.filter((heroId, place) => heroId !== 0 && place !== this.chosen);
  }

  /** Whether the next hero finds no place. */
  get isFull(): boolean {
    return this.chosen === nowhere && !this.places.includes(0);
  }

  equals(heroIds: readonly number[]): boolean {
    return this.places.every((heroId, place) => heroId === (heroIds[place] ?? 0));
  }

  // ---- changes ----

  set(heroIds: readonly number[]): void {
    this.places = full(heroIds);
    this.change();
  }

  /** Puts a hero at the chosen place, or else at the first empty one. */
  add(heroId: number, from: Point): void {
    const place = this.chosen === nowhere ? this.places.indexOf(0) : this.chosen;
    if (place === nowhere) return;
    this.places[place] = heroId;
    this.change({ place, from });
  }

  remove(heroId: number): void {
    const place = this.places.indexOf(heroId);
    if (place === nowhere) return;
    this.places[place] = 0;
    this.change();
  }

  swap(place: number, other: number): void {
    const { places } = this;
    [places[place], places[other]] = [places[other], places[place]];
    this.change();
  }

  private change(arrival: Arrival | null = null): void {
    this.chosen = nowhere;
    this.onChange(arrival);
  }
}

const full = (heroIds: readonly number[]) => Array.from({ length: placeCount }, (_, place) => heroIds[place] ?? 0);
