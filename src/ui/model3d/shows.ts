/** What others need to show something in 3D. They get it by `loadShows`. */
export { Avatar3D } from './Avatar3D.ts';
export { EFFECT_PATH_3D } from './D3ResourceUrl.ts';
export { Effect3D } from './Effect3D.ts';
export { Show3D } from './Show3D.ts';
export { showSettings } from './showSettings.ts';
