/*
 * Writes account, progress and server time into one text and rewrites it each second from the data
 * centers. A press starts a drag that moves the whole dialog but holds it inside the stage.
 */
import { DateUtil } from '#core/util/DateUtil';
import { EventType } from '#engine/core/EventType';
import type { StageEvent } from '#engine/core/StageEvent';
import { engine } from '#engine/Engine';
import { TestInfoDialogUI } from '#res/cmd/TestInfoDialogUI';
import { followPointer } from '#ui/followPointer';
import { GuaJiDataCenter } from '../guaJi/GuaJiDataCenter.ts';
import { DataCenter } from '../login/DataCenter.ts';

const clockMs = 1000;

/** Who plays where, and the server's clock. It floats over all screens and can be dragged aside. */
export class TestInfoDialog extends TestInfoDialogUI {
  protected override initUI(): void {
    this.on(EventType.MOUSE_DOWN, this, this.drag);
    this.timer.loop(clockMs, this, this.Refresh);
    this.Refresh();
  }

  protected override Refresh(): void {
    const { curLoginInfo: server, serverTime } = DataCenter;
    this.infoTxt.text = [
      `服务器：${server?.name ?? ''}`,
      `账号名：${server?.account ?? ''}`,
      `角色ID：${DataCenter.myRoleID}`,
      `当前关卡：${GuaJiDataCenter.instance.curPass}`,
      `开服第${DataCenter.serverOpenedDay}天，创角第${DataCenter.roleCreateDay}天`,
      DateUtil.GetYMDHNS(serverTime),
    ].join('\n');
  }

  private drag({ stageX, stageY }: StageEvent): void {
    // Where inside the dialog the pointer took hold; without it the dialog's corner would jump to
    // the pointer.
    const grip = { x: stageX - this.x, y: stageY - this.y };
    // With a stage 700 wide and a dialog 200 wide, room is 500: 620 becomes 500 and -30 becomes 0.
    // A dialog larger than the stage stays at 0, as the outer Math.max wins.
    const within = (place: number, room: number) => Math.max(0, Math.min(place, room));
    const move = (event: StageEvent) => {
      this.pos(
        within(event.stageX - grip.x, engine.stage.width - this.width),
        within(event.stageY - grip.y, engine.stage.height - this.height),
      );
    };
    followPointer(this, move, move, () => {});
  }
}
