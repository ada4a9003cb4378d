import { Connection } from './Connection.ts';

/**
 * Runs when the server has heard what the player's present press has asked for, and not if that gets lost with the line:
 * nothing is cleared, cheered or shown as done before. With a screen, only as long as that is there.
 */
export function onceHeard(run: () => void, screen: { readonly destroyed: boolean } | null = null): void {
  const { unheard } = Connection.instance;
  const onHeard = () => {
    if (!screen?.destroyed) run();
  };
  if (unheard.isAsking) unheard.await({ onHeard, onLost: (isDone) => isDone && onHeard() });
  else onHeard();
}
