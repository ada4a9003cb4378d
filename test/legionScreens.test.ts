/*
 * Finds the pages that read differently for a member and for somebody without a legion, then keeps
 * each open while the player moves. The onlooker reports where the old screen differs from a new
 * one. Moves change the world first and are then pushed to the client as a message.
 */
import { expect, test } from 'vitest';
import type { Message } from '#core/net/codec';
import type { Player } from '#demo/server/World';
import { Happening, type Legion, legionFor, newMember, serverOf } from '#demo/world/legion/legions';
import { roleOf } from '#demo/world/role';
import { m_role_family_change_toc } from '#modules/people/role/roleMessages';
import { useDemoWorld } from './demoGame.ts';
import { arrive } from './fakes/fakeContent.ts';
import { dialogPages } from './screens/openPages.ts';
import { Onlooker } from './walk/Onlooker.ts';

const demo = useDemoWorld();
const dialogs = dialogPages();

/** Takes the player out of his legion, and into another one if there is any. */
function moveTo(next: Legion | null, player: Player): Message[] {
  const home = legionFor(player);
  home?.remove(home.member(player.id)!, Happening.Left);
  next?.add(newMember(roleOf(player)));
  // Without a next legion both fields stay undefined, and the message tells of no legion.
  const { family_id, family_name } = next?.info ?? {};
  return [new m_role_family_change_toc({ family_id, family_name })];
}

test('an open screen shows what one opened now would show when the player changes his legion, or loses it', async () => {
  const onlooker = new Onlooker(demo);
  const { game, opener } = onlooker;
  const { server, player } = game;
  const home = legionFor(player)!;
  const move = (next: Legion | null) => server.push(...moveTo(next, player));
  const other = serverOf(player).legions.find((legion) => legion !== home && !legion.isFull)!;
  const pages = opener.withData(dialogs);
  // Each move has the client ask for everything anew: only pages that tell members something else are worth that.
  const readAll = () => pages.map(([page, data]) => onlooker.read(page, data));
  // Both readings keep the order of pages, so they can be compared by place.
  const asMember = readAll();
  move(null);
  const alone = readAll();
  const concerned = pages.filter((_, place) => asMember[place] !== alone[place]);
  const found = concerned.flatMap(([page, data]) =>
    [other, null].flatMap((legion) => {
      // Each try starts from home. The first one needs this too, since he is still alone from the
      // reading above.
      if (legionFor(player) !== home) move(home);
      // Handed over as a function, because the move must happen while the page is open.
      return onlooker.oldOn(page, data, [() => move(legion)]);
    }),
  );
  await arrive(game.stage);
  expect(found).toEqual([]);
});
