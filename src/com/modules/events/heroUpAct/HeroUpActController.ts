/*
 * Ties the activity to the server's messages and to its dialogs. Each message is first written
 * into HeroUpActDataCenter and then announced by a module command, so listeners that read the data
 * center find the new values. The full message also renews the reward id and the end time, while
 * the two smaller ones change only a stage's info or the power and star.
 */
import { BaseController } from '#core/BaseController';
import { ActBigType } from '#core/constants/ActBigType';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { lateDialogs } from '#core/lateDialogs';
import { SocketCommand } from '#modules/SocketCommand';
import { keepCounted } from '#ui/redPoints/keepCounted';
import { askWhileRunning } from '../timeActivity/askWhileRunning.ts';
import { HeroUpActDataCenter } from './HeroUpActDataCenter.ts';

/**
 * The import stands inside a function, so lateDialogs decides when the code of the dialogs is
 * fetched.
 */
const { HeroUpActDialog, HeroUpActSelectHeroDialog2 } = lateDialogs(() => import('./dialogs.ts'));
const activity = () => HeroUpActDataCenter.instance;

/** Keeps the activity of growing certain heroes, as the server tells it. */
export class HeroUpActController extends BaseController {
  protected override initModuleListeners(): void {
    this.registerDialog(HeroUpActDialog, ModuleCommand.OPEN_HERO_UP_ACT_DIALOG);
    this.registerDialog(HeroUpActSelectHeroDialog2, ModuleCommand.OPEN_HERO_UP_ACT_SELECT_HERO_DIALOG);
    askWhileRunning(this, ActBigType.HERO_UP_ACT);
    keepCounted(this, () => activity().updateRedPoint());
  }

  protected override initNetListeners(): void {
    this.addSocketListener(SocketCommand.HERO_UP_ACT_INFO, ({ rewards_id, end_time, power, hero_max_star, list }) => {
      // Two fields are named differently here than in the message: rewards_id is kept as reward_id
      // and power as max_power.
      Object.assign(activity(), { reward_id: rewards_id, end_time, max_power: power, hero_max_star });
      activity().updateInfoList(list, true);
      this.dispatchEvent(ModuleCommand.UPDATE_HERO_UP_ACT_VIEW);
    });
    this.addSocketListener(SocketCommand.HERO_UP_ACT_UPDATE, ({ info }) => {
      // A single info is wrapped in an array to use the same method as the whole list. The second
      // argument, true for the whole list, is left out here.
      activity().updateInfoList([info]);
      this.dispatchEvent(ModuleCommand.UPDATE_HERO_UP_ACT_INFO);
    });
    this.addSocketListener(SocketCommand.HERO_UP_ACT_STAR, ({ power, hero_max_star }) => {
      // This message has no list, so the infos of the stages stay as they are.
      Object.assign(activity(), { max_power: power, hero_max_star });
      this.dispatchEvent(ModuleCommand.UPDATE_HERO_UP_ACT_INFO);
    });
  }
}
