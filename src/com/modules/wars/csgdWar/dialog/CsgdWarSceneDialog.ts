import { MainIconConst } from '#core/constants/MainIconConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import type { WideLayout } from '#core/GameDialog';
import { GlobalConfig } from '#core/GlobalConfig';
import { secondsUntil } from '#core/roleState';
import { SystemAccess } from '#core/SystemAccess';
import { isPlayerFree } from '#core/sight';
import { UrlConfig } from '#core/UrlConfig';
import { ColorUtil } from '#core/util/ColorUtil';
import { DateUtil } from '#core/util/DateUtil';
import type { Button } from '#engine/ui/Button';
import { Dialog } from '#engine/ui/Dialog';
import { ShopVO } from '#modules/shop/shop/ShopVO';
import { CsgdWarSceneDialogUI } from '#res/worldScene/CsgdWarSceneDialogUI';
import { openWhenFree } from '#ui/dialogs/comingUp/turns';
import { returnToTab } from '#ui/dialogs/mainPlace';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { CsgdAimView } from '../../csgdWarMission/CsgdAimView.ts';
import { CsgdMissionView } from '../../csgdWarMission/CsgdMissionView.ts';
import { landFiles } from '../../wars/landFiles.ts';
import { WarScreen } from '../../wars/WarScreen.ts';
import { WarState } from '../../wars/WarState.ts';
import type { WarTypeVO } from '../../wars/WarTypeVO.ts';
import type { MapParam } from '../CsgdWarController.ts';
import { CsgdWarDataCenter } from '../CsgdWarDataCenter.ts';
import { CsgdWarPhase } from '../CsgdWarState.ts';
import type { m_csm_war_end_toc, m_csm_war_status_toc } from '../csgdWarMessages.ts';

const untilRanksMs = 300;
/** How long the news that a round is over waits for the player's result, which replaces it. */
const resultMs = 500;
const wars = () => CsgdWarDataCenter.instance;

/** The land of a war between servers, of whatever kind: it shows the one that is current when it opens. */
export class CsgdWarSceneDialog extends CsgdWarSceneDialogUI {
  static override readonly wideLayout: WideLayout = { isPlace: true };
  private war!: WarTypeVO;
  private screen!: WarScreen;
  /** Why the war pauses, as the player has already been told: the server may repeat it. */
  private toldPause = '';
  /** Why the war pauses, while the player has yet to be told. */
  private pendingPause = '';

  protected override initData(): void {
    this.war = wars().typeVo;
    this.resName = [...landFiles(this.war.warType), UrlConfig.CSGDWAR_RES];
    this.isFullScreen = true;
  }

  protected override initUI(): void {
    const { war, topIns } = this;
    topIns.setTitle(war.showName);
    this.screen = new WarScreen(this, war.warType);
    // The light surrounds the picture of the button, not its name below.
    this.ShowEffectCenter('tongyongtishi', this.fighttipsbtn, true, 0, -9).scale(0.8);
    this.shopBtn.visible = this.shopGiftBtn.visible = GlobalConfig.showRecharge;
    const hasMissions = war.missionType > 0;
    this.btnBless.visible = hasMissions;
    this.btnCondition.visible = hasMissions;
    this.missionBox.addChild(hasMissions ? new CsgdMissionView(war) : new CsgdAimView(war));
    this.timer.loop(1000, this, this.showTime);
  }

  protected override addClick(): void {
    const { war } = this;
    // The dialogs behind these buttons show the current war, which a link may have changed since this map opened.
    const onTap = (button: Button, act: () => void) =>
      this.addOnClick(this, button, () => {
        wars().warType = war.warType;
        act.call(this);
      });
    onTap(this.helpBtn, () => this.dispatchEvent(ModuleCommand.OPEN_CSGD_WAR_HELP_DIALOG));
    onTap(this.teamBtn, () => this.dispatchEvent(ModuleCommand.OPEN_CSGD_WAR_TEAM_DIALOG));
    onTap(this.scoreRewardBtn, () => this.dispatchEvent(ModuleCommand.OPEN_CSGD_WAR_SCORE_DIALOG));
    onTap(this.rankBtn, () => this.dispatchEvent(ModuleCommand.OPEN_CSGD_WAR_RANK_DIALOG));
    onTap(this.buffBtn, () => this.dispatchEvent(ModuleCommand.OPEN_CROSSREALM_WAR_EQUIP_DIALOG));
    onTap(this.shopGiftBtn, () => this.dispatchEvent(ModuleCommand.OPEN_CSGD_WAR_SHOP_GIFT));
    onTap(this.timebtn, () => this.dispatchEvent(ModuleCommand.OPEN_CSGD_WAR_TIME_TIPS_DIALOG));
    onTap(this.fighttipsbtn, () => this.dispatchEvent(ModuleCommand.OPEN_CROSSREALM_WAR_FIGHT_TIPS_DIALOG));
    onTap(this.btnBless, () => this.dispatchEvent(ModuleCommand.OPEN_CSGD_WAR_BLESS_INFO_DIALOG, war.warType));
    onTap(this.btnCondition, () => this.dispatchEvent(ModuleCommand.OPEN_CSGD_WAR_MISSION_CONDITION_DIALOG, war));
    onTap(this.topGuanBtn, () => this.dispatchEvent(ModuleCommand.OPEN_CSGD_WAR_AUTO));
    onTap(this.shopBtn, () => SystemAccess.gotoSystemPanelById(PanelEventConstants.OTHER_SHOP, ShopVO.FAMILY_PALACE));
    onTap(this.btnNightWar, this.explainNight);
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.ON_CSGD_WAR_STATUS_UPDATE, this, this.onStatus);
    this.addEventListener(ModuleCommand.OPEN_CSGD_WAR_END_HINT, this, this.onResult);
  }

  override onOpen(param: MapParam = null): void {
    wars().m_csm_war_family_list_tos(this.war.warType);
    wars().m_csm_war_equip_info_tos(this.war.warType);
    this.screen.open(param?.city_id);
    // The war may have ended while the player was in a fight.
    const war = wars().of(this.war.warType);
    if (war.status && war.wasFought) this.onStatus(war.status);
    war.wasFought = war.isStart;
    this.Refresh();
  }

  /** Shows a city with what can be done there. */
  showCity(cityId: number): void {
    this.screen.showCity(cityId);
  }

  protected override Refresh(): void {
    const { warType, panelEvent, RED_DAILY_GIFT, RED_SCORE_SOLO, RED_SCORE_FAMILY, RED_CROSSREALM_EQUIP } = this.war;
    const isRed = (...ids: number[]) => ids.some((redId) => RedPointMgr.ins.getRedNum(panelEvent, redId) > 0);
    this.SetRedPoint(this.helpBtn, isRed(RED_DAILY_GIFT));
    this.SetRedPoint(this.scoreRewardBtn, isRed(RED_SCORE_SOLO, RED_SCORE_FAMILY));
    this.SetRedPoint(this.buffBtn, isRed(RED_CROSSREALM_EQUIP));
    this.SetRedPoint(this.teamBtn, isRed(CsgdWarDataCenter.RED_CAMP));
    this.fighttipsbtn.visible = WarState.of(warType).fightTips.length > 0;
    this.btnNightWar.visible = wars().isNightWar(warType);
    this.screen.refresh();
    this.showTime();
  }

  private showTime(): void {
    const { status, isStart } = wars().of(this.war.warType);
    const untilEnd = secondsUntil(status?.end_time ?? 0);
    const untilTruce = wars().restTimeOf(this.war);
    const left = untilTruce > 0 ? Math.min(untilEnd, untilTruce) : untilEnd;
    this.timeBox.visible = isStart && left > 0;
    this.timeTxt.text = `第(${status?.round}/${this.war.duration})轮　${DateUtil.AutoChooseShowDHMS(left)}后结束`;
  }

  // ---- how the war goes on ----

  private onStatus({ war_type, state }: m_csm_war_status_toc): void {
    if (war_type !== this.war.warType) return;
    const pause = state === CsgdWarPhase.NotStarted ? '已结束' : state === CsgdWarPhase.Truce ? '休战中' : '';
    wars().of(war_type).wasFought = !pause;
    if (!pause) {
      this.toldPause = this.pendingPause = '';
      this.timer.clear(this, this.tellOfPause);
    } else if (pause !== this.toldPause) this.timer.once(resultMs, this, this.tellOfPause, [pause]);
  }

  /** The player's result tells him that the round is over: no need to say it again. */
  private onResult({ war_type }: m_csm_war_end_toc): void {
    if (war_type !== this.war.warType) return;
    this.pendingPause = '';
    this.timer.clear(this, this.tellOfPause);
  }

  /** Tells the player that the war pauses. If he is writing or arranging teams, that waits until he is free. */
  private tellOfPause(pause: string): void {
    this.toldPause = this.pendingPause = pause;
    if (isPlayerFree()) this.offerRanking(pause);
    else openWhenFree(this, () => this.pendingPause === pause && this.offerRanking(pause));
  }

  /** Tells the player that the war pauses, and offers him the ranking. */
  private offerRanking(pause: string): void {
    const { war } = this;
    const showRanks = () => {
      this.dispatchEvent(ModuleCommand.REQUEST_CHANGER_MAIN_TAB, MainIconConst.TAB_CITY);
      const ranks = { index: 0, is_last: false, vo: war };
      TipsUtil.onceOpenUI(ModuleCommand.OPEN_CSGD_WAR_RANK_DIALOG, ranks, untilRanksMs);
    };
    const options = { btnType: TipsUtil.TYPE_OK, okName: '查看排名' };
    TipsUtil.showDialog(null, war.showName + pause, '提示', showRanks, options);
  }

  private explainNight(): void {
    const [hour, minute] = this.war.war_night_time;
    const time = ColorUtil.GetColorHtml(`${hour}:${minute}`, ColorUtil.FONT_GREEN);
    const text = `跨服国战模式${time}点之后开启“夜间行动”状态，部队行动扣除双倍体力。`;
    TipsUtil.showDialog(null, text, '夜间状态', null, { btnType: TipsUtil.TYPE_OK });
  }

  override close(type?: string): void {
    super.close(type);
    if (type === Dialog.CLOSE) returnToTab();
  }
}
