import { BaseController } from '#core/BaseController';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { ConsoleUtils } from '#core/log/ConsoleUtils';
import { SocketCommand } from '#modules/SocketCommand';
import { GuideConst } from '../guide/GuideConst.ts';
import { GuideMgr } from '../guide/GuideMgr.ts';
import type { m_guide_mission_toc } from '../guide/guideMessages.ts';
import { LoadingDataCenter } from '../loading/LoadingDataCenter.ts';
import { DataCenter } from '../login/DataCenter.ts';
import type {
  m_login_add_toc,
  m_login_chose_toc,
  m_login_fetch_vip_toc,
  m_login_gen_name_toc,
  m_login_give_name_toc,
} from '../login/loginMessages.ts';
import { CreatePlayerDialog } from './CreatePlayerDialog.ts';

/** Lets a new player name the role: at the login of an account without one, or after the opening story. */
export class CreatePlayerController extends BaseController {
  /** Whether the server has told which guides the role has behind it. */
  private hasMissions = false;

  protected override initModuleListeners(): void {
    this.registerDialog(CreatePlayerDialog, ModuleCommand.OPEN_CREATE_PLAYER_DIALOG);
    this.addEventListenerOnce(ModuleCommand.FIRST_MAP_ENTER, this, () =>
      this.openForNameless(GuideMgr.ins.finishMissions),
    );
  }

  protected override initNetListeners(): void {
    this.addSocketListener(SocketCommand.LOGIN_GEN_NAME, this.onRandomName);
    this.addSocketListener(SocketCommand.LOGIN_ADD, this.onRoleAdded);
    this.addSocketListener(SocketCommand.LOGIN_FETCH_VIP, this.onVipStatus);
    this.addSocketListener(SocketCommand.LOGIN_GIVE_NAME, this.onNamed);
    this.addSocketListener(SocketCommand.LOGIN_CHOSE, this.onRoleChosen);
    this.addSocketListener(SocketCommand.GUIDE_MISSION, this.onMission);
  }

  /** The first list of guides may come after the role has entered: then a nameless role is asked now. */
  private onMission({ finish_missions }: m_guide_mission_toc): void {
    const isLate = !this.hasMissions && !LoadingDataCenter.instance.isFirstEnterMap;
    this.hasMissions = true;
    if (isLate) this.openForNameless(finish_missions);
  }

  override reset(): void {
    this.hasMissions = false;
  }

  /**
   * Asks for a name if the role has seen the opening story without getting one: the player has left the game meanwhile.
   */
  private openForNameless(finishMissions: readonly number[]): void {
    const hasSeenStory = finishMissions.includes(GuideConst.startPlotEndId);
    if (DataCenter.user?.base.role_type === 0 && hasSeenStory) this.openDialog(CreatePlayerDialog, null);
  }

  private onRandomName({ name }: m_login_gen_name_toc): void {
    ConsoleUtils.log('返回随机名字', name);
    this.openedDialog(CreatePlayerDialog)?.setName(name);
  }

  private onRoleAdded(answer: m_login_add_toc): void {
    ConsoleUtils.log('创建新号成功！准备进入登录流程');
    this.openedDialog(CreatePlayerDialog)?.onRoleAdded(answer);
  }

  private onVipStatus({ create_vip_status }: m_login_fetch_vip_toc): void {
    if (DataCenter.user) DataCenter.create_vip_status = create_vip_status;
  }

  private onNamed({ role_base }: m_login_give_name_toc): void {
    if (DataCenter.user) DataCenter.user.base = role_base;
    this.dispatchEvent(ModuleCommand.ATTR_CHANGE_NAME);
    this.dispatchEvent(ModuleCommand.CLOSE_CREATE_PLAYER_DIALOG);
  }

  /** Closes the dialog when the role comes back with a name: the line may have broken before the answer. */
  private onRoleChosen({ succ, role_details }: m_login_chose_toc): void {
    if (succ && role_details.base.role_type !== 0) this.closeDialog(CreatePlayerDialog);
  }
}
