/** What fighters are measured by: the code that rows and pictures use, the key in fight records, and the name. */
export interface Attribute {
  readonly code: number;
  readonly key: string;
  readonly name: string;
}

const numbered = (first: number, names: readonly string[]): Attribute[] =>
  names.map((words, index) => {
    const [key = '', name = ''] = words.split(' ');
    return { code: first + index, key, name };
  });

export const base = numbered(11, ['attack 攻击', 'hp 生命', 'phy_defence 物防', 'mgc_defence 法防', 'speed 速度']);
export const increases = numbered(21, [
  'attack_inc 攻击加成',
  'hp_inc 生命加成',
  'phy_defence_inc 物防加成',
  'mgc_defence_inc 法防加成',
]);
export const advanced = numbered(31, [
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
]);
export const nations = numbered(51, [
  'wei_hurt 对魏增伤',
  'shu_hurt 对蜀增伤',
  'wu_hurt 对吴增伤',
  'qun_hurt 对群增伤',
]);

const all = [...base, ...increases, ...advanced, ...nations];

export const nameOfAttribute = (code: number) => all.find((attribute) => attribute.code === code)?.name ?? '属性';
