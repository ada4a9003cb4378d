/*
 * Celebrates a purchase in one of two forms, chosen by the privilege_id of the server's answer. A
 * positive id shows that privilege as a single list entry. With 0 the dialog grows taller and a
 * timer adds a ball for each privilege, one at a time. Names and counts come from
 * ForeverPrivilegeDataCenter.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { ForeverPrivilegeRewardDialogUI } from '#res/foreverPrivilege/ForeverPrivilegeRewardDialogUI';
import { UIList } from '#ui/lists/UIList';
import { ForeverPrivilegeDataCenter } from '../ForeverPrivilegeDataCenter.ts';
import type { m_forever_privilege_op_toc } from '../foreverPrivilegeMessages.ts';
import { ForeverPrivilegeBallItem } from '../view/ForeverPrivilegeBallItem.ts';
import { ForeverPrivilegeGridItem } from '../view/ForeverPrivilegeGridItem.ts';

/** The additional height for the balls of all privileges. */
const roomForBalls = 204;
/**
 * Milliseconds from one ball to the next.
 */
const ballMs = 100;

/** Celebrates the privilege that the player has just bought, or all of them. */
export class ForeverPrivilegeRewardDialog extends ForeverPrivilegeRewardDialogUI {
  private list!: UIList<ForeverPrivilegeGridItem>;
  private balls!: UIList<ForeverPrivilegeBallItem>;
  /** The bought privilege; 0 for all of them. */
  private type!: number;

  protected override initData(): void {
    this.isTopDialog = true;
  }

  protected override initUI(): void {
    this.topIns.setIcon('reward_icon_0.png');
    this.topIns.setTitleIcon('reward_title_0.png');
    this.list = UIList.SetUIList(this, this.listBox, ForeverPrivilegeGridItem);
    this.list.SetSpace(0, 6);
    this.list.parameter = { isBought: true };
    this.balls = UIList.SetUIList(this, this.ballBox, ForeverPrivilegeBallItem);
    this.balls.SetSpace(30, 20);
  }

  protected override addClick(): void {
    this.addOnClick(this, this, () => this.close());
  }

  /** A tap on the privilege opens its own dialog below this one, which therefore closes a frame later. */
  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.OPEN_FOREVER_PRIVILEGE_INFO_DIALOG, this, () => {
      this.timer.frameOnce(1, this, this.close);
    });
  }

  override onOpen({ privilege_id }: Pick<m_forever_privilege_op_toc, 'privilege_id'>): void {
    this.type = privilege_id;
    if (privilege_id === 0) {
      // Frame, text and dialog grow by the same amount, so the text keeps its distance from the
      // bottom edge and the balls fit in between.
      this.topIns.height += roomForBalls;
      this.descTxt.y += roomForBalls;
      this.fitHeight(this.height + roomForBalls);
      this.timer.loop(ballMs, this, this.showNextBall);
    }
    this.Refresh();
  }

  private showNextBall(): void {
    const { all } = ForeverPrivilegeDataCenter.instance;
    // Each tick shows one privilege more than the last. With 8 privileges the list is full after 8
    // ticks, about 800 ms, and the timer stops.
    this.balls.array = all.slice(0, this.balls.length + 1);
    if (this.balls.length >= all.length) this.timer.clear(this, this.showNextBall);
  }

  protected override Refresh(): void {
    const { all } = ForeverPrivilegeDataCenter.instance;
    // For 0 no privilege matches, so the list stays empty and the balls take its place.
    const bought = all.filter(({ privilege_id }) => privilege_id === this.type);
    this.list.array = bought;
    this.descTxt.innerHTML =
      this.type > 0 ? `恭喜您激活${bought[0]?.cfg.name ?? '特权'}` : `恭喜您激活全部${all.length}项特权`;
  }
}
