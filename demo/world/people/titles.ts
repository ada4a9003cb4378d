import * as tables from '#core/config/allTables';
import { p_kv } from '#core/net/sharedRecords';
import { TitleDataCenter } from '#modules/people/title/TitleDataCenter';
import {
  m_title_list_toc,
  m_title_list_tos,
  m_title_load_toc,
  m_title_load_tos,
  m_title_update_toc,
  p_title,
} from '#modules/people/title/titleMessages';
import { m_combination_fetch_tos } from '#modules/shop/allBuy/allBuyMessages';
import { feature, type Player } from '../../server/World.ts';
import {
  attack,
  attackIncrease,
  attributeCells,
  type Gain,
  hp,
  hpIncrease,
  magicDefence,
  physicalDefence,
} from '../items/attributes.ts';
import { refusal } from '../refusal.ts';
import { roleOf } from '../role.ts';
import { hasTakenAll, isLastGift } from '../shop/offersTogether.ts';
import { day, now } from '../time.ts';

/** The title that comes with the last gift of the offers. */
const buyers = 6;

const badges = (
  [
    { id: 2, get_path: '竞技场每日排名第一获得', gains: [[attack, 1200]] },
    { id: 3, get_path: '累计登录7天获得', gains: [[hp, 8000]] },
    {
      id: 4,
      get_path: '通关第5章获得',
      gains: [
        [attack, 800],
        [hp, 6000],
      ],
    },
    {
      id: 5,
      get_path: '国战活动获得',
      gains: [
        [attack, 2000],
        [hp, 12_000],
        [physicalDefence, 400],
        [magicDefence, 400],
        [attackIncrease, 200],
        [hpIncrease, 200],
      ],
    },
    { id: buyers, get_path: '集齐六份畅游礼包获得', gains: [[attack, 1500]] },
  ] satisfies { id: number; get_path: string; gains: Gain[] }[]
).map((title) => ({ ...title, level: 1, icon: `title_${title.id}` }));

/** What all heroes have from the title that their lord wears. */
export const badgeGains = (player: Player): readonly Gain[] =>
  badges.find(({ id }) => id === roleOf(player).base.title.key)?.gains ?? [];

const titleOfBuyers = () => new p_title({ id: buyers, level: 1 });

const ownTitles = (player: Player) => [
  new p_title({ id: 3, level: 1 }),
  new p_title({ id: 4, level: 1, end_time: now() + 3 * day + 5 * 3600 }),
  ...(hasTakenAll(player) ? [titleOfBuyers()] : []),
];

/** Wears a title, or takes it off when it is worn. */
function wearTitle(player: Player, { title_id }: m_title_load_tos) {
  const { base } = roleOf(player);
  if (!ownTitles(player).some(({ id }) => id === title_id)) return refusal('未拥有该称号');
  const isWorn = base.title.key === title_id;
  base.title = isWorn ? new p_kv() : new p_kv({ key: title_id, val: 1 });
  return new m_title_load_toc({ op_type: isWorn ? 2 : 1, title: base.title });
}

/** Titles that players have won, and may wear. */
export const titles = feature()
  .sparseTable(
    tables.cfg_title,
    badges.map(({ gains, ...row }) => ({ ...row, ...attributeCells(gains) })),
  )
  .answer(m_title_list_tos, (_, player) => new m_title_list_toc({ title_list: ownTitles(player) }))
  .answer(m_title_load_tos, (request, player) => wearTitle(player, request))
  .follows(m_combination_fetch_tos, ({ id }) =>
    isLastGift(id)
      ? new m_title_update_toc({ update_type: TitleDataCenter.UPDATE_TYPE_ADD, title: titleOfBuyers() })
      : [],
  );
