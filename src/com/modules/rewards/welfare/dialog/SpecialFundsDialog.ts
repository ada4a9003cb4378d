/*
 * Shows the passes on three picture tabs that share one view. Each tab carries its pass type and
 * tab id as page data: the view gets both, and `onTab` uses the type to ask the server for that
 * pass. The tab bar has to exist before `onOpen` fills it and selects a tab.
 */
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { WelfareConst } from '#core/constants/WelfareConst';
import { GlobalConfig } from '#core/GlobalConfig';
import { UrlConfig } from '#core/UrlConfig';
import { SpecialFundsDialogUI } from '#res/specialFunds/SpecialFundsDialogUI';
import { placeToOpen } from '#ui/dialogs/placeToOpen';
import { type ImageTabItem, pictureTab, pictureTabs } from '#ui/tabs/ImageTabItem';
import type { UITab } from '#ui/tabs/UITab';
import type { UITabData } from '#ui/tabs/UITabData';
import { type MakesPage, WelfareWarMakesView } from '../view/WelfareWarMakesView.ts';
import { WarMakesDataCenter } from '../WarMakesDataCenter.ts';

const { WAR_MAKES_TYPE_1, WAR_MAKES_TYPE_2, WAR_MAKES_TYPE_3 } = WarMakesDataCenter;
const { KEY_WELFARE_LV_MAKES, KEY_WELFARE_WAR_MAKES, KEY_WELFARE_TRIAL_MAKES } = WelfareConst;

/**
 * `key` is the id by which `onOpen` finds the tab, while `type` is what requests to the server
 * use. The two must be paired as in `keyOf` of the data center, or the red points would belong to
 * another pass.
 */
const tabOf = (key: number, name: string, type: number, icon: number) => {
  const page: MakesPage = { type, key };
  return pictureTab(key, name, page, WelfareWarMakesView, icon, PanelEventConstants.SPECIAL_FUND);
};

/** The war orders, each on its own tab. */
export class SpecialFundsDialog extends SpecialFundsDialogUI {
  private tabs!: UITab<ImageTabItem>;

  protected override initData(): void {
    this.resName = [UrlConfig.WELFARE_RES, UrlConfig.FUNDS_RES];
    this.panelBgURL = `${UrlConfig.DIALOG_BG_URL}bg1.jpg`;
  }

  protected override initUI(): void {
    this.tabs = pictureTabs(this, this.onTab);
  }

  override onOpen(param: { readonly child_id?: number } | null): void {
    if (GlobalConfig.is_ios_shenhe) return;
    const tabs = [
      tabOf(KEY_WELFARE_LV_MAKES, '等级战令', WAR_MAKES_TYPE_3, 216),
      tabOf(KEY_WELFARE_WAR_MAKES, '战令', WAR_MAKES_TYPE_1, 212),
      tabOf(KEY_WELFARE_TRIAL_MAKES, '无双战令', WAR_MAKES_TYPE_2, 213),
    ];
    this.tabs.array = tabs;
    // The array is set before the index that points into it. Without a `child_id` the test matches
    // no tab, which leaves the choice to `placeToOpen`.
    this.tabs.selectedIndex = placeToOpen(tabs, ({ childId }) => childId === param?.child_id);
  }

  /** Asks for the newest state of the page, which has opened with what the client knows. */
  private onTab({ data }: UITabData<MakesPage>): void {
    WarMakesDataCenter.instance.m_fuli_token_info_tos(data.type);
  }
}
