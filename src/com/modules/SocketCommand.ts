import * as recordMessages from '#battle/recordMessages';
import * as connectionMessages from '#core/net/connectionMessages';
import { registerMessages } from '#core/net/messageRegistry';
import { newsOfSpendings } from '#core/net/Spendings';
import * as featureMessages from './messages.ts';

/**
 * The commands of the game server, named after their messages: `SocketCommand.ARENA_LIST` announces an
 * `m_arena_list_toc`. A listener for another message doesn't compile.
 */
export const SocketCommand = registerMessages({ ...connectionMessages, ...recordMessages, ...featureMessages });

newsOfSpendings.refusal = SocketCommand.COMMON_ERROR;
newsOfSpendings.payOrder = SocketCommand.PAYMENT_REQUEST;
newsOfSpendings.paid = SocketCommand.PAYMENT_PAY_RESULT;
newsOfSpendings.outcomes = [
  SocketCommand.GOODS_UPDATE,
  SocketCommand.ROLE_ATTR_CHANGE,
  SocketCommand.SHOP_INFO,
  SocketCommand.MAIN_BATTLE_FIGHT_RESULT,
  SocketCommand.CLIMB_TOWER_FIGHT_RESULT,
  SocketCommand.MAZE_FIGHT_RESULT,
  SocketCommand.RANDOM_BOSS_FIGHT_RESULT,
];
