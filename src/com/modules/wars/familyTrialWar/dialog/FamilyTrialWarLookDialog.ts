/*
 * Shows one city of the trials: its name, picture and rewards are read at once from the
 * configuration, while the strength of its garrison has to be asked from the server. onOpen fills
 * in the fixed parts and sends the request, and showGuards writes the text when the answer comes
 * back as an event. The city id noted in onOpen links the two steps.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { GameConst } from '#core/constants/GameConst';
import { UrlConfig } from '#core/UrlConfig';
import { ColorUtil } from '#core/util/ColorUtil';
import { textColor } from '#core/util/palette';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { UIGoodsListViewH } from '#modules/items/goods/UIGoodsListViewH';
import { FamilyTrialWarLookDialogUI } from '#res/familytrialwar/FamilyTrialWarLookDialogUI';
import { cityPicture } from '../../war/cityRewards.ts';
import { WarDataCenter } from '../../war/WarDataCenter.ts';
import { WarState } from '../../wars/WarState.ts';
import type { m_wars_city_info_toc } from '../../wars/warsMessages.ts';
import { warsEvent } from '../../wars/warsNews.ts';

const war_type = GameConst.MATCH_TYPE_FAMILY_TRIAL_WAR;

/** A city of the trials: who defends it, and what it brings. */
export class FamilyTrialWarLookDialog extends FamilyTrialWarLookDialogUI {
  private cityId = 0;
  private goods!: UIGoodsListViewH;

  protected override initData(): void {
    this.resName = UrlConfig.WORLD_MAP_RES;
  }

  protected override initUI(): void {
    this.goods = UIGoodsListViewH.setListView(this, this.rewardList, 'left');
    this.goods.SetSpace(7);
  }

  protected override addEvent(): void {
    this.addEventListener(warsEvent(war_type, 'M_WARS_CITY_INFO'), this, this.showGuards);
  }

  override onOpen(cityId: number): void {
    const row = ConfigManager.cfg_fmlwar_fbCache.get(cityId);
    this.cityId = cityId;
    this.titleTxt.text = row?.name ?? '';
    this.goods.array = row ? GoodsVO.parseRewards(row) : [];
    this.cityIcon.skin = cityPicture(WarState.of(war_type).type.cityCfg.get(cityId));
    WarDataCenter.instance.m_wars_city_info_tos_req(cityId, war_type);
  }

  private showGuards({ city_info: { city_id, defence_num } }: m_wars_city_info_toc): void {
    // The event is bound to the kind of war, not to a city. Without this check, a late answer
    // about a city opened before would be written under the title of the present one.
    if (city_id !== this.cityId) return;
    const level = ConfigManager.cfg_fmlwar_fbCache.get(city_id)?.npc_level ?? 0;
    const hint = ColorUtil.GetColorHtml('（每5分钟恢复1支）', textColor.good);
    this.html.innerHTML = `城防部队：${defence_num}${hint}<br/>城池等级：${level}`;
  }
}
