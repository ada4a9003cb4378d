import { GlobalConfig } from '#core/GlobalConfig';
import { checkLogUrl, minigamereset } from '#core/host/hostParameters';
import { PhpStatUtil } from '#core/log/PhpStatUtil';
import { PResManager } from '#core/PResManager';
import { PUrlConfig } from '#core/PUrlConfig';
import { EventType } from '#engine/core/EventType';
import { Handler } from '#engine/core/Handler';
import { engine } from '#engine/Engine';
import { host } from '#engine/platform/host';
import { Box } from '#engine/ui/Box';
import { Button } from '#engine/ui/Button';
import { CheckBox } from '#engine/ui/CheckBox';
import { Image } from '#engine/ui/Image';
import type { Label } from '#engine/ui/Label';
import { TextInput } from '#engine/ui/TextInput';
import { LoginDataCenter } from '#modules/login/LoginDataCenter';
import type { LoginRecord, ServerRecord } from '#modules/login/LoginRecord';
import { SelectServerDataCenter } from '#modules/login/SelectServerDataCenter';
import { Toast } from '#ui/Toast';
import { agreements } from './Agreements.ts';
import { add, addButton, addHtml, addLabel } from './add.ts';
import { coverStage } from './coverStage.ts';
import { gameServerAddress } from './gameServerAddress.ts';
import { loginSdk, SdkLoginType } from './loginSdk.ts';
import { PBaseDialog } from './PBaseDialog.ts';
import { PDataCenter } from './PDataCenter.ts';
import { AgreementKind, PGameUseDialog } from './PGameUseDialog.ts';
import { PLoadingDialog } from './PLoadingDialog.ts';
import { PModuleCommand } from './PModuleCommand.ts';
import { PNoticeDialog } from './PNoticeDialog.ts';
import { PSelectServerDialog } from './PSelectServerDialog.ts';
import { parseRoleList } from './roleList.ts';
import { parseServerList } from './serverList.ts';
import { updateServer } from './updateServer.ts';

/** The controls show after this time at the latest, whatever doesn't answer. */
const longestWaitMs = 15_000;
const noNotice = '欢迎光临';
const whiteStrokeless = { stroke: 0 } as const;

/** Who the platform says the player is. */
interface SdkAccount {
  mUid?: string;
  unionUserId?: string;
  unionage?: number;
  openid?: string;
  token?: string;
}

/** The login: account, game server and agreements, and the call to the main script to connect. */
export class PLoginDialog extends PBaseDialog {
  private body!: Box;
  private accountBox!: Box;
  private account!: TextInput;
  private serverLamp!: Image;
  private serverName!: Label;
  private loginButton!: Button;
  private sdkButton!: Button;
  private agreeBox!: Box;
  private agree!: CheckBox;
  private version!: Label;

  private server!: ServerRecord | null;
  private serverUrl!: string;
  private isConnected!: boolean;
  private isStartGame!: boolean;
  /** A press of the login button has passed its checks. */
  private isLogin!: boolean;
  private gameUse!: PGameUseDialog | null;
  private noticeDialog!: PNoticeDialog | null;

  protected override initData(): void {
    this.zOrder = -2;
    this.server = null;
    this.serverUrl = '';
    this.isConnected = this.isStartGame = this.isLogin = false;
    this.gameUse = this.noticeDialog = null;
  }

  // ---- controls ----

  protected createUI(): void {
    const ground = add(this, new Image(PUrlConfig.LOGIN_BG_URL), { x: 360, y: 640, anchorX: 0.5, anchorY: 0.5 });
    coverStage(ground, { width: 720, height: 1760 });
    addLabel(this, '正在登录,请稍候..', { fontSize: 24, centerX: 0, y: 1020 });
    add(this, new Image(PUrlConfig.GAME_LOGO_URL), { x: 360, y: 180, anchorX: 0.5, anchorY: 0.5 });
    this.version = addLabel(this, '', { fontSize: 18, centerX: 0, top: 14 });
    const notice = add(this, new Button('login/notice_btn.png'), { x: 654, y: 136, anchorX: 0.5, anchorY: 0.5 });
    notice.on(EventType.CLICK, this, this.openNotice);
    const age = add(this, new Image('login/img_age_notice.png'), { x: 12, y: 122, visible: !loginSdk.notShowAgeTip });
    age.on(EventType.CLICK, this, () => this.openAgreement(AgreementKind.AgeTips));
    this.addPlatformText(GlobalConfig.cfg_sdk_platform_desc_desc, 31);
    this.addPlatformText(GlobalConfig.cfg_sdk_platform_desc_banhao, 1189);
    this.body = add(this, new Box(), { x: 107, y: 800, width: 506, height: 280, visible: false });
    this.createAgreeBox();
    this.createAccountBox();
    this.createServerBox();
    this.loginButton = this.createLoginButton(() => this.onClickLoginBtn());
    this.sdkButton = this.createLoginButton(() => this.sdkLogin(SdkLoginType.Manual));
    this.sdkButton.visible = false;
    if (GlobalConfig.IsDebug) this.createHistoryButtons();
  }

  private addPlatformText(html: string, y: number): void {
    if (!html) return;
    const text = addHtml(this, { y, width: 720, align: 'center', color: '#e6f3ff', fontSize: 16, stroke: 1 });
    text.innerHTML = html;
  }

  private createLoginButton(onClick: () => void): Button {
    const button = addButton(this.body, 'login/4.png', '进入游戏', 253, 240);
    button.size(300, 78);
    button.labelSize = 28;
    button.on(EventType.CLICK, this, onClick);
    return button;
  }

  private createAgreeBox(): void {
    this.agreeBox = add(this.body, new Box(), { x: 26, y: 4, width: 480, height: 44 });
    this.agreeBox.visible = !loginSdk.notShowUserAgree;
    this.agree = add(this.agreeBox, new CheckBox('login/btnSelect.png'), { width: 40, height: 40 });
    this.agree.on(EventType.CLICK, this, () => {
      if (!this.agree.selected) agreements.remember(this.account.text, false);
    });
    const text = addHtml(this.agreeBox, { x: 48, y: 8, width: 430, fontSize: 20, color: '#ffffff', stroke: 2 });
    text.strokeColor = '#2b1a14';
    const link = (kind: string, words: string) => `<a href='event:${kind}'><font color='#7fd6ff'>${words}</font></a>`;
    text.innerHTML = `我已详细阅读并同意 ${link(AgreementKind.UserContract, '用户协议')} 及 ${link(AgreementKind.PrivacyPolicy, '隐私保护协议')}`;
    text.on(EventType.LINK, this, (target: string) => {
      this.openAgreement(target.replace('event:', '').split('#')[0] as AgreementKind);
    });
  }

  private createAccountBox(): void {
    this.accountBox = this.createField(57);
    this.account = add(this.accountBox, new TextInput(), {
      ...{ width: 506, height: 56, prompt: '请输入账号', promptColor: '#c4c5c6', align: 'center', valign: 'middle' },
      ...{ fontSize: 24, bold: true, color: '#ffffff' },
    });
    for (const type of [EventType.CLICK, EventType.BLUR]) this.account.on(type, this, () => this.setReadGameUse());
  }

  private createServerBox(): void {
    const box = this.createField(122);
    this.serverLamp = add(box, new Image('login/status_0.png'), { x: 90, centerY: 0 });
    this.serverName = addLabel(box, '', { x: 124, centerY: 0, fontSize: 22, color: '#f6faff', ...whiteStrokeless });
    addLabel(box, '点击选服', {
      right: 28,
      centerY: 0,
      fontSize: 22,
      color: '#ffd490',
      bold: true,
      ...whiteStrokeless,
    });
    box.on(EventType.CLICK, this, this.openServers);
  }

  private createField(y: number): Box {
    const box = add(this.body, new Box(), { y, width: 506, height: 56 });
    add(box, new Image('res/ui/login/inputBj.png'), { left: 0, right: 0, top: 0, bottom: 0, sizeGrid: '15,15,15,15' });
    return box;
  }

  /** Developers log in again with one press. */
  private createHistoryButtons(): void {
    (LoginDataCenter.getLoginHistory() ?? []).forEach(({ account }, index) => {
      const button = add(this, new Button(PUrlConfig.resUI('login', 'testBtn.png'), account), {
        ...{ x: this.width - 130, y: 200 + 60 * index, labelSize: 20, labelColors: '#ffffff' },
      });
      button.on(EventType.CLICK, this, () => {
        this.account.text = account;
        this.onClickLoginBtn();
      });
    });
  }

  protected override addEvent(): void {
    const { stage } = engine;
    stage.on(PModuleCommand.START_GAME, this, this.onStartGame);
    stage.on(PModuleCommand.SOCKET_OPENED, this, this.onSocketOpened);
    stage.on(PModuleCommand.SOCKET_CLOSED, this, () => {
      this.isConnected = false;
    });
    stage.on(PModuleCommand.CLOSE_LOGIN_DIALOG, this, this.close);
    stage.on(PModuleCommand.LOGIN_SUCCESS, this, this.onSdkLogin);
    stage.on(PModuleCommand.BACK_SELECTSERVERCHANGED_SELECTSERVER_DATA, this, this.chooseServer);
  }

  // ---- opening ----

  override onOpen(): void {
    PhpStatUtil.act2Reg('login_ui');
    const { libVersion, gameVersionStr, userAccount } = GlobalConfig;
    this.version.text = `游戏版本:${libVersion}${gameVersionStr ? `/${gameVersionStr}` : ''}`;
    this.timer.once(longestWaitMs, this, this.showBody);
    if (userAccount) {
      this.account.text = userAccount.trim();
      this.accountBox.visible = false;
    } else if (PDataCenter.lastLoginInfo) {
      this.account.text = PDataCenter.lastLoginInfo.account;
    }
    if (loginSdk.hasSdk) {
      this.accountBox.visible = this.loginButton.visible = false;
      this.sdkButton.visible = !host.isMiniGame;
      this.timer.once(60, this, this.sdkLogin, [SdkLoginType.Login]);
      this.timer.once(5000, this, this.offerSdkLogin);
    }
    this.setReadGameUse();
    this.askForServers((body) => this.onServerList(body));
    updateServer.notice((notice) => this.onNotice(notice));
    if (!loginSdk.hasSdk) this.checkPrivacyPop();
    if (PDataCenter.isBundleCanStartGame) this.onStartGame();
    loginSdk.InitSetting();
  }

  private showBody(): void {
    this.timer.clear(this, this.showBody);
    this.body.visible = true;
  }

  // ---- game servers ----

  private askForServers(onBody: (body: Uint8Array) => void): void {
    PhpStatUtil.reg2Login('start_getserver');
    updateServer.serverList((body) => {
      engine.timer.once(250, PResManager, PResManager.loadBundleJS);
      if (!this.destroyed) onBody(new Uint8Array(body));
    });
  }

  private onServerList(body: Uint8Array): void {
    const servers = parseServerList(body)?.list ?? [];
    PhpStatUtil.reg2Login('finish_getserver');
    LoginDataCenter.instance.serverList = servers;
    const last = PDataCenter.lastLoginInfo;
    const again = last?.port ? servers.find(({ name }) => name === last.name) : undefined;
    PDataCenter.lastLoginInfo = last && again ? { ...last, ...again } : null;
    const server = again ?? servers[0];
    if (!server) {
      Toast.show('服务器列表为空');
      console.error('获取不到服务器数据');
      return;
    }
    this.chooseServer(server);
    if (GlobalConfig.isNewAccount && !GlobalConfig.IsDebug) this.onClickLoginBtn();
    else this.showBody();
  }

  private openServers(): void {
    this.askForServers((body) => {
      const data = SelectServerDataCenter.instance;
      data.listData = body;
      const { text: account } = this.account;
      if (!account) {
        this.openServerDialog();
        return;
      }
      updateServer.roleList(account, (roles) => {
        data.roleList = parseRoleList(new Uint8Array(roles));
        if (!this.destroyed) this.openServerDialog();
      });
    });
  }

  private openServerDialog(): void {
    const dialog = new PSelectServerDialog();
    dialog.open(false);
    dialog.onOpen();
  }

  private chooseServer(server: ServerRecord): void {
    this.server = server;
    this.serverUrl = gameServerAddress(server.ip, server.port);
    this.serverName.text = server.name;
    const colour = SelectServerDataCenter.stateColorArr[server.status] ?? 0;
    this.serverLamp.skin = `login/status_${colour}.png`;
    PResManager.loadResOnLoginDialog(Handler.create(null, minigamereset));
  }

  /** Game servers know themselves by the number in their name. */
  private get serverId(): number {
    const digits = Number(this.server?.name.replace(/\D/g, ''));
    return digits > 0 ? digits : (this.server?.serverId ?? 0);
  }

  // ---- login ----

  private onClickLoginBtn(): void {
    if (!this.agree.selected && !GlobalConfig.IsDebug) {
      this.refuse('请先阅读并同意服务协议');
      return;
    }
    const account = this.account.text.trim();
    if (this.Login(account)) {
      new PLoadingDialog().open(false);
      agreements.remember(account, true);
    }
    PhpStatUtil.act2Reg('entergame_ui');
  }

  /** Answers whether the player is on the way into the game now. */
  private Login(account: string): boolean {
    const { server, serverId } = this;
    const reason = this.reasonToRefuse(account);
    this.isLogin = reason === null;
    if (reason !== null || !server) {
      this.refuse(reason ?? '');
      return false;
    }
    const login: LoginRecord = { ...server, account, serverId, platform: GlobalConfig.PlatName };
    PDataCenter.loginaccount = account;
    PDataCenter.loginserverid = serverId;
    PDataCenter.lastLoginInfo = login;
    LoginDataCenter.saveLoginHistory(login);
    if (this.isConnected) return false;
    if (this.isStartGame) this.onStartGame();
    return true;
  }

  private reasonToRefuse(account: string): string | null {
    const { STATE_MAINTAIN, STATE_WILL_OPEN } = SelectServerDataCenter;
    if (!account || account === 'null' || account === 'undefined') return '登录帐号不能为空';
    if (!this.server || !this.serverUrl || !Number.isInteger(this.serverId) || this.serverId <= 0)
      return '请选择服务器';
    const status = Number(this.server.status);
    if (status === STATE_MAINTAIN) return GlobalConfig.server_maintain_str || '服务器维护中';
    if (status === STATE_WILL_OPEN) return GlobalConfig.server_maintain_str || '服务器尚未开启';
    return null;
  }

  private refuse(reason: string): void {
    Toast.show(reason);
    this.showBody();
  }

  private onStartGame(): void {
    this.isStartGame = true;
    if (!this.isLogin) return;
    PhpStatUtil.reg2Login('start_connectserver');
    const { loginaccount, loginserverid, curLoginInfo } = PDataCenter;
    engine.stage.event(PModuleCommand.SOCKET_CONNECT, [this.serverUrl, loginaccount, loginserverid, curLoginInfo]);
  }

  private onSocketOpened(): void {
    PhpStatUtil.reg2Login('finish_connectserver');
    this.isConnected = true;
    engine.stage.event(PModuleCommand.OPEN_LOADING_DIALOG);
  }

  // ---- the platform's login ----

  private sdkLogin(kind: number): void {
    PhpStatUtil.act2Reg('start_sdklogin');
    loginSdk.login(kind);
  }

  private offerSdkLogin(): void {
    if (!PDataCenter.loginaccount) this.sdkButton.visible = true;
  }

  private onSdkLogin(user: SdkAccount): void {
    if (host.isWeixinMiniGame) {
      GlobalConfig.wx_openId = user.openid ?? '';
      GlobalConfig.token = user.token ?? '';
    } else {
      PDataCenter.age = user.unionage ?? 0;
    }
    const account = (host.isWeixinMiniGame ? user.mUid : user.unionUserId) ?? '';
    PDataCenter.loginaccount = account;
    this.account.text = account.trim();
    this.accountBox.visible = this.sdkButton.visible = false;
    this.loginButton.visible = true;
    this.setReadGameUse();
    this.checkPrivacyPop();
    checkLogUrl(account);
    PhpStatUtil.act2Reg('finish_sdklogin');
  }

  // ---- notices and agreements ----

  private onNotice(notice: string): void {
    if (notice === noNotice || this.destroyed) return;
    if (notice === PDataCenter.lastNoticeInfo && !GlobalConfig.notice_pop) return;
    PDataCenter.lastNoticeInfo = notice;
    this.openNotice();
  }

  private openNotice(): void {
    if (!this.noticeDialog || this.noticeDialog.destroyed) this.noticeDialog = new PNoticeDialog();
    this.noticeDialog.open(false);
    this.noticeDialog.onOpen();
  }

  private openAgreement(kind: AgreementKind): void {
    if (!this.gameUse || this.gameUse.destroyed) this.gameUse = new PGameUseDialog();
    this.gameUse.open(false);
    this.gameUse.onOpen(kind);
  }

  /** Each account accepts for itself. */
  private setReadGameUse(): void {
    this.agree.selected = !this.agreeBox.visible || agreements.isAccepted(this.account.text);
  }

  private checkPrivacyPop(): void {
    if (!agreements.wasShown(this.account.text)) this.openAgreement(AgreementKind.UserContract);
  }

  override destroy(destroyChild = true): void {
    engine.stage.offAllCaller(this);
    this.gameUse?.destroy();
    super.destroy(destroyChild);
  }
}
