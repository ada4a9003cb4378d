import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import { feature } from '../../server/World.ts';

/** The tab of fights against the computer. Each mode lists itself there. */
export const growth = feature().system(id.MENU_TAB_5, {
  name: '历练',
  about: '试炼与副本齐聚于此。',
  level: 8,
  announced: 12,
});
