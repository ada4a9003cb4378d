import { owedBy } from '#core/owed';

/** The guide that leads the player now. */
interface RunningGuide {
  /** 0 for none. */
  readonly curGuideId: number;
  readonly curStep: number;
  getCurCfg(): { readonly ui_name: string; readonly param: string } | null | undefined;
}

/** What decides whether a guide is due, and which one runs. */
export const guideHooks = {
  running: owedBy<RunningGuide>('guide', { curGuideId: 0, curStep: 0, getCurCfg: () => null }),
  heroCount: owedBy('hero', (): number => 0),
  /** A hero rides a mount. */
  isMountWorn: owedBy('hero', (): boolean => false),
};
