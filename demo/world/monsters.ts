import type * as tables from '#core/config/allTables';
import type { CellsOf } from '#core/config/table';
import { personNamed } from '../content/people.ts';
import { heroSize } from './fighters.ts';

/** A monster that looks like a hero, and is as large. */
export function monster(type_id: number, name: string, level: number): CellsOf<typeof tables.cfg_monster.columns> {
  const { id } = personNamed(name);
  return { type_id, hero_id: id, skin: String(id), level, scale: 0, name };
}

/** One who stands against a whole line-up, and is half as large again. */
export const boss = (...one: Parameters<typeof monster>) => ({ ...monster(...one), scale: 1.5 * heroSize });
