/** The wars between servers: when they take place, what they bring, and what players ask about them. */
import * as tables from '#core/config/allTables';
import { numbersFrom } from '#core/config/cells';
import { GameConst } from '#core/constants/GameConst';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import { CsgdWarDataCenter } from '#modules/wars/csgdWar/CsgdWarDataCenter';
import * as cross from '#modules/wars/csgdWar/csgdWarMessages';
import { WarTypeVO } from '#modules/wars/wars/WarTypeVO';
import { warTraits } from '#modules/wars/wars/warTraits';
import { feature } from '../../server/World.ts';
import { rewardCells } from '../costs.ts';
import { endings } from '../endings.ts';
import { wayTo } from '../items/ways.ts';
import { partings } from '../legion/legions.ts';
import { contestsOf, dailyGift, goalsOf } from './Contest.ts';
import { openChest } from './orders.ts';
import { familyList } from './records.ts';
import {
  legionShare,
  levelAbroad,
  marchStamina,
  mostOuterCities,
  mostStamina,
  scoreGainsAbroad,
  scoresAbroad,
  warDays,
  warHours,
  yieldAbroad,
} from './settings.ts';
import { collect, familyCities } from './spoils.ts';
import { inWar, warriorOf } from './warriors.ts';

const { COST_GOLD, COST_WAR_BUFF_COIN } = ItemConst;
const merit = GameConst.ITEM_TYPE_GONG_JI;

const guandu = GameConst.MATCH_TYPE_CSGD_WAR;
const own = CsgdWarDataCenter.CSGD_WAR_SCORE_SOLO;
const family = CsgdWarDataCenter.CSGD_WAR_SCORE_FAMILY;

const settings = {
  war_start_time: `{0${warHours.start},00}`,
  war_night_time: `{${warHours.night},00}`,
  war_end_time: '{24,00}',
  war_truce_time: '{24,00}',
  war_preview_reward: `{${merit},200}|{${COST_WAR_BUFF_COIN},100}|{${COST_GOLD},300}`,
  war_merge_close_tip: '合服期间，跨服战暂未开启',
  war_team_cost_tili: String(marchStamina),
  open_tips_day: '0',
  max_outer_ring_city_num: String(mostOuterCities),
};

const helpTexts = new Map([
  [154, '官渡之战由各服皇帝军团参加。占领相邻的城池可获得积分，每小时还有收益。占领城池越多，部队越疲惫。'],
  [131, '六国争霸由六个服务器的皇帝军团参加。先取环城，再夺中心城，活动结束时积分最高的军团获胜。'],
  [177, '各军团并肩作战，击败飞将麾下的守军。完成任务可获得奖励；战役结束时，我军占领的城池越多，星级奖励越丰厚。'],
]);

for (const warType of warDays.keys()) {
  const { showName: name } = warTraits(warType);
  // A player who leaves the emperor's legion has no part in these wars any more, and gets what he has earned.
  partings.push({ name, claim: (player) => contestsOf(player).get(warType)!.claimAll() });
  // When a war is over nobody can open its cities any more, so what has grown there is sent.
  endings.push({
    name: `${name}城池`,
    endFor: (player) => contestsOf(player).get(warType)!.ends,
    claim(player) {
      const { front, scores } = contestsOf(player).get(warType)!;
      collect(front, 0, warriorOf(player), player);
      // Chests only go to players who have fought.
      if (scores.has(player.id)) for (const id of front.war.cities.keys()) openChest(front.war, player, id);
    },
  });
}

/** The part of each war's system that announces it, before players have the level for the war itself. */
const poster = 1;

export const csgdWar = feature()
  .table(
    tables.cfg_game_desc,
    [...helpTexts].map(([id, desc]) => ({ id, desc: `${desc}<br/>部队行动消耗体力，夜间加倍；体力随时间恢复。` })),
  )
  .system(id.CROSS_REALM, { name: '跨服竞技', about: '与各服强者一决高下。', level: 65, announced: 25 })
  .system(id.CSGD_WAR, { name: '官渡之战', about: '袁曹对垒，决战官渡。', level: levelAbroad })
  .system(id.CROSSREALM_WAR, { name: '六国争霸', about: '跨服会战，六国争雄。', level: levelAbroad })
  .system(id.CSGD_FLY_WAR, { name: '飞将崛起', about: '跨服会战，飞将当先。', level: levelAbroad })
  .sparseTable(
    tables.cfg_sys_openlv,
    [id.CSGD_WAR, id.CROSSREALM_WAR, id.CSGD_FLY_WAR].map((eventId) => ({ eventId, childId: poster, openLevel: 60 })),
  )
  .table(
    tables.cfg_wars_time,
    [...warDays].map(([map_type, days]) => ({ map_type, ...days, reward_receive_limit: legionShare })),
  )
  .table(
    tables.cfg_wars_score_reward,
    [...warDays.keys()].flatMap((map_type) =>
      [own, family].flatMap((type) =>
        goalsOf(type).map((score, index) => ({
          map_type,
          id: 100 * type + index + 1,
          type,
          score,
          ...rewardCells(scoreGainsAbroad(index + 1, type === own)),
        })),
      ),
    ),
  )
  .sparseTable(
    tables.cfg_wars_city_rewards,
    [...warDays.keys()].flatMap((map_type) =>
      numbersFrom(0, 12)
        .slice(1)
        .map((type) => ({ map_type, type, score: scoresAbroad.land(type), ...rewardCells(yieldAbroad(type, 1)) })),
    ),
  )
  .sparseTable(tables.cfg_wars_misc_config, [
    ...Object.entries(settings).map(([key, value]) => ({ key, value })),
    { key: 'helper_reward', ...rewardCells(dailyGift) },
  ])
  .sparseTable(tables.cfg_item, [
    {
      type_id: COST_WAR_BUFF_COIN,
      name: '军魂令',
      icon: 'token_12',
      color: 4,
      desc: '跨服战中所得，可提升强力BUFF。',
      get_path: String(wayTo.meritAbroad),
    },
    {
      type_id: ItemConst.JIANG_JUN_YIN,
      name: '将军印',
      icon: 'token_13',
      color: 5,
      desc: '跨服战中立功所得，可在皇宫商店兑换珍宝。',
      get_path: String(wayTo.meritAbroad),
    },
  ])
  .table(tables.cfg_game_desc, [
    { id: 153, desc: '成员可将部队派往军团大营，由军团长、副军团长统一调遣。<br/>大营中的部队可随时撤回。' },
  ])
  .help(129, '六国争霸城战', '双方部队在三条战线上逐一交锋，一方全部倒下即分出胜负。')
  .help(152, '城战', '双方部队在三条战线上逐一交锋，一方全部倒下即分出胜负。')
  .help(178, '飞将城战', '各路军团合力进攻，击退三条战线上的守军即可占领城池。')
  .help(
    146,
    '武将复活',
    '阵亡的部队消耗回生丹后重返战场，休整的部队可立即出征。',
    '一场城战中，每支部队的复活次数有限。',
  )
  .help(159, '排行', '军团排行在活动结束时结算，奖励发放给军团的每位成员。', '个人排行每天结算一次。')
  .help(127, '积分奖励', '击败敌军、占领城池可为自己和军团赢得积分。', '个人积分达标后，才能领取军团奖励。')
  .help(150, '积分奖励', '击败敌军、占领城池可为自己和军团赢得积分。', '个人积分达标后，才能领取军团奖励。')
  .help(179, '积分奖励', '击败守军、占领城池可为自己和军团赢得积分。', '个人积分达标后，才能领取军团奖励。')
  .table(tables.cfg_misc_config, [
    { key: 'war_team_max_tili', value: String(mostStamina), comment: '' },
    { key: 'csfjj_war_offered', value: '1', comment: '' },
  ])
  .opensWith(ModuleCommand.OPEN_WAR_HELP_DIALOG, () => guandu)
  .opensWith(ModuleCommand.OPEN_CSGD_WAR_RANK_REWARD_DIALOG, () => guandu)
  .opensWith(ModuleCommand.OPEN_CSGD_WAR_ABDIALOG, () => guandu)
  .opensWith(ModuleCommand.OPEN_CSGD_WAR_RANK_DIALOG, () => ({ is_last: true, vo: new WarTypeVO(guandu) }))
  .opensWith(ModuleCommand.OPEN_CSGD_WAR_END_HINT, (player) => {
    const ranking_list = contestsOf(player).get(guandu)!.legionRows(contestsOf(player).get(guandu)!.last).slice(0, 3);
    const places = { owner_rank: 4, owner_family_rank: 2 };
    return new cross.m_csm_war_end_toc({ war_type: guandu, round: 2, ranking_list, ...places });
  })
  .enter((player) =>
    [...contestsOf(player).values()].flatMap((contest) => [...contest.goOn(), contest.status, contest.scoreInfo]),
  )
  .happens(1, (player) => [...contestsOf(player).values()].flatMap((contest) => contest.goOn()))
  .answer(cross.m_csm_war_status_tos, ({ war_type }, player) => {
    const contest = contestsOf(player).get(war_type);
    const news = contest?.askedFor() ?? [];
    return contest && [contest.status, ...news];
  })
  .answer(cross.m_csm_war_family_list_tos, inWar(familyList))
  .answer(cross.m_csm_war_family_city_tos, familyCities)
  .answer(
    cross.m_csm_war_family_city_fetch_tos,
    inWar((front, { city_id }, warrior, player) => collect(front, city_id, warrior, player)),
  )
  .answer(cross.m_csm_war_kill_fetch_tos, (request, player) => contestsOf(player).get(request.war_type)?.claim(request))
  .answer(cross.m_csm_war_kill_info_tos, ({ war_type }, player) => contestsOf(player).get(war_type)?.claims);
