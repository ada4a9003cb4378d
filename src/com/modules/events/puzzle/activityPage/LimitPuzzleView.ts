/*
 * Lays out the puzzle page and turns taps on pieces into requests. The pieces are built once, and
 * Refresh then redraws them with costs, progress, missions and round markers from
 * PuzzleDataCenter. A tap changes nothing on the page itself: it only sends the request, and the
 * piece brightens when a refresh finds its id among the lit ones.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ActSubType } from '#core/constants/ActSubType';
import { EventType } from '#engine/core/EventType';
import { Image } from '#engine/ui/Image';
import { GoodsManager } from '#modules/items/bag/GoodsManager';
import { LimitPuzzleViewUI } from '#res/puzzle/LimitPuzzleViewUI';
import { UIProgressBar } from '#ui/controls/UIProgressBar';
import { UIList } from '#ui/lists/UIList';
import { GameSoundManager } from '#ui/sound/GameSoundManager';
import { MusicUtil } from '#ui/sound/MusicUtil';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { ActivityPage } from '../../timeActivity/ActivityPage.ts';
import { PuzzleDataCenter } from '../PuzzleDataCenter.ts';
import { LimitPuzzleBarItem } from '../view/LimitPuzzleBarItem.ts';
import { LimitPuzzleGoodsItem } from '../view/LimitPuzzleGoodsItem.ts';
import { LimitPuzzleTaskItem } from '../view/LimitPuzzleTaskItem.ts';

const columns = 5;
/**
 * PuzzleDataCenter counts pieces by the size of the config table, so this number has to agree with
 * it.
 */
const pieces = 15;
const pieceSize = 126;
const darkAlpha = 0.35;

/** The puzzle: a tap on a dark piece lights it, for an item of its column. */
export class LimitPuzzleView extends ActivityPage(LimitPuzzleViewUI) {
  static readonly subTypes = [ActSubType.PUZZLE];
  private pieces!: readonly Image[];
  private goods!: UIList<LimitPuzzleGoodsItem>;
  private missions!: UIList<LimitPuzzleTaskItem>;
  private progress!: UIProgressBar;
  private markers!: LimitPuzzleBarItem[];

  protected override initUI(): void {
    this.markers = [];
    this.pieces = Array.from({ length: pieces }, (_, index) => {
      const piece = this.boxItem.addChild(new Image(`activity/puzzle_${index + 1}.png`));
      // Places run row by row: index 7 is column 2 of row 1, at x 252 and y 126.
      piece.pos((index % columns) * pieceSize, Math.floor(index / columns) * pieceSize);
      piece.size(pieceSize, pieceSize);
      // Piece ids start at 1, as do the picture names, while the array starts at 0; Refresh adds
      // the same 1.
      piece.on(EventType.CLICK, this, this.light, [index + 1]);
      return piece;
    });
    this.goods = UIList.SetUIList(this, this.boxPuzzle, LimitPuzzleGoodsItem);
    this.missions = UIList.SetUIList(this, this.boxTaskIten, LimitPuzzleTaskItem);
    this.missions.keepPlacesBy(({ id }) => id);
    this.missions.SetSpace(0, 4);
    this.progress = UIProgressBar.SetUIProgressBar(this, this.expBar, '');
  }

  protected override get endTime(): number {
    return PuzzleDataCenter.instance.info?.end_time ?? 0;
  }

  protected override Refresh(): void {
    super.Refresh();
    const { info, missionList, progress } = PuzzleDataCenter.instance;
    // Without info no id is found, so the whole picture stays dark.
    for (const [index, piece] of this.pieces.entries()) piece.alpha = info?.ids.includes(index + 1) ? 1 : darkAlpha;
    // The table is grouped by column, and the first row's item stands for its column. A column
    // without rows yields an empty array, which flatMap drops.
    this.goods.array = [...ConfigManager.cfg_time_activity_puzzleCache.values()].flatMap((column) => {
      return [...column.values()][0]?.cost_item ?? [];
    });
    // The maximum is kept at 1 or more, since there are no rounds, and so a total of 0, until the
    // reward id is known.
    this.progress.SetValue(progress.lit, Math.max(1, progress.all));
    this.labRound.text = info ? `当前第${info.round}轮` : '';
    this.missions.array = missionList;
    this.showRounds();
  }

  /** Puts the reward of each round where the round ends on the bar. */
  private showRounds(): void {
    const { rounds } = PuzzleDataCenter.instance;
    for (const [index, round] of rounds.entries()) {
      // Markers are made on first need and reused by later refreshes, so that repeated calls do
      // not pile up children on the bar.
      this.markers[index] ??= this.barBox.addChild(new LimitPuzzleBarItem());
      this.markers[index].setData(round);
      // Centres the marker on the end of its round: on a bar 500 wide with 5 rounds, a marker 40
      // wide gets x 80 for the first round and 480 for the last.
      this.markers[index].x = (this.barBox.width * (index + 1)) / rounds.length - this.markers[index].width / 2;
    }
  }

  /**
   * Sends the request only for a piece that has an item in the table, is still dark and can be
   * paid for with at least one of that item. Without the item, its tip is shown instead of a
   * request.
   */
  private light(piece: number): void {
    const { instance: puzzle } = PuzzleDataCenter;
    const item = ConfigManager.cfg_time_activity_puzzle_allCache.get(piece)?.cost_item;
    // Until info has arrived it is unknown which pieces are lit, so taps do nothing.
    if (!item || !puzzle.info || puzzle.info.ids.includes(piece)) return;
    if (GoodsManager.instance.GetGoodsNumByTypeId(item) > 0) {
      GameSoundManager.instance.musicIdPlay(MusicUtil.XING_TU_ACT_POINT);
      puzzle.m_puzzle_activity_light_up_tos(piece, item);
    } else TipsUtil.ShowPathTypeIdToTips(item, true);
  }
}
