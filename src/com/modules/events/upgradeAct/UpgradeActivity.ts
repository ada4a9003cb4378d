import { GlobalConfig } from '#core/GlobalConfig';
import type { p_payment_shop_item } from '#core/net/sharedRecords';
import { costsMoney, PaymentItemVO } from '#modules/shop/payment/PaymentItemVO';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { TimeActivityDataCenter } from '../timeActivity/TimeActivityDataCenter.ts';

/** A stage of growth as the server tells it, with the packs that it opens. */
export interface UpgradeTask {
  readonly id: number;
  readonly shop_id: number;
  left_item: p_payment_shop_item;
  right_item: p_payment_shop_item;
}

interface TaskRow {
  readonly id: number;
  readonly rewards_id: number;
}

/** A stage as it is listed: its pack, and whether the player has reached it. */
interface StagePack<Row extends TaskRow = TaskRow> {
  readonly row: Row;
  readonly pack: PaymentItemVO;
  readonly isLocked: boolean;
}

const isForSale = ({ buy_num, max_buy_num }: p_payment_shop_item) => buy_num < max_buy_num;

/** An activity in which growing opens packs: what its data center keeps, whatever it is that has to grow. */
export abstract class UpgradeActivity<Row extends TaskRow> {
  // The tabs of the dialog. The first one's dot is the activity's own.
  static readonly TAB_1 = 1;
  static readonly TAB_2 = 2;
  static readonly TAB_3 = 3;

  /** The number of the plan that runs, which chooses the rows of the tables. */
  reward_id = 0;
  /** When the activity ends, in server seconds. */
  end_time = 0;
  private readonly infoMap = new Map<number, UpgradeTask>();

  protected abstract readonly panel: number;
  protected abstract readonly bigType: number;
  protected abstract readonly subType: number;
  protected abstract readonly rows: Iterable<Row>;
  /** How far the player has come. `needOf` says how far a stage asks him to come. */
  protected abstract readonly reached: number;
  abstract needOf(row: Row): number;

  /** Asks for the state, which comes in a message of the activity's own. */
  ask(): void {
    TimeActivityDataCenter.instance.m_activity_info_tos(this.bigType, this.subType);
  }

  // ---- stages ----

  updateInfoList(tasks: readonly UpgradeTask[], isWhole = false): void {
    if (isWhole) this.infoMap.clear();
    for (const task of tasks) {
      const known = this.infoMap.get(task.id);
      if (known) Object.assign(known, { left_item: task.left_item, right_item: task.right_item });
      else this.infoMap.set(task.id, task);
    }
  }

  /** The stages of the plan that runs, the lowest first. */
  getCfgList(): Row[] {
    return [...this.rows]
      .filter(({ rewards_id }) => rewards_id === this.reward_id)
      .sort((one, other) => this.needOf(one) - this.needOf(other));
  }

  isLocked(row: Row): boolean {
    return this.reached < this.needOf(row);
  }

  /** Whether the free pack of a stage waits. */
  isReady(row: Row): boolean {
    const pack = this.infoMap.get(row.id)?.left_item;
    return !this.isLocked(row) && pack !== undefined && pack.price === 0 && isForSale(pack);
  }

  /** Whether nothing of a stage can be bought any more. */
  isFinished(taskId: number): boolean {
    const task = this.infoMap.get(taskId);
    return task !== undefined && !isForSale(task.left_item) && !isForSale(task.right_item);
  }

  /**
   * The stages with their packs: free ones that wait first, sold out ones last. Where payments are switched off, only
   * free packs are listed.
   */
  get stages(): StagePack<Row>[] {
    const stages = this.getCfgList().flatMap((row) => {
      const task = this.infoMap.get(row.id);
      if (!task || (costsMoney(task.left_item) && !GlobalConfig.showRecharge)) return [];
      const pack = PaymentItemVO.newInstance(task.left_item, task.shop_id);
      return { row, pack, isLocked: this.isLocked(row) };
    });
    return stages.sort((one, other) => this.rankOf(one) - this.rankOf(other));
  }

  private rankOf({ row, pack }: StagePack<Row>): number {
    if (this.isReady(row)) return 0;
    return pack.isOnSale ? 1 : 2;
  }

  updateRedPoint(): void {
    const isRed = this.getCfgList().some((row) => this.isReady(row));
    RedPointMgr.ins.SetRedData(this.panel, UpgradeActivity.TAB_1, isRed);
  }
}
