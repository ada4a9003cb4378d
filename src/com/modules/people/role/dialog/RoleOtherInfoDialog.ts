/*
 * Shows the server's answer about another player and offers what can be done with him. onOpen
 * stores the answer first, since the getters for the profile and the friendship, and through them
 * Refresh, showButtons and the tap handlers, read from it. Which buttons appear depends on the
 * server of the other player and on the kind of match that the answer names. Taps end in
 * FriendManager requests or module commands.
 */
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import type { p_role_profile, p_sweapon } from '#core/net/sharedRecords';
import { UrlConfig } from '#core/UrlConfig';
import { StringUtil } from '#core/util/StringUtil';
import { MasterWeaponSkillItem } from '#modules/gear/master/MasterWeaponSkillItem';
import { SweaponVo } from '#modules/gear/master/SweaponVo';
import type { HeroCardLook } from '#modules/heroes/hero/HeroItem';
import { DataCenter } from '#modules/start/login/DataCenter';
import { RoleOtherInfoDialogUI } from '#res/roleOtherInfo/RoleOtherInfoDialogUI';
import { emphasize } from '#ui/controls/emphasize';
import type { UIList } from '#ui/lists/UIList';
import type { ItemOf } from '#ui/lists/UIListItemData';
import { PrivateChatVO } from '../../chat/PrivateChatVO.ts';
import { FriendManager } from '../../friend/FriendManager.ts';
import { CommonPrefixItem } from '../../title/CommonPrefixItem.ts';
import type { m_role_look_profile_toc, p_show_weapon } from '../roleMessages.ts';
import type { HeroToShow, OwnerOfHeroes } from '../shownHero.ts';
import { heroesOfPlayer, type RoleInfoHeroItem } from '../view/RoleInfoHeroItem.ts';

/** The height of the row of buttons: without any, the page ends below the heroes. */
const rowOfButtons = 88;

/** Another player: his heroes and his weapon, and what the two may do with each other. */
export class RoleOtherInfoDialog extends RoleOtherInfoDialogUI {
  override isLookup = true;
  /**
   * Set at the start of onOpen. Nothing that uses the profile may run earlier, or the getter would
   * read from undefined.
   */
  private answer!: m_role_look_profile_toc;
  private heroes!: UIList<RoleInfoHeroItem>;
  private weapon!: MasterWeaponSkillItem;

  protected override initData(): void {
    this.resName = [UrlConfig.ROLE_OTHER_INFO_RES, UrlConfig.HERO_INFO_RES, UrlConfig.MASTER_COMMON_RES];
  }

  protected override initUI(): void {
    this.heroes = heroesOfPlayer(this, this.heroBox, this.showHero);
    this.weapon = this.weaponBox.addChild(new MasterWeaponSkillItem());
    this.weapon.showSkillName(false);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.weapon, this.showWeapon);
    // The handlers read the profile at the moment of the tap, so they needn't be registered again
    // when another answer is shown.
    this.addOnClick(this, this.blackBtn, () => FriendManager.instance.requestAddBlackFriend(this.profile.role_id));
    this.addOnClick(this, this.pkBtn, this.challenge);
    // One button has two meanings, and the friendship is checked again at the tap: a friend gets a
    // private chat, anybody else a request. The label set in Refresh follows the same check, so
    // the two must change together.
    this.addOnClick(this, this.deleteBtn, () => {
      if (this.isFriend) this.talk();
      else FriendManager.instance.requestAddFriend(this.profile.role_id);
    });
    this.addOnClick(this, this.reprotBtn, this.talk);
    this.addOnClick(this, this.pwoerCompareBtn, () =>
      this.dispatchEvent(ModuleCommand.OPEN_POWER_COMPARE_DIALOG, this.answer),
    );
  }

  private get profile(): p_role_profile {
    return this.answer.profile;
  }

  private get isFriend(): boolean {
    return FriendManager.instance.isMyFriend(this.profile.role_id);
  }

  override onOpen(answer: m_role_look_profile_toc): void {
    this.answer = answer;
    const { profile, hero_list, weapon_info } = answer;
    // The level travels along as the parameter of the list, beside the look of the cards, so that
    // it is at hand when a hero is opened from here.
    const look: HeroCardLook & OwnerOfHeroes = { state: false, level: profile.level };
    this.showProfile(profile);
    this.heroes.parameter = look;
    this.heroes.array = hero_list;
    this.weapon.UpdateData(carriedWeapon(weapon_info));
    this.Refresh();
    this.showButtons();
  }

  private showProfile(profile: p_role_profile): void {
    const { role_name, server_id, server_key, prefix, qq_vip, family_name, power } = profile;
    // The server's number is added only for players of another server: a name from server 12 reads
    // as the name followed by 【12服】.
    this.nameTxt.text = DataCenter.equalsServer(server_key) ? role_name : `${role_name}【${server_id}服】`;
    CommonPrefixItem.newInstance(this.nameTxt, { prefix, qqvipId: qq_vip });
    this.familyTxt.text = `军团：${family_name || '无'}`;
    this.powerTxt.text = `战力：${StringUtil.powerFormat(power)}`;
    this.head.UpdateRoleProfile(profile);
  }

  /** The two players may become friends, or part, while the page is open. */
  protected override Refresh(): void {
    const { isFriend } = this;
    this.deleteBtn.label = isFriend ? '私 聊' : '添加好友';
    emphasize(this.deleteBtn, !isFriend);
  }

  /**
   * Players of other servers can only be compared with. Opponents of the arena can be befriended, but neither
   * challenged nor put on the black list from here.
   */
  private showButtons(): void {
    // On another server isNear is false and isFree with it, so four buttons go and the comparison
    // stays. In the arena on the same server only isFree is false, which leaves the button for
    // friends.
    const isNear = DataCenter.equalsServer(this.profile.server_key);
    const isFree = isNear && this.answer.match_type !== GameConst.MATCH_TYPE_ARENA;
    this.deleteBtn.visible = isNear;
    this.blackBtn.visible = this.pkBtn.visible = isFree;
    // Opens the same private chat as the friend's button, but needs no friendship, only that the
    // player himself is a GM.
    this.reprotBtn.visible = isFree && DataCenter.IsGM;
    // Only here is the whole row gone, so only here does the page get shorter.
    if (!isNear) this.height -= rowOfButtons;
  }

  // ---- taps ----

  private showHero(item: ItemOf<RoleInfoHeroItem>): void {
    // The whole item is passed on, not just the hero in its data, because the parameter with the
    // owner's level is part of it. Empty cells are ignored.
    if (item.data) this.dispatchEvent(ModuleCommand.OPEN_ROLE_OTHER_HERO_INFO_DIALOG, item as HeroToShow);
  }

  private showWeapon(): void {
    // Without a carried weapon there may be no infoVo, and then the tap does nothing.
    const { infoVo } = this.weapon;
    if (infoVo) this.dispatchEvent(ModuleCommand.OPEN_MASTER_WEAPON_SKILL_SHOW_DIALOG, infoVo);
  }

  /**
   * The chat partner is built from the profile alone, so this also works for somebody who isn't a
   * friend. The page closes once the command is out.
   */
  private talk(): void {
    const { role_id, role_name, level, head, head_frame, vip_level } = this.profile;
    const partner = new PrivateChatVO(role_id, role_name, level, head, head_frame, vip_level);
    this.dispatchEvent(ModuleCommand.EVENT_PRIVATE_CHAT, partner);
    this.close();
  }

  private challenge(): void {
    this.dispatchEvent(ModuleCommand.REQUEST_DUEL, this.profile.role_id);
  }
}

/** The first of the weapons that the player has taken to war. */
function carriedWeapon({ load_list, all_weapons }: p_show_weapon): SweaponVo | null {
  const find = (typeId: number): p_sweapon | undefined => all_weapons.find(({ type_id }) => type_id === typeId);
  const carried = load_list.flatMap((typeId) => (typeId > 0 ? (find(typeId) ?? []) : []))[0];
  return carried ? new SweaponVo(carried) : null;
}
