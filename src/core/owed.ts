const debts = new Map<unknown, string>();

/**
 * An answer that holds until the feature that knows better puts its own in its place:
 *
 *     export const heroHooks = {
 *       isMazeHero: owedBy('maze', (_heroId: number): boolean => false),
 *     };
 *
 * The debtor is the feature's folder, or the file that holds the answer. A test asks for the real one.
 */
export function owedBy<Answer extends object>(debtor: string, answer: Answer): Answer {
  debts.set(answer, debtor);
  return answer;
}

/** Who owes this answer; nothing for real ones. */
export const debtorOf = (answer: unknown): string | undefined => debts.get(answer);

/**
 * Answers with something that is another one for each role, so that it is asked for each time:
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
