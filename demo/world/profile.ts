import { m_profile_info_toc, m_profile_info_tos } from '#modules/role/roleMessages';
import { feature } from '../server/World.ts';
import { rosterOf } from './heroes.ts';

/** The looks that players may choose for themselves: those of their own heroes. */
export const profile = feature().answer(
  m_profile_info_tos,
  (_, player) => new m_profile_info_toc({ hero_list: rosterOf(player).map(({ type_id }) => type_id) }),
);
