/** The cross-server wars. One of them is the current one for all screens that they share. */
export class CsgdWarDataCenter {
  static readonly instance = new CsgdWarDataCenter();

  /** The panel id of the current war. */
  panelEvent = 0;

  setTypeByPanelEvnet(panelId: number): void {
    this.panelEvent = panelId;
  }
}
