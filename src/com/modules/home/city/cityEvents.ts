/*
 * Pairs two event names with the type of their data.
 */
import type { MenuActivityIconView } from '../menu/MenuActivityIconView.ts';

export interface CityEvents {
  GUIDE_OPEN_DIALOG: null;
  SHOW_SUB_ICON_VIEW: MenuActivityIconView;
}
