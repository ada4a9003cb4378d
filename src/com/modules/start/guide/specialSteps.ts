import type { cfg_guide_helper } from '#core/config/tables/guides';
import { Rectangle } from '#engine/geom/Rectangle';
import { GuideConst } from './GuideConst.ts';

// A few steps whose target isn't simply clicked.

const isStepAt = ({ ui_name, btn_name }: cfg_guide_helper, panel: string, target: string) =>
  ui_name === panel && btn_name === target;

/** The hero at the line-up's fourth place is to be dragged to another one. */
export const isLineUpDrag = (step: cfg_guide_helper): boolean =>
  step.guide_id === GuideConst.changesLineUp && isStepAt(step, 'LineUpDialog', 'LineUpHeroItem4');

/** The attributes of a suit are only to be looked at. */
export const isForgeSuitView = (step: cfg_guide_helper): boolean =>
  GuideConst.isforgeSuit && isStepAt(step, 'ForgeSuitDialog', 'attrBox');

/** There is nothing to put on when everything is worn. */
export const isForgeLoad = (step: cfg_guide_helper): boolean =>
  GuideConst.isforgeSuit && isStepAt(step, 'HeroInfoDialog', 'onekeyLoadBtn');

const lineUp = new Rectangle(50, 100, 620, 480);
const forgeSuit = new Rectangle(26, 630, 670, 440);

/** The part of the screen that such a step leaves open; null for the usual hole at the target. */
export function openPartOf(step: cfg_guide_helper): Rectangle | null {
  if (isLineUpDrag(step)) return lineUp;
  return isForgeSuitView(step) ? forgeSuit : null;
}
