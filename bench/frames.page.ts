import { engine } from '#engine/Engine';

/** The number of the present frame. */
export const frame = () => engine.clock.frame;
