import { ItemConst } from '#core/constants/ItemConst';
import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import { WelfareConst } from '#core/constants/WelfareConst';
import type { Message } from '#core/net/codec';
import { m_welfare_activate_code_tos } from '#modules/rewards/welfare/welfareMessages';
import { feature, type Player, perPlayer } from '../../server/World.ts';
import { celebrated, type Price, reward } from '../costs.ts';
import { armySupplies } from '../items/itemTypes.ts';
import { refusal } from '../refusal.ts';

/** Gift codes, which players tell each other. */
const codes = new Map<string, Price[]>([
  [
    'SANGUO666',
    [
      [ItemConst.COST_GOLD, 666],
      [armySupplies, 6],
    ],
  ],
]);
const usedCodesOf = perPlayer(() => new Set<string>());

/** The words are still typed in when the gifts come: lines that float by would be missed. */
function exchange(player: Player, code: string): Message | Message[] {
  const gifts = codes.get(code.toUpperCase());
  if (!gifts) return refusal('礼包码无效');
  if (usedCodesOf(player).has(code.toUpperCase())) return refusal('礼包码已被使用');
  usedCodesOf(player).add(code.toUpperCase());
  return celebrated(reward(player, gifts));
}

/** The level that brings nothing else, after the gifts for the first days, the goals, the hunt and the smithy. */
const firstLevel = 6;

/** The welfare panel, and gift codes. */
export const welfare = feature()
  .system(id.WELFARE, { name: '福利', level: firstLevel, isPart: true })
  .system(id.WELFARE, { name: '超值月卡', level: firstLevel, isPart: true, page: WelfareConst.KEY_WELFARE_CARD })
  .system(id.WELFARE, { name: '每日百抽', level: firstLevel, isPart: true, page: WelfareConst.BAI_CHOU })
  .icon(id.WELFARE, { at: 'topLeft', order: 10, level: firstLevel })
  .answer(m_welfare_activate_code_tos, ({ code }, player) => exchange(player, code));
