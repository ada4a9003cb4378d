/*
 * Draws one row of a title list, from either a title the player owns or a bare config row. The
 * class of the data decides which: an owned title finds its config row by id and level, shows its
 * time left and may be marked as worn, while a config row is drawn gray and without a time.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { roleState } from '#core/roleState';
import { UrlConfig } from '#core/UrlConfig';
import { DateUtil, secondsPerDay } from '#core/util/DateUtil';
import { FightAttrMgr } from '#modules/items/attributes/FightAttrMgr';
import { DataCenter } from '#modules/start/login/DataCenter';
import { RoleTitleItemUI } from '#res/role/RoleTitleItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { p_title } from '../titleMessages.ts';

/**
 * 0 stands for no title worn.
 */
export const wornTitleId = () => DataCenter.title?.key ?? 0;

/** A title that the player owns, or the row of one that he can win. */
export class RoleTitleItem extends RoleTitleItemUI {
  UpdateItem({ data }: UIListItemData<p_title | ConfigManager.cfg_title>, select: boolean): void {
    const owned = data instanceof p_title ? data : null;
    // An owned title carries no attributes or path of its own, so they come from the config row
    // for its id and level.
    const row = owned ? ConfigManager.getCfgTitle(owned.id, owned.level) : (data as ConfigManager.cfg_title);
    this.isSelect = select;
    this.titleImg.skin = UrlConfig.getRoleTitle({ key: data.id, val: data.level });
    this.titleImg.gray = !owned;
    this.usingImg.visible = owned !== null && owned.id === wornTitleId();
    this.timeTxt.text = owned ? remaining(owned.end_time) : '';
    const { instance: attributes } = FightAttrMgr;
    this.attrTxt.text = attributes.attrVo2String(attributes.parseAttrVo(row), '+');
    this.pathTxt.text = row?.get_path ?? '';
  }

  set isSelect(value: boolean) {
    this.selectImg.visible = value;
  }
}

function remaining(endTime: number): string {
  if (endTime === 0) return '永久';
  const seconds = endTime - roleState.serverTimeSeconds;
  if (seconds < 0) return '已过期';
  // 25 hours left take the form with days; exactly one day still takes hours and minutes.
  return seconds > secondsPerDay ? DateUtil.GetDH(seconds, '{0}天{1}小时') : DateUtil.GetHM(seconds, '{0}小时{1}分');
}
