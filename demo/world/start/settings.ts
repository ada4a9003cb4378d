import * as tables from '#core/config/allTables';
import { numbersFrom } from '#core/config/cells';
import { GuaJiDataCenter } from '#modules/campaign/guaJi/GuaJiDataCenter';
import {
  m_complaints_info_toc,
  m_complaints_info_tos,
  m_role_setting_list_toc,
  m_role_setting_toc,
  m_role_setting_tos,
  m_role_setting2_toc,
  m_role_setting2_tos,
  p_str_kv,
} from '#modules/start/setting/settingMessages';
import { feature, perPlayer } from '../../server/World.ts';
import { lastPass } from '../campaign/chapters.ts';
import { hasPlayedToday } from '../stages.ts';

/** The player's settings. Returning players have seen the hint about automatic pushing, wherever it may end. */
const settingsOf = perPlayer((player) => {
  const ends = hasPlayedToday(player) ? numbersFrom(1, lastPass) : [];
  return new Map(ends.map((end) => [`${GuaJiDataCenter.GUAJI_AUTO_PASS}_${end}`, '1']));
});

const questions = [
  ['如何快速提升战力？', '武将升级、升星与装备强化都能提升战力，优先培养上阵武将。'],
  ['元宝不足怎么办？', '完成每日任务、参加竞技场与活动，均可获得元宝。'],
  ['更换手机后角色还在吗？', '使用同一账号登录同一服务器，角色与物品都会保留。'],
  ['武将升星后可以还原吗？', '可以。在武将页面点击“重生”，花费100元宝即可返还全部养成材料。'],
  ['如何加入军团？', '点击主城的军团，向心仪的军团申请即可。'],
  ['战斗中掉线了怎么办？', '战斗由服务器判定，重新登录后即可查看结果与奖励。'],
];

/** Keeps the player's settings under the client's keys, and takes his complaints. */
export const settings = feature()
  .table(tables.cfg_game_desc, [
    { id: 74, desc: '主公在征战途中若有疑问，可先查阅常见问题；若仍未解决，请告诉我们您的意见。' },
  ])
  .sparseTable(
    tables.cfg_game_question,
    questions.map(([question, answer], index) => ({ id: index + 1, question, answer })),
  )
  .answer(m_role_setting_tos, ({ key, val }, player) => {
    settingsOf(player).set(key, String(val));
    return new m_role_setting_toc({ key, val });
  })
  .answer(m_role_setting2_tos, ({ key, val }, player) => {
    settingsOf(player).set(key, val);
    return new m_role_setting2_toc({ key, val });
  })
  .answer(m_complaints_info_tos, () => new m_complaints_info_toc())
  .enter((player) => {
    const kept = [...settingsOf(player)].map(([key, val]) => new p_str_kv({ key, val }));
    return new m_role_setting_list_toc({ settings: kept });
  });
