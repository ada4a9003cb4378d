import { ConfigManager } from '#core/config/ConfigManager';
import { type GoodsCell, goodsCell, goodsCells } from '#core/config/cells';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { request } from '#core/net/send';
import type { p_xingtu_info } from '#core/net/sharedRecords';
import { perRole } from '#core/perRole';
import { SystemAccess } from '#core/SystemAccess';
import { FightAttrMgr } from '#modules/items/attributes/FightAttrMgr';
import type { FightAttrVO } from '#modules/items/attributes/FightAttrVO';
import { hasAll } from '#modules/items/bag/canPay';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { type m_xingtu_info_toc, m_xingtu_info_tos, m_xingtu_upgrade_tos } from './xingTuMessages.ts';

export type Chart = ConfigManager.cfg_xingtu;
export type StarPoint = ConfigManager.cfg_xingtu_upgrade;

const { CHEER, XING_TU } = PanelEventConstants;

/** The `op_type` of a request about stars. */
export const StarWork = { Light: 0, LightWithEarlier: 1, Reset: 2 } as const;

/** A point with everything that lighting it takes and gives. */
export interface PointDetail {
  readonly isLit: boolean;
  /** The points before it, the nearest first. */
  readonly earlier: readonly StarPoint[];
  /** The points that would be lit: this one and the dark ones before it. */
  readonly dark: readonly StarPoint[];
  readonly costs: readonly GoodsCell[];
}

/** The star charts: points that are lit one after the other, and the value by which more charts open. */
export class XingTuDataCenter {
  static readonly news = [ModuleCommand.UPDATE_XING_TU_VIEW, ModuleCommand.ON_XING_TU_UPGRADE];

  static get instance(): XingTuDataCenter {
    return perRole(XingTuDataCenter);
  }

  /** Server time in seconds from which charts can be reset again. */
  reset_cd = 0;
  /** The score of collection books that the player may spend here. */
  private xingtu_grade_ping_fen = 0;
  /** The charts by their numbers; null until the server has told of them. */
  private charts: Map<number, p_xingtu_info> | null = null;
  private litPoints: ReadonlySet<number> = new Set();
  /** Sums over all lit points: their value, and how much of the books' score they have taken. */
  private totalScore = 0;
  private spentScore = 0;

  // ---- what the server says ----

  setInfo({ reset_cd, xingtu_grade, list }: m_xingtu_info_toc): void {
    this.reset_cd = reset_cd;
    this.xingtu_grade_ping_fen = xingtu_grade;
    this.charts = new Map(list.map((info) => [info.chapter, info]));
    this.takeLit();
  }

  updateXingTuInfo(info: p_xingtu_info): void {
    this.charts ??= new Map();
    this.charts.set(info.chapter, info);
    this.takeLit();
  }

  private takeLit(): void {
    this.litPoints = new Set([...this.charts!.values()].flatMap(({ active_list }) => active_list));
    this.totalScore = this.getXingTuScoreByChapter();
    this.spentScore = scoreOf(this.litIn());
  }

  get isKnown(): boolean {
    return this.charts !== null;
  }

  // ---- charts and points ----

  static get allCharts(): Chart[] {
    return [...ConfigManager.cfg_xingtuCache.values()].sort((a, b) => a.chapter - b.chapter);
  }

  static pointsOf(chapter: number): readonly StarPoint[] {
    return ConfigManager.cfg_xingtu_upgradeGroupCache.get(chapter) ?? [];
  }

  isXingTuPointAct(id: number): boolean {
    return this.litPoints.has(id);
  }

  /** The lit points of a chart, or of all charts for 0. */
  private litIn(chapter = 0): StarPoint[] {
    const rows = [...this.litPoints].flatMap((id) => ConfigManager.cfg_xingtu_upgradeAllCache.get(id) ?? []);
    return chapter > 0 ? rows.filter((row) => row.chapter === chapter) : rows;
  }

  getXingTuScoreByChapter(chapter = 0): number {
    return this.litIn(chapter).reduce((sum, { xingtu_grade }) => sum + xingtu_grade, 0);
  }

  isXingTuChapterAct(chapter: number): boolean {
    const chart = ConfigManager.cfg_xingtuCache.get(chapter);
    return chart !== undefined && this.totalScore >= chart.cost_xingtu;
  }

  getXingTuChapterAttrList(chapter = 0): FightAttrVO[] {
    return attributesOf(this.litIn(chapter));
  }

  getXingTuAttrListByIdList(ids: readonly number[]): FightAttrVO[] {
    return attributesOf(ids.flatMap((id) => ConfigManager.cfg_xingtu_upgradeAllCache.get(id) ?? []));
  }

  // ---- lighting ----

  getXingTuAttrById(id: number): PointDetail | null {
    const point = ConfigManager.cfg_xingtu_upgradeAllCache.get(id);
    if (!point) return null;
    const isLit = this.isXingTuPointAct(id);
    const earlier = earlierThan(point);
    const dark = isLit ? [] : [point, ...earlier.filter((one) => !this.isXingTuPointAct(one.id))];
    return { isLit, earlier, dark, costs: costsOf(dark) };
  }

  checkXingTuIsCanAct(id: number): boolean {
    const detail = this.getXingTuAttrById(id);
    const chapter = ConfigManager.cfg_xingtu_upgradeAllCache.get(id)?.chapter ?? 0;
    if (!detail || detail.isLit || !this.charts?.has(chapter) || !this.isXingTuChapterAct(chapter)) return false;
    return this.tuJianPingFen >= scoreOf(detail.dark) && hasAll(detail.costs);
  }

  /** Whether any point of a chart can be lit. Those behind dark ones cost more than these, so they needn't be asked. */
  private canLightIn(chapter: number): boolean {
    const isNext = (point: StarPoint) => earlierThan(point).every(({ id }) => this.isXingTuPointAct(id));
    return XingTuDataCenter.pointsOf(chapter).some((point) => isNext(point) && this.checkXingTuIsCanAct(point.id));
  }

  /** What is left of the score of collection books. */
  get tuJianPingFen(): number {
    return this.xingtu_grade_ping_fen - this.spentScore;
  }

  updateRedPoint(): void {
    const marks = XingTuDataCenter.allCharts.map(({ chapter }) => {
      const isRed = this.canLightIn(chapter);
      RedPointMgr.ins.SetRedData(XING_TU, chapter, isRed);
      return isRed;
    });
    const isRed = marks.includes(true) && SystemAccess.isOpen(XING_TU);
    RedPointMgr.ins.SetRedData(CHEER, XING_TU, isRed);
  }

  // ---- requests ----

  readonly m_xingtu_info_tos = request(m_xingtu_info_tos);
  readonly m_xingtu_upgrade_tos = request(m_xingtu_upgrade_tos, 'op_type', 'chapter', 'id');
}

/** The points that have to be lit before this one, the nearest first. They belong to the same chart. */
function earlierThan(point: StarPoint): StarPoint[] {
  const chain: StarPoint[] = [];
  for (let one: StarPoint | undefined = point; one; ) {
    const before: StarPoint | undefined = ConfigManager.cfg_xingtu_upgradeAllCache.get(one.pre_id);
    one = before?.chapter === point.chapter && !chain.includes(before) ? before : undefined;
    if (one) chain.push(one);
  }
  return chain;
}

const attributesOf = (points: readonly StarPoint[]) =>
  FightAttrMgr.instance.GetSumFightAttr(points.flatMap((point) => FightAttrMgr.instance.parseAttrVo(point)));

/** The first cost of a point is also what it takes of the books' score. */
const scoreOf = (points: readonly StarPoint[]) =>
  points.reduce((sum, point) => sum + (goodsCell((point as { cost_1?: string }).cost_1 ?? '')?.num ?? 0), 0);

/** Items that the client doesn't know cost nothing. */
function costsOf(points: readonly StarPoint[]): GoodsCell[] {
  const sums = new Map<number, number>();
  for (const { typeId, num } of points.flatMap((point) => goodsCells(point, 'cost_'))) {
    if (ConfigManager.cfg_itemCache.has(typeId)) sums.set(typeId, (sums.get(typeId) ?? 0) + num);
  }
  return [...sums].map(([typeId, num]) => ({ typeId, num }));
}
