import { ModuleCommand } from '#core/constants/ModuleCommand';
import { LayerManager } from '#core/LayerManager';
import { Connection } from '#core/net/Connection';
import { screenAround } from '#core/sight';
import { ColorUtil } from '#core/util/ColorUtil';
import { EventType } from '#engine/core/EventType';
import type { Method } from '#engine/core/Handler';
import type { StageEvent } from '#engine/core/StageEvent';
import { Sprite } from '#engine/display/Sprite';
import { engine } from '#engine/Engine';
import { restMs } from '#engine/input/TapSeries';
import { Dialog } from '#engine/ui/Dialog';
import { dialogs } from '#engine/ui/dialogs';
import type { RichText } from '#engine/ui/RichText';
import { alertDialogUI } from '#res/dialogBox/alertDialogUI';
import { spaced } from '../controls/spaced.ts';
import { tipsHooks } from '../tips/tipsHooks.ts';

export interface AlertOptions {
  /** On whom the callbacks run. */
  caller: unknown;
  /** Marked-up text. */
  content: string;
  title?: string;
  okCall?: Method | null;
  cancelCall?: Method | null;
  /** For both callbacks; a list becomes their arguments. */
  args?: unknown;
  /** One of the `TYPE_…`. Any other shows the cross besides both buttons. */
  btnType?: number;
  okName?: string;
  cancelName?: string;
  /**
   * Lets the player switch the prompt off for as long as the client runs, or until tomorrow. From then on it counts as
   * confirmed, so whoever refuses doesn't switch it off.
   */
  firstTimeKey?: string;
  todayTipKey?: string;
  /** It only reminds him of something: switched off, with either answer, it means nothing. */
  isReminder?: boolean;
  /** Switches it off until tomorrow without asking. */
  todayShowOne?: boolean;
  isCloseWhenClickEmpty?: boolean;
  /** Something is lost without an answer: a fight that begins doesn't take the question away. */
  staysOpen?: boolean;
  /**
   * What the player would give up. The answer to an earlier press may bring something else meanwhile, which he hasn't
   * seen: then neither button does anything.
   */
  about?: () => unknown;
}

const refusal = '取 消';

const order = 100_001;
/** The z-order while a guide leads into the alert: below the guide's hand. */
const guidedOrder = 99_995;

/** Heights within the panel. Without buttons the message has their room, too. */
const panel = { top: 430, header: 88, message: 175, buttons: 120, edge: 52, checkBox: 37, countdown: 20 };
/** What the longest message leaves free: the rest of the panel, and the screen above and below it. */
const aroundLongest = 470;
const belowCheckBox = 107;
const belowButtons = 30;
/** From the middle of one button to that of the other. */
const buttonDistance = 256;
/** How much wider than the title its ground is. */
const titleEdges = 69;

let alertsSoFar = 0;

/** Asks or tells something above all other dialogs. Features open it with `TipsUtil.showDialog`. */
export class AlertDialog extends alertDialogUI {
  // Which buttons show.
  static readonly TYPE_DEFAULT = 0;
  static readonly TYPE_OK = 1;
  static readonly TYPE_CANCEL = 2;
  static readonly TYPE_NONE = 3;

  /** Prompts that the player has switched off for as long as the client runs. */
  static readonly alertDialogKey: Record<string, boolean> = {};

  private options!: AlertOptions;
  /** What it was about when it was asked. */
  private subject: unknown;
  /** Within this the player's answer runs. */
  private asWasAsked!: (answer: () => void) => void;
  /** The screen on which the question has come up. */
  private asker: Sprite | null = null;
  /** The guide hides while alerts of whatever name are open. */
  private guideName = `AlertDialog${++alertsSoFar}`;

  /** Whether an alert with exactly this message is open. */
  static isHave(text: string): boolean {
    return AlertDialog.allSaying(text).length > 0;
  }

  private static allSaying(text: string): AlertDialog[] {
    const alerts = dialogs.children.filter((child) => child instanceof AlertDialog) as AlertDialog[];
    return alerts.filter(({ options }) => options?.content === text);
  }

  setStyleAlign(align: RichText['align']): void {
    this.content.align = align;
    this.fitPanel();
  }

  protected override initData(): void {
    this.zOrder = isLoadingShown() ? LayerManager.STAGE_ZORDE_TOPEST : order;
  }

  /** Code that opens an alert uses it in the same call, so it can't wait for a free moment. */
  protected override get hasToWait(): boolean {
    return false;
  }

  protected override initUI(): void {
    this.okBtn.name = Dialog.OK;
    this.cancelBtn.name = Dialog.NO;
  }

  protected override addClick(): void {
    this.addOnClick(this, this.okBtn, this.onOkClick);
    this.addOnClick(this, this.cancelBtn, this.onCancelClick);
    this.addOnClick(this, this.cliclBox, this.onSelectBox);
    this.addOnClick(this, this.imgBgClose, () => this.close(Dialog.CLOSE));
  }

  override onOpen(options: AlertOptions): void {
    // Confirmed once already, and perhaps lost with the line: the player isn't asked twice when that is back.
    for (const alert of AlertDialog.allSaying(options.content)) if (alert.isGoing) alert.close(Dialog.CANCEL);
    this.options = options;
    this.subject = options.about?.();
    this.asWasAsked = Connection.instance.askPlayer();
    this._hold_ = options.staysOpen ?? false;
    // Whoever has left a screen isn't asked about it any more.
    const { caller } = options;
    this.asker = caller instanceof Sprite ? screenAround(caller) : null;
    this.asker?.on(EventType.CLOSE, this, () => this.close());
    // The player may still be tapping where the buttons have just appeared: that is no answer.
    engine.pointer.ignoreLateTaps(restMs);
    this.mouseThrough = false;
    this.setCheckBox();
    this.fill();
    this.resetHitArea();
  }

  /** Asks something else in the open alert. Whether it can be switched off stays as it was. */
  showDialog(
    caller: unknown,
    content: string,
    title: string,
    okCall: Method | null = null,
    cancelCall: Method | null = null,
    args: unknown = null,
    btnType = AlertDialog.TYPE_DEFAULT,
    okName = '确 认',
    cancelName = refusal,
  ): void {
    const question = { caller, content, title, okCall, cancelCall, args, btnType, okName, cancelName };
    this.options = { ...this.options, ...question };
    this.fill();
  }

  private fill(): void {
    const { title, content, okName, cancelName, btnType } = this.options;
    this.setTitle(title || '提示');
    this.content.innerHTML = ColorUtil.lighten(content);
    this.okBtn.label = okName ?? '确 认';
    this.cancelBtn.label = cancelName ?? refusal;
    this.setBtnState(btnType ?? AlertDialog.TYPE_DEFAULT);
    this.imgBgClose.visible = this.clickTipsIcon.visible = this.canBeLeft;
    this.fitPanel();
  }

  // ---- look ----

  private setTitle(text: string): void {
    this.titleNameTxt.text = spaced(text);
    this.titleBg.width = this.titleNameTxt.textWidth + titleEdges;
  }

  private setBtnState(btnType: number): void {
    const { TYPE_DEFAULT, TYPE_OK, TYPE_CANCEL, TYPE_NONE } = AlertDialog;
    const { okBtn, cancelBtn, closeBtn, btnBox, txtCountDown } = this;
    okBtn.visible = btnType !== TYPE_CANCEL && btnType !== TYPE_NONE;
    cancelBtn.visible = btnType !== TYPE_OK && btnType !== TYPE_NONE;
    closeBtn.visible = ![TYPE_DEFAULT, TYPE_OK, TYPE_CANCEL, TYPE_NONE].includes(btnType);
    const distance = okBtn.visible && cancelBtn.visible ? buttonDistance : 0;
    okBtn.x = (btnBox.width + distance) / 2;
    cancelBtn.x = (btnBox.width - distance) / 2;
    txtCountDown.pos(okBtn.x, 60);
  }

  /** The panel grows with its message, up and down, and with what stands above and below its buttons. */
  private fitPanel(): void {
    const { header, message, buttons, edge, checkBox, countdown, top } = panel;
    const countdownRoom = this.txtCountDown.text ? countdown : 0;
    const checkBoxRoom = this.cliclBox.visible ? checkBox : 0;
    const below = this.hasButtons ? buttons : edge;
    const room = message + buttons - below;
    this.content.maxHeight = this.relativeHeight - aroundLongest;
    const excess = Math.max(0, Math.ceil(this.content.height) + 24 - room);
    this.panel.y = top - excess / 2;
    this.panel.height = header + room + excess + below + checkBoxRoom + countdownRoom;
    this.contentBox.bottom = below + checkBoxRoom + countdownRoom;
    this.cliclBox.bottom = belowCheckBox + countdownRoom;
    this.btnBox.bottom = belowButtons + countdownRoom;
    this.clickTipsIcon.y = this.panel.y + this.panel.height + 24;
  }

  /** Without any, only its owner closes it. */
  get hasButtons(): boolean {
    return this.okBtn.visible || this.cancelBtn.visible;
  }

  /** The whole screen belongs to the alert, also beyond the design's edges. */
  override resetHitArea(): void {
    super.resetHitArea();
    const { offsetX, offsetY, relativeWidth, relativeHeight } = this;
    this.imgBgClose.pos(offsetX, offsetY).size(relativeWidth, relativeHeight);
  }

  // ---- prompts that can be switched off ----

  /** The key for as long as the client runs wins over the one for the day. */
  private get isTodayTip(): boolean {
    return !this.options.firstTimeKey && Boolean(this.options.todayTipKey);
  }

  private setCheckBox(): void {
    const { firstTimeKey, todayTipKey, todayShowOne = false } = this.options;
    this.cliclBox.visible = Boolean(firstTimeKey || todayTipKey) && !todayShowOne;
    this.selectBox.selected = todayShowOne;
    this.selectBox.label = this.isTodayTip ? '今日不再提示' : '本次登录不再提示';
  }

  private onSelectBox(event: StageEvent): void {
    event.stopPropagation();
    this.selectBox.selected = !this.selectBox.selected;
  }

  private keepChoice(): void {
    const { firstTimeKey, todayTipKey } = this.options;
    if (this.isTodayTip && this.selectBox.selected) tipsHooks.today.setTodayTip(todayTipKey!);
    if (!firstTimeKey) return;
    if (this.selectBox.selected) AlertDialog.alertDialogKey[firstTimeKey] = true;
    else delete AlertDialog.alertDialogKey[firstTimeKey];
  }

  // ---- answers ----

  private onOkClick(event: StageEvent): void {
    event.stopPropagation();
    this.keepChoice();
    this.confirm();
  }

  private confirm(): void {
    this.answer(this.options.okCall);
    this.close(Dialog.OK);
  }

  private onCancelClick(event: StageEvent): void {
    event.stopPropagation();
    this.refuse();
  }

  /**
   * Only answers end a question, unless it says otherwise. A second button with another name does something else than to
   * refuse: whoever taps beside both has chosen neither.
   */
  private get canBeLeft(): boolean {
    const { cancelBtn, options } = this;
    return options.isCloseWhenClickEmpty || (cancelBtn.visible && cancelBtn.label !== refusal);
  }

  /** The key for going back was pressed. */
  override tappedBeside(): void {
    if (this.canBeLeft) super.tappedBeside();
    else if (this.cancelBtn.visible) this.refuse();
  }

  private refuse(): void {
    const { cancelCall, isReminder } = this.options;
    if (isReminder) this.keepChoice();
    this.answer(cancelCall);
    this.close(Dialog.NO);
  }

  private answer(method: Method | null | undefined): void {
    const { caller, args } = this.options;
    if (this.isCurrent) this.asWasAsked(() => callBack(caller, method, args));
  }

  protected override get isCurrent(): boolean {
    return this.options.about?.() === this.subject;
  }

  /** Confirms by itself after so many seconds. */
  setCountDown(count = 0, format = '{0}s'): void {
    if (count <= 0) {
      this.confirm();
      return;
    }
    const isFirst = this.txtCountDown.text === '';
    this.txtCountDown.text = format.replace('{0}', String(count));
    if (isFirst) this.fitPanel();
    this.timer.once(1000, this, this.setCountDown, [count - 1, format]);
  }

  // ---- guide ----

  override checkGuide(): void {
    super.checkGuide();
    if (this.guideTar) this.zOrder = guidedOrder;
    else this.dispatchEvent(ModuleCommand.HIDE_GUIDE_UI, [true, this.guideName]);
  }

  protected override onClose(): void {
    this.asker?.offAllCaller(this);
    this.dispatchEvent(ModuleCommand.HIDE_GUIDE_UI, [false, this.guideName]);
  }
}

/** Loading screens lie above all other dialogs. */
function isLoadingShown(): boolean {
  return dialogs.topDialog(({ zOrder }) => zOrder === LayerManager.STAGE_ZORDE_TOPEST) !== null;
}

/** A list of arguments becomes several, anything else is the only one. */
export function callBack(caller: unknown, method: Method | null | undefined, args: unknown): void {
  method?.apply(caller, Array.isArray(args) ? args : [args]);
}
