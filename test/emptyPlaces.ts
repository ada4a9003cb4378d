/**
 * Holds the places that may stay empty or unsent, grouped under the reason that excuses them. The
 * test of the demo world drops the reasons, flattens and sorts the names, and compares them with
 * what it finds in the sources and tables. The lists must match exactly: a place that gets filled
 * has to leave its list, a newly found one has to join it, and a name listed twice fails. A bare
 * table name such as `cfg_guaji_box_time` stands for a table without rows, while
 * `cfg_hero_stage.cost_2` stands for a column that is empty in all its rows.
 */
type Exceptions = Readonly<Record<string, readonly string[]>>;

/** What the client reads and the demo world leaves empty, by the reason. Whatever is filled goes from here. */
export const emptyPlaces: Exceptions = {
  'pictures and figures stand where they belong, without an offset': [
    'cfg_chat_skin_widget.right',
    'cfg_hero_base.skin_half_x',
    'cfg_hero_base.skin_half_y',
    'cfg_hero_rollcall_task_model.y_offset',
    'cfg_hero_skin.skin_half_x',
    'cfg_hero_skin.skin_half_y',
    'cfg_siegelord_level.hit_area_x',
    'cfg_siegelord_level.hit_area_y',
  ],
  'all figures are skeletons of one kind, in one skin': [
    'cfg_ani_atlas_map_t8.atlas_res',
    'cfg_ani_atlas_map_t8.skin',
    'cfg_skeleton_adaptive_t8',
  ],
  'links lead to the first page of a system': [
    'cfg_activity_page.sub_id',
    'cfg_daily_mission.child_id',
    'cfg_huoqutujing_.childId',
    'cfg_sys_open_notice.childId',
    'cfg_vip_daily_mission.child_id',
  ],
  'after a screen closes, the music of the place comes back by itself': ['cfg_musicUI.close_music'],
  'no screen has the strip of ways to an item, or lists packs of its own': [
    'cfg_item.show_path_count',
    'cfg_mission_shop.system_id',
  ],
  'only columns of other tables are read by these names': ['cfg_wars_city.group', 'cfg_wars_city.x', 'cfg_wars_city.y'],
  'one group of rows holds for all levels': ['cfg_war_city_rewards.level', 'cfg_war_kill_achievement.level'],
  'a stage has one price': ['cfg_hero_stage.cost_2'],
  'what heroes gain by a star depends on their levels, too, and stands there': ['cfg_hero_star.attr_'],
  'cards of heroes show frame and ground, heads have the frame of their colour': [
    'cfg_hero_card_facade.card_icon',
    'cfg_hero_card_facade.head_frame',
  ],
  'praise in the stores of other platforms': ['cfg_praise_activity'],
  'still to be filled': [
    'cfg_activity_client.icon_id',
    'cfg_activity_icon.showEff',
    'cfg_activity_mission.add_score',
    'cfg_buff_type.duration_type',
    'cfg_chapter_dialog.bg_img',
    'cfg_client_p6_effect.ani_index',
    'cfg_client_p6_effect.mirror',
    'cfg_client_p6_effect.name',
    'cfg_client_p6_skill.short_effect',
    'cfg_client_p6_skill.short_icon',
    'cfg_combination_goal_gift.item_id',
    'cfg_equip_star.level_limit',
    'cfg_fashion.shenbinshow',
    'cfg_forever_privilege.is_save',
    'cfg_forever_privilege.price_type_list',
    'cfg_guaji_box_time',
    'cfg_guide_helper.bg',
    'cfg_guide_helper.is_player',
    'cfg_guide_uiname.hero_num_limit',
    'cfg_guide_uiname.min_level',
    'cfg_guide_uiname.open_day',
    'cfg_hero_act_hero_show.single_hero_img',
    'cfg_hero_collect2.unlock_condition',
    'cfg_hero_collect_halo_mission.event_condition',
    'cfg_hero_rollcall_skin_task.pre_stage',
    'cfg_hero_rollcall_task.ext_type',
    'cfg_hero_rollcall_task.hero_skip_link',
  ],
};

/** Messages that the client listens to and the demo server never sends, by the reason. */
export const unsentMessages: Exceptions = {
  'what only operators do: repairs, and the price of gold': ['m_system_error_toc', 'm_system_setting_toc'],
  'answers to what no screen asks for': [
    'm_chat_get_goods_toc',
    'm_equip_recycle_toc',
    'm_family_info_toc',
    'm_random_boss_info_toc',
  ],
  'the client keeps it, and no screen shows it': [
    'm_hero_collect_pre_info_toc',
    'm_login_fetch_vip_toc',
    'm_login_filter_fun_toc',
    'm_random_boss_update_toc',
  ],
  'no screen leads into these fights': ['m_random_boss_fight_result_toc'],
};
