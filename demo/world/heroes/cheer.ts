import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import { feature } from '../../server/World.ts';

/** The hub of what makes all heroes stronger. */
export const cheer = feature()
  .system(id.CHEER, { name: '助威', about: '缘分、星图与列传，强我全军。', level: 15 })
  .icon(id.CHEER, { at: id.MAIN_ROLE, order: 50 });
