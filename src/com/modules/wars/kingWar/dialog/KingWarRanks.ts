/*
 * Draws a ranking dialog whose subclasses supply the pages and the text about time. `initUI` turns
 * the pages into tabs; a chosen tab goes to `showPage`, which remembers it and requests its
 * ranking, and `Refresh` draws what `RankDataCenter` holds for it. Rankings are looked up there by
 * `rankKey`, so pages with the same key share one answer.
 */
import { UrlConfig } from '#core/UrlConfig';
import { ColorUtil } from '#core/util/ColorUtil';
import { HtmlUtil } from '#core/util/HtmlUtil';
import { RankDataCenter } from '#modules/people/rank/RankDataCenter';
import type { RankItemVO } from '#modules/people/rank/RankItemVO';
import type { RankVO } from '#modules/people/rank/RankVO';
import { KingWarRankDialogUI } from '#res/kingWar/KingWarRankDialogUI';
import { UIList } from '#ui/lists/UIList';
import { TabPageWItem } from '#ui/tabs/TabPageWItem';
import { UITab } from '#ui/tabs/UITab';
import { linesByBand, type RankedLine } from '../rankedLines.ts';
import { KingWarRankItem } from '../view/KingWarRankItem.ts';

const unranked = '未上榜';

/** A page of places: which list it is, how it shows them, and what it says of the player. */
export interface RankPage {
  readonly name: string;
  readonly rankKey: number;
  lines(rows: readonly RankItemVO[]): RankedLine[];
  /**
   * The dialog shows the first two of these and drops the rest.
   */
  sums(ranks: RankVO): readonly (readonly [label: string, value: string | number])[];
}

/**
 * Places count from 1, so 0 stands for no place.
 */
export const placeText = (place: number) => (place > 0 ? String(place) : unranked);

/** The page that ranks players by their own score. */
export const playersPage = (rankKey: number): RankPage => ({
  name: '个 人',
  rankKey,
  lines: (rows) => linesByBand(rankKey, rows),
  sums: ({ self_ranking, self_progress }) => [
    ['我的排名', placeText(self_ranking)],
    ['积分', self_progress],
  ],
});

/** Marks a value in the texts beside the list. */
export const green = (text: string) => ColorUtil.GetColorHtml(text, '#90f47f');

/** The rankings of the war for the throne. Each page asks for its ranking only when it is first shown. */
export abstract class KingWarRanks extends KingWarRankDialogUI {
  protected abstract get pages(): readonly RankPage[];
  protected abstract timeText(): string;

  protected tabs!: UITab<TabPageWItem>;
  private lines!: UIList<KingWarRankItem>;
  /**
   * The keys that this dialog has requested already; two pages with one key cause a single
   * request.
   */
  private readonly asked = new Set<number>();
  /**
   * Null until a tab calls `showPage`; `Refresh` draws nothing before that.
   */
  private page: RankPage | null = null;

  protected override initData(): void {
    this.resName = UrlConfig.RANK_RES;
    this.panelBgURL = `${UrlConfig.DIALOG_BG_URL}bg1.jpg`;
  }

  protected override initUI(): void {
    this.lines = UIList.SetUIList(this, this.list, KingWarRankItem);
    this.lines.SetSpace(0, 6);
    this.emptyView.UpdateInfo('排行榜暂时没有数据哦~');
    this.tabs = UITab.SetUITab(this, this.tabBox, TabPageWItem, null, ({ data }) => this.showPage(data));
    this.tabs.SetTabSize(180, 60);
    this.tabs.SetSpace(8);
    // The whole page travels as the tab's data and comes back to the callback above.
    this.tabs.array = this.pages.map((page, index) => UITab.GetItemData(index, page.name, page));
    this.timer.loop(1000, this, this.showTime);
    this.showTime();
  }

  private showPage(page: RankPage): void {
    this.page = page;
    if (!this.asked.has(page.rankKey)) RankDataCenter.instance.m_ranking_list_tos(page.rankKey);
    this.asked.add(page.rankKey);
    this.drawAnew();
  }

  protected override Refresh(): void {
    const { page } = this;
    if (!page) return;
    const ranks = RankDataCenter.instance.getRankVoByID(page.rankKey);
    this.lines.array = page.lines(ranks?.item_list ?? []);
    // While `ranks` is undefined no ranking has come, so the tip stays hidden; it appears only for
    // a list that is known to be empty.
    this.emptyView.visible = ranks !== undefined && this.lines.length === 0;
    // Values may be names of legions, so they are escaped before `green` adds its tags.
    const [first, second] = (ranks ? page.sums(ranks) : []).map(
      ([label, value]) => `${label}：${green(HtmlUtil.escape(String(value)))}`,
    );
    this.rankHtml.innerHTML = first ?? '';
    this.scoreHtml.innerHTML = second ?? '';
  }

  private showTime(): void {
    this.timeHtml.innerHTML = this.timeText();
  }
}
