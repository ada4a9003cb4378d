import { UrlConfig } from '#core/UrlConfig';
import { ZhenTuSkillIconUI } from '#res/zhentu/ZhenTuSkillIconUI';

/** The picture of a chart's skill, grey before it has been awakened. */
export class ZhenTuSkillIcon extends ZhenTuSkillIconUI {
  UpdateInfo(icon: string, isAwake = true): void {
    this.colorBg.skin = UrlConfig.getResUIUrl('zhenTu', 'skillBg.png');
    this.icon.skin = UrlConfig.getResUIUrl('zhenTu', `${icon}.png`);
    this.gray = !isAwake;
  }
}
