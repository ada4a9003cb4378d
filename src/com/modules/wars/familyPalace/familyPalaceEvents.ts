/*
 * Maps each event of the palace to the data it carries, with null for none. An office travels
 * along the chain as one object: from the choice to its details, and from there to the choice of a
 * member.
 */
import type { PanelLink } from '#core/EventData';
import type { p_war_family_info } from '#core/net/sharedRecords';
import type { FamilyPalaceMoneyTitleVO } from './FamilyPalaceMoneyTitleVO.ts';

export interface FamilyPalaceEvents {
  OPEN_FAMILY_PALACE_DIALOG: PanelLink | null;
  OPEN_FAMILY_PALACE_MONEY_DIALOG: null;
  OPEN_FAMILY_PALACE_MONEY_INFO_DIALOG: FamilyPalaceMoneyTitleVO;
  OPEN_FAMILY_PALACE_MONEY_REN_DIALOG: FamilyPalaceMoneyTitleVO;
  OPEN_FAMILY_PALACE_SPECIALITY_PRIVIEW_DIALOG: null;
  OPEN_FAMILY_PALACE_WIELD_DIALOG: null;
  /** The emperor's legion. */
  OPEN_FAMILY_PALACE_WORSHIP_DIALOG: p_war_family_info | null;
  /** An office was tapped. */
  FAMILY_PALACE_CHOOSE: FamilyPalaceMoneyTitleVO;
  FAMILY_PALACE_UPDATE: null;
  UPDATE_FAMILY_PALACE_WIELD: null;
}
