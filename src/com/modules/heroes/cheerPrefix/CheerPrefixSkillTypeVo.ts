import { ConfigManager } from '#core/config/ConfigManager';
import { numberList, numbersFrom } from '#core/config/cells';
import { CheerPrefixSkillVo, type TacticRow } from './CheerPrefixSkillVo.ts';
import type { p_prefix_skill_info } from './cheerPrefixMessages.ts';

const rowsOfGrid = 3;
const columns = [1, 2, 3, 4];

/** What opens a page: so many points that were spent on an earlier one. */
interface PageNeed {
  readonly page: number;
  readonly points: number;
}

export function needOfPage(page: number): PageNeed | null {
  const [from = 0, points = 0] = numberList(ConfigManager.cfg_prefix_skill_openCache.get(page)?.open_limit ?? '');
  return points > 0 ? { page: from, points } : null;
}

/** A page of tactics: a root, and columns that grow upwards from it. */
export class CheerPrefixSkillTypeVo {
  readonly type: number;
  readonly skillList: ReadonlyMap<number, CheerPrefixSkillVo>;
  use_opints = 0;
  isOpen: boolean;

  constructor(type: number, skills: readonly (readonly TacticRow[])[]) {
    this.type = type;
    this.isOpen = type === 1;
    this.skillList = new Map(skills.map((rows) => [rows[0].skill_id, new CheerPrefixSkillVo(rows)]));
  }

  SetInfo({ use_opints, skill_level }: p_prefix_skill_info): void {
    this.use_opints = use_opints;
    for (const { key, val } of skill_level) {
      const skill = this.skillList.get(key);
      if (skill) skill.lv = val;
    }
  }

  GetSkillLv(skillId: number): CheerPrefixSkillVo | undefined {
    return this.skillList.get(skillId);
  }

  /**
   * Opens the page and its tactics as far as points and levels reach. `spentOn` tells the points that were spent on a
   * page; undefined if there is no such page.
   */
  checkOpen(spentOn: (page: number) => number | undefined, isNews: boolean): void {
    const need = needOfPage(this.type);
    const spent = need && spentOn(need.page);
    if (!need) this.isOpen = true;
    else if (spent !== undefined && spent !== null) this.isOpen = spent >= need.points;
    for (const skill of this.skillList.values()) skill.setOpen(this.reaches(skill), isNews);
  }

  private reaches({ position, lv, needSkillid, needLv }: CheerPrefixSkillVo): boolean {
    if (position === 0) return this.isOpen;
    const before = this.skillList.get(needSkillid);
    return lv > 0 || (before !== undefined && before.lv >= needLv);
  }

  // ---- as the screen shows it ----

  get root(): CheerPrefixSkillVo | undefined {
    return [...this.skillList.values()].find(({ position }) => position === 0);
  }

  private get grownColumns(): CheerPrefixSkillVo[][] {
    const skills = [...this.skillList.values()].sort((a, b) => a.skillId - b.skillId);
    return columns
      .map((place) => skills.filter(({ position }) => position === place))
      .filter(({ length }) => length > 0);
  }

  /** The root, then the columns side by side, from their top row down; null where a column doesn't reach so high. */
  get showSkillList(): (CheerPrefixSkillVo | null)[] {
    const { root, grownColumns } = this;
    const fromAbove = numbersFrom(0, rowsOfGrid - 1).reverse();
    const cells = fromAbove.flatMap((row) => grownColumns.map((column) => placed(column[row], row)));
    return root ? [root, ...cells] : cells;
  }

  hasRising(points: number): boolean {
    return this.isOpen && [...this.skillList.values()].some((skill) => skill.canRise(points));
  }
}

function placed(skill: CheerPrefixSkillVo | undefined, row: number): CheerPrefixSkillVo | null {
  if (skill) skill.order = row;
  return skill ?? null;
}
