import type { TiledSceneHeroSimple } from '#world/TiledSceneHeroSimple';

/** Closer than this, what is written about two armies can't be read. */
const near = { width: 206, height: 56 };

/** Of armies that march together only the first one's plate shows, with the number of the others. */
export function gatherPlates(armies: readonly TiledSceneHeroSimple[]): void {
  const speakers = new Map<TiledSceneHeroSimple, number>();
  for (const army of armies) {
    const speaker = [...speakers.keys()].find(
      ({ x, y }) => Math.abs(x - army.x) < near.width && Math.abs(y - army.y) < near.height,
    );
    if (army.plate) army.plate.visible = !speaker;
    speakers.set(speaker ?? army, speaker ? speakers.get(speaker)! + 1 : 0);
  }
  for (const [{ plate }, others] of speakers) plate?.speakFor(others);
}
