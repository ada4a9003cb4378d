/*
 * Shows the player's own data and leads on to the pages where he changes it. Refresh copies the
 * data from DataCenter and HeroDataCenter into the controls and keeps nothing for itself, so it
 * can run again after a change. The buttons mostly raise module commands instead of opening pages
 * directly. The list of heroes and the experience bar are made in initUI and must exist before
 * Refresh fills them.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { GameValues } from '#core/GameValues';
import { GlobalConfig } from '#core/GlobalConfig';
import { hooks } from '#core/hooks';
import { p_hero } from '#core/net/sharedRecords';
import { UrlConfig } from '#core/UrlConfig';
import { HeroDataCenter } from '#modules/heroes/hero/HeroDataCenter';
import { GuideMgr } from '#modules/start/guide/GuideMgr';
import { DataCenter } from '#modules/start/login/DataCenter';
import { RoleInfoDialogUI } from '#res/role/RoleInfoDialogUI';
import { UIProgressBar } from '#ui/controls/UIProgressBar';
import type { UIList } from '#ui/lists/UIList';
import type { ItemOf } from '#ui/lists/UIListItemData';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { CommonPrefixItem } from '../../title/CommonPrefixItem.ts';
import { LookTab } from '../looks.ts';
import { showExperience } from '../showExperience.ts';
import { heroesOfPlayer, type RoleInfoHeroItem } from '../view/RoleInfoHeroItem.ts';

const fitsPrefix = 2;

/** The player's own page, opened by a tap on his head. */
export class RoleDialog extends RoleInfoDialogUI {
  private heroes!: UIList<RoleInfoHeroItem>;
  private experience!: UIProgressBar;

  protected override initUI(): void {
    this.heroes = heroesOfPlayer(this, this.heroBox, this.showHero);
    this.heroes.parameter = { state: false };
    this.experience = UIProgressBar.SetUIProgressBar(this, this.expBar);
    // These three parts depend on one switch and vanish together, while the logout button below
    // has a switch of its own.
    for (const part of [this.titleBox, this.settingBtn, this.gmBtn]) part.visible = !GameValues.isGameVersion;
    this.btnLogout.visible = !GlobalConfig.isMiniGameAll;
    GuideMgr.ins.hideWhileOpen(this);
  }

  protected override addClick(): void {
    // Returns a handler with the tab bound to it, so that three buttons can open the same dialog
    // at different tabs.
    const looks = (tab: number) => () => this.dispatchEvent(ModuleCommand.OPEN_ROLE_HEAD_DIALOG, tab);
    this.addOnClick(this, this.headBtn, looks(LookTab.Head));
    this.addOnClick(this, this.appearanceBtn, looks(LookTab.Appearance));
    this.addOnClick(this, this.titleBtn, looks(LookTab.Title));
    this.addOnClick(this, this.nameBtn, () => this.dispatchEvent(ModuleCommand.OPEN_RENAME_DIALOG));
    this.addOnClick(this, this.settingBtn, () => this.dispatchEvent(ModuleCommand.OPEN_ROLE_SETTING_DIALOG));
    this.addOnClick(this, this.gmBtn, () => this.dispatchEvent(ModuleCommand.OPEN_COMPLAINTS_DIALOG));
    this.addOnClick(this, this.btnLogout, this.askToLeave);
  }

  /**
   * Everything is read anew from the data centers, so a new name, level or line-up appears without
   * reopening the page.
   */
  protected override Refresh(): void {
    const { myHead, myHeadFrame, myRoleName, myLevel, myFamilyName, title: worn } = DataCenter;
    this.head.UpdateRoleInfo(myHead, myHeadFrame);
    this.nameTxt.text = myRoleName;
    this.levelTxt.text = `等级：${myLevel}`;
    this.familyTxt.text = `军团：${myFamilyName || '无'}`;
    // The call's result decides whether the text is visible: only a number above 0 shows it.
    this.prefixTxt.visible = CommonPrefixItem.newInstance(this.prefixTxt, { qqvipId: -1, qqvipsite: fitsPrefix }) > 0;
    showExperience(this.experience);
    const title = UrlConfig.getRoleTitle(worn);
    this.titleImg.skin = title;
    this.titletipTxt.visible = title === '';
    this.heroes.array = fighters();
  }

  /**
   * The type check lets a tap on a cell without a hero pass without effect. The command to close a
   * hero's page goes out before the new one is opened; the other way round it could close the page
   * just asked for.
   */
  private showHero({ data: hero }: ItemOf<RoleInfoHeroItem>): void {
    if (!(hero instanceof p_hero)) return;
    this.dispatchEvent(ModuleCommand.CLOSE_HERO_IFNO_DIALOG);
    TipsUtil.OpenHeroInfoDialog(hero, 0, HeroDataCenter.TAB_SUM);
  }

  /**
   * The logout sits in the callback that the question receives, so a tap on the button alone
   * doesn't leave the game.
   */
  private askToLeave(): void {
    TipsUtil.showDialog(this, '您确定要返回到登录页,切换账号吗?', '提 示', () => hooks.platform.logout());
  }
}

/**
 * Turns the ids of the fighting line-up into heroes, in the order of the line-up. An id for which
 * no hero is found is dropped and leaves no gap: of three ids with one unknown, two heroes remain.
 */
function fighters(): p_hero[] {
  const { instance: heroes } = HeroDataCenter;
  const heroIds = heroes.getLineUpListByType(HeroDataCenter.LINE_UP_FIGHT);
  return heroIds.flatMap((heroId) => heroes.getHero(heroId) ?? []);
}
