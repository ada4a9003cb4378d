/*
 * Shows one row for each war type in WAR_TYPE_LIST, filled from what CsgdWarDataCenter holds.
 * Opening asks the server for the status of each war, then draws at once from the data already
 * known without waiting for the answers.
 */
import { UrlConfig } from '#core/UrlConfig';
import { CrossrealmwarLobbyDialogUI } from '#res/csgdwar/CrossrealmwarLobbyDialogUI';
import { UIList } from '#ui/lists/UIList';
import { CsgdWarDataCenter } from '../CsgdWarDataCenter.ts';
import { bannerOf, CrossrealmwarLobbyItem } from '../view/CrossrealmwarLobbyItem.ts';

/** All wars between servers: how each stands, and the way into it. */
export class CrossrealmwarLobbyDialog extends CrossrealmwarLobbyDialogUI {
  private wars!: UIList<CrossrealmwarLobbyItem>;

  protected override initData(): void {
    const banners = CsgdWarDataCenter.WAR_TYPE_LIST.map(bannerOf);
    this.resName = [UrlConfig.WAR_RES, ...banners];
    this.panelBgURL = `${UrlConfig.DIALOG_BG_URL}bg1.jpg`;
  }

  protected override initUI(): void {
    this.wars = UIList.SetUIList(this, this.list, CrossrealmwarLobbyItem);
    this.wars.SetSpace(0, 14);
    this.wars.isBoxSpread = true;
  }

  override onOpen(): void {
    for (const warType of CsgdWarDataCenter.WAR_TYPE_LIST) CsgdWarDataCenter.instance.m_csm_war_status_tos(warType);
    this.Refresh();
  }

  protected override Refresh(): void {
    const { WAR_TYPE_LIST, instance: wars } = CsgdWarDataCenter;
    // The `!` relies on getTypeVo knowing each type in WAR_TYPE_LIST; a type it does not know
    // would put an empty entry among the rows.
    this.wars.array = WAR_TYPE_LIST.map((warType) => wars.getTypeVo(warType)!);
  }
}
