/*
 * Shows up to two terms that weaken the boss of the day, and makes their links lead to where they
 * can be met. Drawing and tapping both go through terms, which computes the list afresh from the
 * data center, so a link judges by the state at the tap and not by what was drawn.
 */
import type { EventName } from '#core/EventData';
import { SystemAccess } from '#core/SystemAccess';
import { ColorUtil } from '#core/util/ColorUtil';
import type { Label } from '#engine/ui/Label';
import type { RichText } from '#engine/ui/RichText';
import type { BaseDialog } from '#ui/dialogs/BaseDialog';
import { loweredAttributes, type PreFightTerm, preFightTerms } from '../../preFightTerms.ts';
import { HeroCollectDataCenter } from '../HeroCollectDataCenter.ts';

interface TermsView extends BaseDialog {
  readonly htmlCondition1: RichText;
  readonly htmlCondition2: RichText;
  readonly lbLink1: Label;
  readonly lbLink2: Label;
  readonly lbDesc1: Label;
}

/**
 * Before the first info message the events count as an empty list.
 */
function terms(): PreFightTerm[] {
  const { boss, m_hero_collect_info_toc: info } = HeroCollectDataCenter.instance;
  return preFightTerms(boss, info?.event_list ?? []);
}

/** Shows the terms that weaken the boss of the day, and how far the player is with them. */
export function showTerms(view: TermsView, isOnNight = false): void {
  const [first, second] = terms();
  showTerm(first, view.htmlCondition1, view.lbLink1, isOnNight);
  showTerm(second, view.htmlCondition2, view.lbLink2, isOnNight);
  const lowered = first && loweredAttributes(HeroCollectDataCenter.instance.boss);
  view.lbDesc1.text = lowered ? `达成后首领${lowered}` : '';
}

function showTerm(term: PreFightTerm | undefined, text: RichText, link: Label, isOnNight: boolean): void {
  text.visible = term !== undefined;
  // Hidden first, so that a missing term leaves neither text nor link behind.
  link.visible = false;
  if (!term) return;
  const { name, progress, isMet, link: way } = term;
  const color = isMet ? ColorUtil.FONT_GREEN : ColorUtil.FONT_RED;
  const markup = `${name} ${ColorUtil.GetColorHtml(`(${progress})`, color)}`;
  text.innerHTML = isOnNight ? ColorUtil.lighten(markup) : markup;
  link.text = isMet ? '已达成' : '前往';
  link.underline = !isMet;
  // A term that is met shows 已达成 even if its link leads nowhere; an unmet one shows 前往 only when
  // there is a way to go.
  link.visible = isMet || SystemAccess.leadsOn(way);
}

/** Makes the links lead to where the terms can be met. `closeEvent` closes the screen that would lie above. */
export function followTerms(view: TermsView, closeEvent: EventName | null = null): void {
  for (const [index, link] of [view.lbLink1, view.lbLink2].entries()) {
    view.addOnClick(view, link, () => {
      // A term met since the last drawing no longer leads away.
      const target = terms()[index];
      if (!target || target.isMet) return;
      if (closeEvent) SystemAccess.gotoSystemPanel(target.link, closeEvent);
      else SystemAccess.followLink(target.link);
    });
  }
}
