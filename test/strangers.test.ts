/*
 * Puts one string of markup wherever players may have written something, and checks that the
 * screen shows it whole and never obeys it. The string gets in through beStrange, which changes
 * messages, through strange, which changes what dialogs are opened with, and in the second test as
 * parameters. It is caught on the way out: watchTexts records what labels and rich texts are
 * given, and plainFaults and markupFaults judge that. Each record is handed out once, so a fault
 * is put down to the dialog whose page is read next.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import { ConfigManager } from '#core/config/ConfigManager';
import { fillTable, forgetRows } from '#core/config/table';
import { CCMessage } from '#core/net/codec';
import { sampleFor } from '#demo/play/sampleFor';
import { mapParts } from '#demo/play/withItems';
import { htmlElements } from '#engine/text/htmlElements';
import { parseHtml } from '#engine/text/parseHtml';
import { Label } from '#engine/ui/Label';
import { RichText } from '#engine/ui/RichText';
import { m_common_error_toc, m_common_tips_toc } from '#modules/items/common/commonMessages';
import { FamilyDataCenter } from '#modules/legion/family/FamilyDataCenter';
import { m_broadcast_normal_toc, m_broadcast_show_toc } from '#modules/people/broadcast/broadcastMessages';
import { MarqueeUtil } from '#modules/people/broadcast/MarqueeUtil';
import { p_letter_info } from '#modules/people/letter/letterMessages';
import { DataCenter } from '#modules/start/login/DataCenter';
import { type DemoGame, useDemoWorld } from './demoGame.ts';
import { type Change, changed } from './fakes/changedMessages.ts';
import { arrive } from './fakes/fakeContent.ts';
import { allDialogs } from './screens/registeredDialogs.ts';
import { pageTurner } from './screens/tabPages.ts';

/**
 * Each tag leaves a trace if it is obeyed: a picture, a link or a size of 200. The first character
 * stands before all tags, so it is still there when the markup has been swallowed.
 */
const trap =
  `陌<img src='common/trap.png' width=900 height=2000><a href='event:trap'>路</a>` +
  `<font size=200>人</font><br>&nbsp;<b style='font-size:200px'>甲`;

const written = /name$|notice$|^(flag|title|content|msg|params)$/;
/**
 * The empty string has to be ruled out by itself, as Number('') is 0.
 */
const isNumber = (text: string) => text !== '' && Number.isFinite(Number(text));

/** Whatever players may have written is a trap. */
const beStrange: Change = (field, value, record) => {
  // The pattern for written fields doesn't match this one, so it has to be dealt with before that
  // check.
  if (record instanceof p_letter_info && field === 'sender_role_id') return 77;
  if (typeof value !== 'string' || !value || !written.test(field)) return value;
  return record instanceof m_broadcast_normal_toc || isNumber(value) ? value : trap;
};

/** The same for what a dialog is opened with: messages, alone or among other things. */
const strange = (data: unknown): unknown =>
  data instanceof CCMessage ? changed(data, beStrange) : mapParts(data, strange);

/** What is wrong with a text that stands on the screen. Narrow places show the beginning of a name. */
function plainFaults(text: string): string[] {
  // Whole traps are taken out first. A first character that is left over, as in '陌路人甲', belongs to
  // one that has lost its tags or its end; only three dots at the end excuse that.
  const isWhole = !text.replaceAll(trap, '').includes('陌') || text.endsWith('...');
  return isWhole ? [] : [`not as it was written: ${text}`];
}

function markupFaults(html: string): string[] {
  const parts = parseHtml(html, htmlElements.has);
  const acts = parts.some(
    ({ link, element, look }) =>
      link === 'event:trap' || element?.attributes.src === 'common/trap.png' || look.size === 200,
  );
  // If no tag has had an effect, the joined parts must still contain the trap in one piece: tags
  // that were dropped silently are a fault too.
  return acts ? [`markup of a stranger: ${html}`] : plainFaults(parts.map(({ text }) => text).join(''));
}

/** Returns what was wrong with the texts that have been written since the last call. */
function watchTexts(): () => string[] {
  // The spies pass each call on to the real setters, so the screen is built as usual.
  const labels = vi.spyOn(Label.prototype, 'text', 'set');
  const richTexts = vi.spyOn(RichText.prototype, 'innerHTML', 'set');
  onTestFinished(() => {
    labels.mockRestore();
    richTexts.mockRestore();
  });
  return () => {
    const found = [
      ...labels.mock.calls.flatMap(([text]) => plainFaults(String(text))),
      ...richTexts.mock.calls.flatMap(([html]) => markupFaults(String(html))),
    ];
    // Without this, the next call would report the same texts again under another dialog's name.
    labels.mockClear();
    richTexts.mockClear();
    return found;
  };
}

/** Announcements run past one after the other. */
function hearOut(game: DemoGame): void {
  while (MarqueeUtil.isPlaying) game.stage.wait(1000);
}

const demo = useDemoWorld();
const dialogs = allDialogs();

test('what players write stays plain text on every page of every dialog', async () => {
  const game = demo.enter((message) => changed(message, beStrange));
  // The user and the family are then taken from the changed role info, so that all three tell the
  // same.
  DataCenter.roleChoseInfo = changed(DataCenter.roleChoseInfo!, beStrange);
  DataCenter.user = DataCenter.roleChoseInfo.role_details;
  FamilyDataCenter.instance.familyInfo = DataCenter.roleChoseInfo.family;
  const faultsSince = watchTexts();
  const turnPages = pageTurner(game);
  for (let turn = 0; turn < 10; turn++) game.liveOn();
  // A fault that shows on several pages of a dialog is listed once.
  const found = new Set<string>();
  for (const [name, event] of dialogs) {
    turnPages(
      () => game.raise(event, strange(sampleFor(event, game.player))),
      () => {
        for (const fault of faultsSince()) found.add(`${name}: ${fault}`);
      },
    );
    game.closeDialogs();
    await arrive(game.stage);
  }
  // Announcements may outlast the last dialog; the final call of faultsSince gets their texts.
  hearOut(game);
  expect([...found, ...faultsSince()]).toEqual([]);
});

test('so do the parameters of tips and announcements, in which the server has markup of its own', () => {
  fillTable(ConfigManager.cfg_tips, [{ id: 1, msg: '|string|来了' }]);
  // The row goes again, so that it doesn't stay in the table for other tests.
  onTestFinished(() => forgetRows(ConfigManager.cfg_tips));
  const game = demo.enter();
  const faultsSince = watchTexts();
  const params = [trap, '77', trap, '5', trap];
  const own = "{0}<font color='#ff0000'>来了</font>";
  game.server.push(
    new m_common_tips_toc({ tip_code: 1, params }),
    new m_common_tips_toc({ tip_msg: own, params }),
    new m_common_error_toc({ err_code: 5, err_msg: own, params }),
    ...[...ConfigManager.cfg_show_offCache.values()].map(({ id }) => new m_broadcast_show_toc({ id, params })),
  );
  game.stage.wait(500);
  const shown = game.findAll(RichText).flatMap(({ innerHTML }) => parseHtml(innerHTML, htmlElements.has));
  // The server's own colour must still work: showing all markup as plain text would not pass.
  expect(shown).toContainEqual(expect.objectContaining({ text: '来了', look: { color: '#ff0000' } }));
  hearOut(game);
  expect(faultsSince()).toEqual([]);
});
