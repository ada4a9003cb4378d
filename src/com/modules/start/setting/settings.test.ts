/*
 * Plays through the settings and their neighbours in a demo world: sound switches, the question
 * that can be silenced for a day, complaints, the extension text for the server, and the factor of
 * gold. Each test enters the game afresh, then acts as the player by raising events and tapping on
 * texts, or as the server by pushing messages. What counts is what was sent and what stands on the
 * screen. Some state is shared by the whole module, such as GlobalConfig and the sound manager, so
 * tests that change it set it back themselves.
 */
import { expect, test, vi } from 'vitest';
import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { GameValues } from '#core/GameValues';
import { GlobalConfig } from '#core/GlobalConfig';
import { hooks } from '#core/hooks';
import { TextInput } from '#engine/ui/TextInput';
import { useDemoWorld } from '#test/demoGame';
import { GameSoundManager } from '#ui/sound/GameSoundManager';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { DataCenter } from '../login/DataCenter.ts';
import { m_system_setting_toc } from '../sys/sysMessages.ts';
import { ComplaintsDialog } from './dialog/ComplaintsDialog.ts';
import { SettingController } from './SettingController.ts';
import { SettingDataCenter } from './SettingDataCenter.ts';
import {
  m_complaints_info_tos,
  m_role_setting_list_toc,
  m_role_setting_tos,
  m_role_setting2_tos,
  p_str_kv,
} from './settingMessages.ts';

const { TYPE_MUSIC, TYPE_SOUND_EFFECT, TYPE_CLIENT_EXT } = SettingDataCenter;
/**
 * In seconds, as serverTimeSeconds counts.
 */
const day = 86_400;

const demo = useDemoWorld({ controllers: [SettingController] });

function enter() {
  return demo.enter();
}

test('music is on until it is switched off, and stays as the player left it', () => {
  const game = enter();
  const { instance: sound } = GameSoundManager;
  game.raise(ModuleCommand.OPEN_ROLE_SETTING_DIALOG);
  game.tapOn('背景音乐');
  // The tap must reach the server at once, with 0 for switched off.
  expect(game.server.requests.at(-1)).toEqual(new m_role_setting_tos({ key: TYPE_MUSIC, val: 0 }));
  expect(sound.bgMusicMuted).toBe(true);
  // Watched only from here, so that the calls counted are those of the second tap.
  const play = vi.spyOn(sound, 'playMusic');
  game.tapOn('背景音乐');
  // The music of the place goes on.
  expect([sound.bgMusicMuted, play.mock.calls]).toEqual([false, []]);

  // The same switches as the server keeps them: here 0 is the text '0', while the player's own
  // request carries it as a number.
  const kept = [TYPE_MUSIC, TYPE_SOUND_EFFECT].map((key) => new p_str_kv({ key, val: '0' }));
  game.server.push(new m_role_setting_list_toc({ settings: kept }));
  expect(sound.bgMusicMuted).toBe(true);
  // Switches both on again, so that the shared sound manager isn't left muted.
  game.server.push(new m_role_setting_list_toc({ settings: kept.map(({ key }) => new p_str_kv({ key, val: '1' })) }));
});

test('a question that the player has had enough of comes again tomorrow', () => {
  const game = enter();
  const confirmed = vi.fn();
  // The same key each time ties the three questions together; the wait lets the stage run on for
  // 400 ms before anything is looked for.
  const ask = () => {
    TipsUtil.showDialog(null, '当真？', '提示', confirmed, { todayTipKey: 'asking' });
    game.stage.wait(400);
  };
  ask();
  game.tapOn('今日不再提示');
  game.tapOn('确 认');
  // Now the question confirms itself: the count rises from 1 to 2, and no button to cancel
  // appears.
  ask();
  expect([confirmed.mock.calls.length, game.texts.includes('取 消')]).toEqual([2, false]);
  // Exactly one day on, the silence is over. The dialog stands there again and waits, so the count
  // stays at 2.
  DataCenter.serverTimeSeconds += day;
  ask();
  expect([confirmed.mock.calls.length, game.texts.includes('取 消')]).toEqual([2, true]);
});

test('complaints need a title and words, and are thanked for', () => {
  const game = enter();
  const sent = () => game.server.sent(m_complaints_info_tos);
  game.raise(ModuleCommand.OPEN_COMPLAINTS_DIALOG);
  game.tapOn('意见反馈');
  // The order of the inputs matters here: the title comes first, the words second.
  const [title, content] = game.findAll(TextInput);
  // Only the words are filled in at first, so the first attempt must end in the hint about the
  // title, with nothing sent.
  content.text = '希望增加新武将';
  game.tapOn('提 交');
  expect([game.texts.includes('请输入标题'), sent()]).toEqual([true, []]);
  title.text = '建议';
  game.tapOn('提 交');
  // Only title and content are given here, so the other fields must go out as a new message has
  // them.
  expect(sent()).toEqual([new m_complaints_info_tos({ title: '建议', content: '希望增加新武将' })]);
  // The dialog closes by itself within this time, and its button to submit goes with it.
  game.stage.wait(1500);
  expect(game.texts).not.toContain('提 交');
});

test('questions begin below their introduction, and keep their place however long it is', () => {
  const game = enter();
  // Read before the spy takes over, since from then on `get` answers with the changed row for any
  // id.
  const row = ConfigManager.cfg_game_descCache.get(74)!;
  const texts = vi.spyOn(ConfigManager.cfg_game_descCache, 'get');
  // Once with the introduction eight times as long, once a hundred times: the second would push
  // the questions off the screen if nothing held it back.
  const places = [8, 100].map((times) => {
    texts.mockReturnValue({ ...row, desc: row.desc.repeat(times) });
    game.raise(ModuleCommand.OPEN_COMPLAINTS_DIALOG);
    // The last one found is the one just opened; that of the round before may still be there.
    const { htmlDesc, ground } = game.findAll(ComplaintsDialog).at(-1)!;
    // The questions start at or below the lower edge of the introduction and keep more than 300 of
    // height.
    return [ground.y >= htmlDesc.y + htmlDesc.height, ground.height > 300];
  });
  expect(places).toEqual([
    [true, true],
    [true, true],
  ]);
});

test('the server learns where the client runs; the channel knows best', () => {
  const game = enter();
  // The latest extension sent, undefined as long as there is none.
  const extension = () => game.server.sent(m_role_setting2_tos).at(-1);
  game.raise(ModuleCommand.FIRST_MAP_ENTER);
  // With nothing known about the place, entering a map sends nothing.
  expect(extension()).toBeUndefined();
  // Both sources name a channel: 'web' here and 'mini' from the platform. The platform's wins,
  // while area 3, which only this one knows, is kept.
  GlobalConfig.jsonPhpParam = { channel: 'web', area: 3 };
  const channel = vi.spyOn(hooks.platform, 'clientExt').mockReturnValue(new Map([['channel', 'mini']]));
  game.raise(ModuleCommand.FIRST_MAP_ENTER);
  // Both are put back before the expectation, so that a failure can't carry them into the next
  // test.
  channel.mockRestore();
  GlobalConfig.jsonPhpParam = null;
  expect(extension()).toMatchObject({ key: TYPE_CLIENT_EXT, val: '{"channel":"mini","area":3}' });
});

test('gold is shown by the factor of the server', () => {
  const game = enter();
  // 5 times the factor 10 makes 50.
  game.server.push(new m_system_setting_toc({ gold_ratio: 10 }));
  expect(GameValues.gold(5)).toBe(50);
  // A message without a factor must count as 1, not as 0: 5 stays 5. It also takes the 10 back for
  // later tests.
  game.server.push(new m_system_setting_toc());
  expect(GameValues.gold(5)).toBe(5);
});
