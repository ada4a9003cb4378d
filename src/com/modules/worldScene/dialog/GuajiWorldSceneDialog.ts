import type { cfg_world_city } from '#core/config/tables/campaign';
import { GameConst } from '#core/constants/GameConst';
import { UrlConfig } from '#core/UrlConfig';
import { WorldSceneDialogUI } from '#res/worldScene/WorldSceneDialogUI';
import { fillWithMap } from '#world/fillWithMap';
import { TiledMapVo } from '#world/TiledMapVo';
import { GuaJiDataCenter } from '../../guaJi/GuaJiDataCenter.ts';

export interface WorldMapParam {
  /** The city to show first; by default the one that is fought for. */
  city_id?: number;
  /** The same, as links have it. */
  child_id?: number;
}

declare module '#core/EventData' {
  interface EventData {
    OPEN_GUA_JI_WROLD_MAP_DIALOG: WorldMapParam | null;
  }
}

/** The land of the campaign: the cities that the player has taken, and those that wait in the fog. */
export class GuajiWorldSceneDialog extends WorldSceneDialogUI {
  private map!: TiledMapVo<cfg_world_city>;

  protected override initData(): void {
    this.resName = UrlConfig.WORLD_MAP_RES;
    this.isFullScreen = true;
  }

  override onOpen(param: WorldMapParam | null = null): void {
    this.map = new TiledMapVo<cfg_world_city>(GameConst.MATCH_MAP_WORLD);
    fillWithMap(this, this.map, {
      host: this.container,
      onReady: () => this.onMap(param?.city_id || param?.child_id || 0),
    });
  }

  private onMap(cityId: number): void {
    const { map } = this;
    const { curChapter } = GuaJiDataCenter.instance;
    map.MoveToCity(cityId || curChapter);
    map.addMyHero(map.getCityPoint(curChapter));
  }
}
