// Brings in what the tables say of the maps' cities.
import '#modules/campaign/worldMap/campaignMap';
import '#modules/wars/familyTrialWar/trialMap';
import { ConfigManager } from '#core/config/ConfigManager';
import { GameConst } from '#core/constants/GameConst';
import { Sprite } from '#engine/display/Sprite';
import { loadTiledFile } from '#engine/map/loadTiledFile';
import type { TiledFile } from '#engine/map/TiledFile';
import { MapDataViewUI } from '#res/cmdEditor/MapDataViewUI';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { CityMap } from '#world/CityMap';
import { MapSurvey } from '#world/MapSurvey';
import { mapRules } from '#world/mapRules';

/** Any size will do for a map that nobody sees. */
const anySize = 100;

/** What the tables have to say of a map, as text to copy, and whether its roads are as the tables tell. */
export class SkMapDataView extends MapDataViewUI {
  private map!: CityMap | null;
  private survey!: MapSurvey | null;
  private host!: Sprite;

  protected override initData(): void {
    this.map = this.survey = null;
    this.host = new Sprite();
  }

  protected override initUI(): void {
    this.idTxt.text = String(GameConst.MATCH_MAP_WORLD);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnOk, this.load);
    this.addOnClick(this, this.btncitypos, () => this.tell((map) => map.testCityTiledXY()));
    this.addOnClick(this, this.btnnear, () => this.tell((map) => map.testNearCity()));
    this.addOnClick(this, this.btnmiwu, () => this.tell((map) => map.testMiwu()));
    this.addOnClick(this, this.btncity, () => this.tell((map) => map.testCityShowTiledXY()));
    this.addOnClick(this, this.effectpos, () => this.tell((map) => map.testEffectPos()));
    this.addOnClick(this, this.testroad, () =>
      this.tell((map) => `${map.testRoad() || '道路全部畅通'}\n\n${map.testRoadToNext()}`),
    );
  }

  private load(): void {
    const id = Number.parseInt(this.idTxt.text, 10);
    if (!ConfigManager.cfg_tiled_mapCache.has(id) || !mapRules.has(id)) {
      TipsUtil.showTips('该mapid不存在,查看cfg_tiled_map');
      return;
    }
    this.map?.destroy();
    this.survey = null;
    const map = new CityMap(id);
    this.map = map;
    map.build(this.host, anySize, anySize, (isThere) => {
      if (isThere) loadTiledFile(map.fileUrl, (file) => this.onFile(map, file));
    });
  }

  /** Surveys a map when its file has come, unless another one has been asked for meanwhile. */
  private onFile(map: CityMap, file: TiledFile | null): void {
    if (!file || map !== this.map || this.destroyed) return;
    this.survey = new MapSurvey(map, file);
    this.tell((survey) => survey.testMiwu());
  }

  private tell(about: (survey: MapSurvey) => string): void {
    if (this.survey) this.showTxt.text = about(this.survey);
    else TipsUtil.showTips('请先设置mapid');
  }

  override destroy(destroyChild = true): void {
    if (this.destroyed) return;
    this.map?.destroy();
    this.host.destroy();
    super.destroy(destroyChild);
  }
}
