/*
 * Changes the player's level, heroes and main line-up in the demo world, and tells the client
 * while the visible dialogs are hidden. Each helper alters the world's own records before it
 * builds its message from them, so a dialog opened later is based on the same state.
 */
import type { Message } from '#core/net/codec';
import type { Player } from '#demo/server/World';
import { lineUpsOf, mainLineUp, rosterOf, strengthen } from '#demo/world/heroes/heroes';
import { countPower } from '#demo/world/heroes/power';
import { roleOf } from '#demo/world/role';
import { m_hero_set_lineup_toc, m_hero_update_list_toc, p_hero_lineup } from '#modules/heroes/hero/heroMessages';
import { m_role_level_up_toc } from '#modules/people/role/roleMessages';
import { openDialogs } from '../../screens/openPages.ts';
import type { Change } from '../Onlooker.ts';

/** Up and down again, as there are only so many levels. */
function changeLevel(player: Player): Message {
  const { attr } = roleOf(player);
  const old_level = attr.level;
  // An even level rises and an odd one falls: 40 becomes 41, then 40 again.
  attr.level += attr.level % 2 === 0 ? 1 : -1;
  const { level: new_level, vip_level, exp, next_level_exp } = attr;
  return new m_role_level_up_toc({ old_level, new_level, old_vip: vip_level, new_vip: vip_level, exp, next_level_exp });
}

function trainHeroes(player: Player): Message[] {
  const hero_list = rosterOf(player);
  for (const hero of hero_list) {
    hero.level += hero.level % 2 === 0 ? 1 : -1;
    // Follows the new level, and comes before countPower, which is to count the trained heroes.
    strengthen(hero);
  }
  return [new m_hero_update_list_toc({ update_type: 2, hero_list }), ...countPower(player)];
}

function changeLineUp(player: Player): Message {
  // Works on a copy, in which the last hero moves to the front: [1, 2, 3] becomes [3, 1, 2].
  const ids = [...lineUpsOf(player).get(mainLineUp)!];
  ids.unshift(ids.pop()!);
  lineUpsOf(player).set(mainLineUp, ids);
  return new m_hero_set_lineup_toc({ lineup_list: [new p_hero_lineup({ type: mainLineUp, hero_id_list: ids })] });
}

/** The player comes back from another screen, which has covered this one: he has risen, and has other heroes. */
export const moreStrength: Change = ({ server, player }) => {
  // Dialogs that were hidden before are left out, so they stay hidden afterwards.
  const covered = openDialogs().filter(({ visible }) => visible);
  for (const dialog of covered) dialog.visible = false;
  server.push(changeLevel(player), ...trainHeroes(player), changeLineUp(player));
  for (const dialog of covered) if (!dialog.destroyed) dialog.visible = true;
};
