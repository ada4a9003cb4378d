/*
 * Shows the day's specialities, the top one apart from the others, above a countdown to the next
 * refresh or handing out. `times` holds the moment that is counted down to; a timer redraws it
 * and, once the moment has passed, moves on to the next and asks for the list again. Opening the
 * dialog and a change of owner send the same request, and `Refresh` draws what `WarDataCenter`
 * holds.
 */
import { goodsCell } from '#core/config/cells';
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { roleState, secondsUntil } from '#core/roleState';
import { UrlConfig } from '#core/UrlConfig';
import { ColorUtil } from '#core/util/ColorUtil';
import { DateUtil } from '#core/util/DateUtil';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { WarManorTeSheDialogUI } from '#res/war/WarManorTeSheDialogUI';
import { UIList } from '#ui/lists/UIList';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { TipsUtil } from '#ui/tips/TipsUtil';
import type { m_wars_update_city_toc } from '../../wars/warsMessages.ts';
import { warsEvent } from '../../wars/warsNews.ts';
import { specialityTimes } from '../specialityTimes.ts';
import { WarManorTeSheItem } from '../view/WarManorTeSheItem.ts';
import { WarDataCenter } from '../WarDataCenter.ts';
import type { p_war_city_speciality } from '../warMessages.ts';

const isTop = 1;
const green = (text: string | number) => ColorUtil.GetColorHtml(text, ColorUtil.FONT_GREEN);
const red = (text: string | number) => ColorUtil.GetColorHtml(text, ColorUtil.FONT_RED);

const war = () => WarDataCenter.instance;

/** What is special in the cities today, and when it is handed out to those who hold them. */
export class WarManorTeSheDialog extends WarManorTeSheDialogUI {
  private specialities!: UIList<WarManorTeSheItem>;
  private best!: p_war_city_speciality | undefined;
  /**
   * Kept between ticks, because `countDown` can only notice that a moment has passed by comparing
   * the time with the end it was counting to.
   */
  private times: ReturnType<typeof specialityTimes> = specialityTimes();

  protected override initData(): void {
    this.resName = [UrlConfig.WAR_RES, UrlConfig.WAR_TE_CHAN_RES];
  }

  protected override initUI(): void {
    this.specialities = UIList.SetUIList(this, this.list, WarManorTeSheItem, this.choose, false);
    this.specialities.SetSpace(9, 10);
    // Four ticks a second keep the shown seconds close to the server's time.
    this.timer.loop(250, this, this.countDown);
  }

  protected override addEvent(): void {
    this.addEventListener(warsEvent(GameConst.MATCH_TYPE_WAR, 'M_WARS_UPDATE_CITY'), this, this.followCity);
  }

  /** A city with a speciality has a new owner: the list is out of date. */
  private followCity({ city_info: { city_id, owner_id } }: m_wars_update_city_toc): void {
    // An update that leaves the owner as he was, or concerns a city without a speciality, causes
    // no request.
    const speciality = war().getSpecialityCityInfo(city_id);
    if (speciality && speciality.owner_id !== owner_id) war().m_war_city_speciality_tos_req();
  }

  protected override addClick(): void {
    this.addOnClick(this, this.topItem, () => {
      if (this.best) this.showCity(this.best);
      else TipsUtil.showTips('顶级特产还没刷新');
    });
  }

  /** With the dialog open, the red point of the specialities has done its work. */
  override onOpen(): void {
    war().isSpecialtyRed = false;
    RedPointMgr.ins.SetRedData(PanelEventConstants.WAR, WarDataCenter.RED_SPECIALTY, 0);
    // Draws what is already known, so the dialog isn't blank until the answer to the request below
    // comes.
    this.Refresh();
    this.countDown();
    war().m_war_city_speciality_tos_req();
  }

  protected override Refresh(): void {
    const { war_city_speciality_list: list } = war();
    // Should several have the top type, the last one is shown; the list below leaves out all of
    // them.
    this.best = list.findLast(({ type }) => type === isTop);
    this.specialities.array = list.filter(({ type }) => type !== isTop);
    // Until there is a top speciality, its place shows the goods named in `times.top`, or nothing
    // known when that has no cell.
    const cell = goodsCell(this.times.top);
    if (this.best) this.topItem.show(this.best);
    else this.topItem.showUnknown(cell ? GoodsVO.GetVoByTypeId(cell.typeId, cell.num) : null);
  }

  /**
   * New times are taken over when the old end has passed, or when the end is the same and only the
   * other values may differ. A different end is ignored while the old one still runs, so the
   * countdown isn't cut short before its request.
   */
  private countDown(): void {
    // The end itself still counts as running: with an end of 1000, the moment is over at 1001.
    const isOver = this.times.end < roleState.serverTimeSeconds;
    const times = specialityTimes();
    // The present specialities are handed out several times before new ones come: the countdown goes on to the next time.
    if (isOver || times.end === this.times.end) this.times = times;
    if (isOver) war().m_war_city_speciality_tos_req();
    const { refreshHour, grantHour, end } = this.times;
    // With a refresh at 5 and a grant at 12, the countdown is for the handing out; with a refresh
    // at 20 and a grant at 12, it is for the refresh.
    const what = refreshHour < grantHour ? '发放' : '刷新';
    const left = DateUtil.GetHMS(secondsUntil(end));
    this.timeHtml.innerHTML = `每天 ${red(refreshHour)} 点刷新，<br/>${what}倒计时：${green(left)}`;
    this.descHtml.innerHTML = `抢占城池可获得特产，<br/>本轮特产 ${green(grantHour)} 点发放`;
  }

  private choose({ data }: UIListItemData<p_war_city_speciality>): void {
    this.showCity(data);
  }

  private showCity({ city_id }: p_war_city_speciality): void {
    this.dispatchEvent(ModuleCommand.MOVE_TO_WAR_CITY_EVENT, city_id);
  }
}
