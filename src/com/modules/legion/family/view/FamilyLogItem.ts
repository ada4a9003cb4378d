/*
 * Draws one log row by filling the template that the config table has for the log type, and hands
 * clicks on links in the text to HtmlLinkHandler.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { DateUtil } from '#core/util/DateUtil';
import { EventType } from '#engine/core/EventType';
import { StringReplaceUtil } from '#modules/people/chat/StringReplaceUtil';
import { FamilyLogItemUI } from '#res/family/FamilyLogItemUI';
import { HtmlLinkHandler } from '#ui/controls/HtmlLinkHandler';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import type { p_family_log } from '../familyMessages.ts';

/** A line of the log: when something happened, and what. Every second line is darker, even an empty one. */
export class FamilyLogItem extends FamilyLogItemUI {
  protected override addEvent(): void {
    this.htmlDesc.on(EventType.LINK, this, (link: string) => HtmlLinkHandler.linkHandler(link));
  }

  UpdateItem({ data: log, index }: UIListItemData<p_family_log | null>): void {
    this.imgBg.visible = index % 2 === 0;
    // A null entry, or a log type without a row in the table, ends in an empty text, which also
    // clears what the row showed before.
    const row = log && ConfigManager.cfg_family_logCache.get(log.log_type);
    this.htmlDesc.innerHTML = row ? `[${dateOf(log)}] ${StringReplaceUtil.parseStr(row.template, log.params).msg}` : '';
  }
}

/**
 * The record's time is in seconds, hence the factor 1000. Being a const below the class is fine,
 * as it is read only when a row is drawn.
 */
const dateOf = ({ time }: p_family_log) => DateUtil.GetYMD(time * 1000, '{1}月{2}日');
