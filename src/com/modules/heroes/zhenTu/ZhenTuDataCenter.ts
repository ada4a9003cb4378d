import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { request } from '#core/net/send';
import type { p_zhentu_info } from '#core/net/sharedRecords';
import { perRole } from '#core/perRole';
import { FightAttrMgr } from '#modules/items/attributes/FightAttrMgr';
import type { FightAttrVO } from '#modules/items/attributes/FightAttrVO';
import { goodsHooks } from '#modules/items/goods/goodsHooks';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { LotteryDataCenter } from '../lottery/LotteryDataCenter.ts';
import { ZhenTuVo } from './ZhenTuVo.ts';
import {
  type m_zhentu_info_toc,
  m_zhentu_info_tos,
  type m_zhentu_upgrade_toc,
  m_zhentu_upgrade_tos,
} from './zhenTuMessages.ts';

const { LOTTERY_NORMAL, ZhEN_TU } = PanelEventConstants;

/** The red points of chapters have ids from here on, apart from those of the tabs. */
const firstChapterPoint = 10_000;

/** The formation charts, by chapters. What the player learns of them helps all his heroes. */
export class ZhenTuDataCenter {
  /** Items of the charts can be composed once this chapter is open. */
  static readonly CHAPTER_SPECIAL = 4;
  // The `op_type` of a request about charts.
  static readonly OP_TYPE_ACTIVE = 0;
  static readonly OP_TYPE_UPDATE = 1;
  static readonly OP_TYPE_ADD = 2;
  static readonly OP_TYPE_RESET = 3;

  static readonly news = [ModuleCommand.UPDATE_ZHEN_TU_INFO];

  static get instance(): ZhenTuDataCenter {
    return perRole(ZhenTuDataCenter);
  }

  info: readonly ZhenTuVo[] = [];
  /** The value of all charts together, which opens further chapters. */
  sumZhenTuValue = 0;

  // ---- what the server says ----

  setInfo({ list }: m_zhentu_info_toc): void {
    this.setCharts(list.map((info) => new ZhenTuVo(info)));
  }

  UpdateInfo({ update_list }: m_zhentu_upgrade_toc): void {
    this.setCharts(
      this.info.map((chart) => (chart.chapter === update_list.chapter ? new ZhenTuVo(update_list) : chart)),
    );
  }

  private setCharts(charts: readonly ZhenTuVo[]): void {
    this.info = [...charts].sort((a, b) => a.chapter - b.chapter);
    this.sumZhenTuValue = charts.reduce((sum, { ownValue }) => sum + ownValue, 0);
  }

  readonly m_zhentu_info_tos = request(m_zhentu_info_tos);
  readonly m_zhentu_upgrade_tos = request(m_zhentu_upgrade_tos, 'op_type', 'chapter', 'id');

  // ---- chapters ----

  getSingleinfo(chapter: number): ZhenTuVo | null {
    return this.info.find((chart) => chart.chapter === chapter) ?? null;
  }

  /** The level of an entry, whichever chapter it is in. */
  levelOf(missionId: number): number {
    return Math.max(0, ...this.info.map((chart) => chart.levelOf(missionId)));
  }

  /**
   * Whether a chapter is open, by the player's level and the value of his charts. With `isTold` he learns what is
   * missing.
   */
  isOpenChapter(chapter: number, isTold = false): boolean {
    const chart = this.getSingleinfo(chapter);
    if (!chart) return false;
    const { level = 0, cost_zhentu = 0 } = chart.cfg ?? {};
    const reason = chart.isLevelReached
      ? this.sumZhenTuValue < cost_zhentu && `总阵图值达到${cost_zhentu}开启`
      : `主公等级达到${level}级开启`;
    if (reason && isTold) TipsUtil.showTips(reason);
    return !reason;
  }

  // ---- what they give ----

  getMySumAttr(): FightAttrVO[] {
    return sumOf(this.info);
  }

  /** What the charts of another player give. */
  static getSumAttr(list: readonly p_zhentu_info[]): FightAttrVO[] {
    return sumOf(list.map((info) => new ZhenTuVo(info)));
  }

  /** What the awakened skills add to the player's power. */
  getMySkillPower(): number {
    return powerOf(this.info);
  }

  static getSumSkillPower(list: readonly p_zhentu_info[]): number {
    return powerOf(list.map((info) => new ZhenTuVo(info)));
  }

  // ---- red points ----

  static getTabRedPointId(chapter: number): number {
    return firstChapterPoint + chapter;
  }

  CheckRedPoint(): void {
    const marks = this.info.map((chart) => {
      const isRed = this.isOpenChapter(chart.chapter) && chart.isCanShowRed();
      RedPointMgr.ins.SetRedData(ZhEN_TU, ZhenTuDataCenter.getTabRedPointId(chart.chapter), isRed);
      return isRed;
    });
    RedPointMgr.ins.SetRedData(ZhEN_TU, ZhEN_TU, marks.includes(true));
  }

  /** Copies the red point of the war souls, which are recruited on a tab of the same dialog. */
  copySoulRedPoint(): void {
    const { VIEW_TYPE_SOUL } = LotteryDataCenter;
    RedPointMgr.ins.SetRedData(ZhEN_TU, VIEW_TYPE_SOUL, RedPointMgr.ins.getRedNum(LOTTERY_NORMAL, VIEW_TYPE_SOUL));
  }
}

const sumOf = (charts: readonly ZhenTuVo[]) =>
  FightAttrMgr.instance.GetSumFightAttr(charts.flatMap((chart) => chart.getSumAttr()));

const powerOf = (charts: readonly ZhenTuVo[]) => charts.reduce((sum, chart) => sum + chart.getSkillPower(), 0);

goodsHooks.isSpecialChartOpen = () => ZhenTuDataCenter.instance.isOpenChapter(ZhenTuDataCenter.CHAPTER_SPECIAL);
