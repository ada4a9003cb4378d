import { expect } from 'vitest';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { bagOf } from '#demo/world/items/items';
import { ForgeDaChengDialog } from '#modules/gear/forge/dialog/ForgeDaChengDialog';
import type { DemoGame } from '#test/demoGame';
import { HeroDataCenter } from './HeroDataCenter.ts';

/** Opens a page of a hero's screen. */
export function openInfo(game: DemoGame, heroId: number, tab: number): DemoGame {
  game.raise(ModuleCommand.OPEN_HERO_IFNO_DIALOG, {
    hero: HeroDataCenter.instance.getHero(heroId),
    type_id: 0,
    index: tab,
  });
  return game;
}

/** How many of an item lie in the player's bag, by its name. */
export const countOf = ({ player }: DemoGame, name: string) =>
  bagOf(player).goods.find((stack) => stack.name === name)?.num;

/** Expects that all these texts can be read. */
export const reads = (game: DemoGame, ...texts: string[]) => expect(game.texts).toEqual(expect.arrayContaining(texts));

/** A hero in a whole new set becomes a master of forging; the dialog that says so would cover the buttons. */
export const closeCelebration = (game: DemoGame) => game.findAll(ForgeDaChengDialog)[0]?.close();
