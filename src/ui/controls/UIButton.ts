import { GlobalConfig } from '#core/GlobalConfig';
import { UrlConfig } from '#core/UrlConfig';
import { ColorUtil } from '#core/util/ColorUtil';
import { EventType } from '#engine/core/EventType';
import { Handler, type Method } from '#engine/core/Handler';
import { Pool } from '#engine/core/Pool';
import type { StageEvent } from '#engine/core/StageEvent';
import type { Sprite } from '#engine/display/Sprite';
import { engine } from '#engine/Engine';
import { Button } from '#engine/ui/Button';
import { Dialog } from '#engine/ui/Dialog';
import { Label } from '#engine/ui/Label';
import { Panel } from '#engine/ui/Panel';
import { answerTap } from '../dialogs/openScreen.ts';
import { GameSoundManager } from '../sound/GameSoundManager.ts';
import { MusicUtil } from '../sound/MusicUtil.ts';

const poolName = 'UIButton';
const mostIdle = 50;

/** Names of nodes that sound like closing. */
const closeNames: readonly string[] = [Dialog.CLOSE, 'closeBtn'];

/** The brightest button makes the grey that is taken for nothing else. */
const greyLook = { skin: `${UrlConfig.COMMON_PATH}btnYellow.png`, labelColors: ColorUtil.BUTTON_YELLOW };

/** How a button looks on a common picture. */
const labelStyles: Readonly<Record<string, Partial<Button>>> = {
  'btnGreen.png': { labelColors: ColorUtil.FONT_WHITE2, greyLook },
  'btnRed.png': { labelColors: ColorUtil.BUTTON_RED, greyLook },
  'btnYellow.png': { labelColors: ColorUtil.BUTTON_YELLOW, greyLook: null },
  'btnBlue.png': { labelColors: ColorUtil.BUTTON_BLUE, greyLook },
  'tab_blue.png': {
    labelColors: ColorUtil.TAB_BLUE,
    labelSize: 24,
    labelStrokeColor: ColorUtil.STORKE_TAB_BLUE,
    labelBold: true,
    labelStroke: 2,
    stateNum: 3,
  },
};

/** Words are lower than a finger: taps right beside them are meant for them, too. */
const besideWords = 9;
const aroundWords = (words: Label) => ({
  contains: (x: number, y: number) =>
    Math.min(x, y) >= -besideWords && x < words.width + besideWords && y < words.height + besideWords,
});

/**
 * A listener on a node's clicks, with a sound and a cool-down between accepted clicks. Lives until its node is
 * destroyed. Screens bind through their own `addOnClick`.
 */
export class UIButton {
  /** In place of an event type: a press that is held for a while, told at its release. */
  static readonly LONG_CLICK = 'longclick';
  static readonly _long_click_cd = 500;
  /** Developers may have each click run its listener several times. */
  static butClickCount = 0;

  /** A row of `cfg_music`; 0 until the first click has chosen one by the node's name. */
  musicId = 0;
  /** Switched off, it leaves clicks to what lies below the node. */
  isOn = true;
  /** A click within the cool-down, or a held press, isn't told to the node's parents. */
  stopPropagation = true;
  private _btn: Sprite | null = null;
  private _eventType = '';
  private m_call: Handler | null = null;
  private disableTime = 0;
  /** When the last click was accepted. */
  private nextClickTime = 0;
  /** While the node is held. */
  private pressedAt: number | null = null;

  /** Binds a listener, which gets the bound arguments and the event. Each call adds one: bind a node once. */
  static OnClick(
    caller: unknown,
    btn: Sprite,
    listener: Method | null,
    eventType: string = EventType.CLICK,
    args: unknown[] | null = null,
    coolingTime = 0,
    stopPropagation = true,
  ): UIButton {
    const binding = UIButton.create();
    if (coolingTime > 0 && eventType === EventType.CLICK) binding.SetDisableTime(coolingTime);
    binding.stopPropagation = stopPropagation;
    binding.On(caller, btn, listener, eventType, args);
    return binding;
  }

  static create(): UIButton {
    return Pool.take(poolName, () => new UIButton());
  }

  static RemoveAllOnClick(btn: Sprite, eventType: string = EventType.CLICK): void {
    btn.offAll(eventType);
  }

  /** Gives a button's label the look that goes with its picture; to be called again when code changes the picture. */
  static ResetButtonLabel(btn: Sprite): void {
    if (!(btn instanceof Button) || !btn.skin.startsWith(UrlConfig.COMMON_PATH)) return;
    Object.assign(btn, labelStyles[btn.skin.slice(UrlConfig.COMMON_PATH.length)]);
  }

  /** Tells developers on desktops where the clicked node stands. */
  static getPathName(node: Sprite | null): string | null {
    if (!node || !GlobalConfig.IsDebug || !GlobalConfig.isNormalPC) return null;
    const path = UIButton.getBtnName(node);
    console.warn(path);
    return path;
  }

  /** The names from the root down to the node. */
  static getBtnName(node: Sprite): string {
    const name = node.name || '@@';
    const { parent } = node;
    if (!parent) return name;
    const holder = parent.parent instanceof Panel ? parent.parent : parent;
    return `${UIButton.getBtnName(holder)}_${name}`;
  }

  /** Sets the cool-down; the next click is accepted in any case. 0 for none. */
  SetDisableTime(time = 1500): void {
    this.disableTime = time;
    this.nextClickTime = engine.timer.currTimer - time;
  }

  On(
    caller: unknown,
    btn: Sprite,
    listener: Method | null,
    eventType: string = EventType.CLICK,
    args: unknown[] | null = null,
  ): void {
    this._btn = btn;
    this._eventType = eventType;
    this.m_call = new Handler(caller, listener, args);
    UIButton.ResetButtonLabel(btn);
    if (btn instanceof Label) btn.hitArea ??= aroundWords(btn);
    if (eventType === UIButton.LONG_CLICK) {
      btn.on(EventType.MOUSE_DOWN, this, this.onDown).on(EventType.MOUSE_UP, this, this.onUp);
      btn.on(EventType.MOUSE_OUT, this, this.endPress);
    } else {
      btn.on(eventType, this, this.OnClick);
    }
    btn.on(EventType.REMOVED, this, this.onRemoved);
  }

  private OnClick(event: StageEvent): void {
    if (!this.isOn || event.isAnswered) return;
    if (event.type === EventType.CLICK) UIButton.getPathName(this._btn);
    if (this.disableTime > 0) {
      const now = engine.timer.currTimer;
      if (now < this.nextClickTime + this.disableTime) {
        event.isAnswered = true;
        if (this.stopPropagation) event.stopPropagation();
        return;
      }
      this.nextClickTime = now;
    }
    event.isAnswered = event.type === EventType.CLICK;
    this.callFun(event);
  }

  private onDown(event: StageEvent): void {
    this.pressedAt = engine.timer.currTimer;
    if (this.stopPropagation) event.stopPropagation();
  }

  private onUp(event: StageEvent): void {
    // A press that began elsewhere may end here.
    const pressedAt = this.endPress();
    if (pressedAt === null || engine.timer.currTimer <= pressedAt + UIButton._long_click_cd) return;
    if (this.stopPropagation) event.stopPropagation();
    this.callFun(event);
  }

  /** Returns when it began. */
  private endPress(): number | null {
    const { pressedAt } = this;
    this.pressedAt = null;
    return pressedAt;
  }

  private callFun(event: StageEvent): void {
    if (event.type === EventType.CLICK || this._eventType === UIButton.LONG_CLICK) this.PlayVoice();
    // The listener may destroy the node, and this binding may serve another one before it returns.
    const call = this.m_call!;
    answerTap(() => {
      for (let left = Math.max(1, UIButton.butClickCount); left > 0; left--) call.runWith(event);
    });
  }

  private PlayVoice(): void {
    this.musicId ||= closeNames.includes(this._btn!.name) ? MusicUtil.CLOSE_CLICK : MusicUtil.BTN_CLICK;
    GameSoundManager.instance.musicIdPlay(this.musicId);
  }

  private onRemoved(): void {
    if (this._btn!.destroyed) this.recover();
  }

  /** Ends the binding. */
  recover(): void {
    this.reset();
    Pool.giveBack(poolName, this, mostIdle);
  }

  private reset(): void {
    this._btn?.offAllCaller(this);
    this._btn = null;
    this._eventType = '';
    this.m_call = null;
    this.musicId = 0;
    this.isOn = this.stopPropagation = true;
    this.disableTime = 0;
    this.nextClickTime = 0;
    this.pressedAt = null;
  }
}
