import { ConfigManager } from '#core/config/ConfigManager';
import { BaseLook } from '#core/constants/BaseLook';
import { ESkeletonType } from '#core/constants/ESkeletonType';
import { m_login_auth_toc, m_login_auth_tos, p_role_simp } from '#core/net/connectionMessages';
import { ArrayUtil } from '#core/util/ArrayUtil';
import { m_change_day_toc } from '#modules/people/role/roleMessages';
import {
  m_login_add_toc,
  m_login_client_click_tos,
  m_login_gen_name_toc,
  m_login_gen_name_tos,
  m_login_give_name_toc,
  m_login_give_name_tos,
  m_login_scene_toc,
  m_login_scene_tos,
} from '#modules/start/login/loginMessages';
import { T8AnimationResType } from '#ui/animation/T8AnimationUtil';
import { feature, perPlayer } from '../../server/World.ts';
import { endLeftFights } from '../campaign/fights.ts';
import { others } from '../others.ts';
import { showGreeting } from '../people/letter.ts';
import { roleOf } from '../role.ts';
import { hasPlayedToday } from '../stages.ts';
import { now } from '../time.ts';
import { choseRole } from './entrance.ts';

const woman = 2;
const surnames = [...'赵陆苏凌程韩周许白沈'];
const namesOfMen = ['青锋', '云舟', '长歌', '牧野', '怀瑾', '承远', '破虏', '子衡'];
const namesOfWomen = ['照雪', '听澜', '惊鸿', '挽月', '清歌', '红药', '扶光', '采薇'];
const taken = new Set(others.map(({ role_name }) => role_name));
const freeNames = (givenNames: readonly string[]) =>
  surnames.flatMap((surname) => givenNames.map((givenName) => surname + givenName)).filter((name) => !taken.has(name));

/** Whether the account may not play, for trying out the refusal. */
const isBanned = (account: string) => account.startsWith('banned');
/** Whether the account sees the game as in the review of an app store. */
const isReviewer = (account: string) => account.startsWith('review');
const isNamed = perPlayer((player) => ({ value: !player.isNewcomer }));
const hasEntered = perPlayer(() => ({ value: false }));

/** The two figures between which a new player chooses. */
const figures = ['create_player_man', 'create_player_woman'].map((name) => ({
  ani_name: name,
  res_type: T8AnimationResType.Sorvan,
  url_num: ESkeletonType.MODEL_LIHUI,
  res_name: name,
}));

const tips = [
  "<font color='#edc76d'>将军府</font>可以招募指定阵营武将",
  "武将<font color='#edc76d'>升星</font>不仅大幅提升武将属性，同时升级武将技能",
  "装备<font color='#edc76d'>强化</font>可大幅提升装备的属性",
  "新来的武将可<font color='#edc76d'>继承</font>旧将所学，立时便能上阵",
];

export const login = feature()
  .newDay(() => new m_change_day_toc())
  .sparseTable(ConfigManager.cfg_ani_atlas_map_t8, figures)
  .table(
    ConfigManager.cfg_load_tips,
    tips.map((key) => ({ key, times: 3 })),
  )
  .answer(m_login_auth_tos, (_, player, session) => {
    if (isBanned(player.account)) return new m_login_auth_toc({ err_code: 1, reason: '该账号已被封停' });
    const { base, login: visit } = roleOf(player);
    const { role_id, role_name, sex } = base;
    // Lines in the chat from before this time aren't shown as new.
    if (player.heardAt > 0) visit.last_offline_time = player.heardAt;
    const hasRole = isNamed(player).value;
    const answer = new m_login_auth_toc({
      agent_name: 'demo',
      is_ios_shenhe: isReviewer(player.account),
      role_infos: [new p_role_simp({ role_id: hasRole ? role_id : 0, role_type: hasRole ? 1 : 0, sex, role_name })],
    });
    session.push(answer);
    // If the connection was cut while the player named his role, the opening story is still to come.
    const isNew = player.isNewcomer && !hasEntered(player).value;
    if (hasRole) session.push(choseRole(player, now(), isNew));
    // After a cut connection the client doesn't load the scene again, but is told what it may have missed.
    if (hasEntered(player).value) session.enter(player);
    return undefined;
  })
  .answer(
    m_login_gen_name_tos,
    ({ sex }) =>
      new m_login_gen_name_toc({ name: ArrayUtil.anyOf(freeNames(sex === woman ? namesOfWomen : namesOfMen))! }),
  )
  .answer(m_login_give_name_tos, ({ sex, role_name }, player) => {
    if (taken.has(role_name)) return new m_login_add_toc({ err_code: 1, err_msg: '该名字已被使用' });
    const { base } = roleOf(player);
    const { HEAD_MAN, HEAD_WOMAN, BODY_SHOW_MAN, BODY_SHOW_WOMAN } = BaseLook;
    const look = sex === woman ? [HEAD_WOMAN, BODY_SHOW_WOMAN] : [HEAD_MAN, BODY_SHOW_MAN];
    Object.assign(base, { sex, role_name, head: look[0], appearance: look[1] });
    isNamed(player).value = true;
    return [new m_login_give_name_toc({ role_base: base }), choseRole(player, now(), true)];
  })
  .answer(m_login_scene_tos, (_, player, session) => {
    hasEntered(player).value = true;
    // The letter comes before all advertisements. Newcomers get it later, from the guides.
    session.push(new m_login_scene_toc(), ...(hasPlayedToday(player) ? showGreeting(player) : []));
    session.enter(player);
    return endLeftFights(player, session);
  })
  .answer(m_login_client_click_tos, () => undefined);
