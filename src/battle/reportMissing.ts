import { hooks } from '#core/hooks';

/** The tables lack something that a fight needs: whoever fills them sees it at once, and the log keeps it. */
export function reportMissing(text: string): void {
  console.error(text);
  hooks.tips.showTips(text);
}
