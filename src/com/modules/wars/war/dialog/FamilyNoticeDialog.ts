import type { p_war_notice } from '#core/net/sharedRecords';
import { FamilyNoticeDialogUI } from '#res/war/FamilyNoticeDialogUI';
import { closeWhenDone, isAwaiting } from '#ui/dialogs/awaitAnswer';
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
  /** The order that the city has, as the server last told. */
  private inForce: p_war_notice | null = null;

  protected override addClick(): void {
    this.addOnClick(this, this.cancelBtn, () => this.close());
    this.addOnClick(this, this.okBtn, this.publish);
  }

  override onOpen(city: { readonly cityid: number; readonly war_type: number }): void {
    const { cityid, war_type } = city;
    const of = `${war_type} ${cityid}`;
    this.city = city;
    keepText(this.nameInput, { of, known: () => this.inForce?.title });
    keepText(this.contentInput, { of, known: () => this.inForce?.content });
    this.addEventListener(this.news, this, ({ city_info }: m_wars_city_info_toc) => {
      if (city_info.city_id === cityid) this.inForce = city_info.notice;
    });
    this.askAboutCity();
  }

  private get news(): string {
    return warsEvent(this.city.war_type, 'M_WARS_CITY_INFO');
  }

  private askAboutCity(): void {
    WarDataCenter.instance.m_wars_city_info_tos_req(this.city.cityid, this.city.war_type);
  }

  private publish(): void {
    // A second press before the answer would send the order to the legion twice.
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
    // The server doesn't answer an order. Whether it was taken is seen in the city's state, which is asked for next.
    const isIts = ({ city_info }: m_wars_city_info_toc) => city_info.city_id === cityid;
    const isSeenDone = () => this.inForce?.title === title && this.inForce.content === content;
    closeWhenDone(this, this.news, isIts, isSeenDone);
    this.askAboutCity();
  }
}
