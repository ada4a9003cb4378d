import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { WarManorWaiveDialogUI } from '#res/war/WarManorWaiveDialogUI';
import { TipsUtil } from '#ui/TipsUtil';
import { UIList } from '#ui/UIList';
import type { UIListItemData } from '#ui/UIListItemData';
import { WarState } from '../../wars/WarState.ts';
import type { p_war_family_city } from '../../wars/warsMessages.ts';
import { WarManorWaiveItem } from '../view/WarManorWaiveItem.ts';
import { WarDataCenter } from '../WarDataCenter.ts';

const war = () => WarDataCenter.instance;

/** The leader gives up a city of the legion. */
export class WarManorWaiveDialog extends WarManorWaiveDialogUI {
  static override readonly redrawsOn = [ModuleCommand.UPDATE_FAMILY_CITY_LIST, ModuleCommand.M_WAR_FAMILY_CITY_TOC];

  private cities!: UIList<WarManorWaiveItem>;
  private chosen!: number;

  protected override initData(): void {
    this.chosen = 0;
  }

  protected override initUI(): void {
    this.cities = UIList.SetUIList(this, this.list, WarManorWaiveItem, this.choose, false);
    this.cities.SetRepeat(3, 0);
    this.cities.SetSpace(9, 10);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.fangQiBtn, this.giveUp);
  }

  private choose({ data }: UIListItemData<p_war_family_city>): void {
    this.chosen = data.city_id;
  }

  /** The mark follows the city, wherever it stands now. */
  protected override Refresh(): void {
    const { family_citys } = war();
    const place = family_citys.findIndex(({ city_id }) => city_id === this.chosen);
    if (place < 0) this.chosen = 0;
    this.cities.array = family_citys;
    this.cities.SetIndex(place);
  }

  private giveUp(): void {
    const { chosen } = this;
    const name = WarState.of(GameConst.MATCH_TYPE_WAR).type.cityCfg.get(chosen)?.name;
    if (!name) {
      TipsUtil.showTips('没有选择城池');
      return;
    }
    const send = () => war().m_wars_operate_tos_req(WarDataCenter.TYPE_GIVE_UP, chosen);
    TipsUtil.showDialog(this, `是否放弃城池【${name}】？`, '提示', send, { okName: '放弃城池' });
  }
}
