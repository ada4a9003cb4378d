import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { GlobalConfig } from '#core/GlobalConfig';
import { LayerManager } from '#core/LayerManager';
import { SystemAccess } from '#core/SystemAccess';
import { pageInFront } from '#core/sight';
import { EventType } from '#engine/core/EventType';
import type { StageEvent } from '#engine/core/StageEvent';
import { Tween } from '#engine/core/Tween';
import { engine } from '#engine/Engine';
import { Rectangle } from '#engine/geom/Rectangle';
import type { Button } from '#engine/ui/Button';
import { ChatDataCenter } from '#modules/people/chat/ChatDataCenter';
import { PaymentDataCenter } from '#modules/shop/payment/PaymentDataCenter';
import { GuideConst } from '#modules/start/guide/GuideConst';
import { GuideMgr } from '#modules/start/guide/GuideMgr';
import { MissionStatus } from '#modules/start/mission/missions';
import { menu_chatUI } from '#res/mainui/menu_chatUI';
import { followPointer } from '#ui/controls/followPointer';
import { openScreen } from '#ui/dialogs/openScreen';
import { GameSoundManager } from '#ui/sound/GameSoundManager';
import { MusicUtil } from '#ui/sound/MusicUtil';
import { TipsUtil } from '#ui/tips/TipsUtil';

const { CHAT } = PanelEventConstants;
/** A press this short is a tap, one this long begins a drag. */
const tapMs = 200;
const dragMs = 250;
/** How much a frame counts at most for the length of a press: no finger is quick enough for a phone that stutters. */
const longestFrameMs = 40;
const highestCount = 99;
/** How high above the lower edge the button stands, unless a page has no room for it there. */
const usualHeight = 404;

/** The way into the chat. The player drags it to where it doesn't disturb. */
export class MenuChatView extends menu_chatUI {
  private isWanted!: boolean;
  /** How long the press has lasted for the player, who sees it frame by frame. */
  private pressedMs!: number;
  private isPressed!: boolean;
  private isDragged!: boolean;
  /** Whether the player has dragged the button to a place of his own. */
  private isMoved!: boolean;
  /** Where the middle of the button may be dragged to. */
  private dragRegion!: Rectangle;

  protected override initData(): void {
    this.isWanted = false;
    this.pressedMs = 0;
    this.isPressed = this.isDragged = this.isMoved = false;
    this.dragRegion = new Rectangle();
  }

  protected override initUI(): void {
    this.anchor(0.5);
    this.zOrder = LayerManager.DIALOG_ZORDE_99992;
    this.mouseThrough = true;
    this.drawAnew();
  }

  protected override Refresh(): void {
    this.updateUnread();
    this.updateGroup();
  }

  private placeStrip(): void {
    const { DeviceW, DeviceH, DesignDeviceW, isYeGame, uiScale: scale } = GlobalConfig;
    const room = isYeGame ? DeviceW : DesignDeviceW * scale;
    const { x: chosenX, y: chosenY } = this;
    this.scale(scale);
    this.pos(
      50 * scale + Math.floor((DeviceW - room) / 2),
      DeviceH - Math.floor((pageInFront()?.chatHeight ?? usualHeight) * scale),
    );
    const { x, height } = this;
    this.dragRegion.setTo(x, height * scale, room - this.reach * scale - 5, DeviceH - height - Math.floor(130 * scale));
    if (this.isMoved) this.moveTo(chosenX, chosenY);
  }

  /** How far the button reaches to the right, with that of the players' group. */
  private get reach(): number {
    const { qqGroup, width } = this;
    return qqGroup.visible ? qqGroup.x + qqGroup.width / 2 : width;
  }

  private moveTo(stageX: number, stageY: number): void {
    const { x, y, right, bottom } = this.dragRegion;
    this.pos(Math.min(right, Math.max(x, stageX)), Math.min(bottom, Math.max(y, stageY)));
  }

  protected override addClick(): void {
    this.bindButton(this.btnChat, ModuleCommand.OPEN_CHAT_DIALOG);
    this.bindButton(this.qqGroup, ModuleCommand.OPEN_QQ_DIALOG);
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.EVENT_MENU_CHAT_VIEW_VISIBLE, this, this.show);
    for (const event of SystemAccess.systemsOpenOn) this.addEventListener(event, this, this.showIfOpen);
    this.addEventListener(ModuleCommand.GUIDE_CHECK, this, this.onGuideCheck);
    this.addEventListener(ModuleCommand.MENU_CHAT_VIEW_ZORDER, this, (zOrder: number) => {
      this.zOrder = zOrder;
    });
    this.addEventListener(ModuleCommand.DEVICE_WH_CHANGE, this, this.placeStrip);
  }

  // ---- visibility ----

  override get visible(): boolean {
    return super.visible;
  }

  /**
   * The button stays hidden while the chat is closed for the role, a guide points at something else, or it would lie on
   * a battlefield.
   */
  override set visible(value: boolean) {
    this.isWanted = value;
    const isGuideAhead = GuideMgr.ins.isGuideing && GuideMgr.ins.curGuideId !== GuideConst.timingId;
    const isOnPage = pageInFront() !== null && !LayerManager.isFightInSight;
    super.visible = value && !isGuideAhead && isOnPage && SystemAccess.isOpen(CHAT);
  }

  private show(isVisible: boolean): void {
    this.visible = isVisible;
  }

  /** Shows or hides the button anew: the player sees another screen, or may enter more systems. */
  showIfOpen(): void {
    this.visible = this.isWanted;
    this.placeStrip();
  }

  private onGuideCheck(): void {
    this.timer.frameOnce(1, this, this.showIfOpen);
  }

  // ---- marks ----

  private updateUnread(): void {
    const unread = ChatDataCenter.instance.getTotalRedPointNum();
    this.redSpr.visible = unread > 0;
    this.txtRedNum.text = String(Math.min(unread, highestCount));
  }

  /** Shows the button of the players' group, on platforms that have one. */
  private updateGroup(): void {
    const code = PaymentDataCenter.instance.dailyAdCodeInfo;
    this.qqGroup.visible = code !== null && ConfigManager.cfg_qq_groupCache.has(GlobalConfig.PlatName);
    this.SetRedPoint(this.qqGroup, code?.reward_status === MissionStatus.Ready);
    this.placeStrip();
  }

  // ---- taps and drags ----

  private bindButton(button: Button, openEvent: ModuleCommand): void {
    button.on(EventType.MOUSE_DOWN, this, this.onPress, [button]);
    button.on(EventType.MOUSE_UP, this, this.onRelease, [openEvent]);
  }

  private onPress(button: Button, event: StageEvent): void {
    event.stopPropagation();
    if (this.isPressed) return;
    const letGo = () => this.letGo();
    followPointer(this, event, (move) => this.onMove(move), letGo, letGo);
    this.isPressed = true;
    this.pressedMs = 0;
    Tween.to(button, { scaleX: 1.2, scaleY: 1.2 }, 100);
    this.timer.frameLoop(1, this, this.countPress);
  }

  private countPress(): void {
    this.pressedMs += Math.min(engine.clock.delta, longestFrameMs);
    if (this.pressedMs < dragMs) return;
    this.timer.clear(this, this.countPress);
    this.isDragged = true;
    this.alpha = 0.7;
  }

  private onMove({ stageX, stageY }: StageEvent): void {
    if (!this.isDragged) return;
    this.isMoved = true;
    this.moveTo(stageX, stageY);
  }

  private onRelease(openEvent: ModuleCommand): void {
    if (!this.isPressed || this.pressedMs > tapMs) return;
    GameSoundManager.instance.musicIdPlay(MusicUtil.BTN_CLICK);
    this.open(openEvent);
  }

  private letGo(): void {
    this.isPressed = this.isDragged = false;
    this.timer.clear(this, this.countPress);
    this.alpha = 1;
    for (const button of [this.btnChat, this.qqGroup]) Tween.to(button, { scaleX: 1, scaleY: 1 }, 100);
  }

  private open(event: ModuleCommand): void {
    if (GuideMgr.ins.isClickMenu || GuideConst.isWorldScene || GuideConst.isMazeTavern)
      TipsUtil.showTips('请按指引操作!');
    else if (!GuideConst.isOpenWarCity) openScreen(event);
  }
}
