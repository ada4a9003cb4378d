import { UrlConfig } from '#core/UrlConfig';
import type { Box } from '#engine/ui/Box';
import type { Button } from '#engine/ui/Button';
import { ImageTabItemUI } from '#res/common/ImageTabItemUI';
import type { BaseDialog } from '../dialogs/BaseDialog.ts';
import { TabRedPoint } from './TabRedPoint.ts';
import { UITab } from './UITab.ts';
import type { TabPageClass, UITabData } from './UITabData.ts';

/** A tab that is a picture; the chosen one is larger and lies in a light. */
export class ImageTabItem extends ImageTabItemUI {
  private redPoint!: TabRedPoint;

  protected override initData(): void {
    // Tabs may overlap: it lies where the next one doesn't begin yet.
    this.redPoint = new TabRedPoint(this, 80, 8);
  }

  UpdateItem(tab: UITabData, select: boolean): void {
    this.imgTab.skin = tab.skin;
    this.isSelect = select;
    this.redPoint.follow(tab);
  }

  set isSelect(value: boolean) {
    this.imgTab.scale(value ? 1.2 : 1);
    this.imgSelect.visible = value;
  }
}

/** What `PictureTabs` puts into a scene. */
interface TabbedScreen extends BaseDialog {
  readonly tabBox: Box;
  readonly viewBox: Box;
  readonly btnLeft: Button;
  readonly btnRight: Button;
}

/** The row of such tabs at the head of a screen: six in view, and arrows that slide it where there are more. */
export function pictureTabs(screen: TabbedScreen, onSelect: (tab: UITabData) => void): UITab<ImageTabItem> {
  const tabs = UITab.SetUITab(screen, screen.tabBox, ImageTabItem, screen.viewBox, onSelect, false);
  tabs.isBoxCenter = true;
  tabs.SetRepeat(6, 1);
  tabs.bindSlideSprite(screen.btnLeft, screen.btnRight);
  return tabs;
}

/** One of them. Its picture has a number. */
export const pictureTab = (
  id: number,
  name: string,
  data: unknown,
  page: TabPageClass | null,
  icon: number,
  system: number,
) => UITab.GetItemData(id, name, data, page, `${UrlConfig.TAB_ICON_RES_URL}${icon}.png`, system);
