import { ConfigManager } from '#core/config/ConfigManager';
import { GlobalConfig } from '#core/GlobalConfig';
import { UrlConfig } from '#core/UrlConfig';
import { Handler } from '#engine/core/Handler';
import { Sprite } from '#engine/display/Sprite';
import { engine } from '#engine/Engine';
import { Point } from '#engine/geom/Point';
import { LoadType, loader } from '#engine/io/Loader';
import { dialogs } from '#engine/ui/dialogs';
import { GuaJiDataCenter } from '../guaJi/GuaJiDataCenter.ts';
import { CnfMgr, type ConfigurationGroup, type IdleMap } from './CnfMgr.ts';
import type { GuajiMapLayer } from './GuajiMapLayer.ts';
import { LoneHero } from './LoneHero.ts';
import { MarchingTeam } from './MarchingTeam.ts';

const configurationUrl = `${UrlConfig.T8RES_CNFGRP_URL}cnfgrp1.json`;
const checkMs = 1000;

/** The land of the chapter, and the player's heroes on their way through it. It stands still while nobody sees it. */
export class IdleWorld extends Sprite {
  private readonly configurations: CnfMgr;
  private chapter = 0;
  private land: GuajiMapLayer | null = null;

  /** Returns null if the configurations can't be loaded. The log then has the reason. */
  static load(): Promise<IdleWorld | null> {
    return new Promise((resolve) => {
      const onLoaded = (group: ConfigurationGroup | null) => resolve(group && new IdleWorld(new CnfMgr(group)));
      loader.load(configurationUrl, new Handler(null, onLoaded), null, LoadType.JSON);
    });
  }

  constructor(configurations: CnfMgr) {
    super();
    this.configurations = configurations;
    this.timer.frameLoop(1, this, this.update);
    this.timer.loop(checkMs, this, this.keepUp);
    this.keepUp();
  }

  /** Takes over a new chapter or line-up of the player. */
  private keepUp(): void {
    this.resetGuajiLayer();
    this.land?.regroup();
  }

  /** Changes to the land of the present chapter, as soon as the server has told which one that is. */
  private resetGuajiLayer(): void {
    const { curChapter, main_battle_info } = GuaJiDataCenter.instance;
    if (!main_battle_info || curChapter === this.chapter) return;
    this.chapter = curChapter;
    this.land?.destroy();
    const chapter = ConfigManager.cfg_main_battle_chapter_bgCache.get(curChapter);
    const map = this.configurations.getMap(chapter?.t8_map_res_key ?? 0);
    this.land = map && this.addChild(this.settle(map));
  }

  /** A single hero in an endless land if the host has chosen that, or else the whole line-up on the given map. */
  private settle(map: IdleMap): GuajiMapLayer {
    const isAlone = Boolean((globalThis as { NEW_GUAJI?: unknown }).NEW_GUAJI);
    const endless = isAlone && this.configurations.endlessFor(map);
    return endless ? new LoneHero(endless) : new MarchingTeam(map);
  }

  private update(): void {
    const { land } = this;
    const place = this.parent as Sprite;
    // A page that hides the idle screen also hides this land.
    this.visible = dialogs.getChildByName('GuaJiDialog')?.visible !== false;
    if (!land || !place.visible || !this.visible) return;
    land.update(engine.clock.delta / 1000);
    // Undoes the place and scale of the main screen's layer, as the land fills the whole window.
    const { uiScale } = GlobalConfig;
    const corner = place.globalToLocal(new Point());
    this.scale(uiScale / place.scaleX);
    this.pos(corner.x, corner.y);
    land.follow(engine.stage.width / uiScale, engine.stage.height / uiScale);
  }
}
