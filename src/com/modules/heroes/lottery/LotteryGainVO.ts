import type { p_kv3 } from '#core/net/sharedRecords';
import { HeroDataCenter } from '../hero/HeroDataCenter.ts';

const wholeHero = 1;

/** What one draw has brought: a hero, his chips or another item. */
export class LotteryGainVO {
  gainType = 0;
  type_id = 0;
  num = 0;
  /** Whether the player had the hero already, and gets his chips instead. */
  isHasHero = false;

  get isHero(): boolean {
    return this.gainType === wholeHero;
  }

  setData({ key, val, three }: p_kv3): this {
    this.gainType = key;
    this.type_id = val;
    this.num = three;
    return this;
  }

  /** The results of one answer: only the first of several copies can be a new hero. */
  static listOf(gains: readonly p_kv3[]): LotteryGainVO[] {
    const seen = new Set<number>();
    return gains.map((record) => {
      const gain = new LotteryGainVO().setData(record);
      if (!gain.isHero) return gain;
      gain.isHasHero = seen.has(gain.type_id) || HeroDataCenter.instance.getHeroByTypeId(gain.type_id) !== null;
      seen.add(gain.type_id);
      return gain;
    });
  }
}

/** What the reveal shows. */
export interface DrawResult {
  readonly lottery_type: number;
  readonly gains: readonly LotteryGainVO[];
  /** How many draws it was. */
  readonly times_type: number;
}
