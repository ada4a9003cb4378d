/*
 * Shows one page of tactics: a root tactic apart, the others in a grid of three rows, with the
 * points spent and a hint below. The page number arrives through onParameter, and Refresh looks up
 * the data of that page, so the number must be set before a refresh can show anything. The hint
 * tells what opens the following page, or, while this page is closed, how far the page before it
 * has come.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { ColorUtil } from '#core/util/ColorUtil';
import { CheerSkillViewUI } from '#res/cheerPrefix/CheerSkillViewUI';
import { UIList } from '#ui/lists/UIList';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { CheerPrefixDataCenter } from '../CheerPrefixDataCenter.ts';
import { type CheerPrefixSkillTypeVo, needOfPage } from '../CheerPrefixSkillTypeVo.ts';
import { CheerPrefixSkillItem } from './CheerPrefixSkillItem.ts';

const cellWidth = 108;
const gap = { x: 52, y: 36 };
const rows = 3;

/** A page of tactics. */
export class CheerPrefixSkillView extends CheerSkillViewUI {
  private page!: number;
  private skills!: UIList<CheerPrefixSkillItem>;
  private root!: CheerPrefixSkillItem;

  protected override initUI(): void {
    this.skills = UIList.SetUIList(this, this.itemlist, CheerPrefixSkillItem);
    this.skills.isBoxCenter = true;
    this.skills.SetSpace(gap.x, gap.y);
    this.root = this.rootBox.addChild(new CheerPrefixSkillItem());
  }

  protected override addClick(): void {
    this.addOnClick(this, this.backbtn, () => {
      const spent = CheerPrefixDataCenter.instance.getTypeVo(this.page)?.use_opints ?? 0;
      if (spent > 0) this.dispatchEvent(ModuleCommand.OPEN_CHEER_PREFIX_SKILL_TIPS_DIALOG, this.page);
      else TipsUtil.showTips('当前战法没有消耗');
    });
  }

  onParameter(page: number): void {
    this.page = page;
  }

  protected override Refresh(): void {
    const tactics = CheerPrefixDataCenter.instance;
    const page = tactics.getTypeVo(this.page);
    // A page number without data leaves the screen as it was.
    if (!page) return;
    const [root, ...cells] = page.showSkillList;
    // The grid grows sideways: 9 cells make 3 columns, which also picks the background linebg_3.
    // The number of cells has to be a multiple of the rows.
    const columns = cells.length / rows;
    this.skills.SetRepeat(columns, rows);
    this.skills.array = cells;
    this.root.setSkill(root!);
    // The lines light up once the root has the level that the last cell needs; without cells, 0 is
    // enough.
    const isGrown = root!.lv >= (cells.at(-1)?.needLv ?? 0);
    this.linebg.skin = `cheerPrefix/linebg_${columns}_${isGrown ? 2 : 1}.png`;
    // Each column takes its cell and one gap, so 3 columns are 3 * (108 + 52) = 480 wide.
    this.linebg.width = columns * (cellWidth + gap.x);
    this.backbtn.gray = page.use_opints === 0;
    const left = ColorUtil.GetColorHtml(tactics.curPoints, ColorUtil.FONT_GREEN);
    this.pointsTxt.innerHTML = `当前页签已投入战法点：${page.use_opints}（剩余${left}）`;
    this.infotxt.innerHTML = page.isOpen ? hintOfNext(page) : hintOfLock(page);
  }
}

const nameOf = (page: number) => ConfigManager.cfg_prefix_skill_openCache.get(page)?.name ?? '';

/** What opens the page after this one. */
function hintOfNext({ type, use_opints }: CheerPrefixSkillTypeVo): string {
  const need = needOfPage(type + 1);
  // Empty if no page follows, or once enough is spent here.
  if (!need || use_opints >= need.points) return '';
  return `当前页签投入${need.points}战法点可解锁【${nameOf(type + 1)}】战法`;
}

function hintOfLock({ type }: CheerPrefixSkillTypeVo): string {
  const need = needOfPage(type);
  const before = need && CheerPrefixDataCenter.instance.getTypeVo(need.page);
  return before ? `解锁条件：【${nameOf(need.page)}】战法投入${before.use_opints}/${need.points}点` : '';
}
