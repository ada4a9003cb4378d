import type { ConfigManager } from '#core/config/ConfigManager';
import { ColorUtil } from '#core/util/ColorUtil';
import { FightAttrMgr } from '#modules/items/attributes/FightAttrMgr';
import { MasterHaloHuanItemUI } from '#res/masterHalo/MasterHaloHuanItemUI';
import { MasterHaloDataCenter } from '../MasterHaloDataCenter.ts';
import { type HaloHeroes, showHalo } from './haloRow.ts';

const edge = 16;
/** How many gains stand beside the name of a halo's heroes; more of them begin a line of their own. */
const besideGroup = 2;

/** What a halo gives for each number of heroes. The row is as high as its text. */
export class MasterHaloHuanItem extends MasterHaloHuanItemUI {
  setDataSource(halo: ConfigManager.cfg_nation_halo, _index: number, { heroes }: { heroes: HaloHeroes }): void {
    const halos = MasterHaloDataCenter.instance;
    const count = showHalo(this, halo, heroes);
    const group = halos.groupOf(halo).name;
    const lines = halos.stepsOf(halo.type).map((step) => {
      const attributes = FightAttrMgr.instance.parseAttrVo(halos.rowOf(halo.type, halos.levelOf(halo.type), step));
      const gains = FightAttrMgr.instance.attrVo2String(attributes, '+', '，');
      const line = `上阵${step}个${group}武将获得加成：${attributes.length > besideGroup ? '<br/>' : ''}${gains}`;
      return step === count ? ColorUtil.GetColorHtml(line, ColorUtil.FONT_GREEN) : line;
    });
    this.stepsTxt.innerHTML = lines.join('<br/>');
    this.height = this.stepsTxt.y + this.stepsTxt.contextHeight + edge;
  }
}
