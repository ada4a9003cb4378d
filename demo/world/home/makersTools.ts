import * as tables from '#core/config/allTables';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import type { Message } from '#core/net/codec';
import { CmdDataCenter } from '#modules/home/makersTools/CmdDataCenter';
import { m_gmcmd_battle_edit_tos, m_gmcmd_do_toc, m_gmcmd_do_tos } from '#modules/home/makersTools/makersToolsMessages';
import { GuideMgr } from '#modules/start/guide/GuideMgr';
import { m_gmcmd_panel_toc } from '#modules/start/sys/sysMessages';
import { type Answers, feature, type Player } from '../../server/World.ts';
import { type Price, reward } from '../costs.ts';
import { undressAll } from '../gear/equip.ts';
import { undressLord } from '../gear/lordEquipment.ts';
import { refusal } from '../refusal.ts';

/** Whether an account belongs to the game's makers. */
const isMaker = ({ account }: Player) => account.startsWith('maker');
const commandsPanel = 1002;

const says = (result: string) => new m_gmcmd_do_toc({ result });

/** What commands of the makers give, by their names. */
const gifts: Readonly<Record<string, (parameter: string) => Price>> = {
  j5_add_item: (parameter) => {
    const [typeId = 0, num = 1] = parameter.split('|').map(Number);
    return [typeId, num];
  },
  add_gold: (parameter) => [ItemConst.COST_GOLD, Number(parameter)],
  add_silver: (parameter) => [ItemConst.COST_SILVER, Number(parameter)],
};

/** What other commands do. */
const deeds: Readonly<Record<string, (player: Player) => Message[]>> = {
  undress_heroes: undressAll,
  undress_lord: undressLord,
};

function run(player: Player, { cmd_name, cmd_param }: m_gmcmd_do_tos): Answers {
  if (!isMaker(player)) return refusal('没有权限');
  if (cmd_name === 'test_error') return says('test_error');
  const deed = deeds[cmd_name];
  if (deed) return [...deed(player), says('执行成功')];
  const gift = gifts[cmd_name]?.(cmd_param);
  if (!gift) return says(`未知命令：${cmd_name}`);
  if (!(gift[0] > 0 && gift[1] > 0)) return says(`参数错误：${cmd_param}`);
  return [...reward(player, [gift]), says('执行成功')];
}

const commands = [
  ['资源', 'add_gold', '增加元宝', '10000', '数量'],
  ['资源', 'add_silver', '增加银币', '1000000', '数量'],
  ['资源', 'j5_add_item', '增加道具', '', '道具ID|数量'],
  ['资源', CmdDataCenter.CMD_GM_SHOP, '打开GM商店', '', ''],
  ['装备', 'undress_heroes', '卸下武将装备', '', ''],
  ['装备', 'undress_lord', '卸下主公装备', '', ''],
  ['测试', CmdDataCenter.CMD_GM_REPEAT_CLICK, '重复点击', '0', '次数'],
  ['测试', GuideMgr.closedKey, '开关新手指引', '', ''],
  ['测试', 'test_error', '错误上报', '', ''],
] as const;

/** The tools of the game's makers, which only their accounts see. */
export const makersTools = feature()
  .table(
    tables.cfg_cmd,
    commands.map(([group, order, desc, value, inputTxt], index) => {
      return { id: index + 1, group, order, desc, value, inputTxt, isShowInput: inputTxt ? 1 : 0 };
    }),
  )
  .table(tables.cfg_ip_set, [{ key: '本机', adress: 'localhost' }])
  .answer(m_gmcmd_do_tos, (command, player) => run(player, command))
  .answer(m_gmcmd_battle_edit_tos, (_, player) => (isMaker(player) ? [] : refusal('没有权限')))
  .enter((player) =>
    isMaker(player) ? new m_gmcmd_panel_toc({ show_panel: true, panel_type: commandsPanel }) : undefined,
  )
  .opensWith(ModuleCommand.REQUEST_GM_SHOP_BUY, () => ({ item: ItemConst.ITEM_HERO_EXP_CARD }));
