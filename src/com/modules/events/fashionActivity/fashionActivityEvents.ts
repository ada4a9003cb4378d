import type { PanelLink } from '#core/EventData';
import type { FashionActivityBigTypeVo } from './FashionActivityBigTypeVo.ts';

export interface FashionActivityEvents {
  OPEN_FASHION_ACTIVITY_ATTR_DIALOG: null;
  CLOSE_FASHION_ACTIVITY_ATTR_DIALOG: null;
  OPEN_FASHION_ACTIVITY_DIALOG: PanelLink | null;
  CLOSE_FASHION_ACTIVITY_DIALOG: null;
  OPEN_FASHION_ACTIVITY_TIPS_DIALOG: FashionActivityBigTypeVo;
  CLOSE_FASHION_ACTIVITY_TIPS_DIALOG: null;
  OPEN_FASHION_DIALOG: null;
  CLOSE_FASHION_DIALOG: null;
  FASHION_ACTIVITY_INFO: null;
  FASHION_ACTIVITY_UPDATE: null;
}
