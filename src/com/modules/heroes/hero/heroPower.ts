import { ConfigManager } from '#core/config/ConfigManager';
import { p_hero, p_hero_fight, p_kv } from '#core/net/sharedRecords';
import { FightAttrMgr } from '#modules/items/attributes/FightAttrMgr';
import type { FightAttrVO } from '#modules/items/attributes/FightAttrVO';
import { HeroRules } from './HeroRules.ts';

const tenThousand = 10_000;

/** The fighting power of a set of attributes, be it a hero's or not. */
export function powerOf(fight: p_hero_fight): number {
  const { attack, hp, phy_defence, mgc_defence, speed } = fight;
  const base =
    attack +
    (attack * fight.attack_inc) / tenThousand +
    0.05 * (hp + (hp * fight.hp_inc) / tenThousand) +
    0.5 * (phy_defence + (phy_defence * fight.phy_defence_inc) / tenThousand) +
    0.5 * (mgc_defence + (mgc_defence * fight.mgc_defence_inc) / tenThousand) +
    0.2 * speed;
  const [whole, half, more] = advancedPowersOf(fight);
  return Math.floor(base + (base * (whole + 0.5 * half + 1.2 * more)) / tenThousand);
}

/** Advanced attributes raise the power by ten-thousandths: a group that counts whole, one by half, one by 1.2. */
function advancedPowersOf(fight: p_hero_fight): [number, number, number] {
  const { hit, dodge, crit, anti_crit, block, wreck, block_inc, crit_hurt_inc, heal_inc } = fight;
  return [
    hit + dodge + crit + anti_crit + block + wreck + block_inc + crit_hurt_inc + heal_inc,
    fight.block_dec + fight.crit_hurt_dec + sumOf(fight.nat_attrs) + sumOf(fight.ext_attrs),
    fight.damage_amplify + fight.damage_immune,
  ];
}

const sumOf = (attributes: readonly p_kv[]) => attributes.reduce((sum, { val }) => sum + val, 0);

/** What a fight record has in the field of an attribute; 0 for one that stands in a list or nowhere. */
export function amountIn(fight: p_hero_fight, attrKey: string): number {
  const amount = fight[attrKey as keyof p_hero_fight];
  return typeof amount === 'number' ? amount : 0;
}

/** A type of hero at its highest or its lowest growth, as previews show it. */
export function previewHero(typeId: number, growth: 'full' | 'least'): p_hero {
  const hero = new p_hero({ hero_id: typeId, type_id: typeId });
  const type = ConfigManager.cfg_hero_baseCache.get(typeId);
  if (!type) return hero;
  const isFull = growth === 'full';

  const stars = ConfigManager.getCfgHeroStarArr2(typeId).map(({ star }) => star);
  if (stars.length > 0) hero.star = isFull ? Math.max(...stars) : Math.min(...stars);
  hero.upgrade_color = HeroRules.getColorByHeroOrCfgHero(hero);

  const levels = ConfigManager.getCfgHeroLevelAttrList(hero.star, type.career);
  const level = levels?.get(isFull ? levels.size : 1);
  hero.level = level?.level ?? 0;

  const stages = ConfigManager.cfg_hero_stage_careerAndColorCache.get(String(type.career));
  if (stages) hero.stage = isFull ? stages.size - 1 : 1;

  const talents = ConfigManager.cfg_hero_stage_talentCache.get(type.stage_talent_id) ?? [];
  hero.fight = fightRecordOf([level, stages?.get(hero.stage), ...talents].filter((row) => row !== undefined));
  hero.power = powerOf(hero.fight);
  return hero;
}

/** The attributes of all rows, each in its field. Those that a fight record has no field for are left out. */
function fightRecordOf(rows: readonly object[]): p_hero_fight {
  const fight = new p_hero_fight();
  for (const { attrKey, val } of FightAttrMgr.instance.parseAttrVoList(rows)) add(fight, attrKey, val);
  return fight;
}

function add(fight: p_hero_fight, field: string, val: number): void {
  const fields = fight as unknown as Record<string, unknown>;
  const before = fields[field];
  if (typeof before === 'number') fields[field] = before + val;
}

/** Where a fight record holds an attribute: in fields, or in one of its lists, under these codes. */
interface Places {
  readonly fields?: readonly string[];
  readonly codes?: readonly number[];
}

/** Attributes of formation charts hold for both kinds of defence, or against all nations. */
const ofCharts: Readonly<Record<number, Places>> = {
  21: { fields: ['phy_defence', 'mgc_defence'] },
  22: { fields: ['phy_defence_inc', 'mgc_defence_inc'] },
  23: { codes: [31, 33, 35, 37] },
  24: { codes: [32, 34, 36, 38] },
};

/** The `get_type` of attributes in the lists of nation and further attributes, which count alike. */
const listed: readonly number[] = [2, 3];

function placesOf({ show_type, get_type, code, attrKey }: FightAttrVO): Places {
  if (show_type === HeroRules.ATTR_SHOWT_TYPE_ZHENTU) return ofCharts[code] ?? {};
  if (get_type === FightAttrMgr.TYPE_FIGHT_NORMAL) return { fields: [attrKey] };
  return listed.includes(get_type) ? { codes: [code] } : {};
}

/** The power of attributes that are only a part of somebody's, such as those of his equipment. */
export function powerOfAttributes(attributes: readonly FightAttrVO[]): number {
  const fight = new p_hero_fight();
  for (const attribute of attributes) {
    const { fields = [], codes = [] } = placesOf(attribute);
    for (const field of fields) add(fight, field, attribute.val);
    fight.ext_attrs.push(...codes.map((key) => new p_kv({ key, val: attribute.val })));
  }
  return powerOf(fight);
}
