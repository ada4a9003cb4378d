import { GlobalConfig } from '#core/GlobalConfig';
import { LayerManager } from '#core/LayerManager';
import { UrlConfig } from '#core/UrlConfig';
import { EventType } from '#engine/core/EventType';
import { Tween } from '#engine/core/Tween';
import { engine } from '#engine/Engine';
import { dialogs } from '#engine/ui/dialogs';
import { Image } from '#engine/ui/Image';
import { GuaJiDataCenter } from '../../guaJi/GuaJiDataCenter.ts';
import { FamilyRedPackDataCenter } from '../FamilyRedPackDataCenter.ts';

const size = 120;
const [small, large] = [1, 1.1];
const beatMs = 500;
const shownMs = 5000;

/** Over the tabs of the main screen; over pages and pop-ups it would cover what the player is about to press. */
const zOrder = LayerManager.STAGE_ZORDE_BOTTOM + 0.5;

/** Throbs on the main screen for some seconds when there is a packet to grab, but not in fights. A tap grabs it. */
export class FloatingRedPack {
  private image: Image | null = null;
  /** It has had its time: only another packet brings it back. */
  private isOver = false;

  /** Something has changed; with `isNews`, packets have. */
  refresh(isNews = false): void {
    if (isNews) this.isOver = false;
    if (this.isOver) return;
    if (FamilyRedPackDataCenter.instance.isShowRed > 0 && !GuaJiDataCenter.isInFight) this.show();
    else this.hide();
  }

  hide(): void {
    engine.timer.clear(this, this.retire);
    this.image?.destroy();
    this.image = null;
  }

  private retire(): void {
    this.isOver = true;
    this.hide();
  }

  private show(): void {
    engine.timer.once(shownMs, this, this.retire);
    if (this.image && !this.image.destroyed) return;
    const image = new Image();
    image.skin = `${UrlConfig.FAMILY_REDPACK_URL}mainicon.png`;
    image.size(size, size);
    image.anchor(0.5);
    image.pos(GlobalConfig.DeviceW - 200 + size / 2, GlobalConfig.DeviceH - 420 + size / 2);
    image.zOrder = zOrder;
    image.mouseEnabled = true;
    image.on(EventType.CLICK, this, this.grab);
    this.image = dialogs.addChild(image);
    this.beat(image);
  }

  private beat(image: Image): void {
    const scale = image.scaleX > small ? small : large;
    Tween.to(image, { scaleX: scale, scaleY: scale }, beatMs, { onComplete: () => this.beat(image) });
  }

  private grab(): void {
    const packet = FamilyRedPackDataCenter.instance.getOneRedToGet();
    if (packet) FamilyRedPackDataCenter.instance.m_family_hongbao_fetch_tos(packet.data.id);
    else this.hide();
  }
}
