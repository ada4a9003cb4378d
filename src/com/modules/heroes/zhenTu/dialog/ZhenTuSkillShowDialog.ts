/*
 * Lists what a skill does at its levels, in green the one it has now, and tells what the next
 * awakening needs. The key and level arrive with the opening and are not looked up again, so the
 * dialog shows the skill as the caller knew it. Its height follows the text.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import type { p_kv } from '#core/net/sharedRecords';
import { ColorUtil } from '#core/util/ColorUtil';
import { ZhenTuSkillShowDialogUI } from '#res/zhentu/ZhenTuSkillShowDialogUI';
import { lastSkillLevel, skillRow } from '../chartRows.ts';
import { skillText } from '../gainText.ts';

const belowText = 64;

/** What a skill does at each level; the one that it has reached is marked. */
export class ZhenTuSkillShowDialog extends ZhenTuSkillShowDialogUI {
  override onOpen({ key, val: level }: p_kv): void {
    const row = skillRow(key, level);
    if (!row) return;
    const isFull = level >= lastSkillLevel(key);
    this.titleTxt.text = row.name;
    this.icon.UpdateInfo(row.skill_icon, level > 0);
    this.levelTxt.text = level > 0 ? `${level}阶` : '未觉醒';
    // The row of the present level holds the price of the next: at level 2, row 2 tells what level
    // 3 needs. At the last level the line stays empty.
    this.activiteTxt.text = isFull ? '' : `阵图值≥${row.cost_zhentu}可觉醒${level + 1}阶技能`;
    // Level 0 is the state before the first awakening and gets no line.
    const levels = (ConfigManager.cfg_zhentu_skill_id_Cache.get(key) ?? []).filter((one) => one.level > 0);
    this.descHtml.innerHTML = levels
      .map((one) => {
        const line = `${one.level}阶：${skillText(one.skill_id, one.level)}`;
        return one.level === level ? ColorUtil.GetColorHtml(line, ColorUtil.FONT_GREEN) : line;
      })
      .join('<br/>');
    this.fitHeight(this.descHtml.y + this.descHtml.height + belowText);
  }
}
