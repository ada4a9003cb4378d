import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { HeroLineUps } from './HeroLineUps.ts';

const { ACT_HERO_LIST, TRIAL, ARENA_TYPE, RANDOM_PVP, CHAOS } = PanelEventConstants;

/** The sub id of line-up buttons. Where a panel has several, they count on from it. */
export const lineUpDot = 9;

/** The totems' among those of the hero list. */
export const totemDot = 10;

interface LineUpDots {
  readonly type: number;
  /** Gets its dots only while this system is open. */
  readonly system?: number;
  readonly dots: readonly (readonly [panelId: number, subId: number])[];
}

/** The line-ups whose buttons warn of heroes that nobody has trained yet. */
export const lineUpDots: readonly LineUpDots[] = [
  {
    type: HeroLineUps.LINE_UP_FIGHT,
    dots: [
      [ACT_HERO_LIST, lineUpDot],
      [TRIAL, lineUpDot],
    ],
  },
  { type: HeroLineUps.LINE_UP_AREAN, dots: [[ARENA_TYPE, lineUpDot]] },
  {
    type: HeroLineUps.LINE_UP_RANDOM_PVP,
    system: RANDOM_PVP,
    dots: [
      [ARENA_TYPE, lineUpDot + 1],
      [RANDOM_PVP, lineUpDot],
    ],
  },
  { type: HeroLineUps.LINE_UP_CHAOS_FB, dots: [[CHAOS, lineUpDot]] },
];
