import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import type { p_kv3 } from '#core/net/sharedRecords';
import { perRole } from '#core/perRole';
import { SkillDataCenter } from '#modules/heroes/skill/SkillDataCenter';
import { canPayCell } from '#modules/items/bag/canPay';
import type { GoodsVO } from '#modules/items/goods/GoodsVO';
import { bagMounts, riddenMounts } from './ownMounts.ts';
import type { m_ride_info_toc } from './rideMessages.ts';

/** The player's books of mount skills. A book has a level of its own, whichever mount has learnt its skill. */
export class RideSkillDataCenter {
  static readonly news = [ModuleCommand.RIDE_INFO_UPDATE_SUCCESS];

  static get instance(): RideSkillDataCenter {
    return perRole(RideSkillDataCenter);
  }

  private books: readonly p_kv3[] = [];

  // ---- what the server says ----

  setRideInfo({ skill_list }: Pick<m_ride_info_toc, 'skill_list'>): void {
    this.books = skill_list;
  }

  /** Stores books that are new or have changed. Known ones keep their places. */
  updateRideSkill(changed: readonly p_kv3[]): void {
    const books = new Map([...this.books, ...changed].map((book) => [book.key, book]));
    this.books = [...books.values()];
  }

  // ---- books ----

  /** The skills of all books: those that no mount has learnt come first, and of both the highest. */
  getAllMyRideSkillBook(): number[] {
    const isLearnt = new Map(this.books.map(({ key }) => [key, this.getRideSkillBelongRide(key) !== null]));
    return [...this.books]
      .sort((a, b) => Number(isLearnt.get(a.key)) - Number(isLearnt.get(b.key)) || b.three - a.three)
      .map(({ key }) => key);
  }

  getMyRideSkillLevel(skillId: number): number {
    return this.bookOf(skillId)?.three ?? 1;
  }

  checkIsRideSkillActive(skillId: number): boolean {
    return this.bookOf(skillId) !== undefined;
  }

  checkIsRideSkillLevelMax(skillId: number, level: number): boolean {
    return SkillDataCenter.ins.GetCfgSkillLevel2Arr(skillId, level + 1).length === 0;
  }

  checkRideSkillCanUpLv(skillId: number): boolean {
    const level = this.getMyRideSkillLevel(skillId);
    const row = ConfigManager.getCfgRideSkill(skillId, level);
    if (!row || !this.checkIsRideSkillActive(skillId) || this.checkIsRideSkillLevelMax(skillId, level)) return false;
    return canPayCell(row.upgrade_cost_1);
  }

  private bookOf(skillId: number): p_kv3 | undefined {
    return this.books.find(({ key }) => key === skillId);
  }

  // ---- mounts and their riders ----

  /** The mount that has learnt the skill. Of several the last one counts, those in the bag after the ridden ones. */
  getRideSkillBelongRide(skillId: number): GoodsVO | null {
    const mounts = [...riddenMounts(), ...bagMounts()];
    return (
      mounts.findLast(({ ride_slots }) => skillId > 0 && ride_slots.some((slot) => slot.skill_id === skillId)) ?? null
    );
  }

  CheckIsRideSkillCanLevelUp({ ride_slots }: GoodsVO): boolean {
    return ride_slots.some(({ skill_id }) => this.checkRideSkillCanUpLv(skill_id));
  }

  /** Whether a skill works for a hero. Those without a career work for everybody; `mustSameCareer` leaves them out. */
  checkRideSkillMatchHeroCareer(skillId: number, heroTypeId: number, mustSameCareer = false): boolean {
    const career = ConfigManager.cfg_hero_baseCache.get(heroTypeId)?.career;
    const wanted = ConfigManager.getCfgRideSkill(skillId, 1)?.career_limit;
    if (career === undefined || wanted === undefined) return false;
    return wanted === career || (wanted === 0 && !mustSameCareer);
  }
}
