import { ConfigManager } from '#core/config/ConfigManager';
import { never } from '#core/config/cells';
import { hooks } from '#core/hooks';
import { roleState } from '#core/roleState';
import { UrlConfig } from '#core/UrlConfig';
import { menuCityLockViewUI } from '#res/city/menuCityLockViewUI';
import type { SceneDescription } from '#scene/description';

/** Tells on a building what its system waits for. */
export class MenuCityLockView extends menuCityLockViewUI {
  override createView(scene: SceneDescription): void {
    super.createView(this.replaceUrl(scene, 'platform_1', UrlConfig.NowPlatform));
  }

  setData(eventId: number, childId = 0): void {
    const text = eventId === 0 ? '暂未开放' : waitsFor(eventId, childId);
    if (text) this.lockTxt.text = text;
  }
}

function waitsFor(eventId: number, childId: number): string {
  const rule = ConfigManager.getSysOpenLvConfig(eventId, childId);
  if (!rule) return '';
  const { openLevel, openDays, guaji_pass, tower_pass } = rule;
  if (openLevel >= never) return '暂未开放';
  if (roleState.myLevel < openLevel) return `${openLevel}级解锁`;
  if (roleState.originalOpenedDay < openDays) return `开服${openDays}天解锁`;
  if (hooks.progress.campaignPass() < guaji_pass) return `主线${guaji_pass}关解锁`;
  if (hooks.progress.trialFloor() < tower_pass) return `无双试炼${tower_pass}层解锁`;
  return '';
}
