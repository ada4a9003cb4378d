/*
 * Fills one template per row with `StringReplaceUtil.parseStr` and compares both results: the text
 * for the chat, then the one for the marquee. Colours are cut out first, so the rows check words,
 * links and escaping, but no shades.
 */
import { expect, test, vi } from 'vitest';
import { useDemoWorld } from '#test/demoGame';
import { StringReplaceUtil } from './StringReplaceUtil.ts';

useDemoWorld();

/**
 * Takes out font tags and leaves links in place, as these are part of what the rows expect.
 */
const plain = (markup: string) => markup.replace(/<font[^>]*>|<\/font>/g, '');

test.each<[template: string, params: string[], msg: string, bcText: string]>([
  ['||恭喜||null|', [], '恭喜', '恭喜'],
  ['|role|升级', ['赵云', '7'], "<a href='event:role:7'>赵云</a>升级", '赵云升级'],
  ['|silver|exp|string|', ['0', '0', '三'], '三', '三'],
  ['|invite_team_boss|string|', ['404', '1', '三'], '三', '三'],
  [
    '|item|num|',
    ['12000101', '3'],
    "<a href='event:item:12000101'>杜康酒</a>x3",
    "<a href='event:item:12000101'>杜康酒</a>x3",
  ],
  ['link_前往_1057_2', [], "<a href='event:open_panel:1057|2'>前往</a>", "<a href='event:open_panel:1057|2'>前往</a>"],
  [
    '|difficulty|family_title|join_family|',
    ['3', '99', '5'],
    "噩梦成员<a href='event:join_family:5'>点击加入</a>",
    '成员',
  ],
  ['|string|', ["<img src='x'>"], '&#60;img src=&#39;x&#39;&#62;', '&#60;img src=&#39;x&#39;&#62;'],
])('the template "%s" with %j', (template, params, msg, bcText) => {
  // Boss 404 isn't in the table, which `parseStr` reports with `console.error`; the spy keeps that
  // out of the test's output.
  const errors = vi.spyOn(console, 'error').mockImplementation(() => {});
  const filled = StringReplaceUtil.parseStr(template, params);
  expect([plain(filled.msg), plain(filled.bcText)]).toEqual([msg, bcText]);
  errors.mockRestore();
});
