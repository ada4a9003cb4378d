import { ConfigManager } from '#core/config/ConfigManager';
import { ItemConst } from '#core/constants/ItemConst';
import { MiscConst } from '#core/constants/MiscConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import { GlobalConfig } from '#core/GlobalConfig';
import type { p_hero } from '#core/net/sharedRecords';
import { roleState } from '#core/roleState';
import { ColorUtil } from '#core/util/ColorUtil';
import type { Sprite } from '#engine/display/Sprite';
import { GoodsManager } from '#modules/items/bag/GoodsManager';
import { GuideMgr } from '#modules/start/guide/GuideMgr';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { HeroDataCenter } from '../hero/HeroDataCenter.ts';
import { HeroEquipManager } from '../hero/HeroEquipManager.ts';
import { SkillDataCenter } from '../skill/SkillDataCenter.ts';

/** From these role levels on, heroes should have all their skills, and all their equipment. */
const skillsFrom = 20;
const equipmentFrom = 25;
const equipmentFloor = 2;

/** What a hero could have before it fights, and how the player gets it. */
interface Lack {
  readonly text: string;
  readonly remedy: string;
  readonly seek: () => void;
}

/**
 * Asks the player before he fields a hero with sleeping skills or missing equipment. A hero who is ready is fielded at
 * once; otherwise the answer is false, and the hero is fielded only if the player chooses "继续上阵".
 */
export function checkSkillOrEquip(hero: p_hero, field: () => void): boolean {
  const lack = lackOf(hero);
  if (!lack) field();
  else {
    const names = { okName: lack.remedy, cancelName: '继续上阵' };
    TipsUtil.showDialog(hero, lack.text, '提 示', lack.seek, { ...names, cancelCall: field });
  }
  return lack === null;
}

export const isReady = (hero: p_hero) => lackOf(hero) === null;

function lackOf(hero: p_hero): Lack | null {
  const { myLevel } = roleState;
  // No prompts while a guide runs, nor for heroes that are only lent: players can't train those.
  const isLent = !HeroDataCenter.instance.getHero(hero.hero_id);
  if (myLevel < skillsFrom || GuideMgr.ins.curGuideId > 0 || isLent) return null;
  return sleepingSkillOf(hero) ?? (myLevel < equipmentFrom ? null : missingEquipmentOf(hero));
}

const green = (text = '') => ColorUtil.GetColorHtml(text, ColorUtil.FONT_GREEN);

const openTab = (hero: p_hero, tab: number) => () => TipsUtil.OpenHeroInfoDialog(hero, 0, tab);

function sleepingSkillOf(hero: p_hero): Lack | null {
  const levels = SkillDataCenter.ins.GetHeroActiveSkills_id_Level_map(hero);
  const sleeping = [...levels].filter(([, level]) => level === 0).map(([skillId]) => skillId);
  if (sleeping.length === 0) return null;
  const skill = ConfigManager.cfg_skillCache.get(Math.min(...sleeping));
  return {
    text: `武将${green(skill?.name)}技能未激活，是否前往武将升星激活技能？`,
    remedy: '前往激活',
    seek: openTab(hero, HeroDataCenter.TAB_STAR),
  };
}

/** What keeps a hero from wearing a full set, or else the offer to put on what the bag has. */
function missingEquipmentOf(hero: p_hero): Lack | null {
  // Heroes in the temple wear what their main hero wears, and can put on nothing of their own.
  if (HeroDataCenter.checkIsInTemple(hero)) return null;
  const isFree = (kind: number) => !HeroEquipManager.instance.getHeroEquipbyKind(hero.hero_id, kind);
  let canWearMore = false;
  for (const kind of ItemConst.equinKinds.filter(isFree)) {
    const piece = easiestPieceOf(kind);
    if (piece && piece.min_hero_lv > hero.level) return levelFor(piece, hero);
    // Where nothing is sold the shop is closed. The bag may still have something for another place.
    if (!piece && GlobalConfig.showRecharge) return piecesFromShop(hero);
    canWearMore ||= piece !== undefined;
  }
  return canWearMore ? piecesFromBag(hero) : null;
}

/** The piece of a kind in the bag that asks for the lowest level. */
function easiestPieceOf(kind: number): ConfigManager.cfg_item | undefined {
  const pieces = GoodsManager.instance.GetBagEquipListByKind(kind).map(({ item }) => item);
  return pieces.sort((a, b) => a.min_hero_lv - b.min_hero_lv)[0];
}

const nameOf = ({ type_id }: p_hero) => green(ConfigManager.cfg_hero_baseCache.get(type_id)?.name);

const levelFor = ({ min_hero_lv: level, name }: ConfigManager.cfg_item, hero: p_hero): Lack => ({
  text: `武将${nameOf(hero)}等级不足${level}级，无法穿戴装备${green(name)} 是否前往升级武将？`,
  remedy: '前往升级',
  seek: openTab(hero, HeroDataCenter.TAB_LEVEL),
});

const piecesFromShop = (hero: p_hero): Lack => ({
  text: `武将${nameOf(hero)}未穿满装备，背包里没有多余的装备是否前往神装商店购买？`,
  remedy: '前 往',
  seek: () => DispatchManager.dispatchEvent(ModuleCommand.OPEN_OTHER_SHOP_DIALOG, { floor: equipmentFloor }),
});

const piecesFromBag = (hero: p_hero): Lack => ({
  text: `武将${nameOf(hero)}未穿满装备，是否一键穿戴？`,
  remedy: '一键穿戴',
  seek: () => HeroDataCenter.instance.m_equip_auto_load_tos(hero.hero_id),
});

/**
 * Asks the player whether he wants to fight with heroes that nobody has trained yet. `goOn` runs when he agrees, or at
 * once if there are none. With `screen`, the question closes when that does.
 */
export function CheckLineUpListInitialHero(
  heroIds: readonly number[],
  goOn: () => void,
  screen: Sprite | null = null,
): void {
  const isWorthAsking = roleState.myLevel >= MiscConst.hero_recycle_tips_lv && GuideMgr.ins.curGuideId === 0;
  if (!isWorthAsking || !HeroDataCenter.instance.CheckLineUpListInitialHero(heroIds)) {
    goOn();
    return;
  }
  const firstTimeKey = 'GameUtil_CheckLineUpInitialHero';
  TipsUtil.showDialog(screen, '当前阵容有未养成的武将,是否继续操作?', '提示', goOn, { firstTimeKey });
}

/** As `CheckLineUpListInitialHero`, for a line-up as the server knows it. */
export function CheckLineUpInitialHero(lineUpType: number, goOn: () => void, screen: Sprite | null = null): void {
  CheckLineUpListInitialHero(HeroDataCenter.instance.getLineUpListByType(lineUpType), goOn, screen);
}
