import { ConfigManager } from '#core/config/ConfigManager';
import { ColorUtil } from '#core/util/ColorUtil';
import { ZhenTuMissionAttrShowDialogUI } from '#res/zhentu/ZhenTuMissionAttrShowDialogUI';
import { gainText } from '../gainText.ts';
import { ZhenTuDataCenter } from '../ZhenTuDataCenter.ts';

/** The first level learns an entry; every later one is a star. */
const levelOfFirstStar = 2;
const aroundText = 198;

/** What each star of an entry gives; those that it has are marked. */
export class ZhenTuMissionAttrShowDialog extends ZhenTuMissionAttrShowDialogUI {
  override onOpen(missionId: number): void {
    const reached = ZhenTuDataCenter.instance.levelOf(missionId);
    const rows = ConfigManager.cfg_zhentu_upgrade_mission_id_Cache.get(missionId) ?? [];
    this.descHtml.innerHTML = [...rows]
      .filter(({ level }) => level >= levelOfFirstStar)
      .sort((a, b) => a.level - b.level)
      .map((row) => {
        const line = `${row.level - 1}星：${gainText(row)}`;
        return row.level <= reached ? ColorUtil.GetColorHtml(line, ColorUtil.FONT_GREEN) : line;
      })
      .join('<br/>');
    this.fitHeight(Math.min(this.height, aroundText + this.descHtml.height));
  }
}
