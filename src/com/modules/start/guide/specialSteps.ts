/** A few steps whose target isn't simply clicked. */
import type { cfg_guide_helper } from '#core/config/tables/guides';
import { Rectangle } from '#engine/geom/Rectangle';
import { GuideConst } from './GuideConst.ts';

const isStepAt = ({ ui_name, btn_name }: cfg_guide_helper, panel: string, target: string) =>
  ui_name === panel && btn_name === target;

const heroInLineUp = /^LineUpHeroItem(\d)$/;
const heroesInFront = 3;

/** The place of the hero in the line-up who is to be dragged to the other row; 0 in other steps. */
const draggedPlace = ({ ui_name, btn_name }: cfg_guide_helper) =>
  ui_name === 'LineUpDialog' ? Number(heroInLineUp.exec(btn_name)?.[1] ?? 0) : 0;

export const isLineUpDrag = (step: cfg_guide_helper): boolean => draggedPlace(step) > 0;

/** Whether a hero is dragged to the left: the row in front stands on the right. */
export const isDragToLeft = (step: cfg_guide_helper): boolean =>
  isLineUpDrag(step) && draggedPlace(step) <= heroesInFront;

/** Whether a step shows the attributes of a suit, which are only to be looked at. */
export const isForgeSuitView = (step: cfg_guide_helper): boolean =>
  GuideConst.isforgeSuit && isStepAt(step, 'ForgeSuitDialog', 'attrBox');

/** Whether a step lets the player put everything on: when all is worn, nothing is left to press for. */
export const isForgeLoad = (step: cfg_guide_helper): boolean =>
  GuideConst.isforgeSuit && isStepAt(step, 'HeroInfoDialog', 'onekeyLoadBtn');

/** Where the heroes stand on the screen of a line-up. */
export const lineUpField = new Rectangle(50, 100, 620, 480);
