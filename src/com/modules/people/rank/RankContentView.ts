import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { RankKeys } from '#core/constants/RankKeys';
import { roleState } from '#core/roleState';
import { ColorUtil } from '#core/util/ColorUtil';
import { DateUtil } from '#core/util/DateUtil';
import { RankContentViewUI } from '#res/rank/RankContentViewUI';
import { UIHTMLDiv } from '#ui/controls/UIHTMLDiv';
import { drawReading } from '#ui/dialogs/drawReading';
import { UIList } from '#ui/lists/UIList';
import type { AnyItemView } from '#ui/lists/UIListItemData';
import { captionOf, endTimeOf, ownValueOf } from './figures.ts';
import { RankDataCenter } from './RankDataCenter.ts';
import { ownServer, type RankVO } from './RankVO.ts';
import { RankListItem } from './view/RankListItem.ts';

const unranked = '未上榜';
/** The help page about the rewards of ranking lists. */
const helpPage = 133;
const belowDescription = 18;
/** How high the foot is: with the player's own line only, and with a description of the list. */
const footHeights = { usual: 64, described: 104 };

/** A ranking list with the player's own place. */
export class RankContentView extends RankContentViewUI {
  /** Who is ranked in the lists: the players of this server, or those of its group. */
  serverType!: number;
  /** The key of the list to show; 0 for any list that comes. */
  protected key!: number;
  protected rows!: UIList<AnyItemView>;
  /** What the player has reached, as the list tells it. */
  private reached!: string;

  protected override initData(): void {
    this.serverType = ownServer;
    this.key = 0;
    this.reached = '';
  }

  protected get rowType(): new () => AnyItemView {
    return RankListItem;
  }

  protected override initUI(): void {
    this.rows = UIList.SetUIList(this, this.listBox, this.rowType);
    this.rows.SetSpace(0, 4);
    const help = () => this.dispatchEvent(ModuleCommand.OPEN_HELP_DIALOG, helpPage);
    this.emptyView.UpdateInfo('排行榜暂时没有数据哦~', true, '奖励说明', this, help);
    UIHTMLDiv.SetUIHTMLDiv(this.descHtml, 20, ColorUtil.FONT_WHITE2, 6);
    this.describe('');
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.UPDATE_RANK_LIST_DIALOG, this, this.updateView);
    // Among legions, the player's place is that of his own.
    for (const event of [ModuleCommand.JOIN_FAMILY, ModuleCommand.ON_QUIT_FAMILY]) {
      this.addEventListener(event, this, this.askAnew);
    }
  }

  override onOpen(): void {}

  /** Shows the list that the client knows, and asks for the newest one. The page keeps it up to date from then on. */
  showList(key: number): void {
    if (key === this.key) return;
    this.setKey(key);
    this.showKnown();
    this.askFor(key);
  }

  /** What the server has told last. */
  protected get known(): RankVO | undefined {
    return RankDataCenter.instance.getRankVoByID(this.key, this.serverType);
  }

  protected showKnown(): void {
    if (this.known) this.updateView(this.known);
  }

  protected askFor(key: number): void {
    // Red packets are the legion's own affair.
    if (key === RankKeys.RANK_KEY_FAMILY_RED_PACK) this.dispatchEvent(ModuleCommand.REQUEST_FAMILY_RANKING_TOS, key);
    else RankDataCenter.instance.m_ranking_list_tos(key, this.serverType);
  }

  setKey(key: number): void {
    this.key = key;
    this.describe(ConfigManager.cfg_rank_descStringCache.get(key) ?? '');
  }

  protected describe(text: string): void {
    const { descHtml } = this;
    descHtml.innerHTML = ColorUtil.ReplaceAttrHtml(text, true, ColorUtil.TOTAL_GREEN);
    const described = Math.max(footHeights.described, descHtml.y + descHtml.height + belowDescription);
    const foot = text ? described : footHeights.usual;
    this.footBox.height = foot;
    this.paper.bottom = foot + 8;
    this.listBox.bottom = foot + 26;
    this.emptyView.centerY = -this.paper.bottom / 2;
  }

  private askAnew(): void {
    if (this.key !== 0) this.askFor(this.key);
  }

  updateView(list: RankVO | null): void {
    if (this.key !== 0 && list?.rank_key !== this.key) return;
    const isEmpty = !list?.item_list_length;
    this.emptyView.visible = isEmpty;
    this.rows.visible = !isEmpty;
    if (!list || isEmpty) {
      this.indexTxt.text = unranked;
      this.showOwnValue('', '');
      return;
    }
    const { rank_key: key } = list;
    this.rows.array = list.item_list;
    this.showOwnPlace(key, RankKeys.isRankFamilyAll(key));
    drawReading(
      this.posTxt,
      () => {
        this.reached = ownValueOf(list);
      },
      () => this.follow(),
    );
    this.showOwnValue(captionOf(key), this.reached);
    this.countDown(key);
  }

  /** Asks for the list again if the player's own value has changed, as his place may have, too. */
  private follow(): void {
    if (this.known && ownValueOf(this.known) !== this.reached) this.askAnew();
  }

  protected showOwnPlace(key: number, isOfLegion: boolean): void {
    this.myPosNameLab.text = isOfLegion ? '我的军团：' : '我的排名：';
    this.indexTxt.text = String(RankDataCenter.instance.ownPlaceIn(key, this.serverType) || unranked);
  }

  /** Shows what the player is ranked by. Caption and value only show together. */
  protected showOwnValue(caption: string, value: string): void {
    const isKnown = caption !== '' && value !== '';
    this.posNameTxt.text = isKnown ? `${caption}：` : '';
    this.posTxt.text = isKnown ? value : '';
  }

  /** Shows the time that is left to lists that end, such as those of bosses. */
  protected countDown(key: number): void {
    const hasEnd = endTimeOf(key) !== undefined;
    this.posNameTxt2.text = hasEnd ? '剩余时间：' : '';
    this.posTxt2.text = '';
    this.timer.clear(this, this.RefreshTime);
    if (!hasEnd) return;
    this.timer.loop(1000, this, this.RefreshTime, [key]);
    this.RefreshTime(key);
  }

  private RefreshTime(key: number): void {
    const left = (endTimeOf(key) ?? 0) - roleState.serverTimeSeconds;
    this.posTxt2.text = left < 0 ? '活动已结束' : DateUtil.GetDHMS(left);
  }
}
