import { ModuleCommand } from '#core/constants/ModuleCommand';
import { send } from '#core/net/send';
import type { p_hero } from '#core/net/sharedRecords';
import { perRole } from '#core/perRole';
import { ColorUtil } from '#core/util/ColorUtil';
import { HeroDataCenter } from '#modules/heroes/hero/HeroDataCenter';
import {
  type m_rent_hero_list_toc,
  m_rent_hero_list_tos,
  m_rent_hero_look_tos,
  type m_rent_hero_op_toc,
  m_rent_hero_op_tos,
  type p_rent_hero,
} from './rentHeroMessages.ts';

/** `op_type`: whether a hero is lent or borrowed. */
export const ERentHeroOption = { send: 1, borrow: 2 } as const;
/** `match_type`: what a hero is lent for. */
const ERentHeroMatchType = { maze: 1 } as const;

const { maze } = ERentHeroMatchType;

/** The heroes that players lend to each other for the maze. */
export class RentHeroDataCenter {
  static readonly news = [ModuleCommand.UPDATE_RENT_HERO_INFO];

  static get instance(): RentHeroDataCenter {
    return perRole(RentHeroDataCenter);
  }

  m_rent_hero_list_toc: m_rent_hero_list_toc | null = null;

  // ---- what the server says ----

  setMyBorrowHero({ borrow_hero }: m_rent_hero_op_toc): void {
    this.m_rent_hero_list_toc?.borrow_heroes.push(borrow_hero);
  }

  setMySendHero({ lent_hero_id }: m_rent_hero_op_toc): void {
    this.m_rent_hero_list_toc?.lent_hero_id.push(lent_hero_id);
  }

  // ---- heroes ----

  getCanBorrowHeros(): p_rent_hero[] {
    const borrowed = this.getMyBorrowHeroList().map(({ hero_id }) => hero_id);
    return (this.m_rent_hero_list_toc?.all_heroes ?? []).filter(({ hero_id }) => !borrowed.includes(hero_id));
  }

  getMyBorrowHeroList(): readonly p_rent_hero[] {
    return this.m_rent_hero_list_toc?.borrow_heroes ?? [];
  }

  getMySendHeroList(): p_hero[] {
    const lent = this.m_rent_hero_list_toc?.lent_hero_id ?? [];
    return lent.flatMap((heroId) => HeroDataCenter.instance.getHero(heroId) ?? []);
  }

  /** The player's heroes that he could still lend: those of a good quality, the strongest first. */
  getMyRHeroListExceptSendHero(): p_hero[] {
    const lent = this.getMySendHeroList();
    return HeroDataCenter.instance.hero_list
      .filter((hero) => HeroDataCenter.getColorByHeroOrCfgHero(hero) >= ColorUtil.QUALITY_ORANGE)
      .filter((hero) => !lent.includes(hero))
      .sort((a, b) => b.power - a.power);
  }

  /** Whether the player could lend a hero and hasn't done so. False until the server has told whom he has lent. */
  checkCanSentHero(): boolean {
    if (!this.m_rent_hero_list_toc || this.getMySendHeroList().length > 0) return false;
    return this.getMyRHeroListExceptSendHero().length > 0;
  }

  // ---- requests ----

  m_rent_hero_list_tos(match_type: number = maze): void {
    send(new m_rent_hero_list_tos({ match_type }));
  }

  m_rent_hero_op_tos(op_type: number, hero_id: number, match_type: number = maze): void {
    send(new m_rent_hero_op_tos({ match_type, op_type, hero_id }));
  }

  m_rent_hero_look_tos(hero_id: number, match_type: number = maze): void {
    send(new m_rent_hero_look_tos({ match_type, hero_id }));
  }
}
