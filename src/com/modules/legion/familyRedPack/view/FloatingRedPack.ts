import { MainIconConst } from '#core/constants/MainIconConst';
import { hooks } from '#core/hooks';
import { UrlConfig } from '#core/UrlConfig';
import { EventType } from '#engine/core/EventType';
import { Tween } from '#engine/core/Tween';
import { engine } from '#engine/Engine';
import type { Box } from '#engine/ui/Box';
import { dialogs } from '#engine/ui/dialogs';
import { Image } from '#engine/ui/Image';
import { GuaJiDataCenter } from '#modules/campaign/guaJi/GuaJiDataCenter';
import { FamilyRedPackDataCenter } from '../FamilyRedPackDataCenter.ts';

const size = 120;
const [small, large] = [1, 1.1];
const beatMs = 500;
const shownMs = 5000;

/**
 * Where players have time for it, and how far from the left: between both sides of the idle fight. Anywhere else it would
 * cover what they are about to press.
 */
const places: Readonly<Record<number, { name: string; left: number }>> = {
  [MainIconConst.TAB_CITY]: { name: 'CityDialog', left: 20 },
  [MainIconConst.TAB_GUAJI]: { name: 'GuaJiDialog', left: 330 },
};

/**
 * Throbs in the city and on the idle screen for some seconds when there is a packet to grab, but not in fights. A tap
 * grabs it.
 */
export class FloatingRedPack {
  private image: Image | null = null;
  /** It has had its time: only another packet brings it back. */
  private isOver = false;

  /** Something has changed; with `isNews`, packets have. */
  refresh(isNews = false): void {
    if (isNews) this.isOver = false;
    if (this.isOver) return;
    const { name = '', left = 0 } = places[hooks.menu.openTab()] ?? {};
    const place = dialogs.getChildByName(name) as Box | null;
    if (place && FamilyRedPackDataCenter.instance.isShowRed > 0 && !GuaJiDataCenter.isInFight) this.show(place, left);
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

  /** It belongs to the place: other screens lie over it, and it goes with the place. */
  private show(place: Box, left: number): void {
    if (this.image?.parent !== place) {
      this.hide();
      this.image = this.appear(place, left);
    }
    engine.timer.once(shownMs, this, this.retire);
  }

  private appear(place: Box, left: number): Image {
    const image = new Image();
    image.skin = `${UrlConfig.FAMILY_REDPACK_URL}mainicon.png`;
    image.size(size, size);
    image.anchor(0.5);
    image.left = left;
    image.bottom = 490;
    image.mouseEnabled = true;
    image.on(EventType.CLICK, this, this.grab);
    place.addChild(image);
    this.beat(image);
    return image;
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
