/*
 * Holds back or delays the server's answers and watches what the open dialogs do meanwhile. The
 * first test lets a restless player explore from a page and reports surprises that no pattern in
 * rightful excuses. The second compares the texts shown before the answers with those shown after
 * them, and reports a denial that the answers have taken back.
 */
import { expect, test, vi } from 'vitest';
import { forgetRole } from '#core/perRole';
import { sampleFor } from '#demo/play/sampleFor';
import { UILabel } from '#ui/controls/UILabel';
import { useDemoWorld } from './demoGame.ts';
import { arrive } from './fakes/fakeContent.ts';
import { RestlessPlayer } from './players/RestlessPlayer.ts';
import { openDialogs, somePages, textsOf } from './screens/openPages.ts';
import { pageTurner } from './screens/tabPages.ts';

const demo = useDemoWorld();

const pages = somePages(0.03);

/** Answers that may do something to a player who has turned to something else, and why. */
const rightful: readonly (readonly [what: RegExp, why: string])[] = [
  [/opens (FightDialog|CrossTeamCreateTeamDialog)$/, 'what he has begun goes on'],
  [/opens LetterDetailDialog$/, 'the letter counts as read by now'],
  [/opens ForgeDaChengDialog$/, 'tells what he has reached'],
  [/opens CrossTodayGainsDialog$/, 'the page that he turns to asks by the same message'],
  [/FirstRechargeDialog.*chooses/, 'a tier with gifts to take comes to the front'],
  [/on LetterDetailDialog$/, 'it was opened with the very letter that the server has changed since'],
  [/scrolls SpecialFundsDialog/, 'the list leads from one reward that is taken to the next'],
  [/scrolls MazeDialog/, 'the maze begins where he stands, which the server has to tell'],
  [/scrolls GrowDailyMissionDialog/, 'the level for him shows as soon as the server has told of it'],
];

/** Says that something isn't there. */
const denial = /暂无|暂时|没有|未上榜|虚位以待|尚未|无记录|(^|\D)0\/\d|[×x：] ?0$/;

// Each in a game of its own: what the client has heard elsewhere would hide what an answer doesn't bring.
test.each(pages)(
  'an answer that comes late leaves the player where he has turned to, from $name on',
  async (dialog) => {
    // The label takes its final text at once, so no number is caught halfway. It has to be a plain
    // function, as an arrow function would not get the label as this.
    vi.spyOn(UILabel.prototype, 'setNumberLerp').mockImplementation(function (this: UILabel, text) {
      this.text = text;
    });
    const player = new RestlessPlayer(demo);
    player.explore(dialog);
    await arrive(player.game.stage);
    // Mounts train for hours.
    forgetRole();
    expect([...player.surprises].filter((one) => !rightful.some(([what]) => what.test(one)))).toEqual([]);
  },
);

test.each(pages)('$name denies nothing before the server has told of it', async ({ event }) => {
  const game = demo.enter();
  const { server, stage } = game;
  const denied: string[] = [];
  const look = () => {
    // Read before finish lets the answers through. The pattern takes 0/5 for a denial but not
    // 10/20, where a digit stands before the zero.
    const early = textsOf(openDialogs()).filter((text) => denial.test(text));
    // Answers may lead to further questions.
    for (let times = 0; times < 3; times++) {
      server.finish();
      stage.wait(150);
    }
    const truth = textsOf(openDialogs());
    // A denial that is still there word for word was true. If 0/5 has turned into 3/5, the player
    // was told something wrong at first.
    denied.push(...early.filter((text) => !truth.includes(text)));
  };
  const turnPages = pageTurner(game);
  // Set before the page opens, so that its first questions wait as well. Within look the answers
  // come by finish and not by the clock.
  server.delayMs = 60_000;
  turnPages(() => game.raise(event, sampleFor(event, game.player) as never), look);
  server.delayMs = 0;
  await arrive(stage);
  expect(denied).toEqual([]);
});
