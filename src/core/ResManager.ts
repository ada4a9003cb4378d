import { reasonOf } from '#engine/core/faults';
import { Handler, type Method } from '#engine/core/Handler';
import { engine } from '#engine/Engine';
import { ByteBuffer } from '#engine/io/ByteBuffer';
import { type LoadItem, LoadType, loader, Priority } from '#engine/io/Loader';
import { urls } from '#engine/io/urls';
import { inflateAside } from '#engine/io/zlib';
import { ConfigManager } from './config/ConfigManager.ts';
import { ConfigParseManager } from './config/ConfigParseManager.ts';
import { GlobalConfig } from './GlobalConfig.ts';
import { PhpStatUtil } from './log/PhpStatUtil.ts';
import { SentryUtils } from './log/SentryUtils.ts';
import { PResManager } from './PResManager.ts';
import { UrlConfig } from './UrlConfig.ts';

/** Loads what the main script needs, in the order in which a player comes to need it. */
export class ResManager extends PResManager {
  /** Before something that the client can't do without is asked for again. */
  static readonly RETRY_DELAY = 3000;

  private static configUrl: string = UrlConfig.CONFIG_URL;
  /** The pack has been handed to decoding. */
  private static _isConfigLoaded = false;
  private static isDamageTold = false;

  static loadUIJson(caller: unknown, complete: Method, progress: Method | null = null): void {
    const onProgress = progress && Handler.create(caller, progress, null, false);
    loader.load(UrlConfig.UI_URL, Handler.create(caller, complete), onProgress, LoadType.JSON);
  }

  // ---- the configuration ----

  /** Asks for the configuration pack until it is there. */
  static loadConfig(): void {
    if (ConfigManager.success) return;
    PhpStatUtil.act2Reg('start_loadcnfgrp');
    const testUrl = globalThis.BootShell?.getconfigurlTest();
    ResManager.configUrl = testUrl ? `${testUrl}?v=${engine.clock.now()}` : UrlConfig.CONFIG_URL;
    const pack = { url: ResManager.configUrl, type: LoadType.BUFFER };
    loader.load([pack], Handler.create(null, ResManager.OnConfigLoaded));
  }

  private static OnConfigLoaded(isComplete: boolean): void {
    ResManager.loadResEnterGameNeed();
    if (!isComplete) {
      ResManager.loadConfigAgain();
      return;
    }
    PhpStatUtil.act2Reg('finish_loadcnfgrp');
    ResManager.OnConfigParse();
  }

  private static loadConfigAgain(): void {
    engine.timer.once(ResManager.RETRY_DELAY, ResManager, ResManager.loadConfig);
  }

  /** Hands the pack over to decoding, which goes on in slices while the loading screen moves. */
  private static async OnConfigParse(): Promise<void> {
    const pack = loader.getRes<ArrayBuffer>(ResManager.configUrl);
    loader.clearRes(ResManager.configUrl);
    if (ConfigManager.success || ResManager._isConfigLoaded || !pack) return;
    ResManager._isConfigLoaded = true;
    PhpStatUtil.act2Reg('finish_parsecnfgrp');
    if (await openPack(pack)) {
      ConfigParseManager.instance.parseDataCC(10, GlobalConfig.isPC ? 1000 : 200);
      return;
    }
    ResManager._isConfigLoaded = false;
    if (!ResManager.isDamageTold) SentryUtils.sendWarningMsg(`damaged configuration pack: ${ResManager.configUrl}`);
    ResManager.isDamageTold = true;
    // The damaged file may have come from the browser's cache: under another version it comes from the server.
    urls.versions.set(ResManager.configUrl, String(engine.clock.now()));
    ResManager.loadConfigAgain();
  }

  // ---- pictures ----

  /** What the main screen is drawn from. Screens that most players open soon follow by themselves. */
  static loadResEnterGameNeed(complete: Handler | null = null, progress: Handler | null = null): void {
    PhpStatUtil.act2Reg('start_loaduigrp');
    const files = ResManager.getLoadingNeedRes();
    const loaded = () => {
      PhpStatUtil.act2Reg('finish_loaduigrp');
      complete?.run();
      ResManager.loadResAfterEnterGame();
    };
    loader.load(files, Handler.create(null, loaded), progress);
    ResManager.setImageListLock(files);
  }

  static getLoadingNeedRes(): string[] {
    const { COMMON_RES, COMMON2_RES, MENU_RES, MENU2_RES, GUA_JI_RES, NowPlatformUrl } = UrlConfig;
    // The coarse map of the city: the tiles come in over it.
    const land = `${NowPlatformUrl}city_bg_compressed.jpg`;
    return [COMMON_RES, COMMON2_RES, MENU_RES, MENU2_RES, GUA_JI_RES, land];
  }

  private static loadResAfterEnterGame(): void {
    ResManager.setImageListLock([
      // The rider who shows that something takes long: he can't come after what takes long.
      'res/effects/loading_guanyu.atlas',
      'res/effects/loading.atlas',
      UrlConfig.PANEL_BG_URL,
      // The band behind rewards and results. Some of them close before a picture loaded on demand would be there.
      UrlConfig.getResCommon('reward_bg2.png'),
      UrlConfig.NowPlatformRes,
      UrlConfig.GUA_JI_MINI_MAP_URL,
      UrlConfig.FIGHT_RES,
      UrlConfig.FIGHT2_RES,
      UrlConfig.LINE_UP_RES,
      UrlConfig.MASTER_COMMON_RES,
      UrlConfig.HERO_RES,
      UrlConfig.HERO_INFO_RES,
    ]);
    ResManager.setAtlasFileConfig();
  }

  /** Pictures of the battle scene go before everything else. */
  static loadFightEffect(files: string | readonly (string | LoadItem)[], complete: Handler | null = null): void {
    loader.load(files, complete, null, null, Priority.First);
  }

  /** Whether nothing is on its way: what can wait should only load then. */
  static checkIsFreeNet(): boolean {
    return !loader.isLoading;
  }
}

async function openPack(pack: ArrayBuffer): Promise<boolean> {
  try {
    return ConfigParseManager.instance.parseCCConfigFile(new ByteBuffer(await inflateAside(new Uint8Array(pack))));
  } catch (error) {
    console.error(`config load failed: ${reasonOf(error)}`);
    return false;
  }
}
