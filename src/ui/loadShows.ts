import { GlobalConfig } from '#core/GlobalConfig';
import { PUrlConfig } from '#core/PUrlConfig';
import { UrlConfig } from '#core/UrlConfig';
import { reasonOf } from '#engine/core/faults';
import { host } from '#engine/platform/host';

type Shows = typeof import('./model3d/shows.ts');

/** Everything in 3D. It has a script of its own, which comes when the first show is made; null where it can't be had. */
export async function loadShows(): Promise<Shows | null> {
  try {
    const shows = await load();
    Object.assign(shows.showSettings, {
      isWatched: () => GlobalConfig.onFocus,
      emptyFigure: `${UrlConfig.COMMON_PATH}defaultrole.png`,
      spinner: PUrlConfig.WAITING_URL,
    });
    return shows;
  } catch (error) {
    console.warn(`Nothing can be shown in 3D: ${reasonOf(error)}`);
    return null;
  }
}

/** In mini-games it is a part of the package, which the host fetches now. */
async function load(): Promise<Shows> {
  const { gamePackage } = host.adapter;
  if (!gamePackage) return import('./model3d/shows.ts');
  await gamePackage.loadPart('shows');
  return (globalThis as unknown as { shows: Shows }).shows;
}
