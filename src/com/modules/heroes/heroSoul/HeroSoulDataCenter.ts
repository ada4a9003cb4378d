import { ConfigManager } from '#core/config/ConfigManager';
import { numberList } from '#core/config/cells';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { send } from '#core/net/send';
import type { p_hero_soul } from '#core/net/sharedRecords';
import { PaidOffers } from '#core/PaidOffers';
import { perRole } from '#core/perRole';
import { roleState } from '#core/roleState';
import { SystemAccess } from '#core/SystemAccess';
import { entryOf } from '#engine/core/entryOf';
import { FightAttrMgr } from '#modules/items/attributes/FightAttrMgr';
import type { FightAttrVO } from '#modules/items/attributes/FightAttrVO';
import { canPay } from '#modules/items/bag/canPay';
import type { GoodsVO } from '#modules/items/goods/GoodsVO';
import { HeroDebrisDataCenter } from '../hero/HeroDebrisDataCenter.ts';
import { HeroRules } from '../hero/HeroRules.ts';
import { heroHooks } from '../hero/heroHooks.ts';
import { SkillDataCenter } from '../skill/SkillDataCenter.ts';
import { HeroSoulEquipVO } from './HeroSoulEquipVO.ts';
import type { HeroSoulSkillVO } from './HeroSoulSkillVO.ts';
import { m_hero_soul2_op_tos } from './heroSoulMessages.ts';

/** What is done with a war soul. */
export const EHeroSoulOptionType = { unlock: 1, upLv: 2, upStar: 3, xilian: 4, xilianConfirm: 5 } as const;

/** A skill that was drawn for a soul. The server holds one at a time. */
interface DrawnSkill {
  readonly hero_id: number;
  readonly slot: number;
  readonly skill_id: number;
  /** One of `SkillSource`. */
  readonly type: number;
}

/** The name under which `PaidOffers` keeps a drawn skill. */
const drawnSkill = 'soul skill';

/** How much of a skill's own power counts in the power of its hero. */
const skillShare = 0.25;

/** The war souls of the player's heroes: places that unlock one after another, each with a soul that grows. */
export class HeroSoulDataCenter {
  static readonly TAB_LEVEL_UP = 1;
  static readonly TAB_LEVEL_STAR = 2;
  static readonly TAB_XI_LIAN = 3;

  /** The kinds of items that name the places. */
  static readonly slotIdList: readonly number[] = ItemConst.hero_soul_kind_list;

  static readonly news = [ModuleCommand.HERO_SOUL_OPERATE_SUCC];

  static get instance(): HeroSoulDataCenter {
    return perRole(HeroSoulDataCenter);
  }

  private readonly records = new Map<number, p_hero_soul>();
  /** The places of each hero, made when they are first asked for. */
  private readonly places = new Map<number, HeroSoulEquipVO[]>();

  // ---- what the server says ----

  /** Heroes that aren't named keep what they have. */
  updateSoulInfo(records: readonly p_hero_soul[]): void {
    for (const record of records) {
      this.places.delete(record.hero_id);
      this.records.set(record.hero_id, record);
      // A hero who is reborn loses his souls, and with them what was drawn for them.
      const drawn = PaidOffers.instance.of<DrawnSkill>(drawnSkill);
      if (drawn?.hero_id === record.hero_id && !record.unlock_list.includes(drawn.slot)) this.endDrawn();
    }
  }

  // ---- places and souls ----

  get_p_hero_soul(heroId: number): p_hero_soul | null {
    return this.records.get(heroId) ?? null;
  }

  getHeroSoulEquip(heroId: number): HeroSoulEquipVO[] {
    const hero = heroHooks.getHero(heroId);
    if (!hero) return [];
    return entryOf(this.places, heroId, () =>
      this.createHeroSoulEquip(hero.type_id, this.get_p_hero_soul(heroId), heroId),
    );
  }

  /** Makes the places of a hero. `heroId` is 0 for heroes of other players. */
  createHeroSoulEquip(heroTypeId: number, record: p_hero_soul | null, heroId = 0): HeroSoulEquipVO[] {
    return HeroSoulDataCenter.slotIdList.map(
      (kind, index) => new HeroSoulEquipVO(heroTypeId, index + 1, kind, record, heroId),
    );
  }

  getMyHeroSoulVoBySlotIndex(heroId: number, slotIndex: number): HeroSoulEquipVO | null {
    return this.getHeroSoulEquip(heroId)[slotIndex - 1] ?? null;
  }

  /**
   * The present state of a place that a screen has held on to: each answer of the server puts new objects in the place
   * of the old ones.
   */
  renewed(place: HeroSoulEquipVO): HeroSoulEquipVO {
    return this.getMyHeroSoulVoBySlotIndex(place.myHeroId, place.slotIndex) ?? place;
  }

  /** Whether a place of the hero is unlocked and has its soul. Such a hero doesn't count as untrained. */
  hasSoul(heroId: number): boolean {
    return this.getHeroSoulEquip(heroId).some(({ isUnlock, slotInfo }) => isUnlock && slotInfo !== null);
  }

  getHeroSoulSkillVoList(heroId: number): HeroSoulSkillVO[] {
    return this.getHeroSoulEquip(heroId).map(({ skillVo }) => skillVo);
  }

  // ---- a skill that was drawn ----

  /** The skill that was drawn for a soul, until the player takes or leaves it. */
  drawnFor({ myHeroId, slotIndex, skillVo }: HeroSoulEquipVO): DrawnSkill | null {
    const drawn = PaidOffers.instance.of<DrawnSkill>(drawnSkill);
    const isForSoul = drawn?.hero_id === myHeroId && drawn.slot === slotIndex && drawn.skill_id !== skillVo.skillId;
    return isForSoul ? drawn : null;
  }

  /** `isAnswer`: the player has just asked for it. */
  keepDrawn(drawn: DrawnSkill, isAnswer: boolean): void {
    PaidOffers.instance.keep(drawnSkill, drawn, isAnswer);
  }

  endDrawn(): void {
    PaidOffers.instance.end(drawnSkill);
  }

  // ---- what souls give ----

  computeAttrsByHeroId(heroId: number): Map<number, FightAttrVO> {
    return this.computeAttrsByEquips(this.getHeroSoulEquip(heroId));
  }

  /** What souls give together, by the codes of the attributes. */
  computeAttrsByEquips(
    souls: readonly { readonly getEquipBaseAttr: readonly FightAttrVO[] }[],
  ): Map<number, FightAttrVO> {
    const sums = FightAttrMgr.instance.GetSumFightAttr(souls.flatMap((soul) => soul.getEquipBaseAttr));
    return new Map(sums.map((attribute) => [attribute.code, attribute]));
  }

  /** What the skills of souls are worth in a hero's power. */
  GetHeroSoulSkillPower(souls: readonly HeroSoulEquipVO[]): number {
    const powers = souls.map(({ skillVo: { skillId, skillLevel } }) => {
      return SkillDataCenter.ins.GetCfgSkillLevelFirstCfg(skillId, skillLevel)?.power ?? 0;
    });
    return Math.floor(skillShare * powers.reduce((sum, power) => sum + power, 0));
  }

  GetHeroSoulSkillPowerByHeroId(heroId: number): number {
    return this.GetHeroSoulSkillPower(this.getHeroSoulEquip(heroId));
  }

  // ---- what can be done now ----

  isHeroSoulCanUnlock({ isUnlock, cfgHeroSoul: row }: HeroSoulEquipVO): boolean {
    if (!isOpen() || isUnlock || !row || roleState.myLevel < row.unlock_lv) return false;
    const { star, num } = this.chipNeedOf(row);
    return canPay(row, 'unlock_cost_') && this.chipsFor(star).reduce((sum, chip) => sum + chip.num, 0) >= num;
  }

  /** The chips that a place costs, whichever heroes they belong to: `5|20` asks for twenty of five stars. */
  chipNeedOf({ unlock_chip_cost_1 }: ConfigManager.cfg_hero_soul2): { star: number; num: number } {
    const [star = 0, num = 0] = numberList(unlock_chip_cost_1 ?? '');
    return { star, num };
  }

  /** The stacks that may pay for a place. */
  chipsFor(star: number): GoodsVO[] {
    const chips = HeroDebrisDataCenter.instance.chipsToGive((chip) => chip.star === star);
    return chips.filter(({ kind }) => star > 1 || kind === ItemConst.COST_DEBRIS_STAR);
  }

  isHeroSoulCanLvUp({ slotInfo, slotIndex, cfgHeroSoulLevel }: HeroSoulEquipVO): boolean {
    const isBelowTop = slotInfo !== null && slotInfo.level < ConfigManager.getHeroSoulUpgradeMaxLevel(slotIndex);
    return isOpen() && isBelowTop && canPay(cfgHeroSoulLevel);
  }

  isHeroSoulCanStarUp({ slotInfo, slotIndex, cfgHeroSoulStar }: HeroSoulEquipVO): boolean {
    const isBelowTop = slotInfo !== null && slotInfo.star < ConfigManager.getHeroSoulUpgradeMaxStar(slotIndex);
    return isOpen() && isBelowTop && canPay(cfgHeroSoulStar);
  }

  GetIsCanUpdate(soul: HeroSoulEquipVO): boolean {
    return this.isHeroSoulCanUnlock(soul) || this.isHeroSoulCanLvUp(soul) || this.isHeroSoulCanStarUp(soul);
  }

  /**
   * Whether something can be done with a hero's souls. Never for heroes in the temple, who have those of their main
   * hero, and not before souls can be strengthened.
   */
  isHeroSoulTabRedPoint(heroId: number): boolean {
    const hero = heroHooks.getHero(heroId);
    if (!hero || HeroRules.checkIsInTemple(hero) || !isOpen(HeroSoulDataCenter.TAB_LEVEL_UP)) return false;
    return this.getHeroSoulEquip(heroId).some((soul) => this.GetIsCanUpdate(soul));
  }

  checkHeroSoulRedPointByHeroId(heroId: number): boolean {
    return this.isHeroSoulTabRedPoint(heroId);
  }

  // ---- requests ----

  /** Returns whether the request went out. */
  m_hero_soul2_op_tos(op_type: number, { myHeroId, slotIndex }: HeroSoulEquipVO, goods_list: number[] = []): boolean {
    return send(new m_hero_soul2_op_tos({ op_type, hero_id: myHeroId, slot: slotIndex, goods_list }));
  }
}

const isOpen = (page = 0) => SystemAccess.isOpen(PanelEventConstants.HERO_SOUL, page);
