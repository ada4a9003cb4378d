/*
 * Declares two systems with the same name and level; only the second has a tab.
 */
import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import { feature } from '../../server/World.ts';

export const war = feature()
  .system(id.MENU_TAB_8, { name: '国战', level: 26 })
  .system(id.WAR, { name: '国战', tab: 4, level: 26 });
