import * as tables from '#core/config/allTables';
import { numbersFrom } from '#core/config/cells';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import { p_xingtu_info } from '#core/net/sharedRecords';
import { StarWork } from '#modules/heroes/xingTu/XingTuDataCenter';
import {
  m_xingtu_info_toc,
  m_xingtu_info_tos,
  m_xingtu_upgrade_toc,
  m_xingtu_upgrade_tos,
} from '#modules/heroes/xingTu/xingTuMessages';
import { constellationStars } from '../../art/constellations.ts';
import { nameOfAttribute } from '../../content/attributes.ts';
import { type Answers, feature, type Player, perPlayer } from '../../server/World.ts';
import { amountCells, type Price, pay, refund, shortage, summed } from '../costs.ts';
import { attack, attributeCells, type Gain, hp, magicDefence, physicalDefence, speed } from '../items/attributes.ts';
import { bagOf } from '../items/items.ts';
import { refusal } from '../refusal.ts';
import { stageOf } from '../stages.ts';
import { now } from '../time.ts';
import { starDust } from './heroMaterials.ts';

const cooldownSeconds = 3600;
const starsPerChart = 9;

/** The star charts. `needs` opens a chart before all stars of the earlier ones are lit. */
const charts = [
  { name: '青龙', needs: 0 },
  { name: '白虎', needs: 90 },
  { name: '朱雀', needs: 250 },
  { name: '玄武', needs: 450 },
].map((chart, index) => ({ ...chart, chapter: index + 1, picture: `chart_${index + 1}` }));

/**
 * The star that has to be lit before another one; 0 for the first. From there, two arms go around the chart until they
 * nearly meet.
 */
function before(place: number): number {
  if (place === 1) return 0;
  if (place <= 5) return place - 1;
  return place === starsPerChart ? 1 : place + 1;
}
const stepOf = (place: number): number => (before(place) === 0 ? 1 : stepOf(before(place)) + 1);

const codes = [attack, hp, physicalDefence, magicDefence, speed];
const weights = new Map([
  [hp, 14],
  [speed, 0.05],
]);

interface Star {
  readonly id: number;
  readonly chapter: number;
  readonly place: number;
  readonly needs: number;
  readonly score: number;
  readonly prices: readonly Price[];
  readonly gains: readonly Gain[];
}

const stars: readonly Star[] = charts.flatMap(({ chapter }) =>
  numbersFrom(1, starsPerChart).map((place) => {
    const starId = 100 * chapter + place;
    const code = codes[(place + chapter) % codes.length];
    const strength = 60 * chapter * stepOf(place);
    const earlier = before(place);
    return {
      id: starId,
      chapter,
      place,
      needs: earlier > 0 ? 100 * chapter + earlier : 0,
      score: 6 * chapter + 2 * stepOf(place),
      prices: [
        [ItemConst.ITEM_TU_JIAN_PING_FEN, 2 * chapter + stepOf(place)],
        [starDust, 10 * chapter * stepOf(place)],
      ],
      gains: [[code, Math.round(strength * (weights.get(code) ?? 1))]],
    };
  }),
);

const starOf = (starId: number) => stars.find((star) => star.id === starId);

/** The stars that the player has lit. Returning players who have come far have some. */
const skyOf = perPlayer((player) => {
  const lit = new Set(stageOf(player).level > 60 ? [101, 102, 109] : []);
  return { lit, resetFrom: 0 };
});

const litBy = (player: Player) => stars.filter((star) => skyOf(player).lit.has(star.id));
const scoreOf = (player: Player) => litBy(player).reduce((sum, { score }) => sum + score, 0);

/** What all heroes gain by stars. */
export const starGains = (player: Player): Gain[] => litBy(player).flatMap(({ gains }) => gains);

const chartInfo = (player: Player, chapter: number) =>
  new p_xingtu_info({
    chapter,
    active_list: litBy(player)
      .filter((star) => star.chapter === chapter)
      .map((star) => star.id),
  });

/** The score that the mounts' book has ever brought: what the player has spent on stars, and what he still has. */
function bookScore(player: Player): number {
  const { ITEM_TU_JIAN_PING_FEN: book } = ItemConst;
  const spent = litBy(player).reduce((sum, { prices }) => sum + prices[0][1], 0);
  return spent + bagOf(player).count(book);
}

const infoOf = (player: Player) =>
  new m_xingtu_info_toc({
    reset_cd: skyOf(player).resetFrom,
    xingtu_grade: bookScore(player),
    list: charts.map(({ chapter }) => chartInfo(player, chapter)),
  });

const isOpen = (player: Player, chapter: number) => scoreOf(player) >= (charts[chapter - 1]?.needs ?? Infinity);

function light(player: Player, { op_type, id: wanted }: m_xingtu_upgrade_tos): Answers {
  const { lit } = skyOf(player);
  const chain: Star[] = [];
  for (let star = starOf(wanted); star && !lit.has(star.id); star = starOf(star.needs)) chain.push(star);
  const [star] = chain;
  if (!star) return refusal('星位已激活');
  if (!isOpen(player, star.chapter)) return refusal('当前星图未解锁');
  if (op_type === StarWork.Light && chain.length > 1) return refusal('请先激活前置星位');
  const prices = summed(chain.flatMap((one) => one.prices));
  const paid = pay(player, prices);
  if (!paid) return shortage(player, prices);
  for (const one of chain) lit.add(one.id);
  const { chapter } = star;
  return [...paid, new m_xingtu_upgrade_toc({ op_type, chapter, id: wanted, update_list: chartInfo(player, chapter) })];
}

/** Puts out the stars of a chart and of all later ones, and gives back their prices. */
function reset(player: Player, { op_type, chapter }: m_xingtu_upgrade_tos): Answers {
  const sky = skyOf(player);
  if (now() < sky.resetFrom) return refusal('重置冷却中');
  const out = litBy(player).filter((star) => star.chapter >= chapter);
  if (out.length === 0) return refusal('尚未激活任何星位');
  for (const star of out) sky.lit.delete(star.id);
  sky.resetFrom = now() + cooldownSeconds;
  return [
    ...refund(player, summed(out.flatMap(({ prices }) => prices))),
    new m_xingtu_upgrade_toc({ op_type, chapter, reset_cd: sky.resetFrom, update_list: chartInfo(player, chapter) }),
  ];
}

const sizeOfChart = 640;

/** The places of the stars, which are those on the chart's picture. */
const layoutOf = (chapter: number, picture: string) =>
  constellationStars(picture, sizeOfChart, sizeOfChart)
    .map(([x, y], index) => `{${100 * chapter + index + 1},${Math.round(x)},${Math.round(y)}}`)
    .join('|');

/**
 * The star charts, whose stars make all heroes stronger. They open with the mounts' book, which brings the score for
 * them.
 */
export const xingTu = feature()
  .system(id.XING_TU, { name: '星图', about: '点亮星辰，永久提升属性。', level: 40 })
  .icon(id.XING_TU, { at: id.MAIN_ROLE, order: 70 })
  .table(
    tables.cfg_xingtu,
    charts.map(({ chapter, name, needs, picture }) => ({
      chapter,
      cost_xingtu: needs,
      desc: name,
      title: `title_${chapter}`,
      bg: picture,
      bg_x: 40,
      bg_y: 290,
      x: 280,
      y: 530,
      posList: layoutOf(chapter, picture),
    })),
  )
  .table(
    tables.cfg_xingtu_upgrade,
    stars.map((star) => ({
      id: star.id,
      chapter: star.chapter,
      pre_id: star.needs,
      type: stepOf(star.place) === 5 ? 3 : 1 + (star.place % 2),
      name: `${charts[star.chapter - 1].name}${'一二三四五六七八九'[star.place - 1]}星`,
      desc: nameOfAttribute(star.gains[0][0]),
      xingtu_grade: star.score,
      ...amountCells('cost_', star.prices),
      ...attributeCells(star.gains),
    })),
  )
  .answer(m_xingtu_info_tos, (_, player) => infoOf(player))
  .answer(m_xingtu_upgrade_tos, (request, player) =>
    request.op_type === StarWork.Reset ? reset(player, request) : light(player, request),
  )
  .opensWith(ModuleCommand.OPEN_XING_TU_POINT_DESC_DIALOG, () => ({ id: 104 }))
  .opensWith(ModuleCommand.OPEN_XING_TU_DESC_DIALOG, () => ({ cfg: tables.cfg_xingtuCache.get(1) }))
  .opensWith(ModuleCommand.OPEN_XING_TU_TEST_EDITOR_DIALOG, () => ({ cfg: tables.cfg_xingtuCache.get(1) }));
