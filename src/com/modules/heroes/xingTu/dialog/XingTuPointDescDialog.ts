/*
 * Shows one star of a chart and sends the request that lights it. The opening argument carries
 * only an id: the row comes from the config table, while the lit state, the dark stars and the
 * costs are asked of XingTuDataCenter at each use. Pressing the button sends the request and
 * changes nothing in the dialog itself.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ColorUtil } from '#core/util/ColorUtil';
import { FightAttrMgr } from '#modules/items/attributes/FightAttrMgr';
import { showPrices } from '#modules/items/goods/CommonXiaoHaoItem';
import { XingTuPointDescDialogUI } from '#res/xingTu/XingTuPointDescDialogUI';
import { type PointDetail, type StarPoint, StarWork, XingTuDataCenter } from '../XingTuDataCenter.ts';

const earlierMark = '（前置星位）';
const marked = (value: string | number) => ColorUtil.GetColorHtml(value, ColorUtil.FONT_GREEN);

/** What a star gives, and what lighting it takes. Dark stars before it are lit with it. */
export class XingTuPointDescDialog extends XingTuPointDescDialogUI {
  private point!: StarPoint | undefined;

  protected override initUI(): void {
    this.cost1.isNotShowTips = this.cost2.isNotShowTips = true;
    this.cost1.payAt(this.btnAct);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnAct, this.light);
  }

  override onOpen({ id }: { readonly id: number }): void {
    this.point = ConfigManager.cfg_xingtu_upgradeAllCache.get(id);
    // An id without a row in the table closes the dialog, and pointId then reads 0.
    if (this.point) this.Refresh();
    else this.close();
  }

  get pointId(): number {
    return this.point?.id ?? 0;
  }

  /**
   * Worked out anew on each access, so Refresh and light read it once at their top and go on with
   * that one result.
   */
  private get detail(): PointDetail | null {
    return this.point ? XingTuDataCenter.instance.getXingTuAttrById(this.point.id) : null;
  }

  protected override Refresh(): void {
    const { point, detail } = this;
    if (!point || !detail) return;
    this.titleTxt.text = point.name;
    this.descHtml.innerHTML = linesOf(point, detail).join('<br/>');
    this.imgActived.visible = detail.isLit;
    this.notActBox.visible = !detail.isLit;
    // The dark list begins with the star itself. For star 104 with 103 still dark it is [104,
    // 103], so a length of 2 means that others are lit too.
    const isWithEarlier = detail.dark.length > 1;
    this.btnAct.label = isWithEarlier ? '一键激活' : '激 活';
    this.txtOneKeyDesc.visible = isWithEarlier;
    showPrices(this.cost1, detail.costs);
  }

  private light(): void {
    const { point, detail } = this;
    if (!point || !detail) return;
    const work = detail.dark.length > 1 ? StarWork.LightWithEarlier : StarWork.Light;
    XingTuDataCenter.instance.m_xingtu_upgrade_tos(work, point.chapter, point.id);
  }
}

/** The point's own gains, each with what the points before it give of the same. */
function linesOf(point: StarPoint, { earlier, dark }: PointDetail): string[] {
  const own = FightAttrMgr.instance.parseAttrVo(point);
  const before = FightAttrMgr.instance.GetSumFightAttr(
    earlier.flatMap((one) => FightAttrMgr.instance.parseAttrVo(one)),
  );
  // The set merges the codes and keeps the star's own first: own 1 and 2 with earlier 2 and 3 give
  // 1, 2, 3.
  const codes = new Set([...own, ...before].map(({ code }) => code));
  const attributes = [...codes].map((code) => {
    // Each code comes from one of the two lists, so at least one of the pair is found and the name
    // below can be read.
    const [mine, others] = [own, before].map((list) => list.find((attribute) => attribute.code === code));
    const values = [mine && marked(mine.valString), others && marked(others.valString) + earlierMark];
    return `全体上阵武将${(mine ?? others)!.name}：${values.filter(Boolean).join('+')}`;
  });
  // Skips the first entry, the star itself, whose value stands in the line below. Attributes are
  // summed over the earlier stars, this value over the dark ones.
  const scoreBefore = dark.slice(1).reduce((sum, { xingtu_grade }) => sum + xingtu_grade, 0);
  const score = `星图值：${marked(point.xingtu_grade)}`;
  return [...attributes, scoreBefore > 0 ? `${score}+${marked(scoreBefore)}${earlierMark}` : score];
}
