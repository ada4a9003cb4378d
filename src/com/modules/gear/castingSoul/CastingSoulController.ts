/*
 * Connects the casting of souls with the rest of the game: it registers the dialog, passes server
 * messages to CastingSoulDataCenter and has the red points counted. The data centre holds the
 * state; this class keeps none of its own.
 */
import { BaseController } from '#core/BaseController';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { lateDialogs } from '#core/lateDialogs';
import { SocketCommand } from '#modules/SocketCommand';
import { keepCounted } from '#ui/redPoints/keepCounted';
import { GameSoundManager } from '#ui/sound/GameSoundManager';
import { MusicUtil } from '#ui/sound/MusicUtil';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { CastingSoulDataCenter } from './CastingSoulDataCenter.ts';

/**
 * The dynamic import keeps the dialog's code from being loaded together with this controller.
 */
const { CastingSoulDialog } = lateDialogs(() => import('./dialogs.ts'));

/** Keeps the souls as the server tells of them, and their red points as the player gets what they take. */
export class CastingSoulController extends BaseController {
  protected override initModuleListeners(): void {
    this.registerDialog(CastingSoulDialog, ModuleCommand.OPEN_CASTING_SOUL_DIALOG);
    this.addEventListener(ModuleCommand.OPEN_CASTING_SOUL_ALL_ATTR_DIALOG, this, this.showAttributes);
    keepCounted(this, () => CastingSoulDataCenter.instance.checkRedPoint());
  }

  protected override initNetListeners(): void {
    this.addSocketListener(SocketCommand.CASTING_SOUL_INFO, (info) => {
      CastingSoulDataCenter.instance.setCastingInfo(info);
    });
    this.addSocketListener(SocketCommand.CASTING_SOUL_UPGRADE, (answer) => {
      // The new stage and slot are stored first, then the sound confirms the cast.
      CastingSoulDataCenter.instance.updateCastingInfo(answer);
      GameSoundManager.instance.musicIdPlay(MusicUtil.EQUIP_COMPOSE);
    });
  }

  private showAttributes(): void {
    // The sums also contain attributes that no slot gives yet, with a value of 0; those are left
    // out here.
    const attributes = CastingSoulDataCenter.instance.GetAllAttr().filter(({ val }) => val > 0);
    TipsUtil.showCommonAttrTips(attributes, '铸魂总属性', '加成对所有武将有效');
  }
}
