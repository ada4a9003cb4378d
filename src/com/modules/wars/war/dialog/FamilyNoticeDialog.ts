import { FamilyNoticeDialogUI } from '#res/war/FamilyNoticeDialogUI';
import { awaitAnswer, isAwaiting } from '#ui/dialogs/awaitAnswer';
import { keepText } from '#ui/dialogs/keepText';
import { TipsUtil } from '#ui/tips/TipsUtil';
import type { m_wars_city_info_toc } from '../../wars/warsMessages.ts';
import { warsEvent } from '../../wars/warsNews.ts';
import { WarDataCenter } from '../WarDataCenter.ts';

const longestTitle = 7;
const longestText = 20;

/** The legion gives an order for a city. */
export class FamilyNoticeDialog extends FamilyNoticeDialogUI {
  private city!: { readonly cityid: number; readonly war_type: number };

  protected override addClick(): void {
    this.addOnClick(this, this.cancelBtn, () => this.close());
    this.addOnClick(this, this.okBtn, this.publish);
  }

  override onOpen(city: { readonly cityid: number; readonly war_type: number }): void {
    this.city = city;
    for (const field of this.fields) keepText(field, { of: `${city.war_type} ${city.cityid}` });
  }

  private get fields() {
    return [this.nameInput, this.contentInput];
  }

  private publish(): void {
    // Whoever presses again meanwhile would tell the legion twice.
    if (isAwaiting(this)) return;
    const title = this.nameInput.text;
    const content = this.contentInput.text;
    if (title.length > longestTitle || content.length > longestText) {
      TipsUtil.showTips('文字超过上限');
      return;
    }
    const { cityid, war_type } = this.city;
    WarDataCenter.instance.m_wars_pub_notice_tos_req(war_type, cityid, title, content);
    WarDataCenter.instance.m_war_fight_help_tos_req();
    // Orders have no answer of their own. What is asked about the city right behind comes when this one has been taken.
    awaitAnswer(this, warsEvent(war_type, 'M_WARS_CITY_INFO'), () => this.end(), {
      isIts: ({ city_info }: m_wars_city_info_toc) => city_info.city_id === cityid,
    });
    WarDataCenter.instance.m_wars_city_info_tos_req(cityid, war_type);
  }

  private end(): void {
    for (const field of this.fields) field.text = '';
    this.close();
  }
}
