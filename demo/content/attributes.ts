/** An attribute of fighters: its code in table rows and pictures, its key in fight records, and its texts. */
export interface Attribute {
  readonly code: number;
  readonly key: string;
  readonly name: string;
  readonly desc: string;
}

const numbered = (first: number, lines: readonly string[]): Attribute[] =>
  lines.map((words, index) => {
    const [key = '', name = '', desc = ''] = words.split(' ');
    return { code: first + index, key, name, desc };
  });

export const base = numbered(11, [
  'attack 攻击 攻击越高，造成的伤害与治疗越高',
  'hp 生命 生命耗尽时退出战斗',
  'phy_defence 物防 减少受到的物理伤害',
  'mgc_defence 法防 减少受到的计谋伤害',
  'speed 速度 速度高的一方先出手',
]);
export const increases = numbered(21, [
  'attack_inc 攻击加成 按比例提升攻击',
  'hp_inc 生命加成 按比例提升生命',
  'phy_defence_inc 物防加成 按比例提升物防',
  'mgc_defence_inc 法防加成 按比例提升法防',
]);
export const advanced = numbered(31, [
  'crit 暴击 提升造成暴击的几率',
  'anti_crit 抗暴 降低被暴击的几率',
  'crit_hurt_inc 暴伤 提升暴击时的伤害',
  'crit_hurt_dec 抗暴伤 降低被暴击时受到的伤害',
  'hit 命中 提升攻击命中的几率',
  'dodge 闪避 提升躲开攻击的几率',
  'block 格挡 提升挡下部分伤害的几率',
  'wreck 破击 降低攻击被格挡的几率',
  'damage_amplify 伤害加成 提升造成的所有伤害',
  'damage_immune 伤害减免 降低受到的所有伤害',
  'heal_inc 治疗加成 提升自身的治疗效果',
  'block_inc 格挡强度 提升格挡时挡下的伤害',
  'block_dec 破挡强度 减少攻击被格挡时损失的伤害',
]);
export const nations = numbered(51, [
  'wei_hurt 对魏增伤 提升对魏国武将的伤害',
  'shu_hurt 对蜀增伤 提升对蜀国武将的伤害',
  'wu_hurt 对吴增伤 提升对吴国武将的伤害',
  'qun_hurt 对群增伤 提升对群雄武将的伤害',
]);
/** The client looks for these attributes by the number that the skill has among those of its hero. */
export const quickness = numbered(61, ['skill_1_reduce_cd 绝技提速 缩短绝技的冷却回合']);

export const attributes = [...base, ...increases, ...advanced, ...nations, ...quickness];

export const nameOfAttribute = (code: number) =>
  attributes.find((attribute) => attribute.code === code)?.name ?? '属性';

export const keyOfAttribute = (code: number) => attributes.find((attribute) => attribute.code === code)?.key ?? '';
