/*
 * Plays fights on a test stage and checks the note that names the fallen and their victors. The
 * first test builds a record with known blows and samples note and life bars together while it
 * plays; the second raises the events itself to see when the note gives way.
 */
import { expect, test } from 'vitest';
import { event, fightOf, hurt, round, skill } from '#battle/playback/fight.fixture';
import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { personNamed } from '#demo/content/people';
import { FightDialog } from './dialog/FightDialog.ts';
import { second, useFights } from './fights.fixture.ts';
import { FallNote } from './view/FallNote.ts';
import { barWidth } from './view/SidesLife.ts';

const { enter, startFight } = useFights();

test('players read who has felled whom, and how much life each side has left', () => {
  const { game } = enter();
  // These wounds come at the round's end and belong to no fighter's step, so the last fall has no
  // victor to name.
  const wounds = event({ skill_hurts: [hurt(102, 500, 0)] });
  // Each side begins with 2000. The first blow fells 101 and leaves 102 with 500, so 25 percent
  // remain on the right; the second fells 2, which leaves 50 on the left. The wounds then take the
  // last 500.
  const blows = [skill(1, [hurt(101, 1000, 0), hurt(102, 500, 500)]), skill(1, [hurt(2, 1000, 0)])];
  const steps = blows.map((blow, index): [number, [typeof blow]] => [[1, 102][index], [blow]]);
  const record = fightOf([round(steps, { end_events: [wounds] })]);
  const [{ left_actors, right_actors }] = record.turns;
  for (const [index, name] of ['刘备', '张飞', '吕布', '貂蝉'].entries()) {
    [...left_actors, ...right_actors][index].type_id = personNamed(name).id;
  }
  game.raise(ModuleCommand.MULTI_ENTER_FIGHT, [record]);
  const told = new Map<string, number[]>();
  for (let passed = 0; passed < 30 * second; passed += 100) {
    game.stage.wait(100);
    const [note] = game.findAll(FallNote);
    // Only the first sight of each text counts, so the bars are read as the note appears.
    if (!note?.visible || told.has(note.words.text)) continue;
    const { leftLife, rightLife } = game.findAll(FightDialog)[0];
    told.set(
      note.words.text,
      [leftLife, rightLife].map(({ width }) => Math.round((100 * width) / barWidth)),
    );
  }
  expect([...told]).toEqual([
    ['刘备 击破 吕布', [100, 25]],
    ['张飞 败于 貂蝉', [50, 25]],
    ['貂蝉 倒下', [50, 0]],
  ]);
});

test('who has felled whom isn’t written over the victors', () => {
  const { game } = startFight();
  game.stage.waitUntil(() => game.findAll(FallNote).length > 0);
  const [note] = game.findAll(FallNote);
  const fall = { fallen: ConfigManager.cfg_hero_baseCache.get(personNamed('吕布').id)!, victor: null, isOwn: false };
  game.raise(ModuleCommand.FIGHT_FALL, fall);
  game.stage.wait(300);
  // Without this check, the last one would also pass if the note had never been shown.
  expect(note.visible).toBe(true);
  game.raise(ModuleCommand.FIGHT_HONOUR, null);
  game.stage.wait(300);
  expect(note.visible).toBe(false);
});
