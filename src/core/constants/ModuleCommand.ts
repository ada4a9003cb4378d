import { featureEvents } from './featureEvents.ts';

/** What the client's lower parts raise or hear themselves. Whatever belongs to one feature stands in its folder: `bagEvents.ts`. */
const commonEvents = [
  // Raised on the engine stage: the preloader and the client talk to each other with them.
  'OPEN_LOADING_DIALOG',
  'CLOSE_LOGIN_DIALOG',
  'DEVICE_WH_CHANGE',
  'SOCKET_CLOSED',
  'SOCKET_CONNECT',
  'SOCKET_OPENED',
  'START_GAME',
  'UPDATE_SHOW_RECHARGE_STATE',

  // One attribute of the logged-in role changed.
  'ATTR_CHANGE_VIP_LEVEL',

  // Dialogs, tips and red points
  'SHOW_BOTTOM_BACK',
  'SKELETON_ADD_TO_CACHE',
  'START_GAME_MUSIC',
  'START_GAME_SOUND',
  'STOP_GAME_MUSIC',
  'STOP_GAME_SOUND',

  // Login and role state
  'CLOSE_LOADING_DIALOG',
  'BACK_SELECTSERVERCHANGED_SELECTSERVER_DATA',
  'FIGHT_START_LOADING',
  'RECONNECT_SUCCESS',
  'UPDATE_SYSTEM_ADD',

  // Main city, menu and guide
  'AUTO_MATIC_MAIN_TAB_CHANGER',
  'FIRST_OPEN_GUIDE',
  'GUIDE_CHECK',
  'GUIDE_END_ID',
  'GUIDE_HIDE_HAND',
  'GUIDE_SHOW_HAND',
  'HIDE_GUIDE_UI',
  'HIDE_TOP_LAYER',
  'MENU_CHAT_VIEW_ZORDER',
  'NEW_MENU_CHANGE',
  'PLOT_GAME_START_DIALOG',
  'RED_MENU_CHANGE',
  'REQUEST_CHANGER_MAIN_TAB',
  'UPDATE_TOP_LAYER_ITEM_SHOW',

  // Items, bag and equipment
  'GOODS_BOX_PREVIEW_DIALOG',
  'GOODS_UPDATE',

  // Battle
  'COMPLETE_PLAY',
  'DESTROY_MAP',
  'FIGHT_END',
  'FIGHT_FINISH_END',
  'FIGHT_JUMP',
  'FIGHT_MUTE',
  'FIGHT_PAUSE',
  'FIGHT_REVIEW',
  'FIGHT_SKILL_END',
  'HIDE_FIGHT_DIALOG',
  'HIDE_FIGHT_SCENE_SOME',
  'HIDE_SKILL_NAME',
  'MULTI_ENTER_FIGHT',
  'NEW_TURN_INDEX',
  'REPLAY_FIHISHED',
  'SHOW_SKILL_NAME',
  'START_FIGHT',
  'STOP_FIGHT_FOR_GUIDE1',
  'UPDATE_BATTER',
  'UPDATE_FIGHT_ROUND',
  'UPDATE_MAIN_BATTLE_INFO',
  'UPDATE_ROUND_HURT',
  'UPDATW_FIGHT_BUFF',

  // Idle campaign
  'BEGAN_RUN_MAP',
  'UPDATE_RATE',

  // Forge
  'OPEN_EQUIP_SUIT_ACTIVATE_DIALOG',

  // Hero growth
  'NOLOOP_END',

  // Role, settings and comparison
  'ROLE_ATTR_CHANGE',
  'UPDATE_ROLE_SHOW',

  // Family
  'HIDE_ALL_UI',

  // Cross-server and family trial wars
  'RED_CHILD_CHANGE',

  // Chaos copy, maze and trial
  'UPDATE_TRIAL_INFO',

  // Timed activities
  'CHANGE_DAY',
  'TIME_PASSES',

  // Event activities
  /** The role enters the game, or a day begins: features ask for what their icons and red points go by. */
  'ASK_FOR_STATE',

  // Missions, goals and gifts
  'DO_CONFIG_EVENT',

  // Star chart, formations and companions
  'LEVEL_UP',
  'NEW_CHILD_CHANGE',

  // Idle AI world
  'T8ANIGRP_ADD_TO_CACHE',
] as const;

type Names = (typeof commonEvents)[number] | (typeof featureEvents)[number];

/**
 * The module events that travel on the event bus; every event's value is its own name. `OPEN_` and `CLOSE_` events are
 * bound to a dialog by its controller; `UPDATE_` events tell open screens that a state changed.
 *
 * The bus also carries command and panel ids, and names composed at run time: an event followed by "_" and a panel id,
 * and "WAR_" followed by a war type. No event may be named like one of those.
 */
export const ModuleCommand = Object.fromEntries([...commonEvents, ...featureEvents].map((name) => [name, name])) as {
  readonly [Name in Names]: Name;
};

export type ModuleCommand = Names;
