/*
 * Lists the city news by joining the configured rows with the numbers from the server. `onOpen`
 * asks for fresh data and draws at once what is already there.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ActBigType } from '#core/constants/ActBigType';
import { CityActInfoViewUI } from '#res/cityAct/CityActInfoViewUI';
import { UIList } from '#ui/lists/UIList';
import { TimeActivityDataCenter } from '../../timeActivity/TimeActivityDataCenter.ts';
import { CityActDataCenter } from '../CityActDataCenter.ts';
import { CityActInfoItem } from './CityActInfoItem.ts';

/** What goes on in the city. */
export class CityActInfoView extends CityActInfoViewUI {
  private news!: UIList<CityActInfoItem>;

  protected override initUI(): void {
    this.news = UIList.SetUIList(this, this.boxList, CityActInfoItem);
    this.news.SetSpace(0, 10);
    this.news.isBoxCenter = true;
  }

  override onOpen(): void {
    TimeActivityDataCenter.instance.m_activity_info_tos(ActBigType.CITY_ACT_MARK, CityActDataCenter.INFO);
    this.Refresh();
  }

  protected override Refresh(): void {
    // Before the server has sent anything, `rewards_id` is 0 and no counts are known, so the rows
    // found for 0, if there are any, appear without numbers.
    const { rewards_id = 0, position_list = [] } = CityActDataCenter.instance.look ?? {};
    const rows = [...(ConfigManager.cfg_city_act_lookCache.get(rewards_id)?.values() ?? [])];
    // Each row looks for its count by position: with a pair of key 2 and value 5, the row with
    // `position_id` 2 gets 5, and a row without a pair gets undefined.
    this.news.array = rows
      .sort((a, b) => a.position_id - b.position_id)
      .map((row) => ({ row, count: position_list.find(({ key }) => key === row.position_id)?.val }));
  }
}
