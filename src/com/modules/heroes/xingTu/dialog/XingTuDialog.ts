/*
 * Shows one star chart at a time and lets the player switch charts, look at their attributes and
 * reset them. `mayShow` decides whether a tab may be chosen, `showChart` builds the stars of the
 * chosen chart, and `Refresh` brings what stands there up to date from `XingTuDataCenter`. After
 * an upgrade `flareUp` holds the new stars back from refreshes until their flares have had their
 * time, then refreshes once more.
 */
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { GlobalConfig } from '#core/GlobalConfig';
import { secondsUntil } from '#core/roleState';
import { SystemAccess } from '#core/SystemAccess';
import { UrlConfig } from '#core/UrlConfig';
import { ColorUtil } from '#core/util/ColorUtil';
import { DateUtil } from '#core/util/DateUtil';
import { Handler } from '#engine/core/Handler';
import { GoodsManager } from '#modules/items/bag/GoodsManager';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { XingTuDialogUI } from '#res/xingTu/XingTuDialogUI';
import { systemTab } from '#ui/tabs/systemTab';
import { UITab } from '#ui/tabs/UITab';
import type { UITabData } from '#ui/tabs/UITabData';
import { CommonQiPaoTipsView } from '#ui/tips/CommonQiPaoTipsView';
import { OpenTipsEffectView } from '#ui/tips/OpenTipsEffectView';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { placesOf } from '../places.ts';
import { ChartMover } from '../view/ChartMover.ts';
import { XingTuPointView } from '../view/XingTuPointView.ts';
import { XingTuTabItem } from '../view/XingTuTabItem.ts';
import { type Chart, StarWork, XingTuDataCenter } from '../XingTuDataCenter.ts';
import type { Origin } from '../xingTuEvents.ts';

const bannerTop = 420;
/** How far the bubble stands above the star that it points at. */
const bubbleHeight = 44;

/** New stars flare up one after the other; then the chart shows what they have changed. */
const flare = { first: 500, next: 200 };

/** The star charts, one at a time. */
export class XingTuDialog extends XingTuDialogUI {
  /**
   * Null until a tab has been shown; refreshing, resetting and the taps that need a chart do
   * nothing before that.
   */
  private chart: Chart | null = null;
  private charts!: UITab<XingTuTabItem>;
  /**
   * The stars of the shown chart by their point ids. The map is replaced with each chart, so a
   * point of another chart isn't found here.
   */
  private points: ReadonlyMap<number, XingTuPointView> = new Map();
  /** Stars that are about to flare up: until then they look as before. */
  private readonly flaring = new Set<number>();
  /** How many charts are open. Null until the server has told of them: what opened earlier isn't announced. */
  private openCharts: number | null = null;
  /** Points at the first star while nothing is lit. */
  private bubble: CommonQiPaoTipsView | null = null;
  /**
   * Made in debug mode only and null otherwise, which is why its uses allow for null.
   */
  private mover: ChartMover | null = null;
  /**
   * The system panel to return to on closing; 0 means none.
   */
  private backTo = 0;

  protected override initData(): void {
    this.panelBgURL = UrlConfig.getResUIUrl('xingTu', 'bg.jpg');
    this.isTopDialog = true;
  }

  protected override initUI(): void {
    this.charts = UITab.SetUITab(this, this.tabBox, XingTuTabItem, null, ({ data }) => this.showChart(data), false);
    this.charts.isBoxCenter = true;
    this.charts.SetSpace(10);
    this.charts.checkSelectHandler = new Handler(this, this.mayShow);
    // A tab's red point goes by its chapter, the same number under which `updateRedPoint` sets the
    // mark.
    this.charts.array = XingTuDataCenter.allCharts.map((chart, place) =>
      systemTab(PanelEventConstants.XING_TU, place, chart.desc, { data: chart, redId: chart.chapter }),
    );
    this.scoreIcon.skin = UrlConfig.getGoodsIconByTypeId(ItemConst.ITEM_TU_JIAN_PING_FEN);
    this.btnTest.visible = this.btnTest2.visible = GlobalConfig.IsDebug;
    if (GlobalConfig.IsDebug) this.mover = new ChartMover(this);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnReset, this.askForReset);
    this.addOnClick(this, this.centerBox, () => {
      // While the mover is on, a tap on the centre doesn't open the attributes.
      if (this.chart && !this.mover?.isOn)
        this.dispatchEvent(ModuleCommand.OPEN_XING_TU_DESC_DIALOG, { cfg: this.chart });
    });
    this.addOnClick(this, this.scoreIcon, () => {
      TipsUtil.ShowGoodsVoToTips(GoodsVO.GetVoByTypeId(ItemConst.ITEM_TU_JIAN_PING_FEN));
    });
    this.addOnClick(this, this.btnTest2, () => this.mover?.toggle());
    this.addOnClick(this, this.btnTest, () => {
      if (this.chart) this.dispatchEvent(ModuleCommand.OPEN_XING_TU_TEST_EDITOR_DIALOG, { cfg: this.chart });
    });
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.ON_XING_TU_UPGRADE, this, this.flareUp);
  }

  override onOpen(param: Origin | null): void {
    this.backTo = param?.close_back_id ?? 0;
    this.charts.selectedIndex = this.charts.callingIndex;
    // The answer comes later. Until then the chart is drawn from what is known, and `isKnown`
    // holds back the steps that need the server's word.
    XingTuDataCenter.instance.m_xingtu_info_tos();
  }

  protected override OnClickCloseBtn(): void {
    super.OnClickCloseBtn();
    if (this.backTo > 0) SystemAccess.gotoSystemPanelById(this.backTo);
  }

  // ---- charts ----

  private mayShow({ data, isOpen }: UITabData<Chart>): boolean {
    // A tab that isn't open is refused without a tip from here. For the others the total score
    // decides: a chart that costs 50 is refused at 49, with a tip naming the 50, and allowed at
    // 50.
    if (!isOpen) return false;
    const isLit = XingTuDataCenter.instance.isXingTuChapterAct(data.chapter);
    if (!isLit) TipsUtil.showTips(`需要达到 ${data.cost_xingtu} 星图值解锁`);
    return isLit;
  }

  private showChart(chart: Chart): void {
    // Choosing the shown chart again must not rebuild it, as that would destroy stars that may be
    // flaring.
    if (chart === this.chart) return;
    this.chart = chart;
    this.bgView.destroyChildren();
    // The bubble was a child of the background and has just been destroyed with it. Forgetting it
    // lets `showBeginning` make a new one for this chart.
    this.bubble = null;
    this.bgView.skin = UrlConfig.getResUIUrl('xingTu', `${chart.bg}.png`);
    this.bgView.pos(chart.bg_x, chart.bg_y);
    this.centerBox.pos(chart.x, chart.y);
    const places = placesOf(chart);
    this.points = new Map(
      XingTuDataCenter.pointsOf(chart.chapter).map((point) => {
        const view = this.bgView.addChild(new XingTuPointView());
        // A point without a stored place stands at 0, 0.
        const { x = 0, y = 0 } = places.get(point.id) ?? {};
        view.pos(x, y);
        view.setCfg(point);
        return [point.id, view];
      }),
    );
    this.Refresh();
  }

  protected override Refresh(): void {
    const stars = XingTuDataCenter.instance;
    const { chart } = this;
    if (!chart) return;
    // A reset may have closed the chart.
    if (stars.isKnown && !stars.isXingTuChapterAct(chart.chapter)) this.charts.selectedIndex = 0;
    // Before the server has told of the charts the score is 0. Counting then would set too low a
    // start, and charts opened long ago would be announced as new.
    if (stars.isKnown) this.announceCharts();
    // The data center already holds new points as lit when their flare begins, so updating these
    // stars now would show the result too early.
    for (const [id, point] of this.points) if (!this.flaring.has(id)) point.updateState();
    this.showBeginning(chart);
    this.scoreTxt.text = String(GoodsManager.instance.GetGoodsNumByTypeId(ItemConst.ITEM_TU_JIAN_PING_FEN));
    this.centerTxt.text = String(stars.getXingTuScoreByChapter(chart.chapter));
    this.lockHtml.innerHTML = hintOfNextChart();
    this.btnReset.gray = this.waitingForReset > 0;
    // Refreshes again when the wait is over, so that the button loses its grey by itself: 90
    // seconds left become 90000 milliseconds.
    if (this.waitingForReset > 0) this.timer.once(this.waitingForReset * 1000, this, this.ApplyRefresh);
  }

  /** As long as nothing is lit, a bubble calls to the first star. */
  private showBeginning(chart: Chart): void {
    const stars = XingTuDataCenter.instance;
    // The score is that of all charts, so one lit star of any value anywhere ends the hint. It is
    // also 0 before the server's answer, hence the check of `isKnown`.
    const isUnlit = stars.isKnown && stars.getXingTuScoreByChapter() === 0;
    const star = this.points.get(XingTuDataCenter.pointsOf(chart.chapter)[0]?.id ?? 0);
    if (!isUnlit || !star) {
      this.bubble?.destroy();
      this.bubble = null;
    } else if (!this.bubble) {
      this.bubble = this.bgView.addChild(new CommonQiPaoTipsView());
      // Set for stars in the right half: on a background 800 wide, a star at 500 lies beyond 400.
      this.bubble.isReverseH = star.x > this.bgView.width / 2;
      this.bubble.setDesc('从这里点亮第一颗星');
      this.bubble.pos(star.x, star.y - bubbleHeight);
      this.bubble.startTween();
    }
  }

  private announceCharts(): void {
    const stars = XingTuDataCenter.instance;
    const open = XingTuDataCenter.allCharts.filter(({ chapter }) => stars.isXingTuChapterAct(chapter)).length;
    // The first count is only stored. Later, going from 2 open charts to 3 shows the banner, and
    // several charts opening at once share one.
    if (this.openCharts !== null && open > this.openCharts) {
      const banner = this.addChild(new OpenTipsEffectView());
      banner.y = bannerTop;
      banner.once(ModuleCommand.NOLOOP_END, this, () => banner.destroy());
      banner.setTitleImg(UrlConfig.getResUIUrl('xingTu', 'xingtu_kaiqi.png'));
    }
    // A lower count is stored as well, so a chart that a reset has closed is announced again when
    // it reopens.
    this.openCharts = open;
  }

  /**
   * Three new points flare up after 500, 700 and 900 ms, in the order of the list. All are
   * released together at 500 + 3 * 200 = 1100 ms, and the refresh that follows updates the scores
   * and may announce a chart.
   */
  private flareUp({ actList }: { readonly actList: readonly number[] }): void {
    actList.forEach((id, place) => {
      // Marked before anything else, so that a refresh arriving in between leaves the star as it
      // was.
      this.flaring.add(id);
      this.points.get(id)?.onXingTuUpgrade(flare.first + place * flare.next);
    });
    this.timer.once(flare.first + actList.length * flare.next, this, () => {
      for (const id of actList) this.flaring.delete(id);
      this.Refresh();
    });
  }

  // ---- reset ----

  private get waitingForReset(): number {
    return secondsUntil(XingTuDataCenter.instance.reset_cd);
  }

  private askForReset(): void {
    // The wait is read once, so the check and the time in the tip agree.
    const { chart, waitingForReset: seconds } = this;
    if (!chart) return;
    if (seconds > 0) {
      TipsUtil.showTips(`${DateUtil.GetHMS(seconds)}后可重置`);
      return;
    }
    // Comparing by identity works because `allCharts` sorts a new array of the same config rows.
    // Only the last chart has no later ones to warn about.
    const isLast = chart === XingTuDataCenter.allCharts.at(-1);
    const text = `将重置本星图${isLast ? '' : '及后续星图'}，确定重置？<br/>（将返还全部养成资源）<br/>（重置有1小时冷却时间）`;
    TipsUtil.showDialog(this, text, '提示', () => {
      // Sent only once the player has agreed. A reset concerns a whole chart, so the point's id is
      // 0.
      XingTuDataCenter.instance.m_xingtu_upgrade_tos(StarWork.Reset, chart.chapter, 0);
    });
  }
}

function hintOfNextChart(): string {
  const stars = XingTuDataCenter.instance;
  // The charts come sorted by chapter, so this is the first one still closed. With a total of 120
  // and charts that cost 0, 100 and 200, the hint reads 120/200; once all are open it is empty.
  const next = XingTuDataCenter.allCharts.find(({ chapter }) => !stars.isXingTuChapterAct(chapter));
  if (!next) return '';
  const score = ColorUtil.GetColorHtml(stars.getXingTuScoreByChapter(), ColorUtil.FONT_RED_ITEM);
  return `解锁新星图所需星图值 ：${score}/${next.cost_xingtu}`;
}
