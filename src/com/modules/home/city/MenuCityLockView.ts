import { ConfigManager } from '#core/config/ConfigManager';
import { never } from '#core/config/cells';
import { hooks } from '#core/hooks';
import { roleState } from '#core/roleState';
import { UrlConfig } from '#core/UrlConfig';
import { menuCityLockViewUI } from '#res/city/menuCityLockViewUI';
import type { SceneDescription } from '#scene/description';

const notYet = '暂未开放';

/** Tells on a building what its system waits for. */
export class MenuCityLockView extends menuCityLockViewUI {
  override createView(scene: SceneDescription): void {
    super.createView(this.replaceUrl(scene, 'platform_1', UrlConfig.NowPlatform));
  }

  setData(eventId: number, childId = 0): void {
    this.lockTxt.text = waitsFor(eventId, childId);
    this.plate.width = this.lockTxt.x + this.lockTxt.width + 14;
  }
}

function waitsFor(eventId: number, childId: number): string {
  const rule = ConfigManager.getSysOpenLvConfig(eventId, childId);
  if (!rule || rule.openLevel >= never) return notYet;
  const { open_vip, openLevel, openDays, guaji_pass, tower_pass } = rule;
  if (roleState.vipLevel < open_vip) return `VIP${open_vip}解锁`;
  if (roleState.myLevel < openLevel) return `${openLevel}级解锁`;
  if (roleState.originalOpenedDay < openDays) return `开服${openDays}天解锁`;
  if (hooks.progress.campaignPass() < guaji_pass) return `主线${guaji_pass}关解锁`;
  if (hooks.progress.trialFloor() < tower_pass) return `无双试炼${tower_pass}层解锁`;
  return notYet;
}
