import { UrlConfig } from '#core/UrlConfig';
import { ZhenTuSkillIconUI } from '#res/zhentu/ZhenTuSkillIconUI';

const folder = `${UrlConfig.BASE_RES_UI_URL}zhenTu/`;

/** The picture of a chart's skill, grey before it has been awakened. */
export class ZhenTuSkillIcon extends ZhenTuSkillIconUI {
  UpdateInfo(icon: string, isAwake = true): void {
    this.colorBg.skin = `${folder}skillBg.png`;
    this.icon.skin = `${folder}${icon}.png`;
    this.gray = !isAwake;
  }
}
