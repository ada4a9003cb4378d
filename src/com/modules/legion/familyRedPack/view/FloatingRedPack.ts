import { MainIconConst } from '#core/constants/MainIconConst';
import { hooks } from '#core/hooks';
import { isPlayerFree } from '#core/sight';
import { UrlConfig } from '#core/UrlConfig';
import { EventType } from '#engine/core/EventType';
import { Tween } from '#engine/core/Tween';
import { engine } from '#engine/Engine';
import { dialogs } from '#engine/ui/dialogs';
import { Image } from '#engine/ui/Image';
import { GuaJiDataCenter } from '#modules/campaign/guaJi/GuaJiDataCenter';
import type { BaseDialog } from '#ui/dialogs/BaseDialog';
import { letReach } from '#ui/dialogs/comingUp/whenFree';
import { FamilyRedPackDataCenter } from '../FamilyRedPackDataCenter.ts';

const size = 120;
const small = 1;
const large = 1.1;
const beatMs = 500;
const shownMs = 5000;
const fadeMs = 500;
/** How long a tap on its place still works after it has faded, for a player who was just about to tap on it. */
const reachMs = 4000;

/**
 * A packet that throbs over the city for some seconds when the player can take one. A tap takes it. On other screens it
 * would cover something, so it waits until the player returns to the city.
 */
export class FloatingRedPack {
  private image: Image | null = null;
  /** Whether it has been shown long enough: it comes back only with another packet. */
  private isOver = false;
  /** The id of the packet that a tap takes. */
  private offered = 0;

  /** Shows or hides the packet, after anything that matters for it has changed. `isNews`: there may be new packets. */
  refresh(isNews = false): void {
    if (isNews) this.isOver = false;
    if (this.isOver) return;
    const city = dialogs.getChildByName('CityDialog') as BaseDialog | null;
    const isHere = hooks.menu.openTab() === MainIconConst.TAB_CITY && !GuaJiDataCenter.isInFight;
    const packet = FamilyRedPackDataCenter.instance.getOneRedToGet();
    this.offered = packet?.data.id ?? this.offered;
    if (!city || !isHere) this.hide();
    else if (packet) this.show(city);
    // Other members have taken the last share.
    else if (this.image?.alpha === 1) this.fade();
  }

  hide(): void {
    engine.timer.clear(this, this.fade);
    engine.timer.clear(this, this.retire);
    engine.timer.clear(this, this.hide);
    const { image } = this;
    this.image = null;
    image?.parent?.off(EventType.REMOVED, this, this.hide);
    image?.destroy();
  }

  private fade(): void {
    Tween.clearAll(this.image!);
    Tween.to(this.image!, { alpha: 0 }, fadeMs);
    engine.timer.once(fadeMs, this, this.retire);
  }

  private retire(): void {
    this.isOver = true;
    engine.timer.once(reachMs, this, this.hide);
  }

  /** Added to the city's dialog, so that other screens cover it and it ends with the city. */
  private show(place: BaseDialog): void {
    if (this.image?.parent !== place) {
      this.hide();
      this.image = this.appear(place);
    }
    this.stay();
  }

  private stay(): void {
    const { image } = this;
    if (image && image.alpha < 1) {
      Tween.clearAll(image);
      image.alpha = 1;
      this.beat(image);
    }
    this.isOver = false;
    engine.timer.clear(this, this.retire);
    engine.timer.clear(this, this.hide);
    engine.timer.once(shownMs, this, this.fade);
  }

  private appear(place: BaseDialog): Image {
    const image = new Image();
    image.skin = `${UrlConfig.FAMILY_REDPACK_URL}mainicon.png`;
    image.size(size, size);
    image.anchor(0.5);
    image.left = place.offsetX + 20;
    image.bottom = 490;
    image.mouseEnabled = true;
    // It doesn't fade while a finger is on it.
    image.on(EventType.MOUSE_DOWN, this, this.stay);
    image.on(EventType.CLICK, this, this.grab);
    place.addChild(image);
    place.on(EventType.REMOVED, this, this.hide);
    this.beat(image);
    return image;
  }

  private beat(image: Image): void {
    // The time until it fades counts only while the player sees it.
    if (!isPlayerFree()) this.stay();
    letReach();
    const scale = image.scaleX > small ? small : large;
    Tween.to(image, { scaleX: scale, scaleY: scale }, beatMs, { onComplete: () => this.beat(image) });
  }

  /** Takes the packet. If it has expired or is used up, the server's answer says so. */
  private grab(): void {
    const packets = FamilyRedPackDataCenter.instance;
    packets.m_family_hongbao_fetch_tos(this.offered);
    if (!packets.getOneRedToGet()) this.hide();
  }
}
