/** What players hear of the national war wherever they are. */
import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import type { Message } from '#core/net/codec';
import type { p_war_family_info } from '#core/net/sharedRecords';
import { m_broadcast_show_toc } from '#modules/people/broadcast/broadcastMessages';
import { m_hint_show_tip_toc } from '#modules/start/icons/iconMessages';
import { honours } from '../../content/honours.ts';
import type { Leader } from './Army.ts';
import type { Siege } from './Siege.ts';
import type { War } from './War.ts';

const mostNames = 8;

/** The numbers of announcements in their table. */
export const conquestTemplate = 2;
export const urgentTemplate = 3;

/** An announcement that can't wait: it runs before other news. */
export const urgent = (content: string) => new m_broadcast_show_toc({ id: urgentTemplate, params: [content] });

/** Tells everybody who has led his legion into a city. */
export const conquestBy = (
  { role_id, role_name }: Pick<Leader, 'role_id' | 'role_name'>,
  { family_id, family_name }: p_war_family_info,
  city: string,
) =>
  new m_broadcast_show_toc({
    id: conquestTemplate,
    params: [role_name, String(role_id), family_name, String(family_id), city],
  });

/** Tells that a city of the player's legion is attacked, with a button that leads to the list of fights. */
export const alarm = ({ attackerName }: Siege, city: string): Message[] => [
  new m_hint_show_tip_toc({ sys_type: id.WAR_ENEMY_ATTACK }),
  urgent(`【国战】${attackerName}来犯，${city}告急，速去防守！`),
];

/**
 * Tells that the player's legion has lost a city. If the attackers can't keep it, it is nobody's, and can be won back.
 */
export const loss = ({ attackerName }: Siege, city: string, isKept: boolean): Message =>
  urgent(`【国战】${city}失守，${isKept ? `落入${attackerName}之手` : '已成无主之城，可伺机夺回'}！`);

/** Tells that a city of the player's legion has withstood an attack. */
export const defence = ({ attackerName }: Siege, city: string): Message =>
  urgent(`【国战】${city}守住了，${attackerName}已被击退！`);

/** Tells that the player's legion has taken a city. A capital that it holds brings all members a title. */
export const gain = (city: string, isCapital: boolean): Message =>
  urgent(`【国战】我军团攻克${isCapital ? `都城${city}，全员获封【${honours.governors}】` : city}！`);

/** Names those by whom a capital was taken, the most successful first. */
export function honourRoll(war: War, { city, begins }: Siege): string {
  const kills = new Map<string, number>();
  for (const duel of war.pastDuels) {
    if (duel.city !== city || duel.time < begins || !duel.isTaken) continue;
    const { role_name } = duel.attacker.leader;
    kills.set(role_name, (kills.get(role_name) ?? 0) + 1);
  }
  const ranks = [...kills].sort(([, one], [, other]) => other - one).slice(0, mostNames);
  return ranks.map(([name, count]) => `${name}　斩敌${count}队`).join('<br/>');
}
