import { m_hero_set_lineup_toc, m_hero_set_lineup_tos, p_hero_lineup } from '#modules/hero/heroMessages';
import { feature, perPlayer } from '../server/World.ts';

/** What the player has saved, by line-up type. */
const savedOf = perPlayer(() => new Map<number, p_hero_lineup>());

export const lineUp = feature()
  .answer(m_hero_set_lineup_tos, ({ lineup_type: type, hero_id_list }, player) => {
    const saved = new p_hero_lineup({ type, hero_id_list });
    savedOf(player).set(type, saved);
    return new m_hero_set_lineup_toc({ lineup_list: [saved] });
  })
  .enter((player) => new m_hero_set_lineup_toc({ lineup_list: [...savedOf(player).values()] }));
