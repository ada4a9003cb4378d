/*
 * Checks that ScrolledText shows only the parts in view at both ends of a long text, and that
 * cutting it loses nothing.
 */
import { expect, test } from 'vitest';
import { Panel } from '#engine/ui/Panel';
import { RichText } from '#engine/ui/RichText';
import { startStage } from '#test/testStage';
import { ScrolledText } from './ScrolledText.ts';

test('of a long agreement only the parts in sight are drawn', () => {
  const { stage, frame } = startStage();
  const agreement = stage.addChild(new ScrolledText(400));
  // A line has 24 to 26 letters and a break adds 5, so a part reaches its 300 after ten or eleven
  // lines.
  const lines = Array.from({ length: 300 }, (_, line) => `第${line}条：用户应当遵守法律法规，不得从事违法活动。`);
  agreement.text = lines.join('\n');
  frame();
  const panel = agreement.children.find((child) => child instanceof Panel)!;
  // Leaves out the plain Box that holds the full height.
  const parts = panel.content.children.filter((child) => child instanceof RichText);
  const shown = () => parts.filter(({ visible }) => visible).map(({ innerHTML }) => innerHTML.split('：')[0]);
  expect([shown()[0], shown().length]).toEqual(['第0条', 1]);
  const { vScrollBar: bar } = panel;
  // The change of the bar makes ScrolledText choose the visible parts again.
  bar.value = bar.max;
  expect(parts.filter(({ visible }) => visible).at(-1)!.innerHTML).toContain('第299条');
  expect(shown().length).toBeLessThan(4);
  expect(parts.map(({ innerHTML }) => innerHTML).join('<br/>')).toBe(lines.join('<br/>'));
  agreement.destroy();
});
