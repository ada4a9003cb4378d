import { Handler } from '#engine/core/Handler';
import { engine } from '#engine/Engine';
import { loader, Priority } from '#engine/io/Loader';
import { atlases } from '#engine/resource/atlases';
import type { Bitmap } from '#engine/resource/Bitmap';
import { GlobalConfig } from './GlobalConfig.ts';
import { startsItself } from './host/BootShell.ts';
import { SentryUtils } from './log/SentryUtils.ts';
import { PUrlConfig } from './PUrlConfig.ts';

/** Loaded atlases and single pictures: each is drawn from a bitmap. */
interface Picture {
  readonly bitmap: Bitmap;
}

const maxTries = 6;
const tryAgainMs = 10_000;
const scriptsAgainMs = 3000;
const loginTries = 3;
const loginAgainMs = 500;

/** Loads what the login screens need, and has the main script loaded meanwhile. */
export class PResManager {
  /** How far the first loading bar may creep, in percent. */
  static readonly maxProgressBar = 40;

  private static isBundleAsked = false;
  private static atlasInfoTries = 0;

  /** Asks the boot shell for the main script, once. Mini-games bring it with them. */
  static loadBundleJS(): void {
    if (startsItself() || PResManager.isBundleAsked) return;
    PResManager.isBundleAsked = true;
    if (!GlobalConfig.isMiniGameAll) PResManager.loadNextScripts();
  }

  /** Nobody gets into the game without them, so they are asked for until they are there. */
  private static loadNextScripts(): void {
    const shell = globalThis.BootShell;
    const scripts = shell?.getNextScriptlist() ?? [];
    shell?.userMode(scripts, () => {
      if (scripts.length > 0) engine.timer.once(scriptsAgainMs, PResManager, PResManager.loadNextScripts);
    });
  }

  /** What the login dialog is drawn from. Its controls look for their pictures once only, so these are worth a second try. */
  static loadResBeforLogin(complete: Handler, triesLeft = loginTries): void {
    const { BASE_ATLAS_URL, COMMON2_RES, GAME_LOGO_URL } = PUrlConfig;
    const atlasFiles = [`${BASE_ATLAS_URL}login.atlas`, COMMON2_RES];
    const loaded = () => {
      if (triesLeft > 1 && !atlasFiles.every((file) => loader.getRes(file))) {
        engine.timer.once(loginAgainMs, PResManager, PResManager.loadResBeforLogin, [complete, triesLeft - 1]);
        return;
      }
      complete.run();
      PResManager.setAtlasFileConfig();
      PResManager.setImageListLock([PUrlConfig.COMMON2_RES]);
    };
    loader.load([...atlasFiles, GAME_LOGO_URL], Handler.create(null, loaded));
  }

  /** What follows the login dialog. */
  static loadResOnLoginDialog(complete: Handler): void {
    const files = [PUrlConfig.LOADING_BG_URL];
    if (GlobalConfig.isQQGame) files.push(`${PUrlConfig.BASE_ATLAS_URL}qqBlueDiamond.atlas`);
    loader.load(files, complete);
  }

  /** Tells the loader which atlas holds each picture. Without it screens show only what has been loaded for them. */
  static setAtlasFileConfig(): void {
    if (atlases.hasFileTable) return;
    loader.load(PUrlConfig.FILE_CONFIG_JSON_URL, Handler.create(null, PResManager.onAtlasFileConfig));
  }

  private static onAtlasFileConfig(table: Record<string, string> | null): void {
    if (atlases.hasFileTable) return;
    if (table) {
      atlases.setFileTable(table);
      loader.clearRes(PUrlConfig.FILE_CONFIG_JSON_URL);
    } else if (++PResManager.atlasInfoTries < maxTries) {
      engine.timer.once(tryAgainMs, PResManager, PResManager.setAtlasFileConfig);
    } else {
      PResManager.atlasInfoTries = 0;
      SentryUtils.sendWarningMsg('PResManager setAtlasFileConfig failed');
    }
  }

  /**
   * Keeps atlases and pictures from being freed while nobody shows them. Locking loads what is missing; unlocking
   * doesn't, and lets what is on the screen go first.
   */
  static setImageListLock(urls: readonly string[], isLocked = true): void {
    for (const url of urls) {
      const picture = loader.getRes<Picture>(url);
      if (picture) picture.bitmap.lock = isLocked;
      else if (isLocked) loader.load(url, Handler.create(null, lock), null, null, Priority.Ahead);
    }
  }
}

function lock(picture: Picture | null): void {
  if (picture) picture.bitmap.lock = true;
}
