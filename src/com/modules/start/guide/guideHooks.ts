import { owedBy } from '#core/owed';

interface GuideStep {
  readonly ui_name: string;
  readonly param: string;
}

/** The guide that leads the player now. */
interface RunningGuide {
  /** The running guide; 0 for none. */
  readonly curGuideId: number;
  readonly curStep: number;
  readonly curGuideHelper: readonly GuideStep[];
  getCurCfg(): GuideStep | null | undefined;
}

/** What decides whether a guide is due, and which one runs. */
export const guideHooks = {
  running: owedBy<RunningGuide>('guide', { curGuideId: 0, curStep: 0, curGuideHelper: [], getCurCfg: () => null }),
  heroCount: owedBy('hero', (): number => 0),
  /** Whether a hero rides a mount. */
  isMountWorn: owedBy('hero', (): boolean => false),
};
