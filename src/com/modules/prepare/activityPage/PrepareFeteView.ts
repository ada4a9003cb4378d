/*
 * Shows the altar: two buttons that offer wine and one list of reward stages, the player's own
 * mixed with the server's. Refresh reads the altar from PrepareDataCenter and the wine from the
 * bag, then passes each stage on with the score that counts for it. Offering sends a request after
 * the player confirms; the scores on the page aren't changed here but read again at the next
 * Refresh.
 */
import { ActSubType } from '#core/constants/ActSubType';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import type { p_kv } from '#core/net/sharedRecords';
import type { Button } from '#engine/ui/Button';
import { PrepareFeteViewUI } from '#res/prepare/PrepareFeteViewUI';
import { TipsUtil } from '#ui/TipsUtil';
import { UIList } from '#ui/UIList';
import { GoodsManager } from '../../bag/GoodsManager.ts';
import { compareStatus } from '../../mission/missions.ts';
import { RankVO } from '../../rank/RankVO.ts';
import { ActivityPage } from '../../timeActivity/ActivityPage.ts';
import { PrepareDataCenter, Sacrifice } from '../PrepareDataCenter.ts';
import { prepareNews } from '../PreparePage.ts';
import { PrepareStageItem, type Stage } from '../view/PrepareStageItem.ts';

const { TYPE_PREPARE_LOW_SACRIFICE: low, TYPE_PREPARE_SENIOR_SACRIFICE: senior, wines } = PrepareDataCenter;

/** The altar: wine for a score of one's own and for that of the whole server. */
export class PrepareFeteView extends ActivityPage(PrepareFeteViewUI) {
  static readonly subTypes = [ActSubType.PREPARE_SACRIFICE];
  static override readonly redrawsOn = prepareNews;

  private stages!: UIList<PrepareStageItem>;

  protected override initUI(): void {
    this.stages = UIList.SetUIList(this, this.listBox, PrepareStageItem);
    this.stages.SetRepeat(1, 0);
    this.stages.SetSpace(0, 6);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnRank, () => {
      this.dispatchEvent(ModuleCommand.OPEN_RANK_LIST_DIALOG, RankVO.RANK_KEY_LIMIT_SACRIFICE);
    });
    this.addOnClick(this, this.btnLow, () => this.askToOffer(low));
    this.addOnClick(this, this.btnSenior, () => this.askToOffer(senior));
  }

  protected override get endTime(): number {
    return PrepareDataCenter.instance.end_time;
  }

  protected override Refresh(): void {
    super.Refresh();
    const { altar } = PrepareDataCenter.instance;
    // Until the altar has been told both scores read 0, and the buttons below count no free
    // offerings.
    this.txtScore.text = `我的贡献：${altar?.self_score ?? 0}    全服贡献：${altar?.global_score ?? 0}`;
    this.showButton(this.btnLow, low, '黄酒');
    this.showButton(this.btnSenior, senior, '青梅酒');
    // The list keeps what it had until there is an altar to fill it from.
    if (!altar) return;
    // In the status lists the key is the stage's id and the value its status. Own and global
    // stages may share an id, so isGlobal travels along to tell them apart.
    const stagesOf = (list: readonly p_kv[], score: number, isGlobal: boolean): Stage[] =>
      list.map(({ key: id, val: status }) => ({ id, status, score, isGlobal }));
    // The sort is stable: among stages that compareStatus ranks alike, the player's own stay
    // before the server's and both keep their order.
    this.stages.array = [
      ...stagesOf(altar.self_status, altar.self_score, false),
      ...stagesOf(altar.global_status, altar.global_score, true),
    ].sort((a, b) => compareStatus(a.status, b.status)) as never;
  }

  private freeTimes(kind: number): number {
    // 0 as well when the altar is still null or has no entry for this kind.
    return PrepareDataCenter.instance.altar?.list.find(({ type }) => type === kind)?.free_times ?? 0;
  }

  private showButton(button: Button, kind: number, name: string): void {
    const free = this.freeTimes(kind);
    const owned = GoodsManager.instance.GetGoodsNumByTypeId(wines[kind]!);
    // Free offerings hide the wine count: with 2 free and 5 cups the label tells of the 2, and the
    // cups show once the free ones are used up.
    button.label = free > 0 ? `免费祭祀 ${free}次` : `${name} x${owned}`;
    this.SetRedPoint(button, free > 0 || owned > 0, button.width - 18, -8);
  }

  /** All cups at once. */
  private askToOffer(kind: number): void {
    const free = this.freeTimes(kind);
    // Free offerings go first and aren't added to the wine: 2 free and 5 cups ask about 2, none
    // free and 5 cups about 5. With neither, the player is shown where to get the wine.
    const count = free || GoodsManager.instance.GetGoodsNumByTypeId(wines[kind]!);
    if (count === 0) TipsUtil.ShowPathTypeIdToTips(wines[kind]!, true);
    else {
      // The count is for the question alone; the request carries just the operation and the kind.
      const offer = () => PrepareDataCenter.instance.m_armament_activity_sacrifice_op_tos(Sacrifice.Offer, kind);
      TipsUtil.showDialog(this, `是否${free > 0 ? '免费' : ''}祭祀${count}次？`, '提示', offer);
    }
  }
}
