import type { p_goods } from '#core/net/sharedRecords';

const nothing = () => {};

/**
 * Counts of red points that follow from what belongs to no single feature: the bag, the role's level and its amounts. Each
 * data center puts itself in its place at start-up, as in `redPointChecks.equip = EquipDataCenter.instance`.
 */
export const redPointChecks = {
  equip: {
    isAllRedPoint: nothing,
    isEquipTabRedPoint: nothing,
    isCompoundRedPoint: nothing,
    isRecycleEquipTabRedPoint: nothing,
    /** How much the smithy could do with what a hero wears, or with one piece. */
    isHeroEquipRedPoint: (_heroId: number): number => 0,
    isEquipForgeRedPoint: (_goods: p_goods): number => 0,
  },
  hero: { CheckHeroInfoRedPoint: nothing, CheckListRedPoint: nothing, CheckLineUpInitialRedPoint: nothing },
  lordEquip: { updateRoleEquipBaseRedPoint: nothing },
  brand: { isRedPoint: nothing },
  treasure: { isRedPoint: nothing },
  friend: { isAllRedPoint: nothing },
  guaJi: { isGuaJiRedPoint: nothing },
  match: { isSignRed: nothing },
  familySymbol: { initRedPoint: nothing },
  topsAct: { isLoginRed: nothing },
  prepare: { isPrePareLoginRed: nothing },
  /** `BOX_ITEM_ID`: what a box of the legion's treasury costs; the tables tell. */
  war: { BOX_ITEM_ID: 0, boxRedPoint: nothing },
};
