import { fightAttr } from '#core/config/allTables';
import { feature } from '../server/World.ts';
import { rowsOf } from './rows.ts';

/** Groups of the attribute table, and where a fight record holds an attribute. */
const group = { base: 1, advanced: 2, nation: 3 };
const ownField = 1;
const nationList = 3;
const percent = 1;

const base = ['attack 攻击', 'hp 生命', 'phy_defence 物防', 'mgc_defence 法防', 'speed 速度'];
const increases = ['attack_inc 攻击加成', 'hp_inc 生命加成', 'phy_defence_inc 物防加成', 'mgc_defence_inc 法防加成'];
const advanced = [
  'crit 暴击',
  'anti_crit 抗暴',
  'crit_hurt_inc 暴伤',
  'crit_hurt_dec 抗暴伤',
  'hit 命中',
  'dodge 闪避',
  'block 格挡',
  'wreck 破击',
  'damage_amplify 伤害加成',
  'damage_immune 伤害减免',
  'heal_inc 治疗加成',
];
const nations = ['wei_hurt 对魏增伤', 'shu_hurt 对蜀增伤', 'wu_hurt 对吴增伤', 'qun_hurt 对群增伤'];

const attributesOf = (first: number, names: readonly string[], cells: Partial<fightAttr>) =>
  names.map((name, index) => {
    const [attrKey = '', attrDesc = ''] = name.split(' ');
    const code = first + index;
    return { attrID: code, attrKey, attrDesc, sort: code, icon: attrKey, get_type: ownField, ...cells };
  });

/** Codes of the attributes that rows of items and heroes use. */
export const attack = 11;
export const hp = 12;
export const physicalDefence = 13;
export const magicDefence = 14;
export const speed = 15;

export const attributes = feature().table(
  fightAttr,
  rowsOf(fightAttr, [
    ...attributesOf(attack, base, { show_type: group.base }),
    ...attributesOf(21, increases, { show_type: group.advanced, valType: percent }),
    ...attributesOf(31, advanced, { show_type: group.advanced, valType: percent }),
    ...attributesOf(51, nations, { show_type: group.nation, valType: percent, get_type: nationList }),
  ]),
);
