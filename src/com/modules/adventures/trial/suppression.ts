import type { ConfigManager } from '#core/config/ConfigManager';
import { ColorUtil } from '#core/util/ColorUtil';
import { HtmlUtil } from '#core/util/HtmlUtil';
import { FightAttrMgr } from '#modules/items/attributes/FightAttrMgr';
import { TrialDataCenter } from './TrialDataCenter.ts';

/** What lifts the hold that a pass's formation has on the player's heroes. */
interface Condition {
  readonly name: string;
  readonly progress: string;
  readonly isMet: boolean;
  /** Panel link to where the player works on it. */
  readonly link: string;
}

const mostConditions = 2;

/** None for most passes. */
export function conditionsOf(row: ConfigManager.cfg_climb_tower): Condition[] {
  const events = TrialDataCenter.instance.info?.event_list ?? [];
  if (events.length > mostConditions) return [];
  const names = [row.event_name_1, row.event_name_2];
  const links = [row.sys_id_1, row.sys_id_2];
  return events.map(({ progress, max_progress }, index) => ({
    name: names[index] ?? '',
    progress: `（${progress}/${max_progress}）`,
    isMet: progress >= max_progress,
    link: links[index] ?? '',
  }));
}

export const isLifted = (conditions: readonly Condition[]) => conditions.every(({ isMet }) => isMet);

/** A condition and how far the player is; `withLink` leads him on. */
export function conditionLine({ name, progress, isMet, link }: Condition, withLink: boolean): string {
  const { FONT_GREEN, FONT_RED, GetColorHtml } = ColorUtil;
  const done = GetColorHtml(progress, isMet ? FONT_GREEN : FONT_RED);
  const open = withLink ? ` ${HtmlUtil.link(GetColorHtml('前往', FONT_GREEN), link)}` : '';
  const end = isMet ? GetColorHtml('已达成', FONT_GREEN) : open;
  return `满足条件解除压制：${name}${HtmlUtil.Space(2)}${done}${end}`;
}

/** What the formation takes from the player's heroes, in red while it holds. */
export function suppressionText(row: ConfigManager.cfg_climb_tower, isHolding: boolean): string {
  const losses = FightAttrMgr.instance.parseAttrVo(row, 'debuff_attr_');
  const text = losses.map(({ name, valString }) => `${name}降低${valString}`).join('，');
  return `本关卡敌方阵法压制：${isHolding ? ColorUtil.GetColorHtml(text, ColorUtil.FONT_RED) : text}`;
}
