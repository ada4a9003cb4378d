import { UrlConfig } from '#core/UrlConfig';
import { StringUtil } from '#core/util/StringUtil';
import { ComboBox } from '#engine/ui/ComboBox';

/** In the order in which players look for them; 0 stands for all. */
const careers = [0, 3, 2, 4, 1, 5, 6];

/** Chooses a career of heroes. Raises CHANGE when it is another one. */
export class HeroCareerTypeSelectView extends ComboBox {
  constructor() {
    super(`${UrlConfig.COMMON_PATH}content_bg.png`);
    this.sizeGrid = '15,15,15,15';
    this.stateNum = 1;
    this.labelSize = 20;
    this.labelColors = '#e0edfb';
    this.visibleNum = careers.length;
    this.labels = careers.map((career) => (career === 0 ? '全部类型' : StringUtil.getJobTxt(career))).join();
    this.selectedIndex = 0;
  }

  get career(): number {
    return careers[this.selectedIndex] ?? 0;
  }

  setItemIndexByCareer(career: number): void {
    this.selectedIndex = careers.indexOf(career);
  }
}
