import { owedBy } from '#core/owed';

/** What decides whether a guide is due. */
export const guideHooks = {
  heroCount: owedBy('hero', (): number => 0),
  /** A hero rides a mount. */
  isMountWorn: owedBy('hero', (): boolean => false),
};
