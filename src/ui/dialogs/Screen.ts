import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import type { EventArguments, EventName, ListenerOf } from '#core/EventData';
import { GlobalConfig } from '#core/GlobalConfig';
import { isSomebodyReading } from '#core/reading';
import { EventType } from '#engine/core/EventType';
import type { Method } from '#engine/core/Handler';
import type { StageEvent } from '#engine/core/StageEvent';
import type { Sprite } from '#engine/display/Sprite';
import { scenes } from '#engine/scene/buildScene';
import type { SceneDescription } from '#engine/scene/description';
import { Button } from '#engine/ui/Button';
import type { Component } from '#engine/ui/Component';
import type { Image } from '#engine/ui/Image';
import type { View } from '#engine/ui/View';
import { AnimationManager } from '../animation/AnimationManager.ts';
import { EffectUtil } from '../animation/EffectUtil.ts';
import { UIButton } from '../controls/UIButton.ts';
import { RedPointMgr } from '../redPoints/RedPointMgr.ts';
import { GameSoundManager } from '../sound/GameSoundManager.ts';
import { MusicUtil } from '../sound/MusicUtil.ts';
import { NewTipsMgr } from '../tips/NewTipsMgr.ts';
import { drawReading } from './drawReading.ts';
import { screenHooks } from './screenHooks.ts';

const buttonLight = 'btnCommon';
/** The size of the button for which the light is drawn. */
const litButton = { width: 176, height: 64 };

// biome-ignore lint/suspicious/noExplicitAny: a mixin's base takes any arguments
type ViewClass = abstract new (...args: any[]) => View;

/** A listener on the event bus that a screen has registered, kept so that the screen's end removes it. */
interface BusListener {
  type: string;
  caller: unknown;
  method: Method;
}

/**
 * What views and dialogs have in common: children from a scene, listeners on the bus that end with the screen,
 * clicks with a cool-down, help button, red points, badges and effects.
 */
export function Screen<Base extends ViewClass>(BaseClass: Base) {
  abstract class ScreenBase extends BaseClass {
    /** Path of the scene in the UI pack; the generated screen classes set it. */
    static readonly scene: string = '';

    /** The node at which the guide points its hand. */
    guideTar: Sprite | null = null;
    protected eventHandlerList: BusListener[] = [];
    protected effectList: Sprite[] = [];

    protected override createChildren(): void {
      this.listenWhileDrawing();
      const { scene, name } = this.constructor as typeof ScreenBase;
      const description = scenes.get(scene);
      if (description) this.createView(description);
      else if (scene) console.error(`${name}: the UI pack has no scene "${scene}"`);
    }

    // ---- hooks ----

    /** Start values, before a subclass's field initialisers run: those would wipe out what is stored here. */
    protected initData(_param?: unknown): void {}
    /** Lists, tabs and whatever else is made of the scene's parts. */
    protected initUI(): void {}
    /** What the buttons do, by `addOnClick`. */
    protected addClick(): void {}
    /** Other listeners, which end with the screen, by `addEventListener`. */
    protected addEvent(): void {}
    /** Runs each time that the screen is shown, with what its open event carries. */
    onOpen(_param?: unknown): void {
      this.Refresh();
    }
    /** Gets the name of every clicked child. */
    protected btnClick(_name: string): void {}
    /** Runs as the screen ends. */
    protected onClose(): void {}

    // ---- redrawing ----

    /** Draws what the data centers say now. */
    protected Refresh(): void {}

    /**
     * Lets the screen hear of changes to whatever `Refresh` reads. `Refresh` is also called directly, after taps and
     * answers, and may then read something for the first time, such as the data of another page.
     */
    private listenWhileDrawing(): void {
      const draw = this.Refresh;
      this.Refresh = () => (isSomebodyReading() ? draw.call(this) : drawReading(this, () => draw.call(this)));
    }

    /** Runs `Refresh` once at the end of the frame, however often it is asked for. */
    ApplyRefresh(): void {
      this.callLater(this.drawAnew);
    }

    /** Draws at once, and again whenever something that it has read is another. Opened screens do that by themselves. */
    protected drawAnew(): void {
      drawReading(this, () => this.Refresh());
    }

    // ---- clicks ----

    addOnClick(
      caller: unknown,
      button: Sprite,
      listener: Method,
      eventType: string = EventType.CLICK,
      args: unknown[] | null = null,
      coolingTime = 300,
      stopPropagation = true,
    ): UIButton {
      return UIButton.OnClick(caller, button, listener, eventType, args, coolingTime, stopPropagation);
    }

    /** A grey, deaf button for a while. */
    buttonCd(button: Component, time = 1000): void {
      button.gray = true;
      button.mouseEnabled = false;
      this.timer.once(time, button, () => {
        button.gray = false;
        button.mouseEnabled = true;
      });
    }

    /**
     * The help button carries the number of its help page as its hidden label. Where nothing that costs money shows, there
     * is no help either: it tells of such things.
     */
    protected initHelpBtn(): void {
      this.on(EventType.CLICK, this, this.onClickHelp);
      const button = this.getChildByName(GlobalConfig.HELP_BTN);
      if (!(button instanceof Button)) return;
      button.text.visible = false;
      button.visible &&= GlobalConfig.showRecharge;
    }

    protected onClickHelp({ target }: StageEvent): void {
      if (target.name !== GlobalConfig.HELP_BTN || !(target instanceof Button)) return;
      const page = Number.parseInt(target.label, 10);
      GameSoundManager.instance.musicIdPlay(MusicUtil.BTN_CLICK);
      if (page > 0) this.dispatchEvent(ModuleCommand.OPEN_HELP_DIALOG, page);
    }

    // ---- events ----

    /** Listens on the event bus until the screen ends. */
    addEventListener<Name extends EventName>(type: Name, caller: object | null, listener: ListenerOf<Name>): void;
    addEventListener(type: EventName, caller: object | null, listener: Method, args: unknown[]): void;
    addEventListener(type: EventName, caller: object | null, listener: Method, args: unknown[] | null = null): void {
      DispatchManager.addEventListener(type, caller, listener, args);
      this.eventHandlerList.push({ type: String(type), caller, method: listener });
    }

    removeEventListener(type: EventName, caller: unknown, listener: Method): void {
      const name = String(type);
      const index = this.eventHandlerList.findIndex(
        (one) => one.type === name && one.caller === caller && one.method === listener,
      );
      if (index >= 0) this.eventHandlerList.splice(index, 1);
      DispatchManager.removeEventListener(name, caller, listener);
    }

    removeEventListenerAllCaller(): void {
      for (const { type, caller, method } of this.eventHandlerList) {
        DispatchManager.removeEventListener(type, caller, method);
      }
      this.eventHandlerList = [];
    }

    dispatchEvent<Name extends EventName>(type: Name, ...data: EventArguments<Name>): void;
    dispatchEvent(type: EventName, data: unknown = null): void {
      DispatchManager.dispatchEvent(type, data);
    }

    // ---- marks and effects ----

    /** Without an x the red point lies at the right edge. */
    SetRedPoint(parent: Sprite, isRed: boolean, xPos = 0, yPos = 0, scale = 0.8): void {
      RedPointMgr.ins.SetRedPoint(parent, isRed, xPos, yPos, scale);
    }

    /** Something waits behind a button: its red point lies over the corner. */
    markButton(button: Sprite, isRed: boolean): void {
      this.SetRedPoint(button, isRed, button.width - 18, -8);
    }

    /** A light lies over a button as long as it waits for the player. */
    lightButton(button: Sprite, isReady: boolean): void {
      const light = this.SetLight(buttonLight, button, isReady);
      if (!light) return;
      light.scale(button.width / litButton.width, button.height / litButton.height);
      // Red points stay above it.
      button.setChildIndex(light, 0);
    }

    SetNewTips(parent: Sprite, isRed: boolean, xPos = 0, yPos = 0, scale = 1): void {
      NewTipsMgr.ins.SetNewTips(parent, isRed, xPos, yPos, scale);
    }

    /** Shows a frame effect; `otherName` lets one parent hold two of the same animation. */
    ShowEffect(
      name: string,
      parent: Sprite,
      isLoop = false,
      posX = 0,
      posY = 0,
      action: string = AnimationManager.DEFALT_ACTION,
      otherName?: string,
    ) {
      return EffectUtil.ShowEffect(name, parent, isLoop, posX, posY, action, otherName);
    }

    /** In the middle of the parent. */
    ShowEffectCenter(name: string, parent: Sprite, isLoop = false, posX = 0, posY = 0, action?: string) {
      return this.ShowEffect(name, parent, isLoop, posX + parent.width / 2, posY + parent.height / 2, action);
    }

    /** Lets a looping effect shine in the middle of its parent as long as `isLit`. */
    SetLight(name: string, parent: Sprite, isLit: boolean) {
      if (isLit) return this.ShowEffectCenter(name, parent, true);
      parent.getChildByName(name)?.destroy();
      return null;
    }

    /** At the middle of the parent's lower edge. */
    ShowEffectCB(name: string, parent: Sprite, isLoop = false, posX = 0, posY = 0, action?: string) {
      return this.ShowEffect(name, parent, isLoop, posX + parent.width / 2, posY + parent.height, action);
    }

    /** At the middle of the parent's upper edge. */
    ShowEffectCT(name: string, parent: Sprite, isLoop = false, posX = 0, posY = 0, action?: string) {
      return this.ShowEffect(name, parent, isLoop, posX + parent.width / 2, posY, action);
    }

    RemoveAllEffect(): void {
      this.effectList = [];
    }

    // ---- pictures and scenes ----

    setFullBg(image: Image | null, skin: string, scale = 1): void {
      if (!image) return;
      image.once(EventType.LOADED, this, () => image.scale(scale));
      image.skin = skin;
    }

    /** A scene with the first match of a text replaced in each skin. The pack's own description stays as it is. */
    replaceUrl(view: SceneDescription, replaceUrl: string, toUrl: string): SceneDescription {
      const replaced = (node: SceneDescription): SceneDescription => {
        const skin = node.props?.skin;
        const props = typeof skin === 'string' ? { ...node.props, skin: skin.replace(replaceUrl, toUrl) } : node.props;
        return { ...node, props, child: node.child?.map(replaced) };
      };
      return { ...view, child: view.child?.map(replaced) };
    }

    /** Whether the picture stands as a single file instead of in an atlas. */
    checkIsUnPackImage(path: string): boolean {
      return GlobalConfig.unPackImagePath.includes(path);
    }

    // ---- other conveniences ----

    getParameterValue(parameter: unknown, valueName: string): unknown {
      return (parameter as Record<string, unknown> | null | undefined)?.[valueName] ?? null;
    }

    showLog(...args: unknown[]): void {
      if (GlobalConfig.IsDebug) console.log(...args);
    }

    /** Ends everything that the screen has registered outside itself. */
    protected clean(): void {
      this.removeEventListenerAllCaller();
      screenHooks.onScreenEnd(this);
      this.effectList = [];
    }
  }
  return ScreenBase;
}
