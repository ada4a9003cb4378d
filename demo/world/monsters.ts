import type * as tables from '#core/config/allTables';
import type { CellsOf } from '#core/config/table';
import { type Person, personNamed } from '../content/people.ts';
import { heroSize, sizeOf } from './fighters.ts';

/** A monster that looks like a hero, and is as large. */
export const monster = (type_id: number, name: string, level: number) => rowOf(type_id, personNamed(name), level);

const rowOf = (type_id: number, { id, name }: Person, level: number): CellsOf<typeof tables.cfg_monster.columns> => ({
  type_id,
  hero_id: id,
  skin: String(id),
  level,
  scale: 0,
  name,
});

/** The row of somebody who fights for another one, such as a summoned companion. He keeps his own number. */
export const follower = (person: Person) => rowOf(person.id, person, 1);

/** The row of somebody who fights alone against a whole line-up: he is half as large again. */
export const boss = (...one: Parameters<typeof monster>) => ({ ...monster(...one), scale: 1.5 * heroSize });

/** The number of a hero's row as the leader of an army, in which he is larger than his men. */
export const leaderId = ({ id }: Person) => 5_000_000 + id;
export const leader = (person: Person) => ({
  ...rowOf(leaderId(person), person, 1),
  scale: 1.3 * sizeOf(person.id),
});
