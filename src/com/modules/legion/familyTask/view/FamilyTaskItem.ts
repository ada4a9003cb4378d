/*
 * Shows one task of the legion as a row: its rewards from the config, and its progress from
 * `FamilyTaskDataCenter`. `UpdateItem` remembers the task's type and hides the changing parts,
 * then `showTask` brings back those that fit the state. Donations differ from the other tasks
 * throughout: they are judged by their count instead of their status, may cost gold, and send
 * another request. The taps use the type stored last.
 */
import type { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { UrlConfig } from '#core/UrlConfig';
import { ColorUtil } from '#core/util/ColorUtil';
import { HtmlUtil } from '#core/util/HtmlUtil';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { FamilyTaskItemUI } from '#res/familyTask/FamilyTaskItemUI';
import { UIHTMLDiv } from '#ui/controls/UIHTMLDiv';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { FamilyTaskDataCenter } from '../FamilyTaskDataCenter.ts';
import type { p_family_task } from '../familyTaskMessages.ts';

const { TASK_TYPE_FAMILY_DONATE, TASK_TYPE_FAMILY_MEMBER_PRESENT, STATUS_RUNNING, STATUS_DONE } = FamilyTaskDataCenter;
const { FONT_GREEN, FONT_RED } = ColorUtil;

const names = new Map([
  [TASK_TYPE_FAMILY_DONATE, '军团捐献'],
  [TASK_TYPE_FAMILY_MEMBER_PRESENT, '辎重赠送'],
]);

/** A task of the legion: what it brings, how often it was done, and the way to do it. */
export class FamilyTaskItem extends FamilyTaskItemUI {
  private type!: number;

  protected override initData(): void {
    this.type = 0;
  }

  protected override initUI(): void {
    UIHTMLDiv.SetUIHTMLDiv(this.rewardTxt, 18, null, 6);
    UIHTMLDiv.SetUIHTMLDiv(this.progressTxt, 18, null, 0);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnDo, () => {
      const tasks = FamilyTaskDataCenter.instance;
      // A donation is done by the press itself. For other tasks this button stands there once they
      // are no longer running, and the request claims the reward.
      if (this.isDonation) tasks.m_family_task_do_tos(this.type);
      else tasks.m_family_task_op_tos(this.type);
    });
    // An event instead of a link: the player comes back to the tasks afterwards.
    this.addOnClick(this, this.btnGo, () => this.dispatchEvent(ModuleCommand.OPEN_FAMILY_SEND_GIFT_DIALOG));
  }

  private get isDonation(): boolean {
    return this.type === TASK_TYPE_FAMILY_DONATE;
  }

  UpdateItem({ data: row }: UIListItemData<ConfigManager.cfg_family_task>): void {
    this.type = row.type_id;
    this.iconImg.skin = UrlConfig.getResUIUrl('family', `mission_icon_${row.type_id}.png`);
    this.nameTxt.text = names.get(row.type_id) ?? '';
    this.rewardTxt.innerHTML = rewardsOf(row);
    const task = FamilyTaskDataCenter.instance.getTaskInfoByTypeId(row.type_id);
    // Everything that depends on the state is hidden first, as rows are filled more than once.
    // Without this, a row would keep the mark or button of its former task, above all when the
    // data centre knows no task of this type.
    for (const part of [this.btnDo, this.btnGo, this.doneImg, this.progressTxt]) part.visible = false;
    if (task) this.showTask(task, row.max_progress);
  }

  private showTask(task: p_family_task, most: number): void {
    // A donation counts as done at its limit, whatever its status. Another task may have reached
    // its limit and still wait for its reward to be claimed.
    const isDone = this.isDonation ? task.progress >= most : task.status === STATUS_DONE;
    this.doneImg.visible = isDone;
    if (isDone) return;
    // Red means that the limit is reached. A donation gets here below its limit, so its count is
    // green; a task at 3/3 with its reward still unclaimed is red.
    const count = ColorUtil.GetColorHtml(`${task.progress}/${most}`, task.progress >= most ? FONT_RED : FONT_GREEN);
    this.progressTxt.innerHTML = `次数：${count}${this.isDonation ? dearerAfter(task, most) : ''}`;
    this.progressTxt.visible = true;
    // While a task other than a donation runs, the player is led to the gifts; in each other state
    // left here, `btnDo` takes that place.
    const isSending = !this.isDonation && task.status === STATUS_RUNNING;
    this.btnGo.visible = isSending;
    this.btnDo.visible = !isSending;
    this.showPrice(task);
    const isRed = FamilyTaskDataCenter.instance.isHasRedPoint(this.type);
    this.SetRedPoint(this.btnDo, isRed);
    this.SetRedPoint(this.btnGo, isRed);
  }

  private showPrice({ free_type, progress }: p_family_task): void {
    const isPaid = this.isDonation && free_type !== 1;
    // Prices go by the number of the donation, counted from 1: after 2 donations, the price of the
    // 3rd is asked for.
    const price = FamilyTaskDataCenter.instance.getTaskCostInfo(this.type, progress + 1) ?? 0;
    this.goldImg.visible = isPaid;
    // The left padding makes room for the gold picture beside the price.
    this.btnDo.labelPadding = isPaid ? '0,0,0,34' : '0';
    if (isPaid) this.btnDo.label = String(price);
    else this.btnDo.label = this.isDonation ? '免费' : '领取奖励';
  }
}

/** A note with the price of the donation after the next one, if it will be higher. */
function dearerAfter({ type_id, progress }: p_family_task, most: number): string {
  // With progress 2 and a limit of 5, `next` is the price of the 3rd donation and `later` that of
  // the 4th. At progress 4, `later` would belong to a 6th, beyond the limit, so there is no note.
  const [next, later] = [1, 2].map((more) => FamilyTaskDataCenter.instance.getTaskCostInfo(type_id, progress + more));
  return progress + 2 <= most && later && later > (next ?? 0) ? `　下次${later}元宝` : '';
}

/** What it brings the legion and the player, each behind a dot, two in a line. */
function rewardsOf(row: ConfigManager.cfg_family_task): string {
  const dot = HtmlUtil.GetHtmlImg('family/dot.png', 20, 20) + HtmlUtil.Space(1);
  const parts: [string, number][] = [
    ['任务进度', row.score],
    ['军团经验', row.reward_exp],
    ['军团贡献', row.reward_contrib],
    ...GoodsVO.parseRewards(row, 'other_reward_').map(({ name, num }): [string, number] => [name, num]),
  ];
  return parts
    .map(([name, count], index) => {
      // Even indexes end with a gap and odd ones with a line break: parts 0 and 1 share the first
      // line, 2 and 3 the second.
      const end = index % 2 === 0 ? HtmlUtil.Space(4) : '<br/>';
      return `${dot}${name}+${ColorUtil.GetColorHtml(count, FONT_GREEN)}${end}`;
    })
    .join('');
}
