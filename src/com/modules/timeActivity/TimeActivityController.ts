/*
 * Passes the server's two kinds of news to TimeActivityDataCenter: the list of open activities,
 * and the details of a single race. It raises no event of its own.
 */
import { BaseController } from '#core/BaseController';
import { SocketCommand } from '../SocketCommand.ts';
import { TimeActivityDataCenter } from './TimeActivityDataCenter.ts';

export class TimeActivityController extends BaseController {
  protected override initNetListeners(): void {
    this.addSocketListener(SocketCommand.ACTIVITY_LIST, ({ open_list }) =>
      TimeActivityDataCenter.instance.setOpenList(open_list),
    );
    this.addSocketListener(SocketCommand.RANK_ACTIVITY_INFO, (info) =>
      TimeActivityDataCenter.instance.setRankInfo(info),
    );
  }
}
