import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import { request, send } from '#core/net/send';
import type { p_hero } from '#core/net/sharedRecords';
import { changesWith } from '#core/reading';
import { ComposeType, m_item_compose_tos } from '#modules/items/goods/goodsMessages';
import { m_hero_skin_active_tos } from '../heroSkin/heroSkinMessages.ts';
import { HeroEquipManager } from './HeroEquipManager.ts';
import { HeroLineUps } from './HeroLineUps.ts';
import { HeroRules, newsOfHeroes } from './HeroRules.ts';
import {
  m_equip_auto_load_tos,
  m_equip_auto_unload_tos,
  m_hero_immolate_tos,
  type m_hero_list_toc,
  m_hero_recycle_tos,
  type m_hero_update_fight_toc,
  m_hero_upgrade_tos,
} from './heroMessages.ts';

/** The `update_type` of a message with new heroes; every other one brings changed heroes. */
export const newHeroes = 1;
/** What an upgrade raises, and the field of the hero that holds it. */
const raisedFields: Readonly<Record<number, 'level' | 'stage' | 'star' | 'upgrade_color'>> = {
  [HeroRules.LEVEL_UPDATE]: 'level',
  [HeroRules.STAGE_UPDATE]: 'stage',
  [HeroRules.STAR_UPDATE]: 'star',
  [HeroRules.COLOR_UPDATE]: 'upgrade_color',
};

/** The player's heroes as the server tells them, and what it is asked to do with them. Part of `HeroDataCenter`. */
export abstract class HeroRoster extends HeroLineUps {
  /** The id of the hero that the hero screens show; 0 for none. */
  select_hero_id = 0;
  select_chip_id = 0;

  private _hero_list: p_hero[] = [];
  private readonly _heroMap = new Map<number, p_hero>();
  private readonly _heroTypeMap = new Map<number, p_hero>();

  // ---- what the server says ----

  setHeroInfo({ hero_list, lineup_list }: m_hero_list_toc): void {
    this._hero_list = hero_list.map((hero) => this.sameHero(hero));
    this._heroMap.clear();
    this._heroTypeMap.clear();
    this.file(this._hero_list);
    this.clearLineUps();
    for (const { type, hero_id_list } of lineup_list) this.setLineUpListByType(hero_id_list, type);
  }

  updateHeroList(updateType: number, changed: readonly p_hero[]): void {
    const isNew = updateType === newHeroes;
    const heroes = changed.map((hero) => this.sameHero(hero));
    for (const hero of heroes) {
      const place = this._hero_list.findIndex(({ hero_id }) => hero_id === hero.hero_id);
      // After a cut line a new hero may come with the whole list, and then once more.
      if (place >= 0) this._hero_list[place] = hero;
      else if (isNew) this._hero_list.push(hero);
    }
    // Wrapped, as the bus spreads lists.
    if (isNew) DispatchManager.dispatchEvent(ModuleCommand.ADD_NEW_HERO, [heroes]);
    this.updateHeroMap(heroes);
  }

  updateHeroMap(heroes: readonly p_hero[]): void {
    this.file(heroes);
    DispatchManager.dispatchEvent(ModuleCommand.REFRESH_HERO_INFO);
  }

  /** Screens hold on to heroes whom they show, or whom the player has chosen: each stays the same object. */
  private sameHero(hero: p_hero): p_hero {
    const known = this._heroMap.get(hero.hero_id);
    return known ? Object.assign(known, hero) : hero;
  }

  private file(heroes: readonly p_hero[]): void {
    for (const hero of heroes) {
      this._heroMap.set(hero.hero_id, hero);
      this._heroTypeMap.set(hero.type_id, hero);
    }
  }

  /** Stores a value of a hero that has grown. */
  upgradeHero(heroId: number, upgradeType: number, value: number): void {
    const field = raisedFields[upgradeType];
    const hero = this._hero_list.find(({ hero_id }) => hero_id === heroId);
    if (hero && field) hero[field] = value;
  }

  updateHeroFight({ hero_id, fight, power }: m_hero_update_fight_toc): void {
    const hero = this.getHero(hero_id);
    if (hero) Object.assign(hero, { fight, power });
  }

  delHero(heroId: number): void {
    const hero = this.getHero(heroId);
    if (!hero) return;
    this._hero_list = this._hero_list.filter(({ hero_id }) => hero_id !== heroId);
    this._heroMap.delete(heroId);
    const another = this._hero_list.findLast(({ type_id }) => type_id === hero.type_id);
    if (another) this._heroTypeMap.set(hero.type_id, another);
    else this._heroTypeMap.delete(hero.type_id);
    this.leaveLineUps(heroId);
    HeroEquipManager.instance.equipHeroMap.delete(heroId);
  }

  // ---- the player's heroes ----

  /** The player's heroes as the server lists them, new ones at the end, until a screen sorts them. */
  get hero_list(): p_hero[] {
    changesWith(...newsOfHeroes);
    return this._hero_list;
  }

  /** The hero that the hero screens show. */
  get selectedHero(): p_hero | null {
    return this.getHero(this.select_hero_id);
  }

  override getHero(heroId: number): p_hero | null {
    changesWith(...newsOfHeroes);
    return this._heroMap.get(heroId) ?? null;
  }

  /** The player's hero of a type; null if he has none. */
  getHeroByTypeId(typeId: number): p_hero | null {
    changesWith(...newsOfHeroes);
    return this._heroTypeMap.get(typeId) ?? null;
  }

  getHeroLevelGreaterOrEqualNum(level: number): number {
    return this._hero_list.filter((hero) => hero.level >= level).length;
  }

  /** Owned heroes of a nation, or of all. */
  getNationHeroNumber(nation: number): number {
    return this._hero_list.filter(({ type_id }) => isOfNation(ConfigManager.cfg_hero_baseCache.get(type_id), nation))
      .length;
  }

  getNationHeroAllNumber(nation: number): number {
    return HeroRoster.baseCfgHeroArr.filter((hero) => isOfNation(hero, nation)).length;
  }

  // ---- requests ----

  m_hero_upgrade_tos(hero_id: number, up_type: number, up_val = 1, is_auto = false, goods_list: number[] = []): void {
    send(new m_hero_upgrade_tos({ hero_id, up_type, up_val, is_auto, goods_list }));
  }

  /** Makes a hero of its chips; the id is that of the first stack. */
  m_item_compose_tos(goodsId: number): void {
    send(new m_item_compose_tos({ compose_type: ComposeType.Heroes, compose_cnt: 1, goods_ids: [goodsId] }));
  }

  readonly m_equip_auto_load_tos = request(m_equip_auto_load_tos, 'hero_id');
  readonly m_equip_auto_unload_tos = request(m_equip_auto_unload_tos, 'hero_id');
  readonly m_hero_recycle_tos_req = request(m_hero_recycle_tos, 'hero_id');
  readonly m_hero_immolate_tos = request(m_hero_immolate_tos, 'hero_id');
  readonly m_hero_skin_active_tos = request(m_hero_skin_active_tos, 'skin_id', 'goods_list');
}

/** Whether a type belongs to a nation; 0 stands for all nations. */
export function isOfNation(hero: ConfigManager.cfg_hero_base | undefined, nation: number): boolean {
  return nation === 0 || hero?.nation === nation;
}
