import type { Sprite } from '#engine/display/Sprite';
import type { Point } from '#engine/geom/Point';

/** What the tables of all maps tell of a city. */
export interface CityRow {
  readonly id: number;
  readonly name: string;
  readonly type: number;
  /** File name of its picture. */
  readonly model: string;
  /** The tiles of its land and those under its walls: x_y|x_y. */
  readonly miwu: string;
  readonly cityshow: string;
  /** Ids of the cities next to it: n|n. */
  readonly neighbour: string;
}

/** What stands over a city on a map: its name, its owner, what happens there. */
export interface CityMarker extends Sprite {
  /** The city isn't the chosen one any more. */
  updateShow?(): void;
  showChoose?(): void;
  /** Lets names keep a size that one can read. */
  onMapScaleChange?(scale: number): void;
}

/** What small maps say of a city that legions fight for. */
export interface CityNews {
  /** The legion that began there, in place of the city's own name; mostly empty. */
  readonly name: string;
  /** The sign on its owner's flag. */
  readonly flag: string;
  readonly isFought: boolean;
  /** Nobody owns the city, but it is defended against everybody. */
  readonly isHostile?: boolean;
}

/**
 * What a kind of map asks of the feature that is played on it. The feature declares it beside its data center:
 *
 *     mapRules.set(GameConst.MATCH_TYPE_WAR, { cities: () => …, … });
 */
export interface MapRules<Row extends CityRow = CityRow> {
  cities(): Iterable<Row>;
  /** The city that stands at a place of the map's file, where it hasn't that place's number. */
  cityOn?(place: number): number;
  /** The tile where the roads to a city end, as its row has it. The map's own file knows better once it is there. */
  tileOf(city: Row): Point;
  /** How many tiles, both ways, lie between the tile where the roads end and the lower corner of the city's picture. */
  depthOf(city: Row): number;
  /** How large the picture is shown, where the map's file doesn't say. */
  sizeOf?(city: Row): { readonly width: number; readonly height: number } | null;
  /** The fog over the city's land has gone. */
  isNoShowMiwu(city: Row): boolean;
  /** Whose border the land gets: 0 nobody's, 1 others', 2 the player's own; the wars of several legions know more. */
  sideOf?(city: Row): number;
  newsOf?(city: Row): CityNews | null;
  /** Clouds lie over the land of cities that take no part. */
  takesPart?(city: Row): boolean;
  /** Makes the marker that stands over the city's picture, in the picture's own coordinates. */
  createMarker?(city: Row, picture: Sprite): CityMarker;
}

/** By map type. */
// biome-ignore lint/suspicious/noExplicitAny: each kind of map has rows of its own
export const mapRules = new Map<number, MapRules<any>>();
