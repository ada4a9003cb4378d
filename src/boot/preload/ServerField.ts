import { minigamereset } from '#core/host/hostParameters';
import { PhpStatUtil } from '#core/log/PhpStatUtil';
import { PResManager } from '#core/PResManager';
import { serverIdIn } from '#core/util/serverIdIn';
import { EventType } from '#engine/core/EventType';
import { Handler } from '#engine/core/Handler';
import { engine } from '#engine/Engine';
import { Image } from '#engine/ui/Image';
import type { Label } from '#engine/ui/Label';
import { LoginDataCenter } from '#modules/start/login/LoginDataCenter';
import type { ServerRecord } from '#modules/start/login/LoginRecord';
import { SelectServerDataCenter } from '#modules/start/login/SelectServerDataCenter';
import { Toast } from '#ui/tips/Toast';
import { add, addLabel } from './add.ts';
import { Field } from './Field.ts';
import { gameServerAddress } from './gameServerAddress.ts';
import { PDataCenter } from './PDataCenter.ts';
import { PModuleCommand } from './PModuleCommand.ts';
import { PSelectServerDialog } from './PSelectServerDialog.ts';
import { parseRoleList } from './roleList.ts';
import { lampOf, reasonForClosed, serversIn } from './serverStates.ts';
import { updateServer } from './updateServer.ts';

/** The main script comes while the player looks at the login, but not before its pictures. */
const mainScriptDelay = 250;
const askAgainMs = 2000;
/** A pale field says that the tap was heard: over a slow line the list takes a while. */
const waitingAlpha = 0.5;

/** The game server that the player has chosen, and the way to another one. */
export class ServerField extends Field {
  /** None until the list has come. */
  server: ServerRecord | null = null;
  private readonly lamp: Image;
  private readonly serverName: Label;
  /** The account whose roles the list shows. */
  private readonly account: () => string;
  private dialog: PSelectServerDialog | null = null;
  /** The player is on his way there. */
  private isSettled = false;

  constructor(account: () => string) {
    super();
    this.account = account;
    const plain = { centerY: 0, fontSize: 22, stroke: 0 } as const;
    this.lamp = add(this, new Image('login/status_0.png'), { x: 90, centerY: 0, visible: false });
    this.serverName = addLabel(this, '', { ...plain, x: 124, maxWidth: 260, color: '#f6faff' });
    addLabel(this, '点击选服', { ...plain, right: 28, color: '#ffd490', bold: true });
    this.on(EventType.CLICK, this, this.openList);
    engine.stage.on(PModuleCommand.BACK_SELECTSERVERCHANGED_SELECTSERVER_DATA, this, this.choose);
  }

  get url(): string {
    return this.server ? gameServerAddress(this.server.ip, this.server.port) : '';
  }

  /** The list's own id serves where the name has no number. */
  get serverId(): number {
    return this.server ? serverIdIn(this.server.name) || this.server.serverId : 0;
  }

  /** Chooses where the player was last, or else the newest open server, as soon as the list comes. */
  chooseFirst(onChosen: () => void): void {
    const askAgain = () => engine.timer.once(askAgainMs, this, this.chooseFirst, [onChosen]);
    this.askForServers((body) => {
      // The player may have been quicker.
      if (this.server) return;
      const servers = serversIn(body);
      PhpStatUtil.reg2Login('finish_getserver');
      LoginDataCenter.instance.serverList = servers;
      const server = findLast(servers) ?? servers.find(isOpen) ?? servers[0];
      if (!server) {
        Toast.show('服务器列表为空');
        console.error('获取不到服务器数据');
        return;
      }
      this.choose(server);
      onChosen();
    }, askAgain);
  }

  /** It was closed when the list came, and may have opened since. */
  lookAgain(): void {
    this.askForServers(
      (body) => {
        const now = serversIn(body).find(({ name }) => name === this.server?.name);
        if (now) this.choose(now);
      },
      () => {},
    );
  }

  private choose(server: ServerRecord): void {
    // The loading view comes next.
    if (!this.server) PResManager.loadResOnLoginDialog(Handler.create(null, minigamereset));
    this.server = server;
    this.serverName.text = server.name;
    this.lamp.skin = lampOf(server);
    this.lamp.visible = true;
  }

  private askForServers(onBody: (body: Uint8Array) => void, onError: () => void): void {
    PhpStatUtil.reg2Login('start_getserver');
    updateServer.serverList(
      (body) => {
        engine.timer.once(mainScriptDelay, PResManager, PResManager.loadBundleJS);
        if (!this.destroyed) onBody(new Uint8Array(body));
      },
      () => {
        if (!this.destroyed) onError();
      },
    );
  }

  private openList(): void {
    const tellOfFailure = () => {
      if (this.destroyed) return;
      this.alpha = 1;
      if (!this.isSettled) Toast.show('网络不给力，请重试');
    };
    this.alpha = waitingAlpha;
    this.askForServers((body) => {
      SelectServerDataCenter.instance.listData = body;
      this.askForRoles(tellOfFailure);
    }, tellOfFailure);
  }

  private askForRoles(onError: () => void): void {
    const data = SelectServerDataCenter.instance;
    const account = this.account();
    // The roles that are known so far may belong to another account.
    data.roleList = new Map();
    if (!account) {
      this.openDialog();
      return;
    }
    const onRoles = (roles: ArrayBuffer) => {
      if (this.destroyed) return;
      // The player may have typed another one meanwhile.
      if (this.account() !== account) {
        this.askForRoles(onError);
        return;
      }
      data.roleList = parseRoleList(new Uint8Array(roles));
      this.openDialog();
    };
    updateServer.roleList(account, onRoles, onError);
  }

  /** From now on no other server can be chosen: a list that is still on its way comes too late. */
  settle(): void {
    this.isSettled = true;
    this.dialog?.destroy();
  }

  unsettle(): void {
    this.isSettled = false;
  }

  /** Impatient players ask twice. */
  private openDialog(): void {
    this.alpha = 1;
    if (this.isSettled || (this.dialog && !this.dialog.destroyed)) return;
    this.dialog = new PSelectServerDialog();
    this.dialog.open(false);
    this.dialog.onOpen();
  }

  override destroy(destroyChild = true): void {
    engine.stage.offAllCaller(this);
    engine.timer.clearAll(this);
    super.destroy(destroyChild);
  }
}

const isOpen = (server: ServerRecord) => reasonForClosed(server) === null;

/** The server of the last login as it is today. A login to one that is gone is forgotten; an empty list tells nothing. */
function findLast(servers: readonly ServerRecord[]): ServerRecord | undefined {
  if (servers.length === 0) return undefined;
  const last = PDataCenter.lastLoginInfo;
  const server = last?.port ? servers.find(({ name }) => name === last.name) : undefined;
  PDataCenter.lastLoginInfo = last && server ? { ...last, ...server, serverId: last.serverId } : null;
  return server;
}
