import { ConfigManager } from '#core/config/ConfigManager';
import { ItemConst } from '#core/constants/ItemConst';
import { MiscConst } from '#core/constants/MiscConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { p_hero } from '#core/net/sharedRecords';
import { changesWith } from '#core/reading';
import { ColorUtil } from '#core/util/ColorUtil';
import { StringUtil } from '#core/util/StringUtil';
import { starsLit, starsPerTier, starTier } from '#core/util/starTiers';

/** How a hero's card looks by its star and stage: pictures, empty where the usual one stays. */
export class HeroCardFacadeVo {
  card_frame = '';
  head_frame = '';
  card_icon = '';
  card_info = '';
}

/** The events after which something about a hero may have changed. The records of heroes change in place. */
export const newsOfHeroes = [
  ModuleCommand.REFRESH_HERO_INFO,
  ModuleCommand.REFRESH_HERO_LIST,
  ModuleCommand.HERO_RECYCLE,
];

const stepsOfStage = 10;

/** What follows for a hero from its record and the tables, whoever owns it. Part of `HeroDataCenter`. */
export class HeroRules {
  // Tabs of the hero info dialog; also the sub ids under which the opening table has them.
  static readonly TAB_SUM = 0; // 总览
  static readonly TAB_LEVEL = 1; // 升级
  static readonly TAB_STAGE = 2; // 进阶
  static readonly TAB_STAR = 3; // 升星
  static readonly TAB_FIGHT_SOUL = 4; // 战魂
  static readonly TAB_UPDATE_AWAKE = 5;
  /** The tab of hero pieces in the list of all heroes, and its red point. */
  static readonly TAB_DEBRIS = 1;

  // What an upgrade raises: the `up_type` of its request and answer. No screen here asks for another colour.
  static readonly LEVEL_UPDATE = 1;
  static readonly STAGE_UPDATE = 2;
  static readonly STAR_UPDATE = 3;
  static readonly COLOR_UPDATE = 4;

  // What limits a hero's level: the `type` of cfg_hero_level_limit.
  static readonly LIMIT_STAGE = 1;
  static readonly LIMIT_STAR = 2;
  static readonly LIMIT_NEED_HERO_NUM = 3;

  // Groups of attributes: the `show_type` of the attribute table.
  static readonly ATTR_SHOW_TYPE_NORAML = 1;
  static readonly ATTR_SHOWT_TYPE_STRENGTH = 2;
  static readonly ATTR_SHOWT_TYPE_NATION = 3;
  static readonly ATTR_SHOWT_TYPE_ZHENTU = 4;

  /** Stars of one tier; the next tier begins with another picture. */
  static readonly getShowMaxStar = starsPerTier;

  /** What a hero carries, slot by slot. */
  static readonly equipKindList: readonly number[] = [
    ...ItemConst.equip_kind_list,
    ItemConst.ITEM_KIND_RIDE,
    ItemConst.ITEM_KIND_FABAO,
  ];

  /** All heroes that can be collected. */
  static get baseCfgHeroArr(): ConfigManager.cfg_hero_base[] {
    return [...ConfigManager.cfg_hero_baseCache.values()].filter((hero) => hero.is_hero === 1);
  }

  /** The pieces that serve for every hero of a colour, by colour. */
  static get debrisArr(): number[] {
    const pieces: number[] = [];
    for (const { color, type_id } of ConfigManager.cfg_itemKindCache.get(ItemConst.COST_DEBRIS_STAR) ?? []) {
      pieces[color] ??= type_id;
    }
    return pieces;
  }

  // ---- colour ----

  /** Quality: that of the type, or the higher one that the hero was raised to. */
  static getColorByHeroOrCfgHero(hero: p_hero | ConfigManager.cfg_hero_base): number {
    if (!(hero instanceof p_hero)) return hero.color;
    return Math.max(hero.upgrade_color, HeroRules.getColorByHeroTypeId(hero.type_id));
  }

  static getColorByHeroTypeId(typeId: number): number {
    return ConfigManager.cfg_hero_baseCache.get(typeId)?.color ?? 0;
  }

  static getColorHexStrByHeroOrCfgHero(hero: p_hero | ConfigManager.cfg_hero_base): string {
    return ColorUtil.GetQualityToColor(HeroRules.getColorByHeroOrCfgHero(hero));
  }

  static careerOf({ type_id }: Pick<p_hero, 'type_id'>): number {
    return ConfigManager.cfg_hero_baseCache.get(type_id)?.career ?? 0;
  }

  // ---- stars and stages ----

  /** How many stars of its tier are lit. */
  static getAwakenLevel(star: number): number {
    return starsLit(star);
  }

  /** The tier of a star, which has its own picture: "common/bag_star2.png". */
  static starTier(star: number): number {
    return starTier(star);
  }

  /** Above a star, each further one is an awakening. */
  static isHeroAwaken(star: number): boolean {
    return star > MiscConst.hero_star_break_limit;
  }

  static isCanAwaken(typeId: number, star: number): boolean {
    return HeroRules.isHeroAwaken(star + 1) && star < (ConfigManager.cfg_hero_baseCache.get(typeId)?.max_star ?? 0);
  }

  static getHeroBigStage({ stage }: Pick<p_hero, 'stage'>): number {
    return Math.floor(stage / stepsOfStage);
  }

  /** Where the stages of a career end: only whole big stages count. */
  static lastStageOf(career: number): number {
    return HeroRules.lastBigStageOf(career) * stepsOfStage;
  }

  static lastBigStageOf(career: number): number {
    return Math.floor(ConfigManager.getHeroMaxStage(career) / stepsOfStage);
  }

  /** 23 is "2阶+3", 20 is "2阶". */
  static stageText(stage: number): string {
    return HeroRules.getChsStage(stage, stage % stepsOfStage === 0 ? '{0}阶' : '{0}阶+{1}');
  }

  /** A stage as text: {0} is the big stage, {1} the step in it. */
  static getChsStage(stage: number, format: string): string {
    return StringUtil.Format(format, Math.floor(stage / stepsOfStage), stage % stepsOfStage);
  }

  /**
   * Whether a hero shares the growth of a main hero in the temple instead of growing by himself. The main hero may have
   * a seat there, too: his own id stands in `temple_hero_id` then.
   */
  static checkIsInTemple({ hero_id, temple_hero_id }: Pick<p_hero, 'hero_id' | 'temple_hero_id'>): boolean {
    changesWith(...newsOfHeroes);
    return temple_hero_id !== 0 && temple_hero_id !== hero_id;
  }

  // ---- looks ----

  /**
   * How a hero's card looks at this star and stage; null if it never changes. Later rows of the table replace the
   * pictures of earlier ones.
   */
  static getHeroCardFacade(typeId: number, star: number, stage: number): HeroCardFacadeVo | null {
    const rows = ConfigManager.cfg_hero_card_facadeCache.get(typeId);
    if (!rows) return null;
    const look = new HeroCardFacadeVo();
    for (const row of rows) {
      const applies = (row.star > 0 && star >= row.star) || (row.stage > 0 && stage >= row.stage);
      if (!applies) continue;
      look.card_frame = picture(row.card_frame, look.card_frame);
      look.head_frame = picture(row.head_frame, look.head_frame);
      look.card_icon = picture(row.card_icon, look.card_icon);
      look.card_info = picture(row.hero_info, look.card_info);
    }
    return look;
  }
}

/** Cells of a single character name no picture. */
const picture = (cell: string, before: string) => (cell.length > 1 ? cell : before);
