import { GameConst } from '#core/constants/GameConst';
import { PolygonArea } from '#engine/display/HitArea';
import type { Point } from '#engine/geom/Point';
import type { TiledFile, TiledObject } from '#engine/map/TiledFile';
import type { CityMap } from './CityMap.ts';
import { type RoadFinder, roadsOf } from './RoadFinder.ts';
import type { TiledCityVo } from './TiledCityVo.ts';

/** First and last column, then first and last row of the tiles under a city, seen from where its roads end. */
type Footprint = readonly [number, number, number, number];
const single: Footprint = [0, 0, 0, 0];
const small: Footprint = [0, 1, 0, 1];
const tall: Footprint = [0, 1, -1, 1];
const usual: Footprint = [-1, 1, -1, 1];
const large: Footprint = [-2, 1, -2, 1];

const {
  WARS_CITY_TYPE_BORN: BORN,
  WARS_CITY_TYPE_GUANAI: GUANAI,
  WARS_CITY_TYPE_XIAN: XIAN,
  WARS_CITY_TYPE_JUN: JUN,
  WARS_CITY_TYPE_KING: KING,
  WARS_CITY_TYPE_COLLECT: COLLECT,
  WARS_CITY_TYPE_MONSTER: MONSTER,
  WARS_CITY_TYPE_DIAN: DIAN,
  WARS_CITY_TYPE_CUN: CUN,
  WARS_CITY_TYPE_ZHOU: ZHOU,
} = GameConst;

/** By city type. The campaign has types of its own. */
type Footprints = Readonly<Record<number, Footprint>>;
const campaign: Footprints = { 1: small, 2: tall, 4: large };
const national: Footprints = { [GUANAI]: small, [XIAN]: tall, [KING]: large };
const betweenServers: Footprints = {
  [XIAN]: small,
  [GUANAI]: small,
  [DIAN]: small,
  [CUN]: small,
  [COLLECT]: single,
  [MONSTER]: single,
  [JUN]: tall,
  [ZHOU]: tall,
  [KING]: [-1, 2, -1, 2],
};
const footprints: Readonly<Record<number, Footprints>> = {
  [GameConst.MATCH_MAP_WORLD]: campaign,
  [GameConst.MATCH_MAP_GUAJI]: campaign,
  [GameConst.MATCH_TYPE_WAR]: national,
  [GameConst.MATCH_TYPE_KING_WAR]: national,
  [GameConst.MATCH_TYPE_FAMILY_TRIAL_WAR]: { [BORN]: small },
};

/**
 * Tiles by which makers of maps mark the places of effects: the last five in each row of the second half of this
 * picture.
 */
const marks = { image: '../res/map_src.png', first: 200, count: 200, columns: 20, perRow: 5 };
const withoutMarks = ['city', 'road', 'miwu'];

/** Pixels of the map's file. */
const cornerGrid = 50;

const keyOf = ({ x, y }: { x: number; y: number }) => `${x}_${y}`;

/**
 * Works out of a map's file what the tables have to say of it: a line for each city, in the form of the tables' columns.
 * For those who make maps.
 */
export class MapSurvey {
  private readonly map: CityMap;
  private readonly file: TiledFile;
  private readonly cities: readonly TiledCityVo[];
  private readonly gates: ReadonlyMap<string, TiledCityVo>;

  constructor(map: CityMap, file: TiledFile) {
    this.map = map;
    this.file = file;
    this.cities = [...map.cities.values()].sort((one, other) => one.id - other.id);
    this.gates = new Map(this.cities.map((city) => [keyOf(city.tile), city]));
  }

  /** The tile where the roads to each city end. */
  testCityTiledXY(): string {
    return this.cities.map(({ tile }) => keyOf(tile)).join('\n');
  }

  /** The tiles under each city: `cityshow`. */
  testCityShowTiledXY(): string {
    return this.cities.map((city) => this.tilesUnder(city).join('|')).join('\n');
  }

  private tilesUnder({ tile, cityCfg }: TiledCityVo): string[] {
    const types = footprints[this.map.mapType] ?? betweenServers;
    const [left, right, top, bottom] = types[cityCfg.type] ?? usual;
    const tiles: string[] = [];
    for (let y = top; y <= bottom; y++) {
      for (let x = left; x <= right; x++) tiles.push(keyOf({ x: tile.x + x, y: tile.y + y }));
    }
    return tiles;
  }

  // ---- roads ----

  private roads(areGatesOpen: boolean): RoadFinder {
    return roadsOf(this.file, this.map.nowMapCfg.road_gid, (x, y) =>
      this.gates.has(keyOf({ x, y })) ? areGatesOpen : null,
    );
  }

  /** Whom one can reach from each city without passing another one: `neighbour`, and then the same by their names. */
  testNearCity(): string {
    const roads = this.roads(false);
    const isOpen = ({ cityCfg }: TiledCityVo) => ((cityCfg as { is_open?: number }).is_open ?? 1) > 0;
    const near = this.cities.map((city) =>
      this.cities.filter((other) => other !== city && isOpen(other) && roads.find(city.tile, other.tile)),
    );
    const lines = (of: (city: TiledCityVo) => string | number) => near.map((cities) => cities.map(of).join('|'));
    return [...lines(({ id }) => id), '', ...lines(({ cityName }) => cityName)].join('\n');
  }

  /** What is wrong with the neighbours that the tables name; the log tells it, too. */
  testRoad(): string {
    const roads = this.roads(true);
    const faults = this.cities.flatMap((city) =>
      city.cityCfg.neighbour.split('|').flatMap((id) => {
        const other = this.map.getCity(Number(id));
        return other ? this.faultOf(city, other, roads.find(city.tile, other.tile)) : [];
      }),
    );
    return faults.join('\n');
  }

  /** Whether one gets from each city to the next one by its number without passing others. The log tells the tiles. */
  testRoadToNext(): string {
    const roads = this.roads(false);
    const lines = this.cities.slice(1).map((city, index) => {
      const from = this.cities[index];
      const way = roads.find(from.tile, city.tile);
      const ends = `${from.cityName} -> ${city.cityName}`;
      if (way) console.log(ends, way.map(({ x, y }) => `${x},${y}`).join(' '));
      return `${ends} ${way ? '成功' : '失败'}`;
    });
    return lines.join('\n');
  }

  private faultOf(from: TiledCityVo, to: TiledCityVo, way: readonly Point[] | null): string[] {
    const ends = `起点:${from.cityName}-> 终点:${to.cityName}`;
    if (!way) {
      console.error(`当前建筑路径没有链接 ${ends}`);
      return [`当前建筑路径没有链接 ${ends}`];
    }
    const passed = way.filter((tile) => this.gates.has(keyOf(tile))).length;
    if (passed <= 1) return [];
    const fault = `当前建筑路径经过城市超过限制,当前为:${passed} ${ends}`;
    console.warn(fault);
    return [fault];
  }

  // ---- land ----

  /** The tiles in each area of the fog: `miwu`. An area may be drawn in several parts. */
  testMiwu(): string {
    const { width, height, layers, tileheight } = this.file;
    const parts = layers.find(({ name }) => name === 'miwu')?.objects ?? [];
    for (const part of parts) tellOfCrookedCorners(part);
    const areas = [...new Set(parts.map(({ name }) => Number(name)))].sort((one, other) => one - other);
    const tilesIn = (area: number) => {
      const lands = parts.filter(({ name }) => Number(name) === area).map((part) => landOf(part, tileheight));
      const tiles: string[] = [];
      for (let y = 0; y < height; y++) {
        for (let x = 0; x < width; x++) {
          if (lands.some((land) => land.contains(x + 0.5, y + 0.5))) tiles.push(keyOf({ x, y }));
        }
      }
      return tiles.join('|');
    };
    return areas.map(tilesIn).join('\n');
  }

  /** What moves on the map, and where: `effectshow`. */
  testEffectPos(): string {
    const { tilesets, layers, width } = this.file;
    const start = tilesets.find(({ image }) => image === marks.image)?.firstgid;
    if (start === undefined) return '';
    const effects: string[] = [];
    for (const { name, data = [] } of layers) {
      if (withoutMarks.includes(name)) continue;
      for (const [index, gid] of data.entries()) {
        const mark = gid - start - marks.first;
        const place = (mark % marks.columns) - (marks.columns - marks.perRow);
        if (mark <= 0 || mark >= marks.count || place < 0) continue;
        const effect = marks.perRow * Math.floor(mark / marks.columns) + place;
        effects.push(`${effect}_${index % width}_${Math.floor(index / width)}`);
      }
    }
    return effects.join('|');
  }
}

/** Corners belong on those of tiles. One that was drawn beside them counts all the same, and somebody has to mend it. */
function tellOfCrookedCorners({ name, polygon = [] }: TiledObject): void {
  for (const { x, y } of polygon) {
    if (x % cornerGrid !== 0 || y % cornerGrid !== 0) console.warn(`当前顶点有误! ${name}: ${x}, ${y}`);
  }
}

/** What an area covers, in tiles. */
const landOf = ({ x: left, y: top, polygon = [] }: TiledObject, tileHeight: number) =>
  new PolygonArea(polygon.flatMap(({ x, y }) => [(left + x) / tileHeight, (top + y) / tileHeight]));
