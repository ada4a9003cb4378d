import type { ConfigManager } from '#core/config/ConfigManager';
import { ColorUtil } from '#core/util/ColorUtil';
import { HtmlUtil } from '#core/util/HtmlUtil';
import { FightAttrMgr } from '#modules/items/attributes/FightAttrMgr';
import { type PreFightTerm, preFightTerms } from '../preFightTerms.ts';
import { TrialDataCenter } from './TrialDataCenter.ts';

const mostConditions = 2;

/**
 * The conditions that lift the hold of the enemy's formation on the player's heroes in a pass; most passes have none.
 */
export function conditionsOf(row: ConfigManager.cfg_climb_tower): PreFightTerm[] {
  const events = TrialDataCenter.instance.info?.event_list ?? [];
  return events.length > mostConditions ? [] : preFightTerms(row, events);
}

export const isLifted = (conditions: readonly PreFightTerm[]) => conditions.every(({ isMet }) => isMet);

/** The text of a condition with the player's progress. With `withLink` it ends with a link to where it can be met. */
export function conditionLine({ name, progress, isMet, link }: PreFightTerm, withLink: boolean): string {
  const { FONT_GREEN, FONT_RED, GetColorHtml } = ColorUtil;
  const done = GetColorHtml(`（${progress}）`, isMet ? FONT_GREEN : FONT_RED);
  const open = withLink ? ` ${HtmlUtil.link(GetColorHtml('前往', FONT_GREEN), link)}` : '';
  const end = isMet ? GetColorHtml('已达成', FONT_GREEN) : open;
  return `满足条件解除压制：${name}${HtmlUtil.Space(2)}${done}${end}`;
}

/** What the formation takes from the player's heroes; in red while it does so. */
export function suppressionText(row: ConfigManager.cfg_climb_tower, isHolding: boolean): string {
  const losses = FightAttrMgr.instance.parseAttrVo(row, 'debuff_attr_');
  const text = losses.map(({ name, valString }) => `${name}降低${valString}`).join('，');
  return `本关卡敌方阵法压制：${isHolding ? ColorUtil.GetColorHtml(text, ColorUtil.FONT_RED) : text}`;
}
