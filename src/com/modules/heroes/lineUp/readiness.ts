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
 * Lets the player have a second thought about heroes with sleeping skills or missing equipment. Whoever is ready is
 * fielded at once; otherwise the answer is false, and only the prompt's "继续上阵" fields the hero.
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

function missingEquipmentOf(hero: p_hero): Lack | null {
  // He wears what his main hero wears, and can put on nothing of his own.
  if (HeroDataCenter.checkIsInTemple(hero)) return null;
  const worn = (kind: number) => HeroEquipManager.instance.getHeroEquipbyKind(hero.hero_id, kind);
  const missing = ItemConst.equinKinds.filter((kind) => !worn(kind));
  if (missing.length === 0) return null;
  const name = green(ConfigManager.cfg_hero_baseCache.get(hero.type_id)?.name);
  let canWearMore = false;
  for (const kind of missing) {
    const pieces = GoodsManager.instance.GetBagEquipListByKind(kind).map(({ item }) => item);
    const [easiest] = pieces.sort((a, b) => a.min_hero_lv - b.min_hero_lv);
    if (!easiest) {
      // The shop is closed where nothing is sold. The bag may still have something else for him.
      if (!GlobalConfig.showRecharge) continue;
      return {
        text: `武将${name}未穿满装备，背包里没有多余的装备是否前往神装商店购买？`,
        remedy: '前 往',
        seek: () => DispatchManager.dispatchEvent(ModuleCommand.OPEN_OTHER_SHOP_DIALOG, { floor: equipmentFloor }),
      };
    }
    if (easiest.min_hero_lv > hero.level) {
      return {
        text: `武将${name}等级不足${easiest.min_hero_lv}级，无法穿戴装备${green(easiest.name)} 是否前往升级武将？`,
        remedy: '前往升级',
        seek: openTab(hero, HeroDataCenter.TAB_LEVEL),
      };
    }
    canWearMore = true;
  }
  if (!canWearMore) return null;
  return {
    text: `武将${name}未穿满装备，是否一键穿戴？`,
    remedy: '一键穿戴',
    seek: () => HeroDataCenter.instance.m_equip_auto_load_tos(hero.hero_id),
  };
}

/**
 * Goes on at once, or when the player agrees to fight with heroes that nobody has trained yet. The question goes with the
 * screen that asks, unless that closes anyway.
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

/** The same for a whole line-up as the server knows it. */
export function CheckLineUpInitialHero(lineUpType: number, goOn: () => void, screen: Sprite | null = null): void {
  CheckLineUpListInitialHero(HeroDataCenter.instance.getLineUpListByType(lineUpType), goOn, screen);
}
