import type { Feature } from '../server/World.ts';
import { attributes } from './attributes.ts';
import { heroes } from './heroes.ts';
import { items } from './items.ts';
import { login } from './login.ts';
import { mainScreen } from './mainScreen.ts';

/** Everything that the demo world can do. A new feature is a file beside this one and a line here. */
export const features: readonly Feature[] = [login, mainScreen, attributes, items, heroes];
