import * as tables from '#core/config/allTables';
import { PanelEventConstants as panel } from '#core/constants/PanelEventConstants';
import type { Message } from '#core/net/codec';
import { BcConst } from '#modules/people/broadcast/BcConst';
import { m_broadcast_normal_toc, m_broadcast_show_toc } from '#modules/people/broadcast/broadcastMessages';
import { ChatDataCenter } from '#modules/people/chat/ChatDataCenter';
import { people } from '../../content/people.ts';
import { feature, perPlayer } from '../../server/World.ts';
import { isInFight } from '../campaign/runningFights.ts';
import { others } from '../others.ts';
import { roleOf } from '../role.ts';

const { SYSTEM, WORLD } = ChatDataCenter;
const anywhere = 0;
const chatOnly = 1;

const templates = [
  {
    id: 1,
    template: `恭喜|role|招募到|hero_type_id|，羡煞旁人！|link_我也要招募_${panel.LOTTERY_NORMAL}|`,
    channel: SYSTEM,
    priority: 5,
    showType: anywhere,
  },
  { id: 2, template: '|role|带领|family|攻下了|string|', channel: WORLD, priority: 9, showType: chatOnly },
];

const leaders = others.filter(({ family_id }) => family_id > 0);
const cities = ['虎牢关', '宛城', '襄阳', '下邳', '汉中', '邺城', '江夏'];
/** Whom to recruit is worth a word. */
const legends = people.filter(({ quality }) => quality === 6);

/** What the server announces, one after the other. */
const news: readonly ((turn: number) => Message)[] = [
  (turn) => {
    const { role_name, role_id } = others[(7 + turn) % others.length]!;
    const { id: recruited } = legends[turn % legends.length]!;
    return new m_broadcast_show_toc({ id: 1, params: [role_name, String(role_id), String(recruited)] });
  },
  (turn) => {
    const { role_name, role_id, family_name, family_id } = leaders[turn % leaders.length]!;
    const city = cities[turn % cities.length]!;
    return new m_broadcast_show_toc({ id: 2, params: [role_name, `${role_id}`, family_name, `${family_id}`, city] });
  },
  () =>
    new m_broadcast_normal_toc({
      type: BcConst.BC_TYPE_MARQUEE,
      content: '国战正酣，攻下的城池每小时都有产出，各位主公不妨一战！',
    }),
];

const heardBy = perPlayer(() => ({ count: 0 }));

/** Announcements of the server: in the chat, and across the screen. */
export const broadcast = feature()
  .table(tables.cfg_show_off, templates)
  .enter(() => {
    const content = '欢迎主公归来！江湖险恶，请勿相信代充与私下交易。';
    return new m_broadcast_normal_toc({ type: BcConst.BC_TYPE_SYSTEM_CHANNEL, content });
  })
  .happens(90, (player) => {
    // Neither the opening story nor a fight is interrupted.
    if (roleOf(player).attr.level === 1 || isInFight(player)) return [];
    const turn = heardBy(player).count++;
    return news[turn % news.length]!(turn);
  });
