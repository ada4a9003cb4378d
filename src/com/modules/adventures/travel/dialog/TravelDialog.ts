import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { GameValues } from '#core/GameValues';
import { GlobalConfig } from '#core/GlobalConfig';
import { UrlConfig } from '#core/UrlConfig';
import { GoodsManager } from '#modules/items/bag/GoodsManager';
import { offerVipLevel } from '#modules/shop/payment/offerVipLevel';
import { PaymentDataCenter } from '#modules/shop/payment/PaymentDataCenter';
import { DataCenter } from '#modules/start/login/DataCenter';
import { TravelDialogUI } from '#res/travel/TravelDialogUI';
import { UIProgressBar } from '#ui/controls/UIProgressBar';
import { UIList } from '#ui/lists/UIList';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { TravelDataCenter } from '../TravelDataCenter.ts';
import { TravelMissionVo } from '../TravelMissionVo.ts';
import { TravelMissionItem } from '../view/TravelMissionItem.ts';

const { ITEM_TRAVEL_REFRESH_ID, COST_TRIVAL } = ItemConst;
const travel = () => TravelDataCenter.instance;

/** What the government has to do: missions to send heroes on, those under way, and those that have come home. */
export class TravelDialog extends TravelDialogUI {
  private missions!: UIList<TravelMissionItem>;
  private score!: UIProgressBar;

  protected override initData(): void {
    this.panelBgURL = UrlConfig.getResUIUrl('events', 'stage_travel.jpg');
  }

  protected override initUI(): void {
    this.score = UIProgressBar.SetUIProgressBar(this, this.expBar);
    this.missions = UIList.SetUIList(this, this.listBox, TravelMissionItem);
    this.missions.SetSpace(0, 8);
    this.icYouli.skin = UrlConfig.getGoodsIconByTypeId(COST_TRIVAL);
    this.icCost.skin = UrlConfig.getGoodsIconByTypeId(ITEM_TRAVEL_REFRESH_ID);
    this.vipBtn.visible = GlobalConfig.showRecharge;
    // The light goes round the icon only, so that the words below it stay readable.
    this.ShowEffect('travel_tequan', this.vipBtn, true, 50, 40).scale(0.8);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.refreshBtn, this.renewOffers);
    this.addOnClick(this, this.getBtn, this.fetchAll);
    this.addOnClick(this, this.vipBtn, this.showPrivileges);
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.UPDATE_TRAVEL_INFO, this, this.UpdateInfo);
    this.addEventListener(ModuleCommand.ACCEPT_TRAVEL_EFFECT, this, this.showAcceptEff);
    // Ways to an item lead to other screens, which would lie below this one.
    this.addEventListener(ModuleCommand.GOODS_PATH_OPEN, this, () => this.close());
  }

  override onOpen(): void {
    travel().m_travel_info_tos();
    // Shows what the client knows already. The answer draws it anew.
    this.UpdateInfo();
    this.Refresh();
  }

  protected override Refresh(): void {
    this.showScore();
    this.showRefresh();
    this.showDot();
    this.getBtn.gray = travel().GetDoingMission().length === 0;
  }

  // ---- missions ----

  private UpdateInfo(): void {
    const { mission_id, accept_list, accept_finish_list, mission_type_list } = travel();
    const latest = accept_list.find((mission) => mission.mission_id === mission_id);
    const others = accept_list.filter((mission) => mission !== latest);
    const missions = [accept_finish_list, mission_type_list, others].flatMap((group) =>
      group.map((mission) => new TravelMissionVo(mission)).sort((a, b) => b.star - a.star),
    );
    this.missions.array = latest ? [new TravelMissionVo(latest), ...missions] : missions;
    if (latest) this.missions.ScrollTo(0);
    // The new mission stands first only this time.
    travel().mission_id = travel().mission_type = 0;
  }

  /**
   * Lets the row of a mission that has just begun flash. Until the next info it isn't listed, and takes the first row.
   */
  private showAcceptEff(missionId: number): void {
    const place = [...this.missions.array.values()].findIndex(({ data }) => data.doingInfo?.mission_id === missionId);
    const row = this.missions.GetItem(Math.max(0, place));
    if (row) this.ShowEffectCenter('travel_zhixing', row);
  }

  private showScore(): void {
    this.score.SetValue(DataCenter.myTravelScore, DataCenter.maxTravelScore);
  }

  private showDot(): void {
    const { SUB_ID_PRIVILEGE } = TravelDataCenter;
    const isRed = RedPointMgr.ins.getRedNum(PanelEventConstants.TRAVEL, SUB_ID_PRIVILEGE) > 0;
    this.SetRedPoint(this.vipBtn, isRed, 76, 2);
  }

  // ---- other offers ----

  /** What a refresh costs: nothing, a token, or gold. */
  private showRefresh(): void {
    const tokens = GoodsManager.instance.GetGoodsNumByTypeId(ITEM_TRAVEL_REFRESH_ID);
    const isFree = travel().refresh_gold === 0;
    this.ownTxt.text = String(tokens);
    this.costImg.visible = !isFree;
    this.costImg.skin = UrlConfig.getGoodsIconByTypeId(tokens > 0 ? ITEM_TRAVEL_REFRESH_ID : ItemConst.COST_GOLD);
    const price = tokens > 0 ? 1 : GameValues.gold(travel().refresh_gold);
    this.refreshBtn.label = isFree ? '免费刷新' : `${price}刷新`;
    this.refreshBtn.greyFor(this.costImg, tokens === 0 && price > DataCenter.myGold);
    this.refreshBtn.labelPadding = isFree ? '0,0,0,0' : '0,0,0,36';
  }

  private renewOffers(): void {
    const renew = () => {
      travel().m_travel_refresh_tos();
      this.missions.ScrollTo(0);
    };
    // The question closes when there are other offers meanwhile. After a cut line the same ones are told anew.
    const about = () => travel().mission_type_list.join();
    if (travel().CheckMission())
      TipsUtil.showDialog(this, '有史诗以上的政务任务未执行，是否继续刷新', '', renew, { about });
    else renew();
  }

  // ---- rewards and privileges ----

  private fetchAll(): void {
    const { TRAVEL_FETCH_ALL } = PaymentDataCenter;
    const missionIds = travel().GetDoingMission();
    if (!PaymentDataCenter.isOpenPrivilege(TRAVEL_FETCH_ALL)) {
      offerVipLevel(PaymentDataCenter.getOpenPrivilegeLv(TRAVEL_FETCH_ALL), '开启一键领取功能');
    } else if (missionIds.length === 0) {
      TipsUtil.showTips('暂无可领取事件');
    } else {
      travel().m_travel_fetch_tos(missionIds);
    }
  }

  private showPrivileges(): void {
    travel().isShowTravelRedPoint = false;
    this.dispatchEvent(ModuleCommand.OPEN_TRAVEL_PRIVILEGE_DIALOG);
  }
}
