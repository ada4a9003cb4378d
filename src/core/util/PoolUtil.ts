import { Pool } from '#engine/core/Pool';
import { hooks } from '../hooks.ts';
import { TimerUtils } from './TimerUtils.ts';

type Maker<Made extends object = object> = new () => Made;

interface PoolVo {
  readonly sign: string;
  readonly class: Maker;
  /** How many objects are kept ready. */
  maxCacheNum: number;
  readonly isCreateOnEnterGame: boolean;
}

const refill = { earliestMs: 2000, latestMs: 4000 };

/** Makes ahead of time, in frames that have time left, what lists and fights need many of. */
export class PoolUtil {
  /** How many are made in one frame. */
  static readonly MAX_CREATE_OBJECT_PER_ROUND = 10;
  /** By sign. Pools are filled in the order in which they were registered. */
  private static readonly cacheObjMap = new Map<string, PoolVo>();
  private static readonly cacheClsSignMap = new Map<Maker, string>();

  static init(): void {
    PoolUtil.initCreateObjects();
    const { earliestMs, latestMs } = refill;
    TimerUtils.callInFreeFrame(earliestMs, latestMs, PoolUtil, PoolUtil.onTimerFreeFrame, null, true);
  }

  /** Lets so many objects of a class wait for their use, some of them from the start on. */
  static setPreloadObjNum(sign: string, type: Maker, count: number, isAtStart = false): void {
    const known = PoolUtil.cacheObjMap.get(sign);
    if (known) known.maxCacheNum = count;
    else PoolUtil.cacheObjMap.set(sign, { sign, class: type, maxCacheNum: count, isCreateOnEnterGame: isAtStart });
    PoolUtil.cacheClsSignMap.set(type, sign);
  }

  static initCreateObjects(): void {
    for (const { sign, class: type, maxCacheNum, isCreateOnEnterGame } of PoolUtil.cacheObjMap.values()) {
      if (!isCreateOnEnterGame) continue;
      while (PoolUtil.getPoolObjNum(sign) < maxCacheNum) PoolUtil.recover(sign, new type());
    }
  }

  static getClassSign(type: Maker): string | undefined {
    return PoolUtil.cacheClsSignMap.get(type);
  }

  static getPoolObjNum(sign: string): number {
    return Pool.all().get(sign)?.length ?? 0;
  }

  static getItem(sign: string): object {
    return Pool.take(sign, () => new (PoolUtil.cacheObjMap.get(sign)!.class)());
  }

  /** One that waits, or a new one: of most classes none wait. */
  static getItemByClass<Made extends object>(type: Maker<Made>): Made {
    const sign = PoolUtil.getClassSign(type);
    return sign === undefined ? new type() : (PoolUtil.getItem(sign) as Made);
  }

  /** Whoever gives it back has reset it. */
  static recover(sign: string, object: object): void {
    Pool.giveBack(sign, object);
  }

  static onTimerFreeFrame(): void {
    // Before the login is complete, loading goes first.
    if (!hooks.connection.isLoginComplete()) return;
    let left = PoolUtil.MAX_CREATE_OBJECT_PER_ROUND;
    for (const { sign, class: type, maxCacheNum } of PoolUtil.cacheObjMap.values()) {
      for (; PoolUtil.getPoolObjNum(sign) < maxCacheNum; left--) {
        if (left === 0) return;
        PoolUtil.recover(sign, new type());
      }
    }
  }
}
