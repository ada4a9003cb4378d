import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { HeroLineUps } from './HeroLineUps.ts';

const { ACT_HERO_LIST, TRIAL, ARENA_TYPE, RANDOM_PVP, CHAOS, CROSS_TEAM } = PanelEventConstants;

/** The sub id of most line-up buttons. */
export const lineUpDot = 9;

/** The sub ids of the contests' line-ups: on the cards that lead to them, and on the duels' own screen. */
export const contestDots = { arena: 14, duels: 16, ownDuels: 2 } as const;

/** The sub id of the totems in the hero list. */
export const totemDot = 10;

interface LineUpDots {
  readonly type: number;
  /** The system that must be open for the buttons to get their red points. */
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
  { type: HeroLineUps.LINE_UP_AREAN, dots: [[ARENA_TYPE, contestDots.arena]] },
  {
    type: HeroLineUps.LINE_UP_RANDOM_PVP,
    system: RANDOM_PVP,
    dots: [
      [ARENA_TYPE, contestDots.duels],
      [RANDOM_PVP, contestDots.ownDuels],
    ],
  },
  { type: HeroLineUps.LINE_UP_CHAOS_FB, dots: [[CHAOS, lineUpDot]] },
  { type: HeroLineUps.LINE_UP_TM_MULTI_BOSS_TEAM, dots: [[CROSS_TEAM, lineUpDot]] },
];
