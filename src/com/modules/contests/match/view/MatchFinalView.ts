import { ModuleCommand } from '#core/constants/ModuleCommand';
import { roleState } from '#core/roleState';
import { DateUtil } from '#core/util/DateUtil';
import type { Button } from '#engine/ui/Button';
import type { Image } from '#engine/ui/Image';
import { MatchFinalViewUI } from '#res/match/MatchFinalViewUI';
import { numberedParts } from '#ui/controls/numberedParts';
import { MatchDataCenter } from '../MatchDataCenter.ts';
import type { m_arena_match_finals_toc } from '../matchMessages.ts';
import type { MatchHeadItem } from './MatchHeadItem.ts';

/**
 * The games in the order of their buttons. `places` are the heads of the two players; the winner of the n-th game gets
 * the n-th head behind the first eight.
 */
const games = [
  { id: 1, places: [0, 1] },
  { id: 4, places: [2, 3] },
  { id: 2, places: [4, 5] },
  { id: 3, places: [6, 7] },
  { id: 5, places: [8, 9] },
  { id: 6, places: [10, 11] },
  { id: 7, places: [12, 13] },
] as const;
const lastGame = 7;
const playerCount = 8;

const refreshMs = 5000;
const lineHeight = 24;
/** How far the first and the last name stay from the edges of the screen. */
const sideRoom = 10;

/** The finals as a tree: eight players at first, and the champion at the top. */
export class MatchFinalView extends MatchFinalViewUI {
  private heads!: MatchHeadItem[];
  private buttons!: Button[];
  /** The lines from each head to that of the game's winner. A line is lit when its player has won. */
  private ways!: Image[];
  private nextTime!: number;
  /** Whether the champion is known. */
  private isDecided!: boolean;

  /** Which finals are shown: 0 for those of today, 1 for those of the last match. */
  protected get type(): number {
    return 0;
  }

  protected override initData(): void {
    this.nextTime = 0;
    this.isDecided = false;
  }

  protected override initUI(): void {
    this.heads = numberedParts(this, 'head', playerCount + games.length);
    this.makeRoomForNames();
    this.buttons = numberedParts(this, 'game', games.length);
    this.ways = numberedParts(this, 'way', 2 * games.length);
    this.ShowEffectCenter('match_guanjun', this.throne, true);
  }

  /** Puts every second name a line lower, and keeps the outer ones on the screen: long names would cover each other. */
  private makeRoomForNames(): void {
    const names = this.heads.slice(0, playerCount).map(({ roleNzme }) => roleNzme);
    for (const [place, name] of names.entries()) if (place % 2 === 1) name.y += lineHeight;
    const [first, last] = [names[0], names.at(-1)!];
    first.width = last.width = 130;
    first.align = 'left';
    first.x = sideRoom;
    last.align = 'right';
    last.x = this.heads[0].width - last.width - sideRoom;
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.ARENA_MATCH_FINALS, this, this.UpdateData);
    if (this.type === 0) this.timer.loop(refreshMs, this, this.refreshFinals);
    this.timer.loop(300, this, this.showCountdown);
  }

  protected override addClick(): void {
    for (const [index, { id }] of games.entries()) {
      this.addOnClick(this, this.buttons[index], () =>
        this.dispatchEvent(ModuleCommand.OPEN_INFO_DIALOG, { id, type: this.type }),
      );
    }
  }

  override onOpen(): void {
    MatchDataCenter.instance.m_arena_match_finals_tos(this.type);
  }

  /** Asks for the newest games until there is a champion, even after the end of the match. */
  private refreshFinals(): void {
    if (this.visible && !this.isDecided && !MatchDataCenter.instance.isBeforeFinals) this.onOpen();
  }

  private UpdateData({ type, time, game_log }: m_arena_match_finals_toc): void {
    if (type !== this.type) return;
    this.nextTime = time;
    this.isDecided = game_log.some(({ id, win_role }) => id === lastGame && win_role.role_id > 0);
    for (const [index, { id, places }] of games.entries()) {
      const game = game_log.find((log) => log.id === id);
      if (!game) continue;
      const { left_role, right_role, win_role } = game;
      this.heads[playerCount + index].setData(win_role);
      for (const [side, role] of [left_role, right_role].entries()) {
        const place = places[side];
        // The winner of an earlier game stays in sight until the server has paired the next one.
        if (role.role_id > 0 || place < playerCount) this.heads[place].setData(role, win_role.role_id);
        this.ways[place].visible = role.role_id > 0 && role.role_id === win_role.role_id;
      }
      this.showGame(this.buttons[index], left_role.role_id > 0 && right_role.role_id > 0, win_role.role_id > 0);
    }
  }

  /** Shows the button of a game: crossed swords as long as it goes on, then a way to its fights. */
  private showGame(button: Button, isKnown: boolean, isOver: boolean): void {
    button.visible = isKnown;
    button.skin = isOver ? 'match/lock_iocn.png' : '';
    if (isOver) button.getChildByName('jian')?.destroy();
    else if (isKnown) this.ShowEffectCenter('jian', button, true).scale(0.6);
  }

  private showCountdown(): void {
    const seconds = this.nextTime - roleState.serverTimeSeconds;
    const isWaiting = this.type === 0 && seconds >= 0;
    this.nextTimeTxt.text = isWaiting ? `下一场比赛：${DateUtil.GetHMS(seconds)}` : '';
  }
}

export class MatchLastFinalView extends MatchFinalView {
  protected override get type(): number {
    return 1;
  }
}
