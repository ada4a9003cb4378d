import type { m_fight_start_toc } from '#battle/recordMessages';
import type { fightUIUI } from '#res/fight/fightUIUI';

/** The fight screen as its controls see it. */
export type FightScreen = fightUIUI & { readonly record: m_fight_start_toc };
