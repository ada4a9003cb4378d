/*
 * Shows side by side what the two sides of a fight have done, as damage or as healing. `onOpen`
 * turns its argument into a summary, taken from the kept record of a match type or from the first
 * entry of a list of statistics. `showSummary` stores it and writes names, marks and rounds, then
 * `showPage` fills both lists. Buttons, arrows and swipes all lead to `showPage` too, which
 * changes only the kind and reads the stored summary again.
 */
import { GameConst } from '#core/constants/GameConst';
import type { p_fight_stats } from '#core/net/sharedRecords';
import { UrlConfig } from '#core/UrlConfig';
import { FightStatisticsDialogUI } from '#res/fight/FightStatisticsDialogUI';
import { UIList } from '#ui/lists/UIList';
import { turnBySwipe } from '#ui/tabs/turnBySwipe';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { FightKeeper } from '../FightKeeper.ts';
import { amountOf, type FightSummary, StatKind, summaryOfRecord, summaryOfStats } from '../statistics.ts';
import { chooseButton } from '../view/chooseButton.ts';
import { FightStatisticsItem } from '../view/FightStatisticsItem.ts';
import { FightStatisticsRightItem } from '../view/FightStatisticsRightItem.ts';

const rows = 7;

/** Modes in which only the damage counts: the statistics name no winner. */
const measured: readonly unknown[] = [GameConst.MATCH_TYPE_WORLD_BOSS, GameConst.MATCH_TYPE_HERO_ACT_PASS];

/** What every fighter of a fight has done: damage, or healing on the other page. */
export class FightStatisticsDialog extends FightStatisticsDialogUI {
  /**
   * Null until `onOpen` has found statistics; `fill` does nothing as long as it is.
   */
  private summary: FightSummary | null = null;
  private kind: StatKind = StatKind.Hurt;
  /**
   * The keys are the same words as the sides of a summary, so `fill` finds a side's list and its
   * data by one name.
   */
  private lists!: { left: UIList<FightStatisticsItem>; right: UIList<FightStatisticsItem> };

  protected override initData(): void {
    this.resName = UrlConfig.FIGHT_STAT_RES;
  }

  protected override initUI(): void {
    this.isTopDialog = true;
    this.lists = {
      left: UIList.SetUIList(this, this.boxLeft, FightStatisticsItem),
      right: UIList.SetUIList(this, this.boxRight, FightStatisticsRightItem),
    };
    for (const list of Object.values(this.lists)) list.SetRepeat(1, rows);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnHurt, () => this.showPage(StatKind.Hurt));
    this.addOnClick(this, this.btnCure, () => this.showPage(StatKind.Cure));
    // There are just two pages, so both arrows, like a swipe, do the same: they go to the other
    // one.
    for (const arrow of [this.btnLeft, this.btnRight]) this.addOnClick(this, arrow, this.turnPage);
    turnBySwipe(this, () => this.turnPage());
  }

  /** `fight` is a match type, whose last fight is shown, or the statistics of a fight, turn by turn. */
  override onOpen(fight: number | readonly p_fight_stats[]): void {
    // An empty list gives undefined, as does a match type without a record. Both end in the tip
    // below, and the dialog closes.
    const summary = typeof fight === 'number' ? summaryOfLast(fight) : fight[0] && summaryOfStats(fight[0]);
    if (summary) {
      this.imgResult1.visible = this.imgResult2.visible = !measured.includes(fight);
      this.showSummary(summary);
      return;
    }
    TipsUtil.showTips('未找到战斗统计数据');
    this.close();
  }

  private showSummary(summary: FightSummary): void {
    const { isWon, rounds, left, right } = summary;
    this.summary = summary;
    this.labName1.text = left.name;
    this.labName2.text = right.name;
    // `isWon` is told from the left side: if it is true, the left gets won.png and the right
    // lost.png.
    this.imgResult1.skin = resultMark(isWon);
    this.imgResult2.skin = resultMark(!isWon);
    this.turntxt.text = `战斗回合数：${rounds}`;
    this.showPage(this.kind);
  }

  private turnPage(): void {
    this.showPage(this.kind === StatKind.Hurt ? StatKind.Cure : StatKind.Hurt);
  }

  private showPage(kind: StatKind): void {
    // Stored before the lists are filled, because `fill` reads the kind from here.
    this.kind = kind;
    chooseButton([this.btnHurt, this.btnCure], kind === StatKind.Hurt ? this.btnHurt : this.btnCure);
    for (const side of ['left', 'right'] as const) this.fill(side);
  }

  /** Fills the list of a side: its divine weapon first, then the fighters by what they have done. */
  private fill(side: 'left' | 'right'): void {
    const { kind, summary } = this;
    if (!summary) return;
    const { weapon, fighters } = summary[side];
    // Sorting makes a copy, so the summary keeps its order for the other page. Fighters with 300,
    // 900 and 500 are listed as 900, 500, 300; a weapon with 100 still stands above them.
    const stats = [...(weapon ? [weapon] : []), ...fighters.toSorted((a, b) => amountOf(b, kind) - amountOf(a, kind))];
    const list = this.lists[side];
    // The maximum is that of this side and page, the weapon included: if the best amounts are 900
    // on the left and 400 on the right, each list gets its own.
    list.parameter = { kind, max: Math.max(...stats.map((stat) => amountOf(stat, kind))) };
    list.array = stats;
  }
}

function summaryOfLast(matchType: number): FightSummary | undefined {
  const record = FightKeeper.FIGHT_DATA_CACHE.get(matchType);
  return record && summaryOfRecord(record);
}

const resultMark = (isWon: boolean) => `fightStat/${isWon ? 'won' : 'lost'}.png`;
