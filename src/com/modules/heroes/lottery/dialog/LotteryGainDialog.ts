import { ConfigManager } from '#core/config/ConfigManager';
import { ESkeletonType } from '#core/constants/ESkeletonType';
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { UrlConfig } from '#core/UrlConfig';
import { EventType } from '#engine/core/EventType';
import { ease } from '#engine/core/ease';
import type { StageEvent } from '#engine/core/StageEvent';
import { Tween } from '#engine/core/Tween';
import type { Sprite } from '#engine/display/Sprite';
import { engine } from '#engine/Engine';
import type { Box } from '#engine/ui/Box';
import { GoodsManager } from '#modules/items/bag/GoodsManager';
import { GuideMgr } from '#modules/start/guide/GuideMgr';
import { LotteryGainPanelUI } from '#res/lottery/LotteryGainPanelUI';
import type { GSkeleton } from '#ui/animation/GSkeleton';
import { T8AnimGrpManager } from '#ui/animation/T8AnimGrpManager';
import { showPayable } from '#ui/controls/showPayable';
import { BaseDialog } from '#ui/dialogs/BaseDialog';
import { PopUpWindows } from '#ui/dialogs/PopUpWindows';
import { GameUtil } from '#ui/GameUtil';
import { GameSoundManager } from '#ui/sound/GameSoundManager';
import { MusicUtil } from '#ui/sound/MusicUtil';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { preloadHeroPage } from '../../hero/heroLands.ts';
import { costOf, giftOf, promiseOf } from '../drawTerms.ts';
import { LotteryDataCenter } from '../LotteryDataCenter.ts';
import type { DrawResult } from '../LotteryGainVO.ts';
import { lotteryHooks } from '../lotteryHooks.ts';
import { DrawTimes } from '../lotteryMessages.ts';
import { LotteryGainItem } from '../view/LotteryGainItem.ts';

const { TYPE_HERO_ACT_LOTTERY, TYPE_THOUSAND_LOTTERY } = LotteryDataCenter;

/** The boxes of ten results in the order in which they fly in, each with the x that it comes from. */
const flight: readonly (readonly [box: number, fromX: number])[] = [
  [10, 400],
  [3, 400],
  [7, 587],
  [5, 131],
  [9, 200],
  [1, 587],
  [8, 587],
  [6, 131],
  [4, 131],
  [2, 200],
];
/** Up to five results stand in the middle of their rows. */
const boxesOfFive = [1, 2, 3, 5, 6];
const belowScreen = 1800;

/** How far cards turn when they have landed, and how long that takes. */
const wobble = { degrees: -15, ms: 300 };

const flyInMs = 600;
const titleMs = 500;
const stepMs = 600;
const heroShowMs = 2200;

/**
 * Reveals what draws have brought, card by card; heroes step forward in their own dialog, and the reveal waits for it.
 * Drawing again shows the new results in the same dialog.
 */
export class LotteryGainDialog extends LotteryGainPanelUI {
  private result: DrawResult | null = null;
  /** The cards by their boxes. Each is made when its box is first filled. */
  private cards: Map<Box, LotteryGainItem> = new Map();
  private shown: LotteryGainItem[] = [];
  /** The card to turn next. */
  private next = 0;
  private isPlayEnd = false;
  /** Whether a hero has been drawn who still has to step forward. */
  private isHeroDue = false;
  private homes!: ReadonlyMap<Box, { x: number; y: number }>;
  private seal: GSkeleton | null = null;
  private okPlace!: number;

  protected override initData(): void {
    this.panelBgURL = UrlConfig.getResUIUrl('lottery', 'lottery_bg_2.png');
    this.isTopDialog = true;
    this.isChangeTopGoodsShow = true;
    // The bar with the player's goods must not tell what still lies face down, not even while this dialog loads.
    this.isInSuspense = true;
  }

  protected override initUI(): void {
    this.homes = new Map([...this.boxes, this.boxCenter].map((box) => [box, { x: box.x, y: box.y }]));
    this.okPlace = this.btnOk.x;
    engine.stage.moving.add(this);
    GuideMgr.ins.hideWhileOpen(this);
  }

  private get boxes(): Box[] {
    return flight.map((_, index) => this.getChildByName(`box${index + 1}`) as Box);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnOk, () => this.close());
    this.addOnClick(this, this.btnAgain, this.onLotteryAgain);
    this.addOnClick(this, this.btnSkip, this.skipAnimation);
    this.addOnClick(this, this.cbSkip, this.onSkipSetting);
    this.on(EventType.CLICK, this, ({ target }: StageEvent) => target === this && this.hurry());
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.ON_HERO_SHOW_DIALOG_CLOSE, this, this.goOn);
    this.addEventListener(ModuleCommand.SHOW_UI_SHOUYINTUPO, this, this.showSeal);
  }

  override onOpen(result: DrawResult | null): void {
    if (!result || !this.isViewBuilt) return;
    this.stopReveal();
    this.result = result;
    this.isPlayEnd = this.isHeroDue = false;
    this.isInSuspense = true;
    this.next = 0;
    this.showEnd(false);
    this.btnSkip.visible = this.cbSkip.visible = false;
    this.cbSkip.selected = LotteryDataCenter.checkIsSkip(result.lottery_type);
    this.btnAgain.label = `再招募${result.times_type}次`;
    this.Refresh();
    this.showCards(result);
    this.prepareNextHero();
    this.timer.once(flyInMs, this, this.showData);
    BaseDialog.refreshShowItem();
  }

  /**
   * Shows or hides what belongs to the end of the reveal. The thousand recruit has no price, and can't be repeated
   * here.
   */
  private showEnd(isEnd: boolean): void {
    for (const part of [this.btnOk, this.txtSendTip, this.imgTip]) part.visible = isEnd;
    for (const part of [this.btnAgain, this.txtItemNum, this.imgItemIcon]) part.visible = isEnd && !this.isThousand;
  }

  private get isThousand(): boolean {
    return this.result?.lottery_type === TYPE_THOUSAND_LOTTERY;
  }

  // ---- cards ----

  private showCards({ gains, times_type }: DrawResult): void {
    const isOne = times_type === 1;
    for (const box of this.homes.keys()) box.visible = false;
    const all = this.boxes;
    const few = boxesOfFive.map((number) => all[number - 1]);
    const several = gains.length > few.length ? all : few;
    const boxes = isOne ? [this.boxCenter] : several;
    this.shown = gains.slice(0, boxes.length).map((gain, index) => {
      const card = this.cardIn(boxes[index]);
      card.showGain(gain);
      return card;
    });
    if (isOne) this.flyIn(this.boxCenter, this.boxCenter.x, 100, 350);
    else for (const [order, [number, fromX]] of flight.entries()) this.flyInOrder(all[number - 1], fromX, order);
  }

  private cardIn(box: Box): LotteryGainItem {
    let card = this.cards.get(box);
    if (!card) {
      card = box.addChild(new LotteryGainItem());
      const [x, y] = [card.width / 2, card.height / 2];
      card.pivot(x, y).pos(x, y);
      this.cards.set(box, card);
    }
    box.visible = true;
    return card;
  }

  private flyInOrder(box: Box, fromX: number, order: number): void {
    box.zOrder = order;
    const way = belowScreen - this.homes.get(box)!.y;
    const card = this.cards.get(box);
    if (card) stopWobble(card);
    this.flyIn(box, fromX, 100 + 40 * order, way / 3 + 40 * order, card && (() => wobbleOnce(card)));
  }

  private flyIn(box: Box, fromX: number, delay: number, ms: number, onComplete?: () => void): void {
    const home = this.homes.get(box)!;
    Tween.clearAll(box);
    box.pos(fromX, belowScreen);
    Tween.to(box, home, ms, { delay, onComplete });
  }

  // ---- reveal ----

  private showData(): void {
    const { lottery_type, times_type } = this.result!;
    if (!this.isThousand) {
      const gift = giftOf(lottery_type);
      const name = ConfigManager.cfg_itemCache.get(gift?.typeId ?? 0)?.name ?? '';
      this.txtSendTip.text = gift ? `召唤成功，赠送${gift.num * times_type}${name}` : '';
    }
    this.htmlTip.innerHTML = this.isThousand ? '' : promiseOf(lottery_type);
    this.showTitle();
    this.ShowEffect('lottery', this.titleLight, true);
    this.timer.once(titleMs, this, this.start);
  }

  /** Brings the title in once: it stays for further draws. */
  private showTitle(): void {
    if (this.imgTitle.visible) return;
    this.imgTitle.visible = true;
    this.imgTitle.scale(3);
    Tween.to(this.imgTitle, { scaleX: 1, scaleY: 1 }, 200);
  }

  private start(): void {
    if (this.cbSkip.selected) {
      this.skipAnimation();
      return;
    }
    this.btnSkip.visible = this.maySkip;
    this.goOn();
  }

  private get maySkip(): boolean {
    return this.isThousand || LotteryDataCenter.isCanSkip(this.result!.lottery_type);
  }

  /** Turns the next card in a moment. */
  private goOn(): void {
    this.isHeroDue = false;
    if (!this.isPlayEnd && this.result) this.timer.once(stepMs, this, this.turnNext);
  }

  private turnNext(): void {
    const card = this.shown[this.next++];
    if (!card) {
      this.end();
      return;
    }
    card.turn();
    const hero = card.isHero ? card.gainVO!.type_id : 0;
    // A hero whom the tables lack can't be revealed.
    const type = ConfigManager.cfg_hero_baseCache.get(hero);
    if (!type) {
      this.goOn();
      return;
    }
    this.isHeroDue = true;
    this.timer.once(heroShowMs, this, this.showHero, [hero]);
    this.prepareNextHero();
  }

  /**
   * Loads what the next hero needs while the cards before his are turned: a page that is still loading would lie over
   * his card.
   */
  private prepareNextHero(): void {
    const type_id = this.shown.slice(this.next).find(({ isHero }) => isHero)?.gainVO?.type_id ?? 0;
    const type = ConfigManager.cfg_hero_baseCache.get(type_id);
    if (!type) return;
    T8AnimGrpManager.ins.preloadAnimation(type.skin_half, ESkeletonType.MODEL_LIHUI);
    preloadHeroPage(type_id);
  }

  /**
   * Reveals a hero on a page of his own. As that covers the button that skips, it has one itself while more cards wait.
   */
  private showHero(heroType: number): void {
    const mayPassOver = this.maySkip && this.next < this.shown.length;
    TipsUtil.showHeroGainDialog(heroType, undefined, mayPassOver ? () => this.skipAnimation() : null);
  }

  /** A seal breaks over a hero's card. */
  private showSeal(card: LotteryGainItem): void {
    const box = card.parent as Box;
    const { scaleX: scale } = box;
    this.seal ??= GameUtil.createAndShowSkeleton('ui_shouyintupo', ESkeletonType.UI_EFFECT, this, { isLoop: false });
    this.seal.zOrder = 100;
    this.seal.visible = true;
    this.seal.pos(box.x + (card.width / 2) * scale, box.y + (card.height / 2) * scale);
    this.seal.scale(scale);
    this.seal.PlayActionByIndex(0, false);
  }

  private end(): void {
    this.isPlayEnd = true;
    this.endSuspense();
    this.btnSkip.visible = false;
    this.btnOk.x = this.isThousand ? (this.width - this.btnOk.width) / 2 : this.okPlace;
    this.showEnd(true);
    this.cbSkip.visible = LotteryDataCenter.isCanSkip(this.result!.lottery_type);
    for (const part of [this.btnOk, this.btnAgain, this.txtSendTip]) drop(part);
  }

  /** Turns all cards at once. Heroes get no pages of their own then. */
  private skipAnimation(): void {
    this.stopReveal();
    for (const card of this.shown) card.skipAnimation();
    const hasHero = this.shown.some(({ isHero }) => isHero);
    GameSoundManager.instance.musicIdPlay(hasHero ? MusicUtil.LOTTERY_GAIN : MusicUtil.GOODS);
    this.end();
  }

  /** A tap beside the dialog, or Escape, first turns all cards: nothing else tells what the draw has brought. */
  override tappedBeside(): void {
    if (this.isPlayEnd) super.tappedBeside();
    else if (this.btnSkip.visible) this.skipAnimation();
    else this.hurry();
  }

  /** Whoever taps while cards lie face down sees them at once, up to the next hero: he steps forward all the same. */
  private hurry(): void {
    if (this.isPlayEnd || this.isHeroDue || !this.result) return;
    this.showData();
    this.start();
    while (!this.isPlayEnd && !this.isHeroDue) this.turnNext();
    for (const step of [this.showData, this.start, this.turnNext]) this.timer.clear(this, step);
  }

  private stopReveal(): void {
    PopUpWindows.removePopUpWindowVO(ModuleCommand.OPEN_HERO_SHOW_DIALOG);
    // The page of a hero may still be loading: when it closes later, the next card would turn.
    this.dispatchEvent(ModuleCommand.CLOSE_HERO_SHOW_DIALOG);
    for (const step of [this.showData, this.start, this.turnNext, this.showHero]) this.timer.clear(this, step);
    if (this.seal) this.seal.visible = false;
  }

  // ---- cost, and drawing again ----

  protected override Refresh(): void {
    const { lottery_type, times_type } = this.result ?? {};
    const cost = costOf(lottery_type ?? -1, times_type ?? 1);
    if (!cost) return;
    const held = GoodsManager.instance.GetGoodsNumByTypeId(cost.typeId);
    const isFree = times_type === 1 && LotteryDataCenter.instance.freeDrawsLeft(lottery_type!) > 0;
    this.txtItemNum.text = isFree ? '免费' : `${held}/${cost.num}`;
    showPayable(this.txtItemNum, this.btnAgain, isFree || held >= cost.num);
    this.imgItemIcon.skin = UrlConfig.getGoodsIconByTypeId(cost.typeId);
  }

  override getShowItemID1(): number {
    const cost = this.result && costOf(this.result.lottery_type, 10);
    return cost?.typeId ?? GameConst.ITEM_TYPE_SILVER;
  }

  private onLotteryAgain(): void {
    const { lottery_type, times_type } = this.result!;
    if (lottery_type === TYPE_HERO_ACT_LOTTERY) lotteryHooks.heroAct.draw(times_type);
    else LotteryDataCenter.instance.m_lottery_start_tos(lottery_type, times_type === 1 ? DrawTimes.One : DrawTimes.Ten);
  }

  private onSkipSetting(): void {
    LotteryDataCenter.setLotterySkip(this.result!.lottery_type, this.cbSkip.selected);
  }

  protected override onClose(): void {
    this.stopReveal();
    if (this.result) LotteryDataCenter.asyncLotterySkip(this.result.lottery_type, this.cbSkip.selected);
    this.dispatchEvent(ModuleCommand.ON_LOTTERY_GAIN_DIALOG_CLOSE);
  }
}

function wobbleOnce(card: Sprite): void {
  const onComplete = () => void Tween.to(card, { rotation: 0 }, wobble.ms);
  Tween.to(card, { rotation: wobble.degrees }, wobble.ms, { onComplete });
}

function stopWobble(card: Sprite): void {
  Tween.clearAll(card);
  card.rotation = 0;
}

/** Lets a part fall a little way into its place. */
function drop(part: Sprite): void {
  Tween.clearAll(part);
  const { y } = part;
  part.y = y - 20;
  Tween.to(part, { y }, 150, { ease: ease.sineOut });
}
