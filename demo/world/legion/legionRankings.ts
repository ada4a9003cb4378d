import { RankKeys } from '#core/constants/RankKeys';
import { m_family_ranking_list_toc, m_family_ranking_list_tos } from '#modules/legion/family/familyMessages';
import { feature, type Player } from '../../server/World.ts';
import { trialRanking } from '../wars/trials.ts';

/** Rankings that the client asks for by the legion's message. In some of them all legions of the server compete. */
export const legionRankings = new Map<number, (player: Player, param: number) => Partial<m_family_ranking_list_toc>>([
  [RankKeys.RANK_KEY_FAMILY_FMLWAR_FB_SCORE, trialRanking],
]);

export const familyRankings = feature().answer(
  m_family_ranking_list_tos,
  ({ rank_key, param }, player) =>
    new m_family_ranking_list_toc({ rank_key, ...legionRankings.get(rank_key)?.(player, param) }),
);
