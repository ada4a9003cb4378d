import type { p_goods } from '#core/net/sharedRecords';
import { owedBy } from '#core/owed';

const nothing = () => {};

/**
 * Counts of red points that follow from what belongs to no single feature: the bag, the role's level and its amounts.
 */
export const redPointChecks = {
  equip: owedBy('equip', {
    isAllRedPoint: nothing,
    isEquipTabRedPoint: nothing,
    isCompoundRedPoint: nothing,
    isRecycleEquipTabRedPoint: nothing,
    /** How much the smithy could do with what a hero wears, or with one piece. */
    isHeroEquipRedPoint: (_heroId: number): number => 0,
    isEquipForgeRedPoint: (_goods: p_goods): number => 0,
  }),
  hero: owedBy('hero', {
    CheckHeroInfoRedPoint: nothing,
    CheckListRedPoint: nothing,
    CheckLineUpInitialRedPoint: nothing,
  }),
  lottery: owedBy('lottery', { checkAll: nothing }),
  lordEquip: owedBy('master', { updateRoleEquipBaseRedPoint: nothing }),
  brand: owedBy('brand', { isRedPoint: nothing }),
  treasure: owedBy('treasure', { isRedPoint: nothing }),
  friend: owedBy('friend', { isAllRedPoint: nothing }),
  guaJi: owedBy('guaJi', { isGuaJiRedPoint: nothing }),
  match: owedBy('match', { isSignRed: nothing, isSquadRed: nothing }),
  familyCast: owedBy('familyCast', { updateRedPoint: nothing }),
  familySymbol: owedBy('familySymbol', { initRedPoint: nothing }),
  topsAct: owedBy('topsActivity', { isLoginRed: nothing }),
  prepare: owedBy('prepare', { isPrePareLoginRed: nothing }),
  /** `BOX_ITEM_ID`: what a box of the legion's treasury costs; the tables tell. */
  war: owedBy('war', { BOX_ITEM_ID: 0, boxRedPoint: nothing }),
};
