import type { ObserverFor } from '../Observer.ts';

/** Dialogs that ask at once for what a screen can't do without: the nation to draw from, the blessing to fight with. */
const firstQuestions = ['HeroActNationDialog', 'CsgdBlessSelectDialog'];

const twice = (words: readonly string[]) => words.filter((one, place) => words.indexOf(one) !== place);

/** A tap opens one window at most, and nothing is said twice. */
export const oneAnswer: ObserverFor = () => ({
  onTap({ opened, told }) {
    const windows = opened.map(({ name }) => name).filter((name) => !firstQuestions.includes(name));
    return [
      ...(windows.length > 1 ? [`opens ${windows.join(' and ')}`] : []),
      ...twice(told).map((words) => `says twice ${words}`),
    ];
  },
});
