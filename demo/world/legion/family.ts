/*
 * Builds the legion feature as one chain that ties menu entries, config tables, requests and timed
 * events to their handlers. Requests to list, found, join or change legions, and the player's own
 * overview, are answered directly with the player. The others pass through `forTitle`, which takes
 * a title and hands the handler the request together with a member, from whom it reaches the
 * legion and the player. Longer handlers are imported, while short ones stand here and read or
 * change `legion.info` in place, so later requests see what earlier ones wrote.
 */
import * as tables from '#core/config/allTables';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import { RankKeys } from '#core/constants/RankKeys';
import { FamilyDataCenter } from '#modules/legion/family/FamilyDataCenter';
import {
  m_family_apply_list_tos,
  m_family_audit_limit_toc,
  m_family_audit_limit_tos,
  m_family_create_tos,
  m_family_flagname_toc,
  m_family_flagname_tos,
  m_family_join_tos,
  m_family_list_tos,
  m_family_logs_toc,
  m_family_logs_tos,
  m_family_members_toc,
  m_family_members_tos,
  m_family_operate_tos,
  m_family_rename_tos,
  m_family_reply_join_tos,
  m_family_self_tos,
  m_family_set_owner_toc,
  m_family_set_owner_tos,
  m_family_set_title_tos,
  m_family_transfer_join_tos,
  m_family_update_notice_tos,
  m_family_uplevel_tos,
} from '#modules/legion/family/familyMessages';
import { feature } from '../../server/World.ts';
import { refusal } from '../refusal.ts';
import { day } from '../time.ts';
import {
  askToJoin,
  found,
  foundingPrice,
  freeQuits,
  join,
  legionList,
  letIn,
  longestName,
  movesMade,
  shortestName,
  transfer,
} from './joining.ts';
import {
  answerApplicants,
  buy,
  flagPrice,
  impeachHours,
  levelUp,
  notify,
  operate,
  rename,
  renamingPrice,
  setTitle,
} from './leading.ts';
import { legionLevels, legionLog, legionsOpenAt } from './legions.ts';
import { applications, forTitle, overview } from './members.ts';

/**
 * The three titles sort the requests below: the first opens the member list, the logs and
 * `operate`, the second applicants, entry limits, levels, titles and the notice, and the third the
 * handover and both names.
 */
const { FAMILY_TITLE_CHEN_YUAN, FAMILY_TITLE_SEC_OWNER, FAMILY_TITLE_OWNER } = FamilyDataCenter;

/**
 * Each entry becomes one row of the table `cfg_family_etc`, with its value as text:
 * `free_quit_level` turns into the key 'free_quit_level' and the value '20'. Only the second
 * element of each price goes in, whereas `buy` below takes the whole `flagPrice`, so the price
 * shown and the price asked come from one constant. With names of 2 to 6 characters, for example,
 * the length limit would read '2|7'.
 */
const settings = {
  create_family_cost_gold: foundingPrice[1],
  rename_cost_gold: renamingPrice[1],
  rename_flag_cost_gold: flagPrice[1],
  public_notice_length: 101,
  // The client takes the second number as the first length that is too long.
  family_name_length_limit: `${shortestName}|${longestName + 1}`,
  leave_interval_time: day,
  free_quit_times: freeQuits,
  free_quit_level: 20,
};

/** Legions: whoever is in none joins one or founds one; their leaders decide, and pay for it. */
export const family = feature()
  .system(id.MENU_TAB_6, {
    name: '军团',
    about: '结交同袍，共建军团。',
    level: legionsOpenAt,
    announced: legionsOpenAt,
  })
  .system(id.FAMILY, { name: '军团', tab: 6, level: legionsOpenAt, isPart: true })
  // Missions lead to the legion by this system.
  .system(id.FAMILY, {
    name: '军团',
    tab: 6,
    level: legionsOpenAt,
    isPart: true,
    page: FamilyDataCenter.SUB_ID_FAMILY_MISSION,
  })
  .system(id.FAMILY_TRANSFER, { name: '转团', day: 20, isPart: true })
  .system(id.FAMILY_NOT_JOIN, { name: '军团', tab: 6, level: legionsOpenAt, isPart: true })
  .table(tables.cfg_family, legionLevels)
  .table(tables.cfg_family_log, legionLog)
  .table(
    tables.cfg_family_etc,
    Object.entries(settings).map(([key, value]) => ({ key, value: String(value) })),
  )
  .sparseTable(tables.cfg_game_desc, [
    { id: 78, desc: '完成军团任务（军团捐献、辎重赠送）可获得活跃。每周一零点重新计算本周活跃。' },
  ])
  .answer(m_family_list_tos, (_, player) => legionList(player))
  .answer(m_family_create_tos, (request, player) => found(player, request))
  .answer(m_family_join_tos, ({ family_id }, player) => join(player, family_id))
  .answer(m_family_transfer_join_tos, ({ family_id }, player) => transfer(player, family_id))
  .answer(m_family_self_tos, (_, player) => overview(player))
  .answer(
    m_family_members_tos,
    forTitle(FAMILY_TITLE_CHEN_YUAN, (_, { legion }) => {
      return new m_family_members_toc({ impeach_hour: impeachHours, members: legion.info.members });
    }),
  )
  .answer(
    m_family_logs_tos,
    forTitle(FAMILY_TITLE_CHEN_YUAN, (_, { legion }) => new m_family_logs_toc({ logs: legion.logs })),
  )
  .answer(
    m_family_apply_list_tos,
    forTitle(FAMILY_TITLE_SEC_OWNER, (_, { legion }) => applications(legion)),
  )
  .answer(m_family_reply_join_tos, forTitle(FAMILY_TITLE_SEC_OWNER, answerApplicants))
  .answer(
    m_family_audit_limit_tos,
    forTitle(FAMILY_TITLE_SEC_OWNER, ({ is_audit, level_limit, power_limit }, { legion }) => {
      // The three fields are picked by name, so nothing else in the request reaches `legion.info`.
      // All are overwritten together, also by false or 0: a `level_limit` of 0 replaces an earlier
      // 30.
      Object.assign(legion.info, { is_audit, level_limit, power_limit });
      // Repeats the values just stored, so that the answer and the legion agree.
      return new m_family_audit_limit_toc({ return_self: true, is_audit, level_limit, power_limit });
    }),
  )
  .answer(
    m_family_uplevel_tos,
    forTitle(FAMILY_TITLE_SEC_OWNER, (_, member) => levelUp(member)),
  )
  .answer(m_family_set_title_tos, forTitle(FAMILY_TITLE_SEC_OWNER, setTitle))
  .answer(
    m_family_set_owner_tos,
    forTitle(FAMILY_TITLE_OWNER, ({ role_id }, { legion }) => {
      // The id comes from the client, and the player it names may not be in this legion, so it has
      // to be looked up first.
      const heir = legion.member(role_id);
      // Returning here leaves the leadership as it was, and `lead` gets only a member that was
      // found.
      if (!heir) return refusal('该玩家不在军团中');
      legion.lead(heir);
      // The answer tells that the handover is done, but doesn't name the new leader.
      return new m_family_set_owner_toc({ return_self: true });
    }),
  )
  .answer(m_family_rename_tos, forTitle(FAMILY_TITLE_OWNER, rename))
  .answer(
    m_family_flagname_tos,
    forTitle(FAMILY_TITLE_OWNER, ({ flag_name }, { legion, player }) =>
      buy(player, flagPrice, () => {
        // The name is set inside the callback so that it depends on the purchase. Moved out in
        // front of `buy`, it would change whatever came of the payment.
        legion.info.flag_name = flag_name;
        // The callback returns the answer for a completed purchase, and the handler passes on
        // whatever `buy` returns.
        return new m_family_flagname_toc({ return_self: true, flag_name });
      }),
    ),
  )
  .answer(m_family_update_notice_tos, forTitle(FAMILY_TITLE_SEC_OWNER, notify))
  .answer(m_family_operate_tos, forTitle(FAMILY_TITLE_CHEN_YUAN, operate))
  .enter(movesMade)
  .happens(40, letIn)
  .othersDo(1800, askToJoin)
  .opensWith(ModuleCommand.OPEN_FAMILY_RANK_DIALOG, () => RankKeys.RANK_KEY_FAMILY_POWER)
  .opensWith(ModuleCommand.OPEN_FAMILY_ALERT_DIALOG, () => ({ type: 5 }))
  .opensWith(ModuleCommand.OPEN_FAMILY_BUILD_LV_UP_DIALOG, () => ({ buildType: 1 }));
