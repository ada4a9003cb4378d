/*
 * Shows a short banner naming the packet kind just reached, then removes itself. The init method
 * places it, fills it from the config row and starts all the tweens at once; the last of them
 * destroys the dialog, so the caller has nothing to close.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { GlobalConfig } from '#core/GlobalConfig';
import { LayerManager } from '#core/LayerManager';
import type { p_kv3 } from '#core/net/sharedRecords';
import { UrlConfig } from '#core/UrlConfig';
import { ease } from '#engine/core/ease';
import { Tween } from '#engine/core/Tween';
import { dialogs } from '#engine/ui/dialogs';
import { FamilyMissionCompleteTipViewUI } from '#res/familyRedPack/FamilyMissionCompleteTipViewUI';

/** Floats by when the player has been given a packet to send. */
export class FamilyRedMissionCompleteTipsDialog extends FamilyMissionCompleteTipViewUI {
  protected override initUI(): void {
    this.anchor(0.5);
    this.mouseEnabled = false;
    this.bgImg.skin = UrlConfig.getResUIUrl('familyRedPack', 'red_bg.png');
    this.packetImg.skin = UrlConfig.getResUIUrl('familyRedPack', '7.png');
  }

  init({ val: kind }: p_kv3): void {
    const { uiScale: scale, DeviceW, DesignDeviceH } = GlobalConfig;
    this.pos(DeviceW / 2, (DesignDeviceH - Math.ceil(this.height * scale)) / 2 - 100);
    this.zOrder = LayerManager.DIALOG_ZORDE_99995;
    dialogs.addChild(this);
    const row = ConfigManager.cfg_family_hongbaoCache.get(kind);
    this.titleTxt.text = row ? `达成：${row.name}` : '';
    this.ShowEffectCenter('hongbao_tips', this);
    this.scale(1.5);
    // The delays, all counted from this call, chain the tweens: scale from 1.5 to the UI scale
    // until 200 ms, rest until 500, rise 100 units until 1200, then fade and be destroyed at about
    // 1300.
    Tween.to(this, { scaleX: scale, scaleY: scale }, 200, { ease: ease.sineIn });
    Tween.to(this, { y: this.y - 100 }, 700, { delay: 500 });
    Tween.to(this, { alpha: 0.01 }, 100, { delay: 1200, onComplete: () => this.destroy() });
  }
}
