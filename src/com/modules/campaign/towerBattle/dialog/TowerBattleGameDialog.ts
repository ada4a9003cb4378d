import { ModuleCommand } from '#core/constants/ModuleCommand';
import { UrlConfig } from '#core/UrlConfig';
import { StringUtil } from '#core/util/StringUtil';
import { EventType } from '#engine/core/EventType';
import type { StageEvent } from '#engine/core/StageEvent';
import { Tween } from '#engine/core/Tween';
import { middleOf } from '#engine/display/middleOf';
import type { Sprite } from '#engine/display/Sprite';
import { Point } from '#engine/geom/Point';
import { leastDrag } from '#engine/input/leastDrag';
import { GuideConst } from '#modules/start/guide/GuideConst';
import { TowerBattleGameDialogUI } from '#res/towerBattle/TowerBattleGameDialogUI';
import { followPointer } from '#ui/controls/followPointer';
import type { AlertDialog } from '#ui/dialogs/AlertDialog';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { FigureType, TowerGame } from '../TowerGame.ts';
import { GuideSweep } from '../view/GuideSweep.ts';
import { TowerBattleFloorItemModel } from '../view/TowerBattleFloorItemModel.ts';
import { TowerBattleHouseItem, takeOutMs } from '../view/TowerBattleHouseItem.ts';
import { TowerResult } from './TowerBattleEndDialog.ts';

const houses = { left: 2, step: 240 };
/** Distance from the middle of the screen to the ground on which the houses stand. */
const groundBelowMiddle = 456;
const fightMs = 1500;
const scrollMs = 500;
const flightMs = 1000;
/** While the piece is held so near to a side of the screen, the houses scroll to that side. */
const edge = { width: 90, step: 10, everyMs: 20 };

/** A level of the tower game: the player drags his piece from floor to floor. */
export class TowerBattleGameDialog extends TowerBattleGameDialogUI {
  private level!: number;
  private game!: TowerGame;
  private views: readonly TowerBattleHouseItem[] = [];
  private piece!: TowerBattleFloorItemModel;
  /** A fight goes on, or the level is over. */
  private isBusy!: boolean;
  private isHeld!: boolean;
  private heldAt!: number;
  private isDragged!: boolean;
  private hand: GuideSweep | null = null;
  /** The open question whether the player wants to leave. A fight goes on meanwhile. */
  private question: AlertDialog | null = null;

  protected override initData(level: number): void {
    this.resName = [UrlConfig.TOWER_BATTLE, UrlConfig.getResUIUrl('towerBattle', 'battle_bg.png')];
    this.isFullScreen = this.isTopDialog = true;
    this.level = level;
  }

  protected override initUI(): void {
    this.levelLabel.text = `第${StringUtil.numberToCN(this.level)}关`;
    this.start();
  }

  protected override addClick(): void {
    this.addOnClick(this, this.closeBtn, () => {
      if (this.refusesInGuide()) return;
      // The level is already won: the result comes without waiting for the piece to fly away.
      if (this.game.isWon) this.showResult(TowerResult.won);
      else this.question = TipsUtil.showDialog(this, '现在返回将重置本关进度。', '提示', this.close);
    });
    this.addOnClick(this, this.restBtn, () => {
      if (!this.refusesInGuide() && !this.isBusy && !this.isHeld) this.start();
    });
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.DEVICE_WH_CHANGE, this, this.placeHouses);
    this.addEventListener(ModuleCommand.END_GUIDE_GIRL_DIALOG, this, () => {
      if (GuideConst.isTowerGuide) this.showTheWay();
    });
  }

  private refusesInGuide(): boolean {
    if (GuideConst.isTowerGuide) TipsUtil.showTips('请按指引操作!');
    return GuideConst.isTowerGuide;
  }

  /** A hand shows how to drag the piece to the easiest room. */
  private showTheWay(): void {
    const rooms = this.game.houses.flatMap(({ floors }) => floors).filter(({ figures }) => figures.length > 0);
    const [easiest] = rooms.sort((a, b) => a.figures.at(-1)!.value - b.figures.at(-1)!.value);
    if (!easiest || this.isHeld) return;
    const placeOf = (node: Sprite) => this.globalToLocal(middleOf(node));
    this.hand?.destroy();
    this.hand = this.addChild(new GuideSweep(placeOf(this.piece), placeOf(this.floorOf(easiest))));
  }

  private start(): void {
    this.game = new TowerGame(this.level);
    this.isBusy = this.isHeld = false;
    this.town.content.destroyChildren();
    this.views = [this.game.home, ...this.game.houses].map((house) => new TowerBattleHouseItem(house));
    for (const view of this.views) this.town.addChild(view);
    this.placeHouses();
    this.piece = TowerBattleFloorItemModel.ofPlayer();
    this.piece.on(EventType.MOUSE_DOWN, this, this.pickUp);
    this.settle();
    this.town.refresh();
    // The houses may still be scrolling.
    Tween.clearAll(this.town.hScrollBar);
    this.town.hScrollBar.value = 0;
  }

  private placeHouses(): void {
    for (const [index, view] of this.views.entries()) {
      view.pos(houses.left + index * houses.step, this.relativeHeight / 2 + groundBelowMiddle);
    }
  }

  /** Shows houses and piece as the game has them. */
  private settle(): void {
    for (const view of this.views) view.show();
    const { value, size, floor } = this.game.piece;
    this.piece.showPlayer(value, size);
    this.floorOf(floor).take(this.piece);
  }

  private floorOf(floor: TowerGame['piece']['floor']) {
    return this.views.flatMap((view) => view.floorOf(floor) ?? [])[0];
  }

  // ---- the piece under the finger ----

  private pickUp(press: StageEvent): void {
    if (this.isBusy || this.isHeld) return;
    this.isHeld = true;
    // The player knows how to drag: he needs the hand no more.
    this.hand?.destroy();
    this.town.hScrollBar.touchScrollEnable = false;
    const { x, y } = this.globalToLocal(this.piece.localToGlobal(new Point()));
    const finger = this.globalToLocal(new Point(press.stageX, press.stageY));
    const grip = { x: finger.x - x, y: finger.y - y };
    this.addChild(this.piece).pos(x, y);
    this.piece.mouseEnabled = false;
    const onMove = (event: StageEvent) => {
      const place = this.globalToLocal(new Point(event.stageX, event.stageY));
      this.piece.pos(place.x - grip.x, place.y - grip.y);
      this.heldAt = place.x;
      this.isDragged ||= Math.hypot(place.x - finger.x, place.y - finger.y) >= leastDrag;
    };
    this.heldAt = finger.x;
    this.isDragged = false;
    this.timer.loop(edge.everyMs, this, this.moveOn);
    followPointer(this, press, onMove, this.drop.bind(this), this.letGo.bind(this));
  }

  private moveOn(): void {
    const { hScrollBar } = this.town;
    const way = Number(this.heldAt > this.width - edge.width) - Number(this.heldAt < edge.width);
    if (way !== 0) hScrollBar.value += way * edge.step;
  }

  private letGo(): void {
    this.isHeld = false;
    if (this.destroyed) return;
    this.timer.clear(this, this.moveOn);
    this.town.hScrollBar.touchScrollEnable = true;
    this.piece.mouseEnabled = true;
    this.settle();
  }

  private drop({ target }: StageEvent): void {
    const floor = this.isDragged ? this.views.flatMap((view) => view.floorUnder(target) ?? [])[0] : null;
    const losesFloor = floor ? this.game.moveTo(floor) : false;
    this.letGo();
    if (!floor || floor.figures.length === 0) return;
    this.hintBox.visible = false;
    this.isBusy = true;
    this.timer.once(losesFloor ? takeOutMs : 1, this, this.fight);
  }

  // ---- fights ----

  private fight(): void {
    const { floor } = this.game.piece;
    if (floor.figures.at(-1)?.type === FigureType.Weapon) {
      this.piece.celebrate();
    } else {
      this.floorOf(floor).attack();
      this.piece.attack();
    }
    this.timer.once(fightMs, this, this.endFight);
  }

  private endFight(): void {
    const { game } = this;
    const { house } = game.piece.floor;
    if (!game.fight()) {
      this.piece.visible = false;
      this.floorOf(game.piece.floor).rest();
      this.showResult(TowerResult.lost);
      return;
    }
    this.settleAfterVictory();
    if (game.isWon) this.flyAway();
    else if (house.isTaken) this.scrollOn(game.houses.indexOf(house) + 1);
  }

  /** Shows the piece after a victory. It stays in its place: the player has to drag it to the next enemy. */
  private settleAfterVictory(): void {
    const { value, size } = this.game.piece;
    for (const view of this.views) view.show();
    this.piece.showPlayer(value, size);
    this.piece.celebrate();
    this.isBusy = false;
  }

  private scrollOn(houseNumber: number): void {
    const { hScrollBar } = this.town;
    Tween.to(hScrollBar, { value: (hScrollBar.max * houseNumber) / (this.game.houses.length - 1) }, scrollMs);
  }

  private flyAway(): void {
    this.isBusy = true;
    // The question whether to leave is out of date, as the level is won.
    this.question?.close();
    const { x, y } = this.globalToLocal(this.piece.localToGlobal(new Point()));
    this.addChild(this.piece).pos(x, y);
    const onComplete = () => this.showResult(TowerResult.won);
    Tween.to(this.piece, { y: -this.piece.height }, flightMs, { onComplete });
  }

  private showResult(type: number): void {
    this.question?.close();
    this.dispatchEvent(ModuleCommand.OPEN_TOWER_BATTLE_END_DIALOG, { type, gameLevel: this.level });
  }
}
