import { p_fight_actor } from '#battle/recordMessages';
import { ConfigManager } from '#core/config/ConfigManager';
import { ActorType } from '#core/constants/ActorType';
import { ArrayUtil } from '#core/util/ArrayUtil';

const { cfg_hero_baseCache: heroes, cfg_monsterCache: monsters } = ConfigManager;

export const hitPoints = 2_000_000;

/** A hero or a monster who can be put on the editor's stage. */
export interface Fighter {
  readonly type_id: number;
  readonly name: string;
  readonly isMonster: boolean;
}

const fighterIn = (row: { type_id: number; name: string }, isMonster: boolean): Fighter => {
  return { type_id: row.type_id, name: row.name, isMonster };
};

function allFighters(): Fighter[] {
  return [
    ...[...heroes.values()].map((row) => fighterIn(row, false)),
    ...[...monsters.values()].map((row) => fighterIn(row, true)),
  ];
}

export const labelOf = ({ type_id, name, isMonster }: Fighter) => `${type_id}_${name}${isMonster ? '_(怪)' : ''}`;

/** The fighters whose label holds a text. Rows without a name are looks of others. */
export const fightersLike = (text: string) =>
  allFighters().filter((one) => one.name !== '' && labelOf(one).includes(text.trim()));

/** The fighter whom a text names: by his label or his number, or else the first of that name. */
export function findFighter(text: string): Fighter | undefined {
  const wanted = text.trim();
  const [number] = wanted.split('_');
  const all = allFighters();
  return (
    all.find((one) => labelOf(one) === wanted) ??
    all.findLast(({ type_id }) => String(type_id) === number) ??
    all.find(({ name }) => name === wanted)
  );
}

export function anyHero(): string {
  const known = [...heroes.values()].filter(({ is_hero }) => is_hero === 1);
  const chosen = ArrayUtil.anyOf(known);
  return chosen ? labelOf(fighterIn(chosen, false)) : '';
}

export function actorOf({ type_id, isMonster }: Fighter, actor_sn: number): p_fight_actor {
  const actor_type = isMonster ? ActorType.Monster : ActorType.Hero;
  return new p_fight_actor({ actor_sn, type_id, actor_type, hp: hitPoints, max_hp: hitPoints });
}
