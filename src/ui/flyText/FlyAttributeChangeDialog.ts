import { ModuleCommand } from '#core/constants/ModuleCommand';
import type { DataOf } from '#core/EventData';
import { LayerManager } from '#core/LayerManager';
import { doings } from '#core/net/Doings';
import type { p_kv } from '#core/net/sharedRecords';
import { Tween } from '#engine/core/Tween';
import type { Sprite } from '#engine/display/Sprite';
import { engine } from '#engine/Engine';
import { Point } from '#engine/geom/Point';
import { dialogs } from '#engine/ui/dialogs';
import { FlyAttributeChangeDialogUI } from '#res/flyFont/FlyAttributeChangeDialogUI';
import { PopUpWindows } from '../dialogs/PopUpWindows.ts';
import { GameSoundManager } from '../sound/GameSoundManager.ts';
import { MusicUtil } from '../sound/MusicUtil.ts';
import { Toast } from '../tips/Toast.ts';
import type { AttributeChange } from '../uiEvents.ts';
import { FlyAttrTipsItem } from './FlyAttrTipsItem.ts';
import { FlyCommonuseItem } from './FlyCommonuseItem.ts';
import { FlyFontVo } from './FlyFontVo.ts';
import { FlySuitItem } from './FlySuitItem.ts';
import { FlyTexts } from './FlyTexts.ts';
import { FlyTitleTipsItem } from './FlyTitleTipsItem.ts';
import { comeUp, shine } from './flyLine.ts';

const linesStayMs = 2100;
const leavingMs = 300;
/** Where a pop-up celebrates, the lines stand above its title. */
const raised = -140;
/** Where a short message stands. */
const messagesY = 235;
/** How far the picture over the title of a result reaches above its band. */
const titleRoom = 20;
/** How far the shade behind the lines reaches beyond them: its edge is soft. */
const shadeMargin = 28;
/** By then a text of what a piece of equipment brings has come, if there is one. */
const textFollowsMs = 200;
const strengthenSound = 2101;

/** Attributes that have changed, in lines that come up in the middle of the screen and go by themselves. */
export class FlyAttributeChangeDialog extends FlyAttributeChangeDialogUI {
  // What equipping has brought, for the next fly text.
  static suitId = 0;
  static suitNum = 0;
  /** The place of the hero who wears it. */
  static breed_pos = 0;
  /** Equipment whose engraving completed a set: its own pop-up follows the fly text. */
  static carveGoods: DataOf<'OPEN_FORGE_CARVE_JI_HUO_DIALOG'> | null = null;

  /** The newest result, as long as it is on the screen. */
  private static band: Sprite | null = null;
  /** Shown, on its way, or gone. */
  private static latest: FlyAttributeChangeDialog | null = null;

  protected dataVo!: FlyFontVo;
  private hasTold = false;
  /** The middle of the lines on the stage, where they have no place of their own. */
  private linesY: number | undefined;
  /** The player's last press before it was wanted. */
  private press = engine.pointer.releases;

  protected override initData(change: AttributeChange | null): void {
    FlyAttributeChangeDialog.latest = this;
    this.mouseEnabled = false;
    this.isShowGuide = false;
    this.isFixedzOrder = true;
    if (change) this.waitForNames(change.data);
  }

  /** Numbers alone would tell nothing. */
  private waitForNames({ listData, origin }: FlyFontVo): void {
    const names = listData.map((attribute) => FlyAttrTipsItem.nameOf(attribute));
    this.resName = [this.resName ?? [], names, origin || []].flat();
  }

  static SetSuit(suitId: number, suitNum: number, breed_pos: number): void {
    Object.assign(FlyAttributeChangeDialog, { suitId, suitNum, breed_pos });
  }

  static setClearSuit(): void {
    FlyAttributeChangeDialog.SetSuit(0, 0, 0);
    FlyAttributeChangeDialog.carveGoods = null;
  }

  /** The text may not come, as for a hero who isn't on the screen: an engraved set is told all the same. */
  static awaitText(): void {
    const { carveGoods } = FlyAttributeChangeDialog;
    const tell = () => carveGoods === FlyAttributeChangeDialog.carveGoods && FlyAttributeChangeDialog.tellRest();
    engine.timer.once(textFollowsMs, null, doings.onThisScreen(tell));
  }

  /** Nothing else celebrates any more: what has waited for that comes now, or after the text that is shown. */
  static tellRest(): void {
    FlyTexts.isAttrAutoFlyPower = true;
    if (FlyAttributeChangeDialog.isTelling) return;
    FlyAttributeChangeDialog.showCarvedSuit();
    if (!PopUpWindows.isShowing) FlyTexts.showFlyPower();
  }

  /** The role's power follows at the end of the text, also of one whose pictures are still on their way. */
  static get isTelling(): boolean {
    const { latest } = FlyAttributeChangeDialog;
    return latest?.destroyed === false && !latest.hasTold;
  }

  private static get shown(): FlyAttributeChangeDialog | null {
    const shown = dialogs.topDialog((dialog) => dialog instanceof FlyAttributeChangeDialog);
    return shown instanceof FlyAttributeChangeDialog ? shown : null;
  }

  /** Queues the pop-up of an engraved set, if one waits; the role's power then comes after it. */
  static showCarvedSuit(): void {
    const { carveGoods } = FlyAttributeChangeDialog;
    if (!carveGoods) return;
    FlyAttributeChangeDialog.carveGoods = null;
    FlyTexts.isAttrAutoFlyPower = false;
    PopUpWindows.setPopUpWindows(ModuleCommand.OPEN_FORGE_CARVE_JI_HUO_DIALOG, carveGoods);
  }

  /** A result comes where the lines stand, or will: they make room for it. */
  static keepOff(band: Sprite): void {
    FlyAttributeChangeDialog.band = band;
    // It has its place then.
    band.timer.frameOnce(1, band, () => FlyAttributeChangeDialog.shown?.makeRoom());
  }

  /** A result opens that tells the same itself. The role's power shows when that has been read. */
  static leaveToResult(): void {
    const latest = FlyAttributeChangeDialog.latest;
    FlyTexts.isAttrAutoFlyPower = false;
    if (latest?.destroyed === false) latest.close();
  }

  /** Also for each new change that comes while an older one is shown: it takes its place. */
  override onOpen({ data, delay }: AttributeChange): void {
    const isNewer = this.dataVo !== undefined;
    if (isNewer) this.press = engine.pointer.releases;
    this.dataVo = data;
    this.reset();
    this.timer.frameLoop(1, this, this.endWithPage);
    this.timer.frameLoop(1, this, this.shadeBehind);
    this.timer.once(delay, this, this.createdItem);
    this.timer.once(delay + linesStayMs - leavingMs, this, this.leave);
    this.timer.once(delay + linesStayMs, this, this.close);
    GameSoundManager.instance.musicIdPlay(MusicUtil.ATTRIBUTE_CHANGES);
    this.zOrder = LayerManager.DIALOG_ZORDE_99992;
  }

  private reset(): void {
    const { effectBox } = this;
    effectBox.destroyChildren();
    Tween.clearAll(effectBox);
    effectBox.pos(0, 0);
    effectBox.alpha = 1;
  }

  // ---- lines ----

  protected createdItem(): void {
    const { place, listData } = this.dataVo;
    if (PopUpWindows.isShowing) this.effectBox.y = raised;
    else if (place) this.beginAt(place);
    this.SetTitle();
    this.SetSuit();
    this.SetMultiple();
    for (const attribute of listData) this.AddItem(new FlyAttrTipsItem()).setData(attribute);
    this.makeRoom();
    const { y, height } = this.effectBox;
    this.linesY = place ? undefined : this.localToGlobal(new Point(0, y + height / 2)).y;
    if (listData.some(({ val }) => val > 0)) this.celebrate();
  }

  /** Whatever is written on the screen below would run through the lines. Where they have a place, nothing is. */
  private shadeBehind(): void {
    const { shade, effectBox } = this;
    shade.visible = effectBox.numChildren > 0 && !this.dataVo.place;
    shade.alpha = effectBox.alpha;
    shade.pos(effectBox.x + (effectBox.width - shade.width) / 2, effectBox.y - shadeMargin);
    shade.height = effectBox.height + 2 * shadeMargin;
  }

  private beginAt(place: Point): void {
    const { x, y } = this.globalToLocal(new Point(place.x, place.y));
    this.effectBox.pos(x - this.effectBox.width / 2, y);
  }

  /**
   * The lines end above messages, and above a result, as far as the screen has room for them. Below messages that stand at
   * its upper edge, they begin.
   */
  private makeRoom(): void {
    const { effectBox, resultY } = this;
    const [highest, messages, belowMessages] = [0, Toast.top, Toast.bottom].map(
      (y) => this.globalToLocal(new Point(0, y)).y,
    );
    const lowest = Math.min(messagesY, messages, resultY) - effectBox.height;
    const isRoomBelow = belowMessages + effectBox.height <= resultY;
    if (lowest < highest && isRoomBelow) effectBox.y = belowMessages;
    else effectBox.y = Math.max(highest, Math.min(effectBox.y, lowest));
  }

  private get resultY(): number {
    const band = FlyAttributeChangeDialog.band;
    if (!band || band.destroyed) return Number.POSITIVE_INFINITY;
    return this.globalToLocal(band.localToGlobal(new Point(0, -titleRoom))).y;
  }

  private SetTitle(): void {
    const { type, origin } = this.dataVo;
    if (origin) this.AddItem(new FlyTitleTipsItem()).titleIcon.skin = origin;
    if (type <= 0) return;
    this.AddItem(new FlyTitleTipsItem()).setData(type);
    if (type === FlyFontVo.TYPE_STRONG) GameSoundManager.instance.musicIdPlay(strengthenSound);
  }

  private SetSuit(): void {
    const { suitId, suitNum } = FlyAttributeChangeDialog;
    if (suitId <= 0 || suitNum <= 0) return;
    this.AddItem(new FlySuitItem()).setData(suitId, suitNum);
    FlyAttributeChangeDialog.suitId = 0;
  }

  /** Shows the lucky strikes, the greatest first. */
  private SetMultiple(): void {
    const strikes = this.dataVo.multiple.filter(({ key }) => key > 0);
    const byKey = (one: p_kv, other: p_kv) => other.key - one.key;
    for (const strike of strikes.sort(byKey)) this.AddItem(new FlyCommonuseItem()).setData(strike);
  }

  private celebrate(): void {
    const { effectBox, glory } = this;
    glory.pos(effectBox.x + effectBox.width / 2, effectBox.y + effectBox.height / 2);
    shine(glory);
  }

  /** Puts a line under the others. */
  protected AddItem<Line extends Sprite>(line: Line): Line {
    comeUp(line, this.effectBox.numChildren);
    line.y = this.effectBox.height;
    return this.effectBox.addChild(line);
  }

  // ---- end ----

  /** Whoever turns to another page has read it. */
  private endWithPage(): void {
    if (doings.hasTurnedSince(this.press)) this.close();
  }

  private leave(): void {
    const { effectBox, dataVo } = this;
    // Lines that have a place of their own stay there: above it stands what they mustn't hide.
    const rise = dataVo.place ? 0 : 100;
    Tween.to(effectBox, { y: effectBox.y - rise, alpha: 0 }, leavingMs);
  }

  override close(type?: string): void {
    this.hasTold = true;
    if (!this.destroyed) this.showFlyPower();
    super.close(type);
  }

  protected showFlyPower(): void {
    FlyAttributeChangeDialog.showCarvedSuit();
    if (PopUpWindows.isShowing) {
      // A pop-up that celebrates lets it come when it goes.
      FlyTexts.isAutoFlyPower = false;
    } else if (FlyTexts.isAttrAutoFlyPower) {
      // It takes the place of the lines, so that the player can read on below.
      FlyTexts.showFlyPower(0, 0, this.linesY);
    }
  }
}
