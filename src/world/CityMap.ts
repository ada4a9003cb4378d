import type { ConfigManager } from '#core/config/ConfigManager';
import { UrlConfig } from '#core/UrlConfig';
import { Sprite } from '#engine/display/Sprite';
import { engine } from '#engine/Engine';
import { Point } from '#engine/geom/Point';
import { loadTiledMap } from '#engine/map/loadTiledMap';
import { PlaceLayer } from '#engine/map/PlaceLayer';
import type { TiledFile, TiledObject } from '#engine/map/TiledFile';
import { TiledMap } from '#engine/map/TiledMap';
import { MapOverlays } from './MapOverlays.ts';
import { MapView } from './MapView.ts';
import { type CityRow, type MapRules, mapRules } from './mapRules.ts';
import { type RoadFinder, roadsOf } from './RoadFinder.ts';
import { TiledCityVo } from './TiledCityVo.ts';

/** The layer of the map files that holds the cities. */
const cityLayer = 'city';
/**
 * Layers that the game adds to those of the map's file. These lie above everything that belongs to the land, 'ways'
 * lies below the cities.
 */
const layersAbove = ['sky', 'markers', 'heroes', 'panels'] as const;
type GameLayer = 'ways' | (typeof layersAbove)[number];

export const mapFile = ({ mapid }: Pick<ConfigManager.cfg_tiled_map, 'mapid'>): string =>
  `${UrlConfig.BASE_WORLD_MAP_TILED_URL}${mapid}/map.json`;

/** A map with its cities and the roads between them. */
export class CityMap<Row extends CityRow = CityRow> extends MapView {
  readonly cities = new Map<number, TiledCityVo<Row>>();
  isDestroy = false;
  private readonly rules: MapRules<Row>;
  private roads: RoadFinder | null = null;
  private overlays: MapOverlays<Row> | null = null;

  constructor(mapType: number) {
    super(mapType);
    const rules = mapRules.get(mapType);
    if (!rules) throw new Error(`Nobody has declared the rules of map ${mapType}`);
    this.rules = rules;
    for (const row of rules.cities()) {
      const tile = rules.tileOf(row);
      this.cities.set(row.id, new TiledCityVo<Row>(row, rules, tile, this.getTileTruePoint(tile)));
    }
  }

  // ---- building ----

  get fileUrl(): string {
    return mapFile(this.nowMapCfg);
  }

  /**
   * Shows the map on a node, below what is there, in a window of the given size. `done` hears whether it is there: the log
   * tells why not. It hears nothing once the map has ended.
   */
  build(host: Sprite, width: number, height: number, done: (isThere: boolean) => void): void {
    loadTiledMap(this.fileUrl, (parts) => {
      if (this.isDestroy) {
        parts?.sheets.release();
        return;
      }
      if (parts) {
        const { file, sheets } = parts;
        this.unfold(new TiledMap(this.dress(file), sheets, [cityLayer]), file);
        host.addChildAt(this.tiledMap!, 0);
        this.resize(width, height);
      }
      done(parts !== null);
    });
  }

  /** The tables decide how a city looks, the map's file where it stands. */
  private dress(file: TiledFile): TiledFile {
    const numbers = new Map(file.tilesets.map(({ image, firstgid }) => [image, firstgid]));
    const dressed = (object: TiledObject): TiledObject => {
      const city = this.cityOn(object.id)?.cityCfg;
      if (!city) return object;
      return { ...object, ...this.rules.sizeOf?.(city), gid: numbers.get(`../res/${city.model}.png`) ?? object.gid };
    };
    const layers = file.layers.map((layer) =>
      layer.name === cityLayer ? { ...layer, objects: layer.objects?.map(dressed) } : layer,
    );
    return { ...file, layers };
  }

  private unfold(map: TiledMap, file: TiledFile): void {
    this.tiledMap = map;
    map.put(new Sprite(), cityLayer).name = 'ways';
    for (const name of layersAbove) map.put(new Sprite()).name = name;
    this.placeCities(map, file);
    this.roads = this.findRoads(file);
    if (this.nowMapCfg.isshowmiwu) this.overlays = new MapOverlays(map, this.rules);
    this.onBuilt();
  }

  protected onBuilt(): void {}

  /** To put something on the map that is shown. */
  protected layer(name: GameLayer): Sprite {
    return this.tiledMap!.land.getChildByName(name)!;
  }

  private cityOn(place: number): TiledCityVo<Row> | undefined {
    return this.cities.get(this.rules.cityOn?.(place) ?? place);
  }

  private placeCities({ land }: TiledMap, { layers, tileheight }: TiledFile): void {
    const pictures = land.getChildByName(cityLayer);
    if (!(pictures instanceof PlaceLayer)) return;
    for (const { id, x, y } of layers.find(({ name }) => name === cityLayer)!.objects!) {
      const city = this.cityOn(id);
      if (!city) continue;
      const depth = this.rules.depthOf(city.cityCfg);
      const tile = new Point(Math.floor(x / tileheight) - depth, Math.floor(y / tileheight) - depth);
      city.stand(tile, this.getTileTruePoint(tile), pictures.places.get(id)!, this.layer('markers'));
    }
  }

  private findRoads(file: TiledFile): RoadFinder {
    const gates = new Set([...this.cities.values()].map(({ tile: { x, y } }) => y * file.width + x));
    return roadsOf(file, this.nowMapCfg.road_gid, (x, y) => gates.has(y * file.width + x) || null);
  }

  // ---- cities ----

  getCity(id: number): TiledCityVo<Row> | null {
    return this.cities.get(id) ?? null;
  }

  getCityPoint(id: number): Point | null {
    const place = this.cities.get(id)?.truePos;
    return place ? new Point(place.x, place.y) : null;
  }

  /** Marks a city as the chosen one. */
  choose(cityId: number): void {
    this.updateCityShow();
    this.getCity(cityId)?.showCityShow()?.showChoose?.();
  }

  /** Lets the markers forget which city was chosen. */
  updateCityShow(): void {
    for (const city of this.cities.values()) city.updateShow();
  }

  /** Draws fog, borders and clouds as the game has them now; once a frame, however often it is asked for. */
  updateMiwu(): void {
    engine.later.add(this, this.refreshOverlays);
  }

  private refreshOverlays(): void {
    this.overlays?.refresh();
  }

  protected override onLook(): void {
    for (const city of this.cities.values()) city.showWithin(this.scale);
  }

  MoveToCity(id: number, isQuick = true, ms = 0): void {
    const place = this.getCityPoint(id);
    if (!place) return;
    if (isQuick) this.quickMoveTo(place.x, place.y);
    else this.MoveTo(place.x, place.y, ms);
  }

  // ---- ways ----

  /** The middle of a tile. */
  getTileTruePoint({ x, y }: Point): Point {
    return this.grid.centreOf(x, y);
  }

  /** The way from a tile to a city. It is empty where no road leads, which the log tells. */
  getPathByXY(from: Point, cityId: number): Point[] {
    const city = this.getCity(cityId);
    if (!city || !this.roads) return [];
    const tiles = this.roads.find(from, city.tile);
    if (!tiles) console.warn(`Map ${this.mapType}: no road leads from tile ${from.x}_${from.y} to ${city.cityName}`);
    return tiles?.map((tile) => this.getTileTruePoint(tile)) ?? [];
  }

  /** The way between two cities. */
  getPath(fromCityId: number, toCityId: number): Point[] {
    const from = this.getCity(fromCityId);
    return from ? this.getPathByXY(from.tile, toCityId) : [];
  }

  // ---- the end ----

  destroy(): void {
    this.isDestroy = true;
    this.clearMoveTo();
    engine.later.clearAll(this);
    this.tiledMap?.destroy();
    this.tiledMap = null;
    this.overlays?.release();
  }
}
