import { ConfigManager } from '#core/config/ConfigManager';
import { roleState } from '#core/roleState';
import { WordFilterUtil } from '#core/util/WordFilterUtil';
import { GoodsManager } from '#modules/items/bag/GoodsManager';
import { DataCenter } from '#modules/start/login/DataCenter';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { FriendDataCenter } from '../friend/FriendDataCenter.ts';
import { ChatDataCenter } from './ChatDataCenter.ts';
import type { ChatMultiItemDataVO } from './ChatMultiItemDataVO.ts';
import { ChatTemplateUtil } from './ChatTemplateUtil.ts';
import { LastLine } from './LastLine.ts';

/** All but Chinese, the visible part of ASCII and some punctuation; and what would mean something in templates. */
const notSent = /[^\u4e00-\u9fa5\u0021-\u007e，？。、]|[&/<>\\^|]/g;

/** Sends what the player typed and picked to a channel. False when it can't go out, which the player is told. */
export function sendLine(typed: string, channel: number, picked: readonly ChatMultiItemDataVO[]): boolean {
  const chat = ChatDataCenter.instance;
  const said = ChatTemplateUtil.checkHasRepaceStr(typed);
  const linked = stillIn(said, picked);
  const text = linked
    .reduce((line, { replaceText, replaceValue }) => line.replace(replaceText, () => replaceValue), said)
    // Wide marks such as "！" go out as their narrow twins.
    .replace(notSent, (mark) => mark.normalize('NFKC').replace(notSent, ''));
  const problem = problemWith(typed, text, channel);
  if (problem) return refuse(problem);

  // The server decides what becomes of a line that the filter doesn't like.
  const isShielded = !DataCenter.IsGM && WordFilterUtil.hasShield(said);
  const goodsIds = linked.flatMap(({ goods }) => goods?.oid ?? []);
  const partnerId = channel === ChatDataCenter.PRIVATE ? chat.partnerId : 0;
  if (!chat.chat_channel_tos(channel, text, isShielded, partnerId, goodsIds)) return refuse('网络不给力，请重试');
  const sentAt = roleState.serverTimeSeconds;
  chat.setLastSendTime(sentAt, channel);
  LastLine.instance.send({ channel, partnerId, text: typed, picked, sentAt });
  return true;
}

/** Why a line can't go out, in words for the player; empty if it can. `text` is what is left of it to be sent. */
function problemWith(typed: string, text: string, channel: number): string {
  if (!typed) return '请输入聊天内容！';
  if (channel === ChatDataCenter.PRIVATE) {
    const { partnerId } = ChatDataCenter.instance;
    if (!partnerId) return '私聊对象为空!';
    // The server would refuse the line, too, but then it would be gone from the input.
    if (FriendDataCenter.instance.checkBlack(partnerId)) return '对方在黑名单中，无法私聊';
  }
  if (!text) return '输入内容敏感字符！';
  const limit = ConfigManager.cfg_chat_channelCache.get(channel)?.length_limit ?? Number.POSITIVE_INFINITY;
  return text.length > limit ? '发送内容过长' : '';
}

/** What the player has picked and neither deleted again nor given away since, in the order of his line. */
export function stillIn(line: string, picked: readonly ChatMultiItemDataVO[]): ChatMultiItemDataVO[] {
  let rest = line;
  const places = new Map<ChatMultiItemDataVO, number>();
  for (const item of picked) {
    if (item.goods && !GoodsManager.instance.getGoodsById(item.goods.oid)) continue;
    const place = rest.indexOf(item.replaceText);
    if (place < 0) continue;
    places.set(item, place);
    // The same item may stand there twice.
    rest = rest.replace(item.replaceText, (text) => ' '.repeat(text.length));
  }
  return [...places.keys()].sort((a, b) => places.get(a)! - places.get(b)!);
}

function refuse(reason: string): false {
  TipsUtil.showTips(reason);
  return false;
}
