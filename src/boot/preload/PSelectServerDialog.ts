/*
 * Lists the servers in tabs by group and passes the chosen one on as an event of the stage. onOpen
 * takes the list already held by SelectServerDataCenter, makes groups of it and builds one tab for
 * each; showGroup then fills the rows of a single group. A tap on a row either sends the server
 * and closes the dialog, or, if the server is closed, tells the reason and fetches the states
 * anew. That answer changes the records inside the groups and draws the shown group again.
 */
import { textColor } from '#core/util/palette';
import { EventType } from '#engine/core/EventType';
import { engine } from '#engine/Engine';
import { Box } from '#engine/ui/Box';
import { Button } from '#engine/ui/Button';
import { Image } from '#engine/ui/Image';
import { Panel } from '#engine/ui/Panel';
import { VBox } from '#engine/ui/VBox';
import type { ServerRecord } from '#modules/start/login/LoginRecord';
import { SelectServerDataCenter } from '#modules/start/login/SelectServerDataCenter';
import { Toast } from '#ui/tips/Toast';
import { add, addLabel } from './add.ts';
import { PBaseDialog } from './PBaseDialog.ts';
import { PModuleCommand } from './PModuleCommand.ts';
import { PTopDialog } from './PTopDialog.ts';
import { groupServers, type ServerGroup } from './serverGroups.ts';
import { lampOf, reasonForClosed, serversIn } from './serverStates.ts';
import { updateServer } from './updateServer.ts';

/**
 * The step from row to row: a row is 47 high and the VBox adds a gap of 5.
 */
const rowHeight = 52;
const listHeight = 438;
const legend = [
  { state: 0, text: '流畅', x: 48 },
  { state: 3, text: '爆满', x: 142 },
  { state: 1, text: '维护', x: 236 },
] as const;
const plain = { stroke: 0, color: '#ffffea' } as const;

/** All game servers by groups, for the player to choose one. */
export class PSelectServerDialog extends PBaseDialog {
  private tabs!: VBox;
  private rowPanel!: Panel;
  private rows!: VBox;
  private groups!: ServerGroup[];
  /**
   * Set by showGroup, so it is there before any row can be tapped; lookAgain draws this group
   * again.
   */
  private shown!: ServerGroup;
  /**
   * The roles' levels by server, as they were when the dialog opened: if an impatient player asks again, the shared
   * list is empty until the answer comes.
   */
  private roles!: ReadonlyMap<string, number>;

  protected override initData(): void {
    this.groups = [];
  }

  protected createUI(): void {
    add(this, new PTopDialog('选择服务器'), { y: 316 });
    for (const { state, text, x } of legend) {
      add(this, new Image(`login/status_${state}.png`), { x, y: 416 });
      addLabel(this, text, { x: x + 28, y: 413, stroke: 0, color: textColor.onPaper, bold: true });
    }
    this.tabs = add(this.createPanel(37, 185), new VBox(), { gap: 5 });
    this.rowPanel = this.createPanel(230, 453);
    this.rows = add(this.rowPanel, new VBox(), { gap: 5 });
  }

  /**
   * The panel lies 10 inside the ground at the sides and 12 at top and bottom. Rows must fit what
   * is left: a ground of 453 leaves 433 for the servers, one of 185 leaves 165 for the tabs.
   */
  private createPanel(x: number, width: number): Panel {
    const ground = add(this, new Image('common2/content_bg.png'), { x, y: 446, width, height: listHeight + 24 });
    ground.sizeGrid = '15,15,15,15';
    return add(this, new Panel(), { x: x + 10, y: 458, width: width - 20, height: listHeight });
  }

  override onOpen(): void {
    const { listData, roleList } = SelectServerDataCenter.instance;
    const servers = listData ? serversIn(listData) : [];
    // Without servers the dialog stays open but empty: no tabs, and roles and shown remain unset.
    if (servers.length === 0) return;
    this.roles = roleList;
    this.groups = groupServers(servers, roleList);
    for (const group of this.groups) this.addTab(group);
    // Opens with the first group of the player's own servers that isn't empty, otherwise with the
    // first group of all.
    this.showGroup(this.groups.find(({ hasRoles, servers: own }) => hasRoles && own.length > 0) ?? this.groups[0]);
  }

  private addTab(group: ServerGroup): void {
    const tab = rowButton(this.tabs, 165, group.label);
    tab.on(EventType.CLICK, this, () => this.showGroup(group));
  }

  private showGroup(group: ServerGroup): void {
    this.shown = group;
    this.tabs.children.forEach((tab, index) => {
      // Tabs are matched to groups by position, so onOpen has to add them in the order of groups
      // and nothing else may go into this VBox.
      (tab as Button).selected = this.groups[index] === group;
    });
    this.rows.destroyChildren();
    for (const server of group.servers) this.addRow(server, group.hasRoles ?? false);
    if (group.servers.length === 0) {
      const look = { align: 'center', valign: 'middle', color: textColor.onNightQuiet, stroke: 0 } as const;
      // The label goes among the rows, so the next destroyChildren removes it with them.
      addLabel(this.rows, '暂无角色', { width: 433, height: listHeight, ...look });
    }
    this.rowPanel.scrollTo(0, 0);
  }

  private addRow(server: ServerRecord, showsLevel: boolean): void {
    const row = add(this.rows, new Box(), { width: 433, height: rowHeight - 5 });
    // The button comes first to lie beneath the lamp and the labels. Its own label is empty
    // because the name is drawn separately, beside the lamp.
    rowButton(row, 433, '').on(EventType.CLICK, this, () => this.choose(server));
    add(row, new Image(lampOf(server)), { x: 26, centerY: 0 });
    addLabel(row, server.name, { x: 62, centerY: 0, bold: true, ...plain });
    if (showsLevel) {
      // The map is keyed by the server's id as a string; a number would find nothing.
      addLabel(row, `${this.roles.get(String(server.serverId))}级`, { right: 30, centerY: 0, bold: true, ...plain });
    } else if (server.status === SelectServerDataCenter.STATE_NEW) {
      add(row, new Image('login/tuijian.png'));
      add(row, new Image('login/new.png'), { right: 20, centerY: 0 });
    }
  }

  private choose(server: ServerRecord): void {
    const reason = reasonForClosed(server);
    if (reason !== null) {
      Toast.show(reason);
      this.lookAgain();
      return;
    }
    engine.stage.event(PModuleCommand.BACK_SELECTSERVERCHANGED_SELECTSERVER_DATA, server);
    this.close();
  }

  /** Whoever waits for a server to open taps on it until it has. */
  private lookAgain(): void {
    const onBody = (body: ArrayBuffer) => {
      // Old and new records are matched by name. A server missing from the answer keeps its
      // status, and of two with the same name the later one counts.
      const now = new Map(serversIn(new Uint8Array(body)).map(({ name, status }) => [name, status]));
      if (this.destroyed) return;
      for (const server of this.groups.flatMap(({ servers }) => servers)) {
        server.status = now.get(server.name) ?? server.status;
      }
      // Read before showGroup, which scrolls to the top, and put back afterwards, so the list
      // doesn't jump under the player's finger.
      const { value } = this.rowPanel.vScrollBar;
      this.showGroup(this.shown);
      this.rowPanel.vScrollBar.value = value;
    };
    // A failed request changes nothing on screen: the reason has been shown already, and the next
    // tap asks again.
    updateServer.serverList(onBody, () => {});
  }
}

function rowButton(parent: Box, width: number, label: string): Button {
  return add(parent, new Button('login/select_btn.png', label), {
    width,
    height: rowHeight - 5,
    stateNum: 3,
    sizeGrid: '16,16,16,16',
    labelSize: 20,
    labelBold: true,
    labelColors: `#ffffea,#ffffea,${textColor.tabOn}`,
  });
}
