import { ItemConst } from '#core/constants/ItemConst';
import { p_bingfu, p_kv, type p_role_profile, p_stone } from '#core/net/sharedRecords';
import { random } from '../../art/random.ts';
import { type Player, perPlayer } from '../../server/World.ts';
import { attack, type Gain, hp, magicDefence, physicalDefence } from '../items/attributes.ts';
import { gemOf } from '../items/gems.ts';
import { roleOf } from '../role.ts';
import { hasPlayedToday, stageOf } from '../stages.ts';

const { KIND_SYMBOL_GEM } = ItemConst;

/** The legion weapons, and the levels at which players get them. */
export const weapons = [
  { kind_id: 101, name: '青龙刃', level_limit: 0 },
  { kind_id: 102, name: '震天鼓', level_limit: 30 },
  { kind_id: 103, name: '虎贲旗', level_limit: 50 },
  { kind_id: 104, name: '玄武甲', level_limit: 100 },
];
/** The attributes that the weapons give, and the smallest step of each. */
export const growing = [
  { code: attack, value: 30 },
  { code: hp, value: 360 },
  { code: physicalDefence, value: 20 },
  { code: magicDefence, value: 20 },
];
export const gainsTimes = (factor: number): Gain[] =>
  growing.map(({ code, value }) => [code, Math.round(value * factor)]);

/** How far a weapon with so many stars can be charged with an attribute. */
export const capOf = (star: number, value: number) => value * 2 * (star + 1);

/** A player's own weapons. */
export const stateOf = perPlayer((player) => {
  const advance = player.isNewcomer ? [] : [3, 1];
  return {
    dice: random('weapons'),
    weapons: weapons.map(({ kind_id, level_limit }, index) => {
      const isOpen = level_limit <= stageOf(player).level;
      const star = isOpen ? (advance[index] ?? 0) : 0;
      const breed_attrs = growing.map(
        ({ code, value }) => new p_kv({ key: code, val: star && capOf(star - 1, value) }),
      );
      const load_stones = hasPlayedToday(player) && isOpen ? stonesIn(index) : [];
      return new p_bingfu({ kind_id, stage: star, star, breed_attrs, load_stones });
    }),
    lastStone: 100,
    /** The attributes that the last roll has proposed, by weapon, until the player has chosen. */
    proposed: new Map<number, readonly number[]>(),
  };
});

const gemKinds = [1, 2, 3, 4];

/**
 * The gems of a returning player. The first weapon has the most, with the special one, of which all weapons together
 * can have only one.
 */
const stonesIn = (index: number): p_stone[] =>
  gemKinds.slice(0, index === 0 ? 4 : 3).map((kind) => {
    const type_id = gemOf(kind, Math.max(1, 3 - index));
    return new p_stone({ id: 10 * index + kind, type_id, kind: KIND_SYMBOL_GEM + kind });
  });

/** The legion weapons of another player. */
export const symbolsOf = ({ role_id, level }: Pick<p_role_profile, 'role_id' | 'level'>): p_bingfu[] =>
  weapons
    .filter(({ level_limit }) => level_limit <= level)
    .map(({ kind_id }, index) => {
      const stage = 1 + ((role_id + index) % 3);
      // The first weapon has the most gems, with the special one, as that works for one weapon at a time.
      const load_stones = gemKinds.slice(0, 4 - index).map((kind) => {
        return new p_stone({ id: kind, type_id: gemOf(kind, stage), kind: KIND_SYMBOL_GEM + kind });
      });
      return new p_bingfu({ kind_id, stage, star: stage, load_stones });
    });

export const weaponOf = (player: Player, kind: number) => openWeapons(player).find((weapon) => weapon.kind_id === kind);

export function openWeapons(player: Player): p_bingfu[] {
  const { level } = roleOf(player).attr;
  return stateOf(player).weapons.filter((_, index) => weapons[index].level_limit <= level);
}
