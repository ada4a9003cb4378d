import { ConfigManager } from '#core/config/ConfigManager';
import { rowAt } from '#core/constants/lineUpPlaces';
import { MiscConst } from '#core/constants/MiscConst';
import type { p_hero } from '#core/net/sharedRecords';
import { StringUtil } from '#core/util/StringUtil';

const bothRows = -1;
/** How the rows are named where it matters who stands in them. */
const rows = ['前排', '后排'];

/** Whom somebody fears in fights: heroes of a career, if they stand in the row where that counts. */
export interface Fear {
  readonly career: number;
  readonly row: number;
}

/** Whom a hero type fears; undefined if the server hasn't told. */
export function fearOf(typeId: number): Fear | undefined {
  const { career: own = 0 } = ConfigManager.cfg_hero_baseCache.get(typeId) ?? {};
  const [career = 0, row = bothRows] = own > 0 ? MiscConst.career_fears.slice(2 * own - 2, 2 * own) : [];
  return career > 0 ? { career, row } : undefined;
}

/** 后排防御 */
export const wordsFor = ({ career, row }: Fear) => `${rows[row] ?? ''}${StringUtil.getJobTxt(career)}`;

/** Whether somebody is feared so at his place. */
export function isFeared({ career, row }: Fear, hero: p_hero | null, place: number): boolean {
  const type = hero && ConfigManager.cfg_hero_baseCache.get(hero.type_id);
  return type?.career === career && [bothRows, rowAt(place)].includes(row);
}

/** Whether a line-up has somebody who is feared so. */
export const isMet = (fear: Fear, heroes: readonly (p_hero | null)[]) =>
  heroes.some((hero, place) => isFeared(fear, hero, place));
