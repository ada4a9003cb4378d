/*
 * Fills one entry of the recommended line-ups from a player's record: a title picture chosen by
 * type, then the head, name, family, power and heroes. A record without a player shows the title
 * and the empty text instead.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { StringUtil } from '#core/util/StringUtil';
import { HeroHeadItem } from '#modules/heroes/hero/HeroHeadItem';
import type { p_recommend_lineup_info } from '#modules/heroes/lineUp/lineUpMessages';
import { CommonPrefixItem } from '#modules/people/title/CommonPrefixItem';
import { RecommendLineUpItemUI } from '#res/guaJi/RecommendLineUpItemUI';
import { RoleHeadItem } from '#ui/controls/RoleHeadItem';
import { UIList } from '#ui/lists/UIList';

/** A player who has won the pass, and his line-up. */
export class RecommendLineUpItem extends RecommendLineUpItemUI {
  show({ profile, power, hero_list }: p_recommend_lineup_info, type: number): void {
    this.titleTxt.skin = `recommend_line_up/recommend_type${type}.png`;
    this.normalBox.visible = profile.role_id > 0;
    this.emptyTxt.visible = !this.normalBox.visible;
    // The title is already set at this point, so an empty entry still tells its type; everything
    // below needs a real profile.
    if (this.emptyTxt.visible) return;
    this.headBox
      .addChild(new RoleHeadItem())
      .UpdateRoleInfo(profile.head, profile.head_frame, profile.level, profile.vip_level);
    this.nameTxt.text = profile.role_name;
    CommonPrefixItem.showFor(this.nameTxt, profile);
    // An empty family name is replaced by 无, meaning none.
    this.familyTxt.text = profile.family_name || '无';
    this.labPower.text = StringUtil.numberToString(power);
    const heads = UIList.SetUIList(this, this.contentBox, HeroHeadItem, null, false);
    heads.SetRepeat(6, 1);
    heads.SetSpace(10);
    heads.isFillGrid = true;
    // The heads get the event through their parameter, as this class handles no taps on them
    // itself.
    heads.parameter = { itemClickEvent: ModuleCommand.OPEN_ROLE_OTHER_HERO_INFO_DIALOG };
    heads.array = hero_list;
  }
}
