import { type Answers, endingsHook, feature, type Player, perPlayer, settleAll } from '../server/World.ts';
import { type Ending, endings, settle } from './endings.ts';
import { newLetters } from './people/letter.ts';
import { now } from './time.ts';

/** When each ending that is running comes for a player. */
const endsFor = perPlayer(() => new Map<Ending, number>());

function lookAt(player: Player, ending: Ending): void {
  const ends = endsFor(player);
  const end = ends.get(ending);
  if (end !== undefined && end > now()) return;
  if (end !== undefined) settle(player, ending);
  const next = ending.endFor(player);
  if (next > now()) ends.set(ending, next);
  else ends.delete(ending);
}

endingsHook.settle = (player) => {
  for (const ending of endings) lookAt(player, ending);
};

/** Settles whatever has ended, also while the player was away, and returns the letters that tell of it. */
function look(player: Player): Answers {
  settleAll(player);
  return newLetters(player);
}

/** Looks every few seconds for what has ended: players get what they are owed without asking for it. */
export const settlements = feature().enter(look).happens(5, look);
