import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import type { Player } from '../../server/World.ts';
import { rosterOf } from '../heroes/heroes.ts';
import { chapterNames, passesPerChapter } from './chapters.ts';
import { resistances } from './resistance.ts';

/** The pass on the way to a city that asks for a whole line-up of trained heroes, behind the first chapter. */
const drillGround = 20;
const trained = 6;
const levelIn = (chapter: number) => 25 + 10 * (chapter - 2);

const levels = new Map(
  chapterNames.slice(1).map((_, index) => [(index + 1) * passesPerChapter + drillGround, levelIn(index + 2)]),
);

/**
 * The passes at which heroes who fight alone stop, as the player is told beforehand: those that ask for a condition,
 * and the resistances, where only another line-up helps.
 */
const withPlayerOnly = [...levels.keys(), ...resistances.map(({ pass }) => pass)];

/** The condition of a pass, as a row of its table. */
export function missionRow(pass: number) {
  const level = levels.get(pass);
  const auto_type = Number(withPlayerOnly.includes(pass));
  return level === undefined
    ? { auto_type }
    : {
        event_name: '{1}名武将升至{0}级',
        max_progress: level,
        event_condition: String(trained),
        link: `${PanelEventConstants.MENU_TAB_2}|0`,
        auto_type,
      };
}

/** The last pass that heroes can win alone before one that needs the player. */
export const lastWithoutPlayer = (pass: number) => Math.min(...withPlayerOnly.filter((one) => one > pass)) - 1;

export function isReadyFor(player: Player, pass: number): boolean {
  const level = levels.get(pass) ?? 0;
  return rosterOf(player).filter((hero) => hero.level >= level).length >= trained || level === 0;
}
