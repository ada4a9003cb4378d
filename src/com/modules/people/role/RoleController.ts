import { BaseController } from '#core/BaseController';
import { ConfigManager } from '#core/config/ConfigManager';
import { LookType } from '#core/constants/LookType';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { hooks } from '#core/hooks';
import { doings } from '#core/net/Doings';
import { perRole } from '#core/perRole';
import { isCovered } from '#core/sight';
import { engine } from '#engine/Engine';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { SocketCommand } from '#modules/SocketCommand';
import { DataCenter } from '#modules/start/login/DataCenter';
import { PopUpWindows } from '#ui/dialogs/PopUpWindows';
import { GameSoundManager } from '#ui/sound/GameSoundManager';
import { MusicUtil } from '#ui/sound/MusicUtil';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { type LevelUp, LevelUpRewardDialog } from './dialog/LevelUpRewardDialog.ts';
import { RoleDialog } from './dialog/RoleDialog.ts';
import { RoleHeadDialog } from './dialog/RoleHeadDialog.ts';
import { RoleOtherHeroInfoDialog } from './dialog/RoleOtherHeroInfoDialog.ts';
import { RoleOtherInfoDialog } from './dialog/RoleOtherInfoDialog.ts';
import { RoleReNameDialog } from './dialog/RoleReNameDialog.ts';
import { RoleDataCenter, type RoleProperty } from './RoleDataCenter.ts';
import type {
  m_profile_change_toc,
  m_profile_info_toc,
  m_profile_update_toc,
  m_role_attr_change_toc,
  m_role_level_up_toc,
  m_role_look_profile_toc,
  m_role_rename_info_toc,
  m_role_rename_toc,
  m_role_update_ext_toc,
  m_world_level_info_toc,
} from './roleMessages.ts';

/** Where a chosen look is kept, who hears of it, and what the player is told. */
const looks: Record<number, [field: 'head' | 'head_frame' | 'appearance' | 'chat_bubble', ModuleCommand, string]> = {
  [LookType.TYPE_HEAD]: ['head', ModuleCommand.UPDATE_ROLE_HEAD, '设置头像成功'],
  [LookType.TYPE_HEAD_FRAME]: ['head_frame', ModuleCommand.UPDATE_ROLE_HEAD_FRAME, '设置头像框成功'],
  [LookType.TYPE_BODY_SHOW]: ['appearance', ModuleCommand.UPDATE_ROLE_SHOW, '设置形象成功'],
  [LookType.TYPE_CHAT_SKIN_SHOW]: ['chat_bubble', ModuleCommand.UPDATE_ROLE_CHAT_SKIN, '设置聊天气泡成功'],
};

/** How long a new level waits to be celebrated: what has brought it shows first. */
const celebrateMs = 200;

/** What the player hasn't seen yet of his new levels: they may wait until he is free, and others come meanwhile. */
class NewLevels {
  unseen: LevelUp | null = null;
}

/** Keeps the logged-in role as the server tells it, and tells all others what has changed. */
export class RoleController extends BaseController {
  /** The newest page of another player, and whose it is. */
  private otherPlayer: { readonly page: RoleOtherInfoDialog; readonly roleId: number } | null = null;

  protected override initModuleListeners(): void {
    this.registerDialog(RoleDialog, ModuleCommand.OPEN_ROLE_INFO_DIALOG);
    this.registerDialog(RoleHeadDialog, ModuleCommand.OPEN_ROLE_HEAD_DIALOG);
    this.registerDialog(RoleReNameDialog, ModuleCommand.OPEN_RENAME_DIALOG, {
      closeEvent: ModuleCommand.CLOSE_ROLE_RENAME_DIALOG,
    });
    this.registerDialog(LevelUpRewardDialog, ModuleCommand.OPEN_LEVEL_UP_REWARD_DIALOG);
    this.addEventListener(ModuleCommand.OPEN_LEVEL_UP_REWARD_DIALOG, this, () => {
      perRole(NewLevels).unseen = null;
    });
    // Some heroes have to be asked for first, and the player may tap on the next one meanwhile.
    this.addEventListener(ModuleCommand.OPEN_ROLE_OTHER_HERO_INFO_DIALOG, this, (hero) =>
      this.showLatest(RoleOtherHeroInfoDialog, hero),
    );
    this.addEventListener(ModuleCommand.CLOSE_ROLE_OTHER_INFO_DIALOG, this, this.closeOtherPlayer);
    this.addEventListener(ModuleCommand.OPEN_ROLE_OTHER_INFO_DIALOG, this, this.askForProfile);
    this.addEventListener(ModuleCommand.ATTR_CHANGE_GOLD, this, () =>
      GameSoundManager.instance.musicIdPlay(MusicUtil.GOODS),
    );
    this.addEventListener(ModuleCommand.FIRST_MAP_ENTER, this, () => RoleDataCenter.instance.m_profile_info_tos());
    this.addEventListener(ModuleCommand.RECONNECT_SUCCESS, this, this.tellWhatHasChanged);
  }

  protected override initNetListeners(): void {
    this.addSocketListener(SocketCommand.ROLE_RENAME, this.onRenamed);
    this.addSocketListener(SocketCommand.ROLE_LOOK_PROFILE, this.showOtherPlayer);
    this.addSocketListener(SocketCommand.ROLE_ATTR_CHANGE, this.onAttributes);
    this.addSocketListener(SocketCommand.ROLE_LEVEL_UP, this.onLevelUp);
    this.addSocketListener(SocketCommand.PROFILE_INFO, this.onProfileInfo);
    this.addSocketListener(SocketCommand.PROFILE_UPDATE, this.onNewLook);
    this.addSocketListener(SocketCommand.PROFILE_CHANGE, this.onLookChosen);
    this.addSocketListener(SocketCommand.CHANGE_DAY, this.onNewDay);
    this.addSocketListener(SocketCommand.ROLE_RENAME_INFO, this.onRenameInfo);
    this.addSocketListener(SocketCommand.ROLE_UPDATE_EXT, this.onExtension);
    this.addSocketListener(SocketCommand.WORLD_LEVEL_INFO, this.onWorldLevel);
  }

  private askForProfile(player?: { hero_id: number; server_key?: number; match_type?: number }): void {
    if (!player) return;
    const { hero_id: roleId, server_key, match_type } = player;
    RoleDataCenter.instance.m_role_look_profile_tos(roleId, 1, server_key, match_type);
  }

  /** Opens the page of another player. There can be several, as one may lead to the next. */
  private showOtherPlayer(answer: m_role_look_profile_toc): void {
    // The player has gone on meanwhile: the page wouldn't open any more.
    if (doings.isPassedOver) return;
    const { role_id: roleId } = answer.profile;
    if (this.isPlayerInSight) {
      // The player has tapped twice on the same head before the answer came.
      if (this.otherPlayer?.roleId === roleId) return;
      // The player has tapped on another head meanwhile: only that page is still wanted.
      this.closeOtherPlayer();
    }
    const page = new RoleOtherInfoDialog();
    this.otherPlayer = { page, roleId };
    page.open(false, answer);
  }

  /** Whether the newest page of another player is in front, or about to open. */
  private get isPlayerInSight(): boolean {
    const page = this.otherPlayer?.page;
    return page?.destroyed === false && !(page.isViewBuilt && isCovered(page));
  }

  private closeOtherPlayer(): void {
    if (this.otherPlayer?.page.destroyed === false) this.otherPlayer.page.close();
  }

  private onAttributes({ changes }: m_role_attr_change_toc): void {
    for (const { key, val } of changes) this.changeAttribute(key, val);
    this.dispatchEvent(ModuleCommand.ROLE_ATTR_CHANGE);
  }

  private changeAttribute(key: number, value: number): void {
    const role = RoleDataCenter.instance;
    const property = role.propertyMap.get(key);
    if (!property || role.getValueByFieldName(property.field) === value) return;
    role.setValueByFieldName(property.field, value);
    this.tellOfChange(property);
  }

  private tellOfChange({ field, event }: RoleProperty): void {
    this.dispatchEvent(event);
    const currency = ConfigManager.cfg_itemAttrCache.get(field);
    if (currency) this.dispatchEvent(ModuleCommand.ROLE_CURRENCY_CHANGE, currency.type_id);
  }

  /** While the line was cut the server's messages got lost: the role has come back with the new amounts. */
  private tellWhatHasChanged(): void {
    const { changedMeanwhile } = RoleDataCenter.instance;
    if (changedMeanwhile.length === 0) return;
    for (const property of changedMeanwhile) this.tellOfChange(property);
    this.dispatchEvent(ModuleCommand.ROLE_ATTR_CHANGE);
  }

  private onLevelUp({ old_level, new_level, old_vip, new_vip, gains, exp, next_level_exp }: m_role_level_up_toc): void {
    const goodsList = GoodsVO.GetPItemToVos(gains);
    const levelUp: LevelUp = { old_level, new_level, old_vip, new_vip, goodsList };
    const levels = perRole(NewLevels);
    levels.unseen = levels.unseen ? together(levels.unseen, levelUp) : levelUp;
    this.celebrateSoon();
    DataCenter.setMyLevel(new_level, exp, next_level_exp);
    this.dispatchEvent(ModuleCommand.LEVEL_UP, levelUp);
    hooks.platform.reportLevel();
  }

  private celebrateSoon(): void {
    const celebrate = doings.postponed(() => this.celebrate());
    engine.timer.once(celebrateMs, this, celebrate);
  }

  /**
   * Shows all levels that the player hasn't seen yet in one dialog. If an earlier one is still open, they wait until he
   * has read it.
   */
  private celebrate(): void {
    const { unseen } = perRole(NewLevels);
    if (unseen && this.hasOpen(LevelUpRewardDialog)) this.celebrateSoon();
    else if (unseen) PopUpWindows.setPopUpWindows(ModuleCommand.OPEN_LEVEL_UP_REWARD_DIALOG, unseen);
  }

  private onProfileInfo({ active_list, hero_list }: m_profile_info_toc): void {
    const role = RoleDataCenter.instance;
    role.activeProfileList = active_list;
    role.activeHeroList = hero_list;
    this.dispatchEvent(ModuleCommand.UPDATE_ROLE_TILE_INFO);
  }

  private onNewLook({ update }: m_profile_update_toc): void {
    RoleDataCenter.instance.updateProfile(update);
    this.dispatchEvent(ModuleCommand.UPDATE_ROLE_TILE_INFO);
  }

  private onLookChosen({ change_type, new_val }: m_profile_change_toc): void {
    const { user } = DataCenter;
    const look = looks[change_type];
    if (!look || !user) return;
    const [field, event, text] = look;
    user.base[field] = new_val;
    this.dispatchEvent(event);
    TipsUtil.showTips(text);
  }

  private onRenamed({ new_name }: m_role_rename_toc): void {
    DataCenter.myRoleName = new_name;
    RoleDataCenter.instance.is_first = false;
    TipsUtil.showTips('改名成功！');
    this.dispatchEvent(ModuleCommand.CLOSE_ROLE_RENAME_DIALOG);
    this.dispatchEvent(ModuleCommand.ATTR_CHANGE_NAME);
  }

  private onRenameInfo({ is_first }: m_role_rename_info_toc): void {
    RoleDataCenter.instance.is_first = is_first;
    this.dispatchEvent(ModuleCommand.UPDATE_ROLE_RENAME_INFO);
  }

  private onNewDay(): void {
    DataCenter.beginDay();
    this.dispatchEvent(ModuleCommand.CHANGE_DAY);
  }

  private onWorldLevel({ level }: m_world_level_info_toc): void {
    DataCenter.world_level = level;
  }

  private onExtension({ role_ext }: m_role_update_ext_toc): void {
    if (DataCenter.user) DataCenter.user.ext = role_ext;
  }
}

/** Two rises as one, from the older level to the newest, with the rewards of both. */
const together = ({ old_level, old_vip, goodsList }: LevelUp, next: LevelUp): LevelUp => ({
  ...next,
  old_level,
  old_vip,
  goodsList: GoodsVO.GetSumGoodsVo([...goodsList, ...next.goodsList]),
});
