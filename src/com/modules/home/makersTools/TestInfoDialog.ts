/*
 * Writes a block of facts about player, server and client once a second and lets the pointer drag
 * it about the stage. Every frame raises a counter, and Refresh prints and clears it, so both
 * loops together give the frame rate.
 */
import { roleState } from '#core/roleState';
import { DateUtil } from '#core/util/DateUtil';
import { EventType } from '#engine/core/EventType';
import { live } from '#engine/core/live';
import type { StageEvent } from '#engine/core/StageEvent';
import { engine } from '#engine/Engine';
import { GuaJiDataCenter } from '#modules/campaign/guaJi/GuaJiDataCenter';
import { DataCenter } from '#modules/start/login/DataCenter';
import { TestInfoDialogUI } from '#res/cmd/TestInfoDialogUI';
import { followPointer } from '#ui/controls/followPointer';

/**
 * At one second the counter is the number of frames per second as it stands. Another interval
 * would need a division in Refresh.
 */
const clockMs = 1000;

/** Who plays where, the server's clock, and how busy the client is. It floats over all screens and can be dragged aside. */
export class TestInfoDialog extends TestInfoDialogUI {
  /** How many frames were drawn since the text was last written. */
  private frames!: number;

  protected override initData(): void {
    this.frames = 0;
  }

  protected override initUI(): void {
    this.timer.frameLoop(1, this, () => {
      this.frames++;
    });
    this.on(EventType.MOUSE_DOWN, this, this.drag);
    this.timer.loop(clockMs, this, this.Refresh);
    // Fills the text at once instead of after the first second. The frame rate in it is still 0.
    this.Refresh();
  }

  protected override Refresh(): void {
    const { curLoginInfo: server, serverTime } = DataCenter;
    this.infoTxt.text = [
      `服务器：${server?.name ?? ''}`,
      `账号名：${server?.account ?? ''}`,
      `角色ID：${roleState.myRoleID}`,
      `已充值：${DataCenter.myPaymoney}元`,
      `当前关卡：${GuaJiDataCenter.instance.curPass}`,
      `总的最新开服时间第${roleState.serverOpenedDay}天，创角第${DataCenter.roleCreateDay}天`,
      `玩家原始开服时间：第${roleState.originalOpenedDay}天`,
      DateUtil.GetYMDHNS(serverTime),
      `帧率：${this.frames}　节点：${live.nodes}　监听：${live.listeners}　计时：${live.timers}`,
    ].join('\n');
    this.frames = 0;
  }

  private drag(press: StageEvent): void {
    // Where the view was gripped: pressed at 130 with the view at 100, the grip is 30, and a
    // pointer at 210 puts the view at 180.
    const grip = { x: press.stageX - this.x, y: press.stageY - this.y };
    // Keeps the view on the stage. With a room of 420, a place of 500 becomes 420 and -20 becomes
    // 0. A view larger than the stage has a negative room and stays at 0.
    const within = (place: number, room: number) => Math.max(0, Math.min(place, room));
    const move = (event: StageEvent) => {
      this.pos(
        within(event.stageX - grip.x, engine.stage.width - this.width),
        within(event.stageY - grip.y, engine.stage.height - this.height),
      );
    };
    followPointer(this, press, move, move, () => {});
  }
}
