import type { Message } from '#core/net/codec';
import { features } from '#demo/world/features';
import type { ObserverFor } from '../Observer.ts';

/** Screens ask for them, but icons and other screens go by them before. */
const neededBefore = new Set([
  ...['m_csm_war_status_toc', 'm_wars_city_sm_list_toc', 'm_war_fight_help_toc'],
  ...['m_vip_boss_info_toc', 'm_activity_shop_info_toc'],
]);

const answerOf = (request: Message) => request.constructor.name.replace('_tos', '_toc');

/** Where a server waits to be asked, a client that never asks would stand still: the demo server tells nobody unasked. */
export const greetings: ObserverFor = ({ server, player }) => ({
  onEnd() {
    const asked = new Set(server.requests.map(answerOf));
    const told = features.flatMap(({ onEnter }) => onEnter?.(player) ?? []).map((message) => message.constructor.name);
    const unasked = told.filter((name) => asked.has(name) && !neededBefore.has(name));
    return unasked.map((name) => `the demo server sends ${name} unasked`);
  },
});
