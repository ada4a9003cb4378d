/*
 * Sets the present level of a building beside the next one, with the price and conditions of the
 * step. `building` says what is shown; `onOpen` sets it, and so does the event that reports a
 * raised building, each before drawing. For the hall, `showHall` reads two rows of the level
 * table, which `describe` turns into the columns and `needsOf` into the conditions. Other
 * buildings get a fixed text in both columns.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { cellsOf } from '#core/config/cells';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import type { p_family_info } from '#core/net/sharedRecords';
import { ColorUtil } from '#core/util/ColorUtil';
import { FamilyBuildLevelUpDialogUI } from '#res/family/FamilyBuildLevelUpDialogUI';
import { UIHTMLDiv } from '#ui/controls/UIHTMLDiv';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { FamilyDataCenter } from '../FamilyDataCenter.ts';

/** The title of deputies in the tables. */
const secondLeaders = '8';

/** What the next level of a building brings the legion, and what it costs. Only the hall has levels. */
export class FamilyBuildLvUpDialog extends FamilyBuildLevelUpDialogUI {
  private building = 0;

  protected override initUI(): void {
    for (const column of [this.currentTxt, this.nextTxt]) UIHTMLDiv.SetUIHTMLDiv(column, 20);
    UIHTMLDiv.SetUIHTMLDiv(this.costTxt, 22, null, 8, 'center');
  }

  protected override addEvent(): void {
    // Turns to the building that has just been raised.
    this.addEventListener(ModuleCommand.UPDATE_FAMILY_BUILD_LV, this, (building) => {
      // Set before the refresh, which chooses by this value between the hall and the fixed text.
      this.building = building;
      this.ApplyRefresh();
    });
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnLevelUp, () => {
      if (this.isHall) FamilyDataCenter.instance.m_family_uplevel_tos();
      else TipsUtil.showTips('暂未开放');
    });
  }

  override onOpen({ buildType }: { buildType: number }): void {
    this.building = buildType;
    this.Refresh();
  }

  private get isHall(): boolean {
    return this.building === FamilyDataCenter.SUB_ID_FAMILY_HALL;
  }

  protected override Refresh(): void {
    // Only `showHall` can turn this on, so it is cleared first. Otherwise it would stay when the
    // dialog turns from a finished hall to another building.
    this.maxImg.visible = false;
    if (this.isHall) {
      this.showHall();
      return;
    }
    this.currentTxt.innerHTML = this.nextTxt.innerHTML = '暂未开放';
    this.costTxt.innerHTML = '';
  }

  private showHall(): void {
    const { familyInfo } = FamilyDataCenter.instance;
    if (!familyInfo) return;
    const { level, total_contrib } = familyInfo;
    // A legion of level 5 reads rows 5 and 6. At the highest level the second row is undefined:
    // the mark for the maximum appears, and the button and the costs are hidden.
    const [current, next] = [level, level + 1].map((one) => ConfigManager.cfg_familyCache.get(one));
    this.currentTxt.innerHTML = describe(current);
    this.nextTxt.innerHTML = describe(next);
    this.maxImg.visible = !next;
    const cost = current?.cost_contrib ?? 0;
    this.btnLevelUp.visible = this.costTxt.visible = next !== undefined;
    this.btnLevelUp.gray = !FamilyDataCenter.instance.checkLevelUpRedPoint();
    // The price is green if the legion can pay it: a cost of 200 is green with 500 contributions
    // and red with 150.
    const price = `消耗军团贡献：${colored(cost, total_contrib >= cost)}`;
    this.costTxt.innerHTML = current ? `${price}<br/>${needsOf(current, familyInfo)}` : price;
  }
}

const colored = (text: string | number, isEnough: boolean) =>
  ColorUtil.GetColorHtml(text, isEnough ? ColorUtil.FONT_GREEN : ColorUtil.FONT_RED);

/** What the legion still needs for the next level. Members are told who can raise it. */
function needsOf({ exp_limit, contrib_limit }: ConfigManager.cfg_family, info: p_family_info): string {
  // Players who can't raise the hall see who can, in place of the numbers.
  if (!FamilyDataCenter.instance.isSecOwner) return '军团长、副军团长可升级';
  // Gives 300 of 500 as `300/500` in red. Reaching the need exactly, as in `500/500`, is enough
  // for green.
  const reached = (have: number, need: number) => colored(`${have}/${need}`, have >= need);
  return `军团经验 ${reached(info.exp, exp_limit)}　军团贡献 ${reached(info.total_contrib, contrib_limit)}`;
}

/** What a legion of some level has. */
function describe(row: ConfigManager.cfg_family | undefined): string {
  if (!row) return '';
  // The order matters: the array runs from passes to capitals, while the facts below name capitals
  // first.
  const [passes, counties, capitals] = FamilyDataCenter.instance.getCityMaxNumByCfg(row);
  const facts: [string, number | undefined][] = [
    ['军团等级', row.level],
    ['人数上限', row.max_member],
    ['副军团长', secondLeadersOf(row)],
    ['经验上限', row.exp_limit],
    ['贡献上限', row.contrib_limit],
    ['可占领都城', capitals],
    ['可占领县城', counties],
    ['可占领关隘', passes],
  ];
  return facts
    .map(([name, value]) => `${name}：${ColorUtil.GetColorHtml(value ?? 0, ColorUtil.FONT_GREEN)}`)
    .join('<br/>');
}

/**
 * Adds up the places for deputies. Each cell holds a title and a count, split by a bar: `9|1` and
 * `8|2` together give 2, as only title 8 counts. Several cells with that title are summed.
 */
function secondLeadersOf(row: ConfigManager.cfg_family): number {
  const cells = cellsOf(row, 'title_num_', 10);
  // `indexOf` gives -1 if no cell ends the list. `slice` then gets undefined and takes all cells,
  // where -1 would drop the last one.
  const end = cells.indexOf('');
  return cells
    .slice(0, end < 0 ? undefined : end)
    .map((cell) => cell.split('|'))
    .reduce((sum, [title, count]) => (title === secondLeaders ? sum + Number(count) : sum), 0);
}
