/*
 * Draws a list card for one contest at two speeds: `UpdateItem` redraws the whole card when the
 * list hands over a contest, and a timer rewrites only the countdown. `UpdateItem` first stores
 * the contest and whether it is open, because the methods after it and the timer read both. One
 * HTML line serves in turn for the rank, the countdown and, on a locked card, the condition for
 * opening. What differs between contests lies in the `cards` table and in comparisons with the
 * three type constants, so an open contest of another type would find no entry in the table.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { XmlFormatVo } from '#core/config/XmlFormatVo';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { secondsUntil } from '#core/roleState';
import { SystemAccess } from '#core/SystemAccess';
import { UrlConfig } from '#core/UrlConfig';
import { ColorUtil } from '#core/util/ColorUtil';
import { DateUtil } from '#core/util/DateUtil';
import { StringUtil } from '#core/util/StringUtil';
import { GoodsItem } from '#modules/items/goods/GoodsItem';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { UIGoodsListViewH } from '#modules/items/goods/UIGoodsListViewH';
import { ArenaTypeItemUI } from '#res/arena/ArenaTypeItemUI';
import { ImageUtil } from '#ui/controls/ImageUtil';
import { UIHTMLDiv } from '#ui/controls/UIHTMLDiv';
import type { UIList } from '#ui/lists/UIList';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { NewTipsMgr } from '#ui/tips/NewTipsMgr';
import { MatchDataCenter } from '../../match/MatchDataCenter.ts';
import { RandomPvPDataCenter } from '../../randomPvP/RandomPvPDataCenter.ts';
import { ArenaDataCenter } from '../ArenaDataCenter.ts';

/** A contest between players, and the id of its system. */
export interface Contest {
  /**
   * Picks the images, the entry in `cards` and the text of the card.
   */
  readonly type: number;
  /**
   * Used to ask whether the system is open, and to look up its tip.
   */
  readonly id: number;
}

const { TYPE_COMMON, TYPE_MATCH, TYPE_RANDOM_PVP } = ArenaDataCenter;

/** For the card of each contest: the setting of `cfg_arena` with its rewards, and its red points. */
const cards: Readonly<Record<number, { readonly goods: string; readonly dots: readonly number[] }>> = {
  [TYPE_COMMON]: { goods: 'arena_show_goods', dots: [TYPE_COMMON, ArenaDataCenter.LINE_UP_RED_ID] },
  [TYPE_MATCH]: { goods: 'arena_match_show_goods', dots: [TYPE_MATCH, ArenaDataCenter.MATCH_LINE_UP_RED_ID] },
  [TYPE_RANDOM_PVP]: { goods: 'cs_random_show_goods', dots: [TYPE_RANDOM_PVP, ArenaDataCenter.RANDOM_PVP_LINE_UP] },
};

export const cardSkin = (type: number) => `${UrlConfig.ARENA_TYPE_URL}arena_type_${type}.png`;

const goodsScale = 0.7;
/**
 * About three ticks a second, so a shown second is at most about a third of a second late.
 */
const countMs = 333;
const green = (text: string | number) => ColorUtil.GetColorHtml(text, ColorUtil.TOTAL_GREEN);

/** The card of a contest: the player's rank, the rewards, and the time until it begins or ends. */
export class ArenaTypeItem extends ArenaTypeItemUI {
  /**
   * Null until the first `UpdateItem`; a timer tick before that finds no type and draws nothing.
   */
  private contest!: Contest | null;
  private isOpen!: boolean;
  private goods!: UIList<GoodsItem>;

  protected override initData(): void {
    this.contest = null;
    this.isOpen = true;
  }

  protected override initUI(): void {
    UIHTMLDiv.SetUIHTMLDiv(this.descHtml, 24, '#e8eeff', 8, '', null, '#061132');
    UIHTMLDiv.setStroker(this.descHtml, 3);
    this.descHtml.italic = true;
    this.goods = UIGoodsListViewH.setListView(this, this.goodsList, 'center', GoodsItem, goodsScale);
    this.goods.SetRepeat(2, 3);
    this.goods.SetSpace(10, 10);
  }

  protected override addEvent(): void {
    this.timer.loop(countMs, this, this.showCountdown);
  }

  UpdateItem({ data: contest }: UIListItemData<Contest>): void {
    const { type, id } = contest;
    this.contest = contest;
    // The common arena counts as open without a question to `SystemAccess`.
    this.isOpen = type === TYPE_COMMON || SystemAccess.isOpen(id);
    this.bg.skin = cardSkin(type);
    this.titleIcon.skin = `arenaType/arena_title_${type}.png`;
    this.common.visible = type === TYPE_COMMON;
    this.seasonBox.visible = type === TYPE_RANDOM_PVP && this.isOpen && RandomPvPDataCenter.instance.isKnown;
    this.goodsList.visible = this.btn.visible = this.isOpen;
    this.lockBox.visible = !this.isOpen;
    ImageUtil.setGrayMask(this.bg, !this.isOpen);
    // A locked card keeps the text set here, as `showCountdown` returns early while `isOpen` is
    // false.
    if (this.isOpen) this.showContest(type);
    else this.descHtml.innerHTML = SystemAccess.getSysOpenDesc(id, { isSimple: true });
    this.showMarks(contest);
  }

  private showContest(type: number): void {
    const rewards = ConfigManager.cfg_arenaCache.get(cards[type].goods)?.value;
    if (rewards) {
      // A number that is missing, zero or unreadable becomes 1: "5" gives 5 pieces, "0" gives 1.
      this.goods.array = XmlFormatVo.GetVoArr(rewards).map(({ id, vlaue1: num }) =>
        GoodsVO.GetVoByTypeId(id, Number(num) || 1),
      );
    }
    if (type === TYPE_COMMON) this.showArena();
    if (type === TYPE_RANDOM_PVP) this.showSeason();
    // Fills in the countdown at once; otherwise the line would show its old text until the next
    // tick.
    this.showCountdown();
  }

  private showArena(): void {
    const { rank, defencePower } = ArenaDataCenter.instance;
    this.descHtml.innerHTML = `排名：${green(rank > 0 ? rank : '未上榜')}`;
    const power = StringUtil.powerFormat(defencePower);
    // The unit is shown as an icon and not as text: a formatted "12万" becomes "12" with `wangIcon`
    // visible, and a power without the unit hides the icon.
    this.zanLi.text = power.replace('万', '');
    this.wangIcon.visible = power.includes('万');
  }

  private showSeason(): void {
    const { instance: contest } = RandomPvPDataCenter;
    const grade = ConfigManager.cfg_random_pvpAllCache.get(contest.getInfoVo().pvp_grade);
    if (grade) this.imgGrade.skin = UrlConfig.getResUIUrl('random_pvp', `${grade.pic_name}.png`);
    this.txtSeason.text = String(contest.curSeason);
  }

  // ---- until when ----

  private showCountdown(): void {
    // The timer also runs for locked cards, and would overwrite their opening condition.
    if (!this.isOpen) return;
    // The common arena matches neither case, so the rank written by `showArena` stays.
    if (this.contest?.type === TYPE_MATCH) this.descHtml.innerHTML = untilMatch();
    if (this.contest?.type === TYPE_RANDOM_PVP) this.descHtml.innerHTML = untilSeasonEnd();
  }

  // ---- marks ----

  private showMarks({ type, id }: Contest): void {
    const waits = (redId: number) => RedPointMgr.ins.IsCheckRedPoint(PanelEventConstants.ARENA_TYPE, redId);
    // One waiting red point of the contest is enough to mark the button. A locked contest is not
    // marked, whatever its points say.
    this.markButton(this.btn, this.isOpen && cards[type].dots.some(waits));
    const badge = NewTipsMgr.ins.getNewVo(id);
    if (badge) this.SetNewTips(this, badge.isTips);
  }
}

/**
 * The running match is tested first, since its start also lies in the past. With a start at
 * 12:30:00, the time 12:29:00 gives a countdown of 60 seconds; after the end the difference is
 * negative and the match counts as over. A missing table row gives 0, and so the same text.
 */
function untilMatch(): string {
  const { isOpenMatch, cfgMatch } = MatchDataCenter.instance;
  if (isOpenMatch) return '比赛正在进行中...';
  const seconds = cfgMatch ? secondsUntil(DateUtil.GetTodaySecondsTime(cfgMatch.start_time)) : 0;
  return seconds > 0 ? `开始倒计时：${green(DateUtil.GetHMS(seconds))}` : '比赛已经结束！';
}

/** The time until the season ends; empty until the server has told it. */
function untilSeasonEnd(): string {
  const { instance: duels } = RandomPvPDataCenter;
  // An empty text instead of a countdown to a time that isn't known yet.
  if (!duels.isKnown) return '';
  const seconds = secondsUntil(duels.getInfoVo().season_end_time);
  const left = green(DateUtil.AutoChooseShowDHMS(seconds));
  return `结算倒计时：${seconds > 0 ? left : ColorUtil.GetColorHtml('已结束', ColorUtil.FONT_RED)}`;
}
