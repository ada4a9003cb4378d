import { RankKeys } from '#core/constants/RankKeys';
import { owedBy } from '#core/owed';
import { roleState } from '#core/roleState';
import { DataCenter } from '#modules/start/login/DataCenter';
import type { RankItemVO } from './RankItemVO.ts';

/** What a row shows at its right end. */
export type Figures = readonly [caption: string, value: string | number];

/** What other features tell the ranking lists. */
export const rankHooks = {
  /** By list: what the player or his legion has reached by now, where the client knows it before the list does. */
  liveValues: new Map<number, () => number | undefined>([
    [RankKeys.RANK_KEY_POWER, () => DataCenter.myPower],
    [RankKeys.RANK_KEY_ARENA, () => DataCenter.myPower],
    [RankKeys.RANK_KEY_TUJIAN, () => roleState.getValueByFieldName('tujian_score')],
  ]),
  /** By list: figures that need to know more than the list tells. */
  figures: new Map<number, (row: RankItemVO) => Figures>(),
  /** When the world boss goes, in server seconds; 0 while unknown. */
  worldBossEnd: owedBy('randomBoss', (): number => 0),
};
