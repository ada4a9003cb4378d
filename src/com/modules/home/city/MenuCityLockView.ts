/*
 * Puts the text of what a system still waits for on a small plate, and fits the plate to it.
 */
import { UrlConfig } from '#core/UrlConfig';
import { menuCityLockViewUI } from '#res/city/menuCityLockViewUI';
import type { SceneDescription } from '#scene/description';
import { waitsFor } from '#ui/waitsFor';

/** Tells on a building what its system waits for. */
export class MenuCityLockView extends menuCityLockViewUI {
  override createView(scene: SceneDescription): void {
    super.createView(this.replaceUrl(scene, 'platform_1', UrlConfig.NowPlatform));
  }

  setData(eventId: number, childId = 0): void {
    this.lockTxt.text = waitsFor(eventId, childId);
    // Comes after the text, whose width it needs; 14 pixels stay beyond the text's end.
    this.plate.width = this.lockTxt.x + this.lockTxt.width + 14;
  }
}
