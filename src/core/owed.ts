/**
 * Hooks let lower storeys of the house ask higher ones, which they can't import. What a hook answers by itself is a
 * stand-in: the feature that knows better puts its own answer in its place at start-up. Tests of parts run without it.
 */

const debts = new Map<unknown, string>();

/**
 * The stand-in for an answer that a feature owes:
 *
 *     export const heroHooks = {
 *       isMazeHero: owedBy('maze', (_heroId: number): boolean => false),
 *     };
 *
 * The debtor is the feature's folder, or the file that holds the real answer. A test sees to it that there is one.
 */
export function owedBy<Answer extends object>(debtor: string, answer: Answer): Answer {
  debts.set(answer, debtor);
  return answer;
}

/** Who owes the real answer, if this one is a stand-in. */
export const debtorOf = (answer: unknown): string | undefined => debts.get(answer);

/**
 * Fills a hook with something that each role has of its own. It is looked up each time:
 *
 *     answerAnew(gearHooks, 'forging', () => EquipDataCenter.instance);
 */
export function answerAnew<Hooks extends object, Name extends keyof Hooks>(
  hooks: Hooks,
  name: Name,
  ask: () => Hooks[Name],
): void {
  Object.defineProperty(hooks, name, { get: ask, configurable: true, enumerable: true });
}
