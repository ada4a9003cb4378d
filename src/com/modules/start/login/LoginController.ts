import { BaseController } from '#core/BaseController';
import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import { GlobalConfig } from '#core/GlobalConfig';
import { hooks } from '#core/hooks';
import { getDeviceInfo } from '#core/host/deviceInfo';
import { ConsoleUtils } from '#core/log/ConsoleUtils';
import { PhpStatUtil } from '#core/log/PhpStatUtil';
import { RemoteLog } from '#core/log/RemoteLog';
import { Connection } from '#core/net/Connection';
import type { Message } from '#core/net/codec';
import { type m_login_auth_toc, m_login_auth_tos } from '#core/net/connectionMessages';
import { send } from '#core/net/send';
import { roleState } from '#core/roleState';
import { SystemAccess } from '#core/SystemAccess';
import { DateUtil } from '#core/util/DateUtil';
import { engine } from '#engine/Engine';
import { host } from '#engine/platform/host';
import { Skinned } from '#engine/ui/Skinned';
import { SocketCommand } from '#modules/SocketCommand';
import { differentOnes, openQuestions } from '#ui/dialogs/questions';
import { GuideMgr } from '../guide/GuideMgr.ts';
import { LoadingDataCenter } from '../loading/LoadingDataCenter.ts';
import { DataCenter } from './DataCenter.ts';
import { LoginDataCenter } from './LoginDataCenter.ts';
import { type m_login_chose_toc, m_login_client_click_tos, m_login_scene_tos } from './loginMessages.ts';
import { refusedLogin } from './refusedLogin.ts';
import { roleHooks } from './roleHooks.ts';

/** Limits that the operator sets for recharging. */
const AgentLimit = { RechargeDelay: 101, RechargeVipLevel: 102 } as const;

/** Logs in, takes the role that the server lets in, and announces the first entry to all features. */
export class LoginController extends BaseController {
  /** The account that has asked to log in, and does so again after a lost connection. */
  static ACCOUNT_NAME = '';
  static SERVER_ID = 0;
  static instance: LoginController;
  /** Whether the role's campaign has come; only a role before that is the run's first. */
  private isLoadingFinished = false;
  /** What the features asked for when the role came into the game. */
  private firstQuestions: readonly Message[] = [];
  /** The questions that were asked last, which needn't be asked again. */
  private static asked: readonly Message[] = [];
  /** How many systems the role may enter. */
  private openSystems = 0;

  constructor() {
    super();
    LoginController.instance = this;
  }

  protected override initModuleListeners(): void {
    this.addEventListener(ModuleCommand.SOCKET_OPENED, this, this.logInAgain);
    this.addEventListener(ModuleCommand.REQUEST_LOGIN_SCENE_TOS, this, this.enterScene);
    this.addEventListener(ModuleCommand.REQUEST_LOGIN_CLIENT_CLICK_TOS, this, this.reportClick);
    const { CHANGE_DAY, ATTR_CHANGE_VIP_LEVEL, JOIN_FAMILY } = ModuleCommand;
    for (const event of [CHANGE_DAY, ATTR_CHANGE_VIP_LEVEL, JOIN_FAMILY]) {
      this.addEventListener(event, this, this.askAnewLater);
    }
    for (const event of SystemAccess.systemsOpenOn) {
      this.addEventListener(event, this, () => this.lookForSystems(event === ModuleCommand.LEVEL_UP));
    }
    this.addEventListener(ModuleCommand.CONFIG_FINISHED, this, () => {
      this.isLoadingFinished = true;
    });
  }

  protected override initNetListeners(): void {
    this.addSocketListener(SocketCommand.LOGIN_AUTH, this.onAuthentication);
    this.addSocketListener(SocketCommand.LOGIN_CHOSE, this.onRoleChosen);
    this.addSocketListener(SocketCommand.LOGIN_SCENE, this.onSceneEntered);
  }

  /** Sends the login, the only request that the connection lets through before its answer. */
  static Login(account: string, serverId: number): void {
    LoginController.ACCOUNT_NAME = account;
    LoginController.SERVER_ID = serverId;
    ConsoleUtils.log('发送登陆协议');
    LoginController.instance.sendSocketMessage(
      new m_login_auth_tos({
        server_id: serverId,
        os_type: operatingSystem(),
        netstatus: Math.trunc(Number(GlobalConfig.netStatus)) || 0,
        account_name: account,
        login_platform: GlobalConfig.PlatName,
        client_version: GlobalConfig.libVersion,
        fac_no: GlobalConfig.UUID,
        brand: getDeviceInfo(),
        extra_params: GlobalConfig.authExtParam,
      }),
    );
  }

  /** Asks for the state by which icons and red points go. */
  static askForState(): void {
    LoginController.ask(stateQuestions());
  }

  /** Asks each question once, and none that is known. */
  private static ask(questions: readonly Message[], known: readonly Message[] = []): void {
    LoginController.asked = differentOnes([...known, ...questions]);
    for (const question of LoginController.asked.slice(known.length)) send(question);
  }

  /** Logs in again after a lost connection. The first login waits for the loading screen instead. */
  private logInAgain(): void {
    const { ACCOUNT_NAME, SERVER_ID } = LoginController;
    if (ACCOUNT_NAME !== '' && SERVER_ID > 0) LoginController.Login(ACCOUNT_NAME, SERVER_ID);
  }

  private enterScene(): void {
    this.sendSocketMessage(new m_login_scene_tos());
  }

  private reportClick(type: number): void {
    send(new m_login_client_click_tos({ type }));
  }

  private onAuthentication(answer: m_login_auth_toc): void {
    PhpStatUtil.reg2Login('finish_login');
    ConsoleUtils.log('登陆成功，收到登陆协议');
    GlobalConfig.agent_name = answer.agent_name;
    GlobalConfig.is_ios_shenhe = answer.is_ios_shenhe;
    for (const { key, val } of answer.agent_limits) {
      if (key === AgentLimit.RechargeDelay) GlobalConfig.recharge_delay = val * 1000;
      if (key === AgentLimit.RechargeVipLevel) GlobalConfig.recharge_vip_limit = val;
    }
    if (answer.err_code !== 0) {
      ConsoleUtils.log('登陆报错', answer.err_code);
      refusedLogin.tell(answer.err_code, answer.reason);
      return;
    }
    refusedLogin.forget();
    const [role] = answer.role_infos;
    const isNew = role?.role_id === 0;
    Connection.instance.authSuccess(!isNew);
    if (isNew) this.dispatchEvent(ModuleCommand.OPEN_CREATE_PLAYER_DIALOG, role);
  }

  private onRoleChosen(answer: m_login_chose_toc): void {
    ConsoleUtils.log('收到角色信息协议，准备进入地图');
    if (!answer.succ) {
      refusedLogin.tell(0, '角色登录失败，请重新登录');
      return;
    }
    const { roleChoseInfo: former, serverTimeSeconds: before } = DataCenter;
    const isNewDay = former !== null && !isToday(answer.server_time);
    DataCenter.user = answer.role_details;
    RemoteLog.instance.log(`@@@###&&&${roleState.myRoleName}`);
    roleHooks.onLegion(answer.family);
    DataCenter.roleChoseInfo = answer;
    DataCenter.serveridOnServer = answer.server_id;
    DataCenter.server_key = answer.server_key;
    if (!this.isLoadingFinished) this.dispatchEvent(ModuleCommand.FIRST_LOGIN_SUCCESS);
    DataCenter.instance.priorityTos();
    hooks.platform.reportRole(answer.story_status === 0);
    this.dispatchEvent(ModuleCommand.RECONNECT_SUCCESS);
    if (former) Skinned.fetchMissing(engine.stage);
    // The line was down when the main screen asked to enter: without it no feature gets its data.
    if (LoadingDataCenter.instance.isWaitingForScene) this.enterScene();
    // The device may have slept over midnight, or over another moment that somebody waits for.
    if (isNewDay) {
      this.dispatchEvent(ModuleCommand.CHANGE_DAY);
      return;
    }
    if (former) this.dispatchEvent(ModuleCommand.TIME_PASSES, [before, answer.server_time]);
    this.askAnew();
  }

  /**
   * Looks whether systems have opened: nobody has asked about them while they were closed. A higher level may change
   * what is known of others, too.
   */
  private lookForSystems(isLevel: boolean): void {
    const count = countOpenSystems();
    if (count > this.openSystems) engine.later.add(this, isLevel ? this.askAnew : this.askAboutSystems);
    this.openSystems = count;
  }

  private askAboutSystems(): void {
    if (!LoadingDataCenter.instance.isFirstEnterMap) LoginController.ask(stateQuestions(), LoginController.asked);
  }

  /** Asks anew when everybody has heard of the news. */
  private askAnewLater(): void {
    engine.later.add(this, this.askAnew);
  }

  /**
   * Asks everything again that features and open screens have asked: after a cut line, on a new day and as the role
   * rises the answers may be others.
   */
  private askAnew(): void {
    const state = LoadingDataCenter.instance.isFirstEnterMap ? [] : stateQuestions();
    LoginController.ask([...state, ...this.firstQuestions, ...openQuestions()]);
  }

  private onSceneEntered(): void {
    LoadingDataCenter.instance.isFirstEnterMap = false;
    const questions = Connection.instance.questionsDuring(() => {
      this.dispatchEvent(ModuleCommand.FIRST_MAP_ENTER);
    });
    this.firstQuestions = differentOnes(questions);
    LoginController.ask(stateQuestions(), this.firstQuestions);
    this.openSystems = countOpenSystems();
    LoadingDataCenter.instance.isLoginComplete = true;
    GuideMgr.ins.isStartGuide = true;
  }

  override reset(): void {
    this.firstQuestions = LoginController.asked = [];
    LoginDataCenter.reset();
  }
}

/**
 * The questions for the state. They are collected each time, as they change when the role rises or comes to a legion.
 */
const stateQuestions = () =>
  Connection.instance.questionsOf(() => DispatchManager.dispatchEvent(ModuleCommand.ASK_FOR_STATE));

const countOpenSystems = () =>
  [...ConfigManager.cfg_sys_openlvCache]
    .flatMap(([system, pages]) => [...pages.keys()].map((page) => SystemAccess.isOpen(system, page)))
    .filter(Boolean).length;

const isToday = (time: number) => DateUtil.getDateStartTime(time) === DateUtil.getDateStartTime();

function operatingSystem(): number {
  if (host.native) return host.isIOS ? 1 : 2;
  if (GlobalConfig.isNormalPC) return 4;
  if (host.isAndroid) return 5;
  return host.isIOS ? 6 : 0;
}
