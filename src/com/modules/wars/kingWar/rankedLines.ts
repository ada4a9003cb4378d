import { ConfigManager } from '#core/config/ConfigManager';
import { StringUtil } from '#core/util/StringUtil';
import { FamilyDataCenter } from '#modules/legion/family/FamilyDataCenter';
import type { RankItemVO } from '#modules/people/rank/RankItemVO';

/** A row of the lists in the war for the throne. */
export interface RankedLine {
  readonly place: number;
  /** The last place of the band that the row stands for; equal to `place` if it is a single one. */
  readonly until: number;
  /** Empty for a place that nobody has taken. */
  readonly name: string;
  readonly note: string;
  readonly value: string;
  /** The player whose portrait is shown; none in lists of legions. */
  readonly player?: RankItemVO;
  /** The rewards of the place; null where none are shown. */
  readonly band: object | null;
}

type Band = ConfigManager.cfg_rank_rewards;

export const bandsOf = (rankKey: number): readonly Band[] => ConfigManager.cfg_rank_rewardsCache.get(rankKey) ?? [];

const nothing = { name: '', note: '', value: '' };

/** One row for each band of places, with whoever has its first place. */
export function linesByBand(rankKey: number, rows: readonly RankItemVO[]): RankedLine[] {
  return bandsOf(rankKey).map((band) => {
    const leader = rows.find(({ order_id, sort_val }) => order_id === band.min_rank && sort_val > 0);
    return { place: band.min_rank, until: band.max_rank, ...(leader ? textsOf(leader) : nothing), band };
  });
}

function textsOf(row: RankItemVO) {
  const { isFamily, entity_name: name, secnd_name: other, sort_val } = row;
  if (isFamily) return { name, note: `团长：${other}\n军团积分：${sort_val}`, value: '' };
  return { name, note: `军团：${other || '无'}\n个人积分：${sort_val}`, value: '', player: row };
}

/** Legions by their points alone. */
export const linesByScore = (rows: readonly RankItemVO[]): RankedLine[] =>
  rows.map(({ order_id: place, entity_name: name, secnd_name, sort_val }) => {
    return { place, until: place, name, note: `团长：${secnd_name}`, value: String(sort_val), band: null };
  });

function membersOf(familyId: number): string {
  const legion = FamilyDataCenter.instance.getFamilyInfoByFamilyId(familyId);
  return legion ? `　成员：${legion.cur_members}` : '';
}

/** The ranking of the finals: by rounds won, then by points. */
export const byVictories = (rows: readonly RankItemVO[]): RankItemVO[] =>
  [...rows].sort((one, other) => other.winNum - one.winNum || other.allSorce - one.allSorce);

export const linesByVictory = (rows: readonly RankItemVO[]): RankedLine[] =>
  byVictories(rows).map(({ family_id, entity_name: name, secnd_name, winNum, allSorce, familyPower }, index) => ({
    place: index + 1,
    until: index + 1,
    name,
    band: null,
    note: `团长：${secnd_name}${membersOf(family_id)}\n总战力：${StringUtil.powerFormat(familyPower)}　总积分：${allSorce}`,
    value: `${winNum}胜`,
  }));
