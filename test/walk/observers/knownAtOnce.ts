import { lackOf } from '../../screens/looks.ts';
import { textsOf } from '../../screens/openPages.ts';
import type { ObserverFor } from '../Observer.ts';

/** What the client knows shows as soon as a screen opens. Nobody looks at an empty page until the server has answered. */
export const knownAtOnce: ObserverFor = ({ server, stage }) => ({
  onSlowLine(dialog) {
    if (server.held === 0) return [];
    const shown = textsOf([dialog]);
    dialog.ApplyRefresh();
    stage.wait(50);
    const [missing] = lackOf(shown, textsOf([dialog]));
    return missing ? [`shows "${missing}" only when the server has answered: onOpen doesn't draw it`] : [];
  },
});
