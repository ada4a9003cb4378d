/*
 * Makes one observer from each export of the modules in observers, so these may export nothing but
 * such factories.
 */
import type { DemoGame } from '../demoGame.ts';
import type { Observer, ObserverFor } from './Observer.ts';

const files = import.meta.glob<Record<string, ObserverFor>>('./observers/*.ts', { eager: true });

export const allObservers = (game: DemoGame, isFull = false): Observer[] =>
  Object.values(files)
    .flatMap(Object.values<ObserverFor>)
    .map((observerFor) => observerFor(game, isFull));
