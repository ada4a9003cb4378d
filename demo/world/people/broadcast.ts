import * as tables from '#core/config/allTables';
import { PanelEventConstants as panel } from '#core/constants/PanelEventConstants';
import type { Message } from '#core/net/codec';
import { ColorUtil } from '#core/util/ColorUtil';
import { BcConst } from '#modules/people/broadcast/BcConst';
import { m_broadcast_normal_toc, m_broadcast_show_toc } from '#modules/people/broadcast/broadcastMessages';
import { ChatDataCenter } from '#modules/people/chat/ChatDataCenter';
import { random } from '../../art/random.ts';
import { type Person, people } from '../../content/people.ts';
import { feature, type Player, perDay } from '../../server/World.ts';
import { isInFight } from '../campaign/runningFights.ts';
import { arenaLevel } from '../contests/arena.ts';
import { whoMayCome } from '../heroes/tavern.ts';
import { legionsOpenAt } from '../legion/legions.ts';
import { others } from '../others.ts';
import { roleOf } from '../role.ts';
import { now } from '../time.ts';
import type { WarCity } from '../wars/Realm.ts';
import { warLevel } from '../wars/settings.ts';
import { conquestBy, conquestTemplate, urgentTemplate } from '../wars/tidings.ts';
import { warriorOf } from '../wars/warriors.ts';
import { isOnline } from './presence.ts';

const { SYSTEM, WORLD } = ChatDataCenter;
const anywhere = 0;
const chatOnly = 1;

const templates = [
  {
    id: 1,
    template: `恭喜|role|招募到|hero_type_id|，羡煞旁人！|link_我也要招募_${panel.LOTTERY_NORMAL}|`,
    channel: SYSTEM,
    priority: 0,
    showType: anywhere,
  },
  {
    id: conquestTemplate,
    template: '|role|带领|family|攻下了|string|',
    channel: WORLD,
    priority: 9,
    showType: chatOnly,
  },
  { id: urgentTemplate, template: '|string_color|', channel: SYSTEM, priority: 8, showType: anywhere },
];

/** Before this level, a newcomer hears enough from his guide. */
const levelOfFirstNews = 6;

/** The heroes whose recruitment is worth an announcement. */
const legends = people.filter(({ quality }) => quality === ColorUtil.QUALITY_GOLD);

/** Hints that are announced once a day, with the level from which each is of use. */
const hints = [
  { level: warLevel, words: '国战正酣，城池每小时都有产出，主公不妨一战！' },
  { level: legionsOpenAt, words: '军团任务人人有份，完成后别忘了领取宝箱！' },
  { level: 1, words: '武将征战在外，时时都有收获，别忘了回来领取！' },
  { level: arenaLevel, words: '竞技场每日结算排名奖励，名次越高奖励越丰厚！' },
  { level: 1, words: '久攻不下之时，不妨换个阵容再战！' },
  { level: 1, words: '好友之间每日可互赠友情点，情义无价！' },
];

const heardBy = perDay((player) => ({
  dice: random(`news ${player.id} ${now()}`),
  turn: 0,
  isGreeted: false,
  hints: [...hints],
  recruited: new Set<Person>(),
  /** The time up to which conquests were told. Those from before the player's first visit are no news. */
  conquestsUntil: now(),
}));

type Heard = ReturnType<typeof heardBy>;

/** Announces that another player has recruited a hero of whom nobody was told today. */
function recruitment(player: Player, { dice, recruited }: Heard): Message | undefined {
  const coming = whoMayCome(
    player,
    legends.map(({ id }) => id),
  );
  const hero = dice.pick(legends.filter((one) => coming.includes(one.id) && !recruited.has(one)));
  const finders = others.filter(({ role_id }) => isOnline(player, role_id));
  if (!hero || finders.length === 0) return undefined;
  recruited.add(hero);
  const { role_name, role_id } = dice.pick(finders);
  return new m_broadcast_show_toc({ id: 1, params: [role_name, String(role_id), String(hero.id)] });
}

/** Announces the latest city of the national war that was taken by a legion with a known leader. */
function conquest(player: Player, heard: Heard): Message | undefined {
  if (roleOf(player).attr.level < warLevel) return undefined;
  const { nation, triumphs } = warriorOf(player);
  const { war } = nation;
  const ownerOf = (city: WarCity) => war.legions.get(city.owner)?.info;
  const latest = [...war.cities.values()]
    .filter((city) => city.since > heard.conquestsUntil && (ownerOf(city)?.owner_id ?? 0) > 0)
    // The player's own conquests were announced when they happened.
    .filter(({ id, since }) => triumphs.get(id) !== since)
    .sort((one, other) => other.since - one.since)[0];
  if (!latest) return undefined;
  heard.conquestsUntil = latest.since;
  const legion = ownerOf(latest)!;
  const leader = { role_id: legion.owner_id, role_name: legion.owner_name };
  return conquestBy(leader, legion, war.nameOf(latest.id));
}

function hint(player: Player, { hints: left }: Heard): Message | undefined {
  const next = left.findIndex(({ level }) => level <= roleOf(player).attr.level);
  if (next < 0) return undefined;
  const [{ words: content }] = left.splice(next, 1) as [(typeof hints)[number]];
  return new m_broadcast_normal_toc({ type: BcConst.BC_TYPE_MARQUEE, content });
}

/** The kinds of announcements, which take turns. */
const news = [recruitment, conquest, hint];

/** The announcements of the server, in the chat and in the line of news. */
export const broadcast = feature()
  .table(tables.cfg_show_off, templates)
  .enter((player) => {
    const heard = heardBy(player);
    // After a cut connection the player has read the greeting already.
    if (heard.isGreeted) return [];
    heard.isGreeted = true;
    const greeting = player.isNewcomer ? '欢迎主公来到三国！' : '欢迎主公归来！';
    const content = `${greeting}江湖险恶，请勿相信代充与私下交易。`;
    return new m_broadcast_normal_toc({ type: BcConst.BC_TYPE_SYSTEM_CHANNEL, content });
  })
  .happens(90, (player) => {
    // Nothing is announced during a fight.
    if (roleOf(player).attr.level < levelOfFirstNews || isInFight(player)) return [];
    const heard = heardBy(player);
    return news[heard.turn++ % news.length](player, heard);
  });
