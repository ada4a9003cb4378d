/*
 * Checks when messages of the fake server reach a listening controller: a pushed one within the
 * call, an answer with the next frame, and an unforeseen request as an error.
 */
import { expect, test } from 'vitest';
import { BaseController } from '#core/BaseController';
import { m_title_list_toc, m_title_list_tos, m_title_load_tos, p_title } from '#modules/people/title/titleMessages';
import { SocketCommand } from '#modules/SocketCommand';
import { startStage } from '../testStage.ts';
import { startWithFakeServer } from './fakeServer.ts';

let titles: number[] = [];

class TitleController extends BaseController {
  protected override initNetListeners(): void {
    this.addSocketListener(SocketCommand.TITLE_LIST, (answer) => {
      // Replaces the list instead of adding to it, so the second message leaves [6], not [5, 6].
      titles = answer.title_list.map((title) => title.id);
    });
  }
}

test('a feature hears the server at once, and its answers a frame later', () => {
  const time = startStage();
  const server = startWithFakeServer(TitleController);
  server.push(new m_title_list_toc({ title_list: [new p_title({ id: 5 })] }));
  expect(titles).toEqual([5]);

  server.answer(m_title_list_tos, () => new m_title_list_toc({ title_list: [new p_title({ id: 6 })] }));
  const controller = new BaseController();
  controller.sendSocketMessage(new m_title_list_tos());
  // The answer is already queued, but with no delay set it still waits for the frame timer.
  expect(titles).toEqual([5]);
  time.frame();
  expect(titles).toEqual([6]);
  // No answer is registered for this type, so the error comes straight out of the sending call,
  // without a frame.
  expect(() => controller.sendSocketMessage(new m_title_load_tos())).toThrow("didn't foresee the request m_title_load");
});
