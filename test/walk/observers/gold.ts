import { roleOf } from '#demo/world/role';
import type { ObserverFor } from '../Observer.ts';

/** What players buy every day: the price stands on the button. */
const services = ['WorldBossDialog fightBox.btnMore'];

/** No other single tap spends gold: the player is asked first. */
export const gold: ObserverFor = (game) => {
  let owned = 0;
  return {
    onTap({ control }) {
      const spent = owned - roleOf(game.player).attr.gold;
      owned -= spent;
      return spent > 0 && !services.includes(control) ? [`spends ${spent} gold unasked`] : [];
    },
  };
};
