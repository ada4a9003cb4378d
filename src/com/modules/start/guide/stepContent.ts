/** What the steps of guides and the lines of stories have in common. */
import type { cfg_guide_helper } from '#core/config/tables/guides';
import { UrlConfig } from '#core/UrlConfig';
import { ColorUtil } from '#core/util/ColorUtil';
import { StringUtil } from '#core/util/StringUtil';
import { GuideMgr } from './GuideMgr.ts';

/** The words of a step or line, with the value in its place. */
export function spokenText({ dialogue, param_str }: { dialogue: string; param_str: string }, color = ''): string {
  const value = color && param_str ? ColorUtil.GetColorHtml(param_str, color) : param_str;
  return StringUtil.removeRechargeWord(StringUtil.Format(dialogue, value));
}

/** Pictures of the guide's folder, named with or without their ending. */
export const pictureOf = (pic: string): string => `${UrlConfig.GUIDE_URL}${pic.includes('.') ? pic : `${pic}.png`}`;

/** Whether a picture is named: the table has "0" for nothing, too. */
export const isNamed = (picture: string) => picture !== '' && picture !== '0';

/** Whether somebody says something. */
export function isSpoken({ type }: { type: number }): boolean {
  return type === GuideMgr.TYPE_DIALOGUE || type === GuideMgr.TYPE_DIALOGUE_5 || type === GuideMgr.TYPE_BLAK;
}

/** Whether a line is said while the player goes on, and is over by itself. */
export const isInPassing = (step: Pick<cfg_guide_helper, 'type' | 'is_branch' | 'skip' | 'show_skip_cd'>): boolean =>
  isSpoken(step) && step.is_branch === 1 && step.skip === 0 && step.show_skip_cd > 0;

/** Whether a dialogue goes on with this step. Other steps are for the player to do. */
export const belongsToDialogue = (step: { type: number }): boolean =>
  isSpoken(step) || step.type === GuideMgr.TYPE_FIGHT;
