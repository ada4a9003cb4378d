/*
 * Connects the hero module to the rest of the game: commands open and close its dialogs, and
 * server messages change the roster in HeroDataCenter. Handlers for the roster, fight values and
 * upgrades write the new state first and then dispatch events, so that screens read fresh data
 * when they hear of them. Two handlers need the old state as well and take it before they write:
 * fight changes are told as differences, and a new big stage is shown together with the one
 * before. Refreshes after fight values are gathered by a timer.
 */
import { BaseController } from '#core/BaseController';
import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { hooks } from '#core/hooks';
import { doings } from '#core/net/Doings';
import { engine } from '#engine/Engine';
import { SocketCommand } from '#modules/SocketCommand';
import { FlyFontVo } from '#ui/flyText/FlyFontVo';
import { FlyTexts } from '#ui/flyText/FlyTexts';
import { keepCounted } from '#ui/redPoints/keepCounted';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { SkillDataCenter } from '../skill/SkillDataCenter.ts';
import { noteBelongings, noteChange } from './belongings.ts';
import { HeroActListDialog } from './dialog/HeroActListDialog.ts';
import { HeroAllListDialog } from './dialog/HeroAllListDialog.ts';
import { HeroAttrTipsDialog } from './dialog/HeroAttrTipsDialog.ts';
import { HeroChooseDialog } from './dialog/HeroChooseDialog.ts';
import { HeroDebrisSelectDialog } from './dialog/HeroDebrisSelectDialog.ts';
import { HeroDebrisSelectFilterDialog } from './dialog/HeroDebrisSelectFilterDialog.ts';
import { HeroImmolateDialog } from './dialog/HeroImmolateDialog.ts';
import { HeroInfoDialog, type HeroInfoParam, type HeroLink } from './dialog/HeroInfoDialog.ts';
import { HeroInfoMaxLvDialog } from './dialog/HeroInfoMaxLvDialog.ts';
import { HeroInfoMinLvDialog } from './dialog/HeroInfoMinLvDialog.ts';
import { HeroInheritDialog } from './dialog/HeroInheritDialog.ts';
import { HeroInheritSuccDialog } from './dialog/HeroInheritSuccDialog.ts';
import { HeroRecycleDialog } from './dialog/HeroRecycleDialog.ts';
import { HeroShowDialog } from './dialog/HeroShowDialog.ts';
import { HeroSingleInfoDialog } from './dialog/HeroSingleInfoDialog.ts';
import { HeroStageUpdateDialog } from './dialog/HeroStageUpdateDialog.ts';
import { HeroDataCenter } from './HeroDataCenter.ts';
import { newHeroes } from './HeroRoster.ts';
import { preloadHeroPage } from './heroLands.ts';
import type {
  m_hero_list_toc,
  m_hero_recycle_toc,
  m_hero_update_fight_toc,
  m_hero_update_list_toc,
  m_hero_upgrade_toc,
} from './heroMessages.ts';
import { amountIn } from './heroPower.ts';

/** A new big stage is celebrated when the steps before it have shown. */
const bigStageDelay = 1500;
/**
 * For an upgrade that skips more than ten stages at once.
 */
const severalStagesDelay = 2500;
/** Fight values come for many heroes at once: screens hear of them together. */
const refreshDelay = 100;
/** Changes from these sources are shown by the screens that ask for them. */
const shownElsewhere: readonly number[] = [0, FlyFontVo.TYPE_STRONG, FlyFontVo.TYPE_REFINE, FlyFontVo.TYPE_HERO_STAR];

/** Keeps the player's heroes as the server tells them, and opens their screens. */
export class HeroController extends BaseController {
  /**
   * True from the first fight message until the timer has run; messages in between start no timer
   * of their own.
   */
  private isRefreshing = false;

  protected override initModuleListeners(): void {
    const command = ModuleCommand;
    this.registerDialog(HeroActListDialog, command.OPEN_ACT_LIST_DIALOG, { isModal: false });
    this.registerDialog(HeroAllListDialog, command.OPEN_ALL_HERO_DIALOG);
    this.registerDialog(HeroDebrisSelectDialog, command.OPEN_HERO_DEBRIS_SELECT_DIALOG);
    this.registerDialog(HeroDebrisSelectFilterDialog, command.OPEN_HERO_DEBRIS_SELECT_FILTER_DIALOG);

    // One of the player's heroes, and types that he may own one day
    this.addEventListener(command.OPEN_HERO_IFNO_DIALOG, this, this.openInfoDialog);
    this.addEventListener(command.CLOSE_HERO_IFNO_DIALOG, this, this.closeInfoDialog);
    this.addEventListener(command.OPEN_HERO_SINGLE_IFNO_DIALOG, this, this.openSingleInfoDialog);
    this.addEventListener(command.CLOSE_HERO_SINGLE_IFNO_DIALOG, this, () => this.closeDialog(HeroSingleInfoDialog));
    // This command has two listeners: this one closes the hero's page, and the registration below
    // opens the dialog for the highest level.
    this.addEventListener(command.OPEN_HERO_INFO_MAXLV_DIALOG, this, this.closeInfoDialog);
    this.registerDialog(HeroInfoMaxLvDialog, command.OPEN_HERO_INFO_MAXLV_DIALOG);
    this.registerDialog(HeroInfoMinLvDialog, command.OPEN_HERO_INFO_MINLV_DIALOG);
    this.registerDialog(HeroAttrTipsDialog, command.OPEN_HERO_ATTR_DIALOG);

    // Heroes to choose, to give and to begin anew
    this.registerDialog(HeroChooseDialog, command.OPEN_HERO_CHOOSE_DIALOG);
    this.registerDialog(HeroImmolateDialog, command.OPEN_HERO_IMMOLATE_DIALOG);
    this.registerDialog(HeroInheritDialog, command.OPEN_HERO_INHERIT_DIALOG);
    this.registerDialog(HeroRecycleDialog, command.OPEN_HERO_RECYCLE_DIALOG);

    // Reveals, raised by the queue of pop-ups
    this.registerDialog(HeroShowDialog, command.OPEN_HERO_SHOW_DIALOG);
    this.registerDialog(HeroInheritSuccDialog, command.OPEN_HERO_INHERIT_SUCC_DIALOG);

    // Amounts that change by themselves, such as in a war
    this.addEventListener(command.ROLE_CURRENCY_CHANGE, this, noteChange);
    // Only the type of the changed goods is passed on, not the amount.
    this.addEventListener(command.GOODS_UPDATE, this, ({ typeId }) => noteChange(typeId));

    this.countRedPoints();
  }

  /** Opens the page of a hero. A link carries the tab, and only some a hero. */
  private openInfoDialog(wish: HeroInfoParam | HeroLink): void {
    // The two kinds of wish are told apart by child_id, which only a link has. It becomes the
    // index of the tab, and a link without a hero gives null.
    const param = 'child_id' in wish ? { hero: wish.hero ?? null, type_id: 0, index: wish.child_id } : wish;
    this.openDialog(HeroInfoDialog, param);
  }

  private closeInfoDialog(): void {
    this.closeDialog(HeroInfoDialog);
  }

  /** Shows a type of hero, in the dialog for types if the player sees it already. */
  private openSingleInfoDialog(typeId: number): void {
    this.closeInfoDialog();
    // A dialog in sight is given the new type in place and isn't opened a second time.
    const open = this.dialogInSight(HeroSingleInfoDialog);
    if (open) open.ShowSingleHeroList(typeId);
    else this.openDialog(HeroSingleInfoDialog, typeId);
  }

  private countRedPoints(): void {
    // The three checks are registered one by one, so each red point is counted by itself.
    keepCounted(this, () => HeroDataCenter.instance.CheckHeroInfoRedPoint());
    keepCounted(this, () => HeroDataCenter.instance.CheckListRedPoint());
    keepCounted(this, () => HeroDataCenter.instance.CheckLineUpInitialRedPoint());
  }

  protected override initNetListeners(): void {
    this.addSocketListener(SocketCommand.HERO_LIST, this.onHeroes);
    this.addSocketListener(SocketCommand.HERO_UPDATE_LIST, this.onChanges);
    this.addSocketListener(SocketCommand.HERO_UPDATE_FIGHT, this.onFight);
    this.addSocketListener(SocketCommand.HERO_UPGRADE, this.onUpgrade);
    this.addSocketListener(SocketCommand.HERO_RECYCLE, this.onReborn);
    this.addSocketListener(SocketCommand.HERO_INHERIT, this.onInherited);
  }

  // ---- the roster ----

  private onHeroes(answer: m_hero_list_toc): void {
    // The roster is replaced before the events go out, as their listeners would otherwise draw the
    // old heroes.
    HeroDataCenter.instance.setHeroInfo(answer);
    this.dispatchEvent(ModuleCommand.REFRESH_HERO_LIST);
    // After a cut line, each hero may have changed.
    this.dispatchEvent(ModuleCommand.REFRESH_HERO_INFO);
  }

  private onChanges({ update_type, is_show_win, hero_list }: m_hero_update_list_toc): void {
    // The roster takes in the changes whatever their kind; the checks below decide only about the
    // reveal.
    HeroDataCenter.instance.updateHeroList(update_type, hero_list);
    const [first] = hero_list;
    // If several heroes come in one message, just the first of them is revealed.
    if (update_type !== newHeroes || !is_show_win || !first) return;
    // The hero may be revealed only after the result of a fight: meanwhile the pictures of his page can load.
    preloadHeroPage(first.type_id);
    TipsUtil.showHeroGainDialog(first.type_id);
  }

  private onFight(answer: m_hero_update_fight_toc): void {
    // Has to come before the update: it compares the message with the values still stored, and
    // afterwards each difference would be 0.
    this.tellOfChanges(answer);
    HeroDataCenter.instance.updateHeroFight(answer);
    // Five messages within 100 ms lead to one refresh. The values themselves are stored at once,
    // so the refresh shows the latest.
    if (this.isRefreshing) return;
    this.isRefreshing = true;
    engine.timer.once(refreshDelay, this, this.Refresh);
  }

  private Refresh(): void {
    // Cleared before the event, so that a fight message arriving from now on starts a new timer.
    this.isRefreshing = false;
    this.dispatchEvent(ModuleCommand.REFRESH_HERO_INFO);
  }

  /** Shows as floating text which attributes have changed, if the hero is on the screen. */
  private tellOfChanges({ hero_id, from_type, fight }: m_hero_update_fight_toc): void {
    const hero = HeroDataCenter.instance.getHero(hero_id);
    // Quiet for unknown heroes, for sources whose own screens show the gain, and for heroes other
    // than the selected one.
    if (!hero || shownElsewhere.includes(from_type) || hero_id !== HeroDataCenter.instance.select_hero_id) return;
    const changes = new FlyFontVo();
    changes.type = from_type;
    // Null if the hero's page isn't open.
    changes.place = this.openedDialog(HeroInfoDialog)?.placeForGains ?? null;
    for (const [attrKey, { attrID }] of ConfigManager.cfg_fightAttrByKeyCache) {
      // New minus old: from 1000 to 1200 gives 200, and a loss gives a negative number.
      changes.setAttrVO(attrID, amountIn(fight, attrKey) - amountIn(hero.fight, attrKey));
    }
    FlyTexts.showFlyAttr(changes);
  }

  // ---- growth ----

  private onUpgrade(answer: m_hero_upgrade_toc): void {
    const { hero_id, up_type, new_level, skill_list } = answer;
    // Read before upgradeHero overwrites it; reveal needs it to tell how far the hero has come. An
    // unknown hero counts as stage 0.
    const oldStage = HeroDataCenter.instance.getHero(hero_id)?.stage ?? 0;
    HeroDataCenter.instance.upgradeHero(hero_id, up_type, new_level);
    this.reveal(answer, oldStage);
    this.dispatchEvent(ModuleCommand.REFRESH_HERO_INFO);
    this.dispatchEvent(ModuleCommand.ON_HERO_UPGRADE, [up_type, hero_id]);
    SkillDataCenter.ins.setHeroSkillList(hero_id, skill_list);
  }

  private reveal(answer: m_hero_upgrade_toc, oldStage: number): void {
    const { hero_id, up_type, new_level } = answer;
    const hero = HeroDataCenter.instance.getHero(hero_id);
    if (!hero) return;
    // Big stages are the multiples of ten: reaching 30 is celebrated, reaching 34 isn't.
    const isBigStage = up_type === HeroDataCenter.STAGE_UPDATE && new_level % 10 === 0;
    if (isBigStage) {
      // From 29 to 30 is one step and waits 1500 ms; from 10 to 30 is twenty and waits 2500 ms. A
      // leap of exactly ten still takes the shorter delay.
      const delay = new_level - oldStage > 10 ? severalStagesDelay : bigStageDelay;
      // The old stage is kept with the answer, because the roster holds the new one by the time
      // the dialog opens.
      const celebrate = () => new HeroStageUpdateDialog().open(false, { answer, oldStage });
      engine.timer.once(delay, this, doings.onThisScreen(celebrate));
    } else if (up_type === HeroDataCenter.STAR_UPDATE) {
      // Unlike a big stage, a new star or colour is handed over without delay.
      TipsUtil.showHeroGainDialog(hero.type_id, HeroShowDialog.TYPE_UPGRADE_STAR, new_level, hero_id);
    } else if (up_type === HeroDataCenter.COLOR_UPDATE) {
      // The dialog in which the colour was raised is told to close before the gain is shown.
      this.dispatchEvent(ModuleCommand.CLOSE_HERO_UPDATE_COLOR_DIALOG);
      TipsUtil.showHeroGainDialog(hero.type_id, HeroShowDialog.TYPE_UPGRADE_COLOR, new_level, hero_id);
    }
  }

  private onReborn({ hero_id }: m_hero_recycle_toc): void {
    TipsUtil.showTips('武将重生成功!');
    // With an id of 0 nothing leaves the roster, but the tip and the event still come.
    if (hero_id > 0) HeroDataCenter.instance.delHero(hero_id);
    this.dispatchEvent(ModuleCommand.HERO_RECYCLE);
  }

  private onInherited(): void {
    this.dispatchEvent(ModuleCommand.UPDATE_HERO_INHERIT_SUCC);
  }
}

// Set as soon as this module is loaded, before any controller is created, so code that uses the
// hook needn't import the hero module.
hooks.noteBelongings = noteBelongings;
