import { Career } from '#core/constants/Career';
import { StringUtil } from '#core/util/StringUtil';
import { ComboBox } from '#engine/ui/ComboBox';

const { Guard, Charger, Striker, Strategist, Supporter, Healer } = Career;
/** In the order in which players look for them. */
const careers = [Striker, Charger, Strategist, Guard, Supporter, Healer];

/** Chooses a career of heroes; 0 stands for all. Raises CHANGE when it is another one. */
export class HeroCareerTypeSelectView extends ComboBox {
  private readonly values: readonly number[];

  /** The choices that come before the careers, with their names. */
  constructor(others: Readonly<Record<string, number>> = { 全部类型: 0 }) {
    super();
    this.values = [...Object.values(others), ...careers];
    this.visibleNum = this.values.length;
    this.labels = [...Object.keys(others), ...careers.map((career) => StringUtil.getJobTxt(career))].join();
    this.selectedIndex = 0;
  }

  get career(): number {
    return this.values[this.selectedIndex] ?? this.values[0];
  }

  setItemIndexByCareer(career: number): void {
    this.selectedIndex = this.values.indexOf(career);
  }
}
