import { host } from '#engine/platform/host';
import { ESkeletonType } from '../constants/ESkeletonType.ts';
import { GlobalConfig } from '../GlobalConfig.ts';
import { ResManager } from '../ResManager.ts';
import { UrlConfig } from '../UrlConfig.ts';
import { TimerUtils } from '../util/TimerUtils.ts';
import { ResLazyLoadItem } from './ResLazyLoadItem.ts';

const intervalMs = 5000;

/** Loads in idle moments what a player will need soon: one file every few seconds, catalogue by catalogue. */
export class ResLazyLoadManager {
  /** Off: files load when they are needed. */
  static IS_LAZY_LOAD_RES = false;
  /** Catalogues begin anew at each start of the client. */
  static IS_RESET_LOAD_FINISH_TAG = false;
  /** What has been gone through, in debug builds. */
  static readonly recordLoadRes = new Set<string>();
  private static waiting: ResLazyLoadItem[] = [];

  static init(): void {
    if (!ResLazyLoadManager.IS_LAZY_LOAD_RES) return;
    const folder = 'res/_resConfigs/';
    const catalogues: ResLazyLoadItem[] = [];
    if (!host.native) {
      catalogues.push(new ResLazyLoadItem(`${folder}veladccRes/_veladcc_res_before_level_15.txt`));
    }
    if (host.isPC) {
      catalogues.push(
        new ResLazyLoadItem(`${folder}veladccRes/_veladcc_res_level_15_to_35.txt`),
        new ResLazyLoadItem(`${folder}_2d_effects.csv`, effectFiles),
      );
    }
    for (const catalogue of catalogues) {
      catalogue.onPassed = ResLazyLoadManager.recordLoad;
      if (ResLazyLoadManager.IS_RESET_LOAD_FINISH_TAG) catalogue.beginAnew();
    }
    ResLazyLoadManager.waiting = catalogues.filter((catalogue) => !catalogue.isFinished);
    TimerUtils.callInFreeFrame(
      intervalMs,
      intervalMs + 1000,
      ResLazyLoadManager,
      ResLazyLoadManager.onTimer,
      null,
      true,
    );
  }

  private static recordLoad(url: string): void {
    if (GlobalConfig.IsDebug && url) ResLazyLoadManager.recordLoadRes.add(url);
  }

  private static onTimer(): void {
    const catalogue = ResLazyLoadManager.waiting[0];
    if (!catalogue) TimerUtils.clearLastTimer(ResLazyLoadManager, ResLazyLoadManager.onTimer);
    else if (catalogue.isFinished) ResLazyLoadManager.waiting.shift();
    else if (ResManager.checkIsFreeNet()) catalogue.loadNext();
  }
}

/** Lines like `fire.sk,火` name a skeleton: its file and its picture. */
function effectFiles(line: string): string[] {
  const name = line.split(',')[0].replace(/\.(sk|json)$/, '');
  if (name === '') return [];
  return [
    UrlConfig.getSkeletonUrl(name, ESkeletonType.EFFECT),
    UrlConfig.getSkeletonPngUrl(name, ESkeletonType.EFFECT),
  ];
}
