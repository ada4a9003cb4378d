import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { GameUtil } from '#core/GameUtil';
import { RedPointMgr } from '#ui/RedPointMgr';

/** The chat. */
export class ChatDataCenter {
  static readonly instance = new ChatDataCenter();

  /** How many messages nobody has read, in all channels that are open. */
  getTotalRedPointNum(): number {
    const { CHAT } = PanelEventConstants;
    const channels = [...(RedPointMgr.ins.redPoingDic.get(CHAT)?.values() ?? [])];
    return channels
      .filter(({ redId }) => GameUtil.isSysOpen(CHAT, redId, false))
      .reduce((total, { redCount }) => total + redCount, 0);
  }
}
