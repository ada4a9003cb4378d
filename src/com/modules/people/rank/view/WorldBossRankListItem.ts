/*
 * Adapts the common ranking row to damage done: the base class fills it first, then name, picture
 * and damage are set anew. A row is either held by a legion or a player, or free.
 */
import { StringUtil } from '#core/util/StringUtil';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { CommonPrefixItem } from '../../title/CommonPrefixItem.ts';
import type { RankItemVO } from '../RankItemVO.ts';
import { RankListItem } from './RankListItem.ts';

/** A place among those who have hurt the world boss, taken or free. */
export class WorldBossRankListItem extends RankListItem {
  override UpdateItem(item: UIListItemData<RankItemVO>): void {
    super.UpdateItem(item);
    const { data: info } = item;
    const { isFamily, isFree } = info;
    if (isFree) this.headItem.showNull();
    const holder = isFamily ? `军团：${info.entity_name}` : info.role_name;
    // Being free outweighs the kind of ranking: a free legion place gets no legion label either.
    this.nameTxt.text = isFree ? '虚位以待' : holder;
    CommonPrefixItem.showFor(this.nameTxt, isFamily ? null : info);
    this.rolefamilyTxt.text = `${isFamily ? '军团' : '个人'}累计伤害\n${StringUtil.powerFormat(info.sort_val)}`;
    this.rolefamilyTxt.visible = !isFree;
    this.normalBox.visible = true;
    this.familyBox.visible = this.posBox.visible = this.titleImg.visible = false;
  }
}
