/*
 * Types what each command carries: the tips dialog needs an activity, the activity dialog takes an
 * optional link, the rest nothing.
 */
import type { PanelLink } from '#core/EventData';
import type { FashionActivityBigTypeVo } from './FashionActivityBigTypeVo.ts';

export interface FashionActivityEvents {
  OPEN_FASHION_ACTIVITY_ATTR_DIALOG: null;
  OPEN_FASHION_ACTIVITY_DIALOG: PanelLink | null;
  OPEN_FASHION_ACTIVITY_TIPS_DIALOG: FashionActivityBigTypeVo;
  OPEN_FASHION_DIALOG: null;
  FASHION_ACTIVITY_INFO: null;
  FASHION_ACTIVITY_UPDATE: null;
}
