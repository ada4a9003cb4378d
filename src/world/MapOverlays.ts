import { UrlConfig } from '#core/UrlConfig';
import { Tween } from '#engine/core/Tween';
import { loadTiledMap } from '#engine/map/loadTiledMap';
import type { MapLayer } from '#engine/map/MapLayer';
import type { TiledMap } from '#engine/map/TiledMap';
import { type TileAt, TileLayer } from '#engine/map/TileLayer';
import type { TileSheets } from '#engine/map/TileSheets';
import { host } from '#engine/platform/host';
import { CloudLayer } from './CloudLayer.ts';
import { MapLand } from './MapLand.ts';
import type { CityRow, MapRules } from './mapRules.ts';

const liftMs = 900;

/** The files of the overlays, and the layers of the map above them. */
const overlays = {
  borders: { file: 'bianjie', below: 'ways' },
  fog: { file: 'miwushow', below: 'sky' },
  clouds: { file: 'yun', below: 'markers' },
} as const;
type OverlayName = keyof typeof overlays;

const asTheyAre = (tiles: TileLayer): MapLayer => tiles;

/** Pictures that are cut to a shape cost too much in mini-games. */
const cloudsOver = (tiles: TileLayer): MapLayer => (host.isMiniGame ? tiles : new CloudLayer(tiles));

/** The borders on a map, and the fog and the clouds over it. They come a moment after the map, and follow the game. */
export class MapOverlays<Row extends CityRow = CityRow> {
  private readonly map: TiledMap;
  private readonly land: MapLand<Row>;
  private readonly layers: MapLayer[] = [];
  private fog: TileLayer | null = null;
  private readonly sheets: TileSheets[] = [];

  constructor(map: TiledMap, rules: MapRules<Row>) {
    this.map = map;
    this.land = new MapLand(map.grid, rules);
    const { borderAt, fogAt, cloudAt } = this.land;
    this.load('fog', fogAt, (tiles) => {
      this.fog = tiles;
      return tiles;
    });
    if (rules.sideOf) this.load('borders', borderAt);
    if (rules.takesPart) this.load('clouds', cloudAt, cloudsOver);
  }

  private load(name: OverlayName, tileAt: TileAt, dress = asTheyAre): void {
    const { map } = this;
    const { file: fileName, below } = overlays[name];
    const size = map.grid.columns > 100 ? '2' : '';
    const url = `${UrlConfig.BASE_WORLD_MAP_TILED_RES_URL}${fileName}${size}.json`;
    loadTiledMap(url, (parts) => {
      if (!parts) return;
      const { sheets } = parts;
      this.sheets.push(sheets);
      if (map.destroyed) this.release();
      else this.layers.push(map.put(dress(new TileLayer(map.grid, sheets, tileAt)), below));
    });
  }

  /** Draws what the game says now. Fog that has gone lifts slowly. */
  refresh(): void {
    const liftedAt = this.land.refresh();
    if (this.fog && liftedAt) this.lift(this.fog, liftedAt);
    for (const layer of this.layers) layer.redraw();
  }

  private lift(fog: TileLayer, liftedAt: TileAt): void {
    const lifted = this.map.put(new TileLayer(this.map.grid, fog.sheets, liftedAt), overlays.fog.below);
    Tween.to(lifted, { alpha: 0 }, liftMs, { onComplete: () => lifted.destroy() });
  }

  /** To be called when the map has ended. */
  release(): void {
    for (const sheets of this.sheets.splice(0)) sheets.release();
  }
}
