import { GlobalConfig } from '#core/GlobalConfig';
import { checkLogUrl } from '#core/host/hostParameters';
import { PhpStatUtil } from '#core/log/PhpStatUtil';
import { PUrlConfig } from '#core/PUrlConfig';
import { EventType } from '#engine/core/EventType';
import type { StageEvent } from '#engine/core/StageEvent';
import type { Sprite } from '#engine/display/Sprite';
import { engine } from '#engine/Engine';
import { host } from '#engine/platform/host';
import { sounds } from '#engine/sound/sounds';
import { Box } from '#engine/ui/Box';
import { Button } from '#engine/ui/Button';
import { Image } from '#engine/ui/Image';
import type { Label } from '#engine/ui/Label';
import { TextInput } from '#engine/ui/TextInput';
import { LoginDataCenter } from '#modules/start/login/LoginDataCenter';
import { Toast } from '#ui/tips/Toast';
import type { SdkUser } from '../sdk/SdkBaseAdapter.ts';
import { SdkManager } from '../sdk/SdkManager.ts';
import { AgreeBox } from './AgreeBox.ts';
import { add, addButton, addHtml, addLabel } from './add.ts';
import { Field } from './Field.ts';
import { addGround, addLogo } from './keyArt.ts';
import { PBaseDialog } from './PBaseDialog.ts';
import { PDataCenter } from './PDataCenter.ts';
import { AgreementKind } from './PGameUseDialog.ts';
import { PLoadingDialog } from './PLoadingDialog.ts';
import { PModuleCommand } from './PModuleCommand.ts';
import { PNoticeDialog } from './PNoticeDialog.ts';
import { ServerField } from './ServerField.ts';
import { reasonForClosed } from './serverStates.ts';
import { decodeText64 } from './text64.ts';
import { updateServer } from './updateServer.ts';

/** The controls show after this time at the latest, whoever doesn't answer. */
const longestWaitMs = 15_000;
/** The platform's own button shows when it hasn't signed the player in by then. */
const sdkButtonMs = 5000;
const noNotice = '欢迎光临';
/** The table that names the sounds comes with the main script only. */
const tapSound = `${PUrlConfig.BASE_RES_URL}sounds_mp3/btn_click.mp3`;

/** The login: account, game server and agreements, and the call to the main script to connect. */
export class PLoginDialog extends PBaseDialog {
  /** Hidden while there is nothing to do for the player. */
  private body!: Box;
  private accountField!: Field;
  private account!: TextInput;
  private servers!: ServerField;
  private agreeBox!: AgreeBox;
  private loginButton!: Button;
  private sdkButton!: Button;
  private version!: Label;
  private noticeDialog!: PNoticeDialog | null;
  /** Covers the login from an accepted press on. */
  private loading!: PLoadingDialog | null;

  private isConnected!: boolean;
  /** The main script stands by. */
  private isStartGame!: boolean;
  /** The player has pressed the login button, and nothing speaks against it. */
  private isLogin!: boolean;

  protected override initData(): void {
    this.zOrder = -2;
    this.isModal = false;
    this.noticeDialog = this.loading = null;
    this.isConnected = this.isStartGame = this.isLogin = false;
  }

  // ---- controls ----

  protected createUI(): void {
    this.top = this.bottom = 0;
    addGround(this, PUrlConfig.LOGIN_BG_URL);
    addLogo(this);
    addLabel(this, '正在登录,请稍候..', { fontSize: 24, centerX: 0, bottom: 230 });
    this.version = addLabel(this, '', { fontSize: 18, centerX: 0, top: 14 + GlobalConfig.excursion_y });
    const notice = add(this, new Button('login/notice_btn.png'), { right: 24, centerY: -504 });
    notice.on(EventType.CLICK, this, this.openNotice);
    this.addPlatformText(GlobalConfig.cfg_sdk_platform_desc_desc, { top: 44 + GlobalConfig.excursion_y });
    this.addPlatformText(GlobalConfig.cfg_sdk_platform_desc_banhao, { bottom: 28 });
    this.createBody();
    this.createAgeNotice();
    if (GlobalConfig.IsDebug) this.createHistoryButtons();
  }

  private addPlatformText(text64: string, place: { top: number } | { bottom: number }): void {
    const text = addHtml(this, { ...place, width: 720, align: 'center', color: '#e6f3ff', fontSize: 18, stroke: 1 });
    try {
      text.innerHTML = decodeText64(text64);
    } catch {
      console.warn("The platform's text can not be read");
    }
  }

  private createBody(): void {
    this.body = add(this, new Box(), { centerX: 0, bottom: 200, width: 506, height: 280, visible: false });
    const account = () => this.account.text.trim();
    this.agreeBox = add(this.body, new AgreeBox(account), { x: 26, y: 4 });
    this.accountField = add(this.body, new Field(), { y: 57 });
    this.account = add(this.accountField, new TextInput(), {
      width: 506,
      height: 56,
      prompt: '请输入账号',
      promptColor: '#c4c5c6',
      align: 'center',
      fontSize: 24,
      bold: true,
      color: '#ffffff',
    });
    for (const type of [EventType.CLICK, EventType.BLUR]) {
      this.account.on(type, this, () => this.agreeBox.accountTyped());
    }
    this.account.on(EventType.ENTER, this, () => this.onClickLoginBtn());
    this.servers = add(this.body, new ServerField(account), { y: 122 });
    this.loginButton = this.createLoginButton(() => this.onClickLoginBtn());
    this.sdkButton = this.createLoginButton(() => this.sdkLogin(SdkManager.SDK_LOGIN_TYPE_MANUAL_LOGIN));
    this.sdkButton.visible = false;
  }

  private createLoginButton(onClick: () => void): Button {
    const button = addButton(this.body, 'login/4.png', '进入游戏', 253, 240);
    button.size(300, 78);
    button.labelSize = 28;
    button.on(EventType.CLICK, this, onClick);
    return button;
  }

  private createAgeNotice(): void {
    if (SdkManager.instance.saysYes('notShowAgeTip')) return;
    const notice = add(this, new Image('login/img_age_notice.png'), { left: 12, centerY: -478 });
    notice.on(EventType.CLICK, this, () => this.agreeBox.open(AgreementKind.AgeTips));
  }

  /** Developers log in again with one press. */
  private createHistoryButtons(): void {
    (LoginDataCenter.getLoginHistory() ?? []).forEach(({ account }, index) => {
      const button = add(this, new Button(PUrlConfig.resUI('login', 'testBtn.png'), account), {
        x: this.width - 130,
        y: 200 + 60 * index,
        labelSize: 20,
        labelColors: '#ffffff',
      });
      button.on(EventType.CLICK, this, () => {
        this.account.text = account;
        this.onClickLoginBtn();
      });
    });
  }

  protected override addEvent(): void {
    const { stage } = engine;
    stage.on(EventType.CLICK, this, soundTap);
    stage.on(PModuleCommand.START_GAME, this, this.onStartGame);
    stage.on(PModuleCommand.SOCKET_OPENED, this, this.onSocketOpened);
    stage.on(PModuleCommand.SOCKET_CLOSED, this, () => {
      this.isConnected = false;
    });
    stage.on(PModuleCommand.CLOSE_LOGIN_DIALOG, this, this.close);
    stage.on(PModuleCommand.OPEN_LOGIN_DIALOG, this, this.comeBack);
    stage.on(PModuleCommand.LOGIN_SUCCESS, this, this.onSdkLogin);
  }

  // ---- opening ----

  override onOpen(): void {
    PhpStatUtil.act2Reg('login_ui');
    const { libVersion, gameVersionStr, privacy_checked } = GlobalConfig;
    this.version.text = `游戏版本:${libVersion}${gameVersionStr ? `/${gameVersionStr}` : ''}`;
    this.timer.once(longestWaitMs, this, this.showBody);
    this.fillAccount();
    this.agreeBox.readAccount(privacy_checked);
    this.servers.chooseFirst(() => this.onServer());
    updateServer.notice((notice) => this.onNotice(notice));
    if (hasSdk()) this.waitForSdk();
    else this.agreeBox.openOnce();
    if (PDataCenter.isBundleCanStartGame) this.onStartGame();
    SdkManager.instance.InitSetting();
  }

  private fillAccount(): void {
    const { userAccount } = GlobalConfig;
    this.account.text = userAccount.trim() || (PDataCenter.lastLoginInfo?.account ?? '');
    // The hosting page knows who plays.
    this.accountField.visible = userAccount === '';
  }

  /** New players go straight into the game. Where a platform signs them in, only their phone may be new: they choose. */
  private onServer(): void {
    const isNewPlayer = GlobalConfig.isNewAccount && !hasSdk() && this.account.text.trim() !== '';
    // Whoever has waited long may be about to change something, and nobody agrees to what he is still reading.
    const isBusy = this.body.visible || this.agreeBox.isReading;
    if (isNewPlayer && !isBusy && !GlobalConfig.IsDebug) this.onClickLoginBtn();
    else this.showBody();
  }

  private showBody(): void {
    this.timer.clear(this, this.showBody);
    this.body.visible = true;
  }

  // ---- login ----

  private onClickLoginBtn(): void {
    // On the way into the game another press asks for nothing new.
    if (this.loading?.destroyed === false) return;
    // With the enter key, the field of the account hasn't been left yet.
    this.agreeBox.accountTyped();
    const reason = this.reasonToRefuse();
    this.isLogin = reason === null;
    if (reason !== null) {
      Toast.show(reason);
      this.showBody();
      if (this.servers.server && reason === reasonForClosed(this.servers.server)) this.servers.lookAgain();
      return;
    }
    this.rememberLogin();
    PhpStatUtil.act2Reg('entergame_ui');
    if (this.isConnected) return;
    if (this.isStartGame) this.onStartGame();
    this.account.blur();
    this.servers.settle();
    this.loading = new PLoadingDialog();
    this.loading.open(false);
    this.agreeBox.remember();
  }

  /** The player wants to try another server. */
  private comeBack(): void {
    this.isLogin = false;
    this.loading?.destroy();
    this.servers.unsettle();
    this.showBody();
  }

  private reasonToRefuse(): string | null {
    const { server, serverId } = this.servers;
    const account = this.account.text.trim();
    if (!this.agreeBox.isAgreed && !GlobalConfig.IsDebug) return '请先阅读并同意服务协议';
    if (!isKnown(account)) return '登录帐号不能为空';
    if (!server || !Number.isInteger(serverId) || serverId <= 0) return '请选择服务器';
    return reasonForClosed(server);
  }

  private rememberLogin(): void {
    const { server, serverId } = this.servers;
    const account = this.account.text.trim();
    const login = { ...server!, account, serverId, platform: GlobalConfig.PlatName };
    PDataCenter.loginaccount = account;
    PDataCenter.loginserverid = serverId;
    PDataCenter.lastLoginInfo = login;
    LoginDataCenter.saveLoginHistory(login);
  }

  /** Connects as soon as both have happened: the main script stands by, and the player has pressed the button. */
  private onStartGame(): void {
    this.isStartGame = true;
    if (!this.isLogin) return;
    PhpStatUtil.reg2Login('start_connectserver');
    const { loginaccount, loginserverid, curLoginInfo } = PDataCenter;
    engine.stage.event(PModuleCommand.SOCKET_CONNECT, [this.servers.url, loginaccount, loginserverid, curLoginInfo]);
  }

  private onSocketOpened(): void {
    PhpStatUtil.reg2Login('finish_connectserver');
    this.isConnected = true;
    engine.stage.event(PModuleCommand.OPEN_LOADING_DIALOG);
  }

  // ---- the platform's login ----

  private waitForSdk(): void {
    this.accountField.visible = this.loginButton.visible = false;
    this.sdkButton.visible = !host.isMiniGame;
    this.timer.once(60, this, this.sdkLogin, [SdkManager.SDK_LOGIN_TYPE_LOGIN]);
    this.timer.once(sdkButtonMs, this, () => {
      if (!PDataCenter.loginaccount) this.sdkButton.visible = true;
    });
  }

  private sdkLogin(kind: number): void {
    PhpStatUtil.act2Reg('start_sdklogin');
    SdkManager.instance.login(kind);
  }

  private onSdkLogin(user: SdkUser): void {
    const account = String((host.isMiniGame ? user.mUid : user.unionUserId) ?? '').trim();
    if (!isKnown(account)) {
      // Whoever has left the platform's window finds the way back to it.
      this.sdkButton.visible = !this.loginButton.visible;
      return;
    }
    if (host.isMiniGame) {
      GlobalConfig.wx_openId = user.openid ?? '';
      GlobalConfig.token = user.token ?? '';
    } else {
      PDataCenter.age = user.unionage ?? 0;
    }
    PDataCenter.loginaccount = this.account.text = account;
    this.accountField.visible = this.sdkButton.visible = false;
    this.loginButton.visible = true;
    this.agreeBox.accountCame(GlobalConfig.privacy_checked);
    this.agreeBox.openOnce();
    checkLogUrl(account);
    PhpStatUtil.act2Reg('finish_sdklogin');
  }

  // ---- notices ----

  private onNotice(notice: string): void {
    // Whoever is on his way into the game reads it the next time.
    if (notice === noNotice || this.destroyed || this.isLogin) return;
    if (notice === PDataCenter.lastNoticeInfo && !GlobalConfig.notice_pop) return;
    PDataCenter.lastNoticeInfo = notice;
    this.openNotice();
  }

  private openNotice(): void {
    if (!this.noticeDialog || this.noticeDialog.destroyed) this.noticeDialog = new PNoticeDialog();
    this.noticeDialog.open(false);
    this.noticeDialog.onOpen();
  }

  override destroy(destroyChild = true): void {
    engine.stage.offAllCaller(this);
    this.noticeDialog?.destroy();
    super.destroy(destroyChild);
  }
}

/** All login screens lie over this one. Where a tap does nothing, nothing is heard. */
function soundTap({ target }: StageEvent): void {
  if (target.destroyed || answersTap(target)) sounds.playSound(tapSound);
}

const answersTap = (node: Sprite | null): boolean =>
  node !== null && node !== engine.stage && (node.hasListener(EventType.CLICK) || answersTap(node.parent));

/** Platforms write these for an account that they don't know. */
const isKnown = (account: string) => !['', 'null', 'undefined'].includes(account);

/** Whether a platform signs players in. Pages know theirs already. */
function hasSdk(): boolean {
  const { Iswkwebview } = GlobalConfig;
  return (host.native !== null || host.isMiniGame || Iswkwebview) && GlobalConfig.hasSdk();
}
