import { cfg_fly_font_type, fightAttr } from '#core/config/allTables';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { FightAttrVO } from '#modules/items/attributes/FightAttrVO';
import { FlyFontVo } from '#ui/flyText/FlyFontVo';
import {
  type Attribute,
  advanced,
  base,
  increases,
  nameOfAttribute,
  nations,
  quickness,
} from '../../content/attributes.ts';
import { feature } from '../../server/World.ts';
import { numbered } from '../rows.ts';

/** The groups of attributes in the client's table, which say where a fight record holds them. */
const group = { base: 1, advanced: 2, nation: 3 };
const ownField = 1;
const extraList = 2;
const nationList = 3;
const percent = 2;

const codeOf = (key: string) => [...base, ...increases].find((attribute) => attribute.key === key)!.code;

/** The codes of the attributes that items and heroes use. */
export const attack = codeOf('attack');
export const hp = codeOf('hp');
export const physicalDefence = codeOf('phy_defence');
export const magicDefence = codeOf('mgc_defence');
export const speed = codeOf('speed');
export const attackIncrease = codeOf('attack_inc');
export const hpIncrease = codeOf('hp_inc');

/** How much power one point of an attribute adds. */
const weights = new Map([
  [hp, 0.1],
  [attackIncrease, 5],
]);
const weightOf = (code: number) => weights.get(code) ?? 1;
const hundredthsPerPercent = 100;

/** The attributes that every hero has from the beginning, in hundredths of a percent. */
const fromTheStart: Readonly<Record<string, number>> = { crit_hurt_inc: 5000, hit: 10_000 };

const rows = (attributes: readonly Attribute[], cells: Partial<fightAttr>) =>
  attributes.map(({ code, key, name, desc }) => ({
    attrID: code,
    attrKey: key,
    attrDesc: name,
    desc,
    sort: code,
    icon: key,
    valType: FightAttrVO.VAL_TYPE_NORMAL,
    get_type: ownField,
    score: weightOf(code) * (cells.valType === percent ? hundredthsPerPercent : 1),
    initVal: fromTheStart[key] ?? 0,
    ...cells,
  }));

/** An amount of an attribute, by the attribute's code. */
export type Gain = readonly [code: number, value: number];

/** How much power these attributes add. */
export const worthOf = (gains: Iterable<Gain>) =>
  [...gains].reduce((sum, [code, value]) => sum + value * weightOf(code), 0);

/** The cells of a table row that gives these attributes. */
export const attributeCells = (gains: readonly Gain[], prefix = 'attr_') =>
  numbered(
    prefix,
    gains.map(([code, value]) => `${code}|${value}`),
  );

/** What these attributes do, in the words of skills. */
export const inWords = (gains: readonly Gain[]) =>
  `${gains.map(([code, value]) => `${nameOfAttribute(code)}提升${value}`).join('，')}。`;

/** The reasons for a change of a hero's attributes, by the client's numbers. */
export const heroCauses = { level: 101, stage: 102, star: FlyFontVo.TYPE_HERO_STAR };

/** The titles over floating attributes, which say what has raised them. */
const causes = [
  { type: FlyFontVo.TYPE_STRONG, title: 'title_strength' },
  { type: FlyFontVo.TYPE_REFINE, title: 'title_refine' },
  { type: FlyFontVo.TYPE_STAR, title: 'title_star' },
  { type: FlyFontVo.TYPE_ENCHANT, title: 'title_enchant' },
  { type: heroCauses.level, title: 'title_level' },
  { type: heroCauses.stage, title: 'title_stage' },
  { type: heroCauses.star, title: 'title_star' },
  { type: FlyFontVo.TYPE_ZEHNTU, title: 'title_level' },
  { type: FlyFontVo.TYPE_LIE_ZHUAN_ROLE, title: 'title_level' },
];

export const attributes = feature()
  .sparseTable(fightAttr, [
    ...rows(base, { show_type: group.base }),
    ...rows(increases, { show_type: group.advanced, valType: percent }),
    ...rows(advanced, { show_type: group.advanced, valType: percent }),
    ...rows(quickness, { show_type: group.advanced, get_type: extraList }),
    ...rows(nations, { show_type: group.nation, valType: percent, get_type: nationList }),
  ])
  .sparseTable(cfg_fly_font_type, causes)
  .opensWith(ModuleCommand.OPEN_COMMON_ATTR_TIPS_DIALOG, () => ({
    attrVos: [new FightAttrVO(attack, '攻击', 0, 1200)],
    txtName: '战魂属性',
  }));
