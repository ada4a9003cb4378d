/** A part of the mini-game's package: everything in 3D. */
import * as shows from '#ui/model3d/shows';

Object.assign(globalThis, { shows });
