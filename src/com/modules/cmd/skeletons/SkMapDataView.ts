/*
 * Loads a world map by the number typed in and prints facts about its cities. The map is built in
 * a host sprite outside this view and stored once it is ready. The buttons then share one method
 * that writes a line for each city, each button bringing its own function for the text; without a
 * map they show a hint instead.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { GameConst } from '#core/constants/GameConst';
import { Sprite } from '#engine/display/Sprite';
import { MapDataViewUI } from '#res/cmdEditor/MapDataViewUI';
import { TipsUtil } from '#ui/TipsUtil';
import { CityMap } from '#world/CityMap';
import { mapRules } from '#world/mapRules';
import type { TiledCityVo } from '#world/TiledCityVo';

/** A hidden map has to be built somewhere. */
const anySize = 100;

/** What a map knows of its cities, as text, and whether roads lead from each to the next. */
export class SkMapDataView extends MapDataViewUI {
  private map!: CityMap | null;
  private host!: Sprite;

  protected override initData(): void {
    this.map = null;
    this.host = new Sprite();
  }

  protected override initUI(): void {
    this.idTxt.text = String(GameConst.MATCH_MAP_WORLD);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnOk, this.load);
    this.addOnClick(this, this.btncitypos, () => this.tell(({ tile }) => `${tile.x}_${tile.y}`));
    this.addOnClick(this, this.btnnear, () => this.tell(({ cityCfg }) => this.namesOf(cityCfg.neighbour)));
    this.addOnClick(this, this.btnmiwu, () => this.tell(({ cityCfg }) => cityCfg.miwu));
    this.addOnClick(this, this.btncity, () => this.tell(({ cityCfg }) => cityCfg.cityshow));
    this.addOnClick(this, this.testroad, this.testRoads);
  }

  private load(): void {
    const id = Number.parseInt(this.idTxt.text, 10);
    // Text that does not begin with a number gives NaN and ends here. The id needs both a config
    // row and rules before a CityMap is made from it.
    if (!ConfigManager.cfg_tiled_mapCache.has(id) || !mapRules.has(id)) {
      TipsUtil.showTips('该mapid不存在,查看cfg_tiled_map');
      return;
    }
    this.map?.destroy();
    this.map = null;
    const map = new CityMap(id);
    map.build(this.host, anySize, anySize, (isThere) => {
      // Until the build succeeds only this closure knows the map, so one that fails, or is ready
      // after the view has closed, has to be destroyed here.
      if (this.destroyed || !isThere) {
        map.destroy();
        return;
      }
      this.map = map;
      this.tell(({ tile }) => `${tile.x}_${tile.y}`);
    });
  }

  /** A line for each city. */
  private tell(about: (city: TiledCityVo) => string): void {
    const cities = [...(this.map?.cities.values() ?? [])];
    if (!this.map) TipsUtil.showTips('请先设置mapid');
    else this.showTxt.text = cities.map((city) => `${city.id} ${city.cityName}：${about(city)}`).join('\n');
  }

  private namesOf(ids: string): string {
    // An id the map does not know yields an empty array, which flatMap drops, so no blank name
    // appears.
    const names = ids.split('|').flatMap((id) => this.map?.getCity(Number(id))?.cityName ?? []);
    return names.join('、');
  }

  /** To the city with the next number; the last one has none. */
  private testRoads(): void {
    this.tell(({ id }) => {
      // A gap in the numbers gives the dash too: with cities 1, 2 and 4, city 2 looks for 3.
      const next = this.map?.getCity(id + 1);
      if (!next) return '—';
      return `到${next.cityName}${this.map!.getPath(id, next.id).length > 0 ? '成功' : '失败'}`;
    });
  }

  override destroy(destroyChild = true): void {
    if (this.destroyed) return;
    this.map?.destroy();
    // The host was not added to this view, so super.destroy would not reach it.
    this.host.destroy();
    super.destroy(destroyChild);
  }
}
