/*
 * Connects the server's messages about lent heroes with RentHeroDataCenter and the screens.
 * Answers are stored first and then announced by UPDATE_RENT_HERO_INFO, so that listeners read the
 * new state. The profile of a hero is not stored but handed straight to the dialog that shows it.
 */
import { BaseController } from '#core/BaseController';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { lateDialogs } from '#core/lateDialogs';
import { SocketCommand } from '#modules/SocketCommand';
import { askWhenOpen } from '#ui/dialogs/askWhenOpen';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { ERentHeroOption, RentHeroDataCenter } from './RentHeroDataCenter.ts';
import type { m_rent_hero_list_toc, m_rent_hero_op_toc } from './rentHeroMessages.ts';

/**
 * The dialog's code is loaded by import() and not together with this controller.
 */
const { RentHeroDialog } = lateDialogs(() => import('./dialogs.ts'));

const rentals = () => RentHeroDataCenter.instance;

/** Keeps the heroes that players lend to each other, and opens their screen. */
export class RentHeroController extends BaseController {
  protected override initModuleListeners(): void {
    this.registerDialog(RentHeroDialog, ModuleCommand.OPEN_RENT_HERO_DIALOG);
    // The maze shows a red point as long as the player hasn't lent a hero.
    askWhenOpen(this, PanelEventConstants.MAZE, () => rentals().m_rent_hero_list_tos());
  }

  protected override initNetListeners(): void {
    this.addSocketListener(SocketCommand.RENT_HERO_LIST, this.onList);
    this.addSocketListener(SocketCommand.RENT_HERO_OP, this.onDone);
    this.addSocketListener(SocketCommand.RENT_HERO_LOOK, ({ hero }) => {
      this.dispatchEvent(ModuleCommand.OPEN_ROLE_OTHER_HERO_INFO_DIALOG, hero);
    });
  }

  private onList(list: m_rent_hero_list_toc): void {
    // Replaces the whole list, including the entries that onDone has added since the last one.
    rentals().m_rent_hero_list_toc = list;
    this.dispatchEvent(ModuleCommand.UPDATE_RENT_HERO_INFO);
  }

  /**
   * Adds the one hero to the stored list without asking for it again. An unknown op_type stores
   * nothing and shows no tip, but the event is still raised.
   */
  private onDone(answer: m_rent_hero_op_toc): void {
    if (answer.op_type === ERentHeroOption.send) {
      rentals().setMySendHero(answer);
      TipsUtil.showTips('派遣武将成功');
    } else if (answer.op_type === ERentHeroOption.borrow) {
      rentals().setMyBorrowHero(answer);
      TipsUtil.showTips('租借武将成功');
    }
    this.dispatchEvent(ModuleCommand.UPDATE_RENT_HERO_INFO);
  }
}
