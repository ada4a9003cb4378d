import type { EventName } from '#core/EventData';
import { SystemAccess } from '#core/SystemAccess';
import { ColorUtil } from '#core/util/ColorUtil';
import type { Label } from '#engine/ui/Label';
import type { RichText } from '#engine/ui/RichText';
import { FightAttrMgr } from '#modules/items/attributes/FightAttrMgr';
import type { BaseDialog } from '#ui/dialogs/BaseDialog';
import { HeroCollectDataCenter } from '../HeroCollectDataCenter.ts';

interface TermsView extends BaseDialog {
  readonly htmlCondition1: RichText;
  readonly htmlCondition2: RichText;
  readonly lbLink1: Label;
  readonly lbLink2: Label;
  readonly lbDesc1: Label;
}

/** What weakens the boss of the day, and how far the player is with it; answers how much of it is done. */
export function showTerms(view: TermsView, isOnNight = false): number {
  const { boss, m_hero_collect_info_toc: info } = HeroCollectDataCenter.instance;
  const slots = [
    { text: view.htmlCondition1, link: view.lbLink1, name: boss?.event_name_1 ?? '', way: boss?.sys_id_1 ?? '' },
    { text: view.htmlCondition2, link: view.lbLink2, name: boss?.event_name_2 ?? '', way: boss?.sys_id_2 ?? '' },
  ];
  let met = 0;
  for (const [index, { text, link, name, way }] of slots.entries()) {
    const term = info?.event_list[index];
    text.visible = term !== undefined;
    link.visible = false;
    if (!term) continue;
    const { progress, max_progress } = term;
    const isMet = progress >= max_progress;
    const color = isMet ? ColorUtil.FONT_GREEN : ColorUtil.FONT_RED;
    const markup = `${name} ${ColorUtil.GetColorHtml(`(${progress}/${max_progress})`, color)}`;
    text.innerHTML = isOnNight ? ColorUtil.lighten(markup) : markup;
    link.text = isMet ? '已达成' : '前往';
    link.underline = !isMet;
    link.visible = isMet || SystemAccess.leadsOn(way);
    if (isMet) met++;
  }
  const weakened = FightAttrMgr.instance.parseAttrVo(boss, 'debuff_attr_').map(({ name }) => `${name}降低`);
  view.lbDesc1.text = weakened.length > 0 ? `达成后首领${weakened.join('，')}` : '';
  return met;
}

/** Leads to where a term can be met, and closes what the event closes: all else is there when the player comes back. */
export function followTerms(view: TermsView, closeEvent: EventName | null = null): void {
  for (const [index, link] of [view.lbLink1, view.lbLink2].entries()) {
    view.addOnClick(view, link, () => {
      const { boss } = HeroCollectDataCenter.instance;
      const target = index === 0 ? boss?.sys_id_1 : boss?.sys_id_2;
      if (link.underline && target) SystemAccess.gotoSystemPanel(target, closeEvent);
    });
  }
}
