import { beforeEach, vi } from 'vitest';
import { type DemoGame, useDemoWorld } from '#test/demoGame';
import { WarDataCenter } from '../war/WarDataCenter.ts';

/** The national war at midday. Call it at the head of a test file. */
export function useNationalWar() {
  const demo = useDemoWorld();

  beforeEach(() => {
    // Marches cost twice as much at night.
    vi.useFakeTimers({ toFake: ['Date'], now: new Date(2026, 5, 10, 12) });
  });

  /** Enters the national war. The request makes the demo's wars between servers rest. */
  function enterAtHome(): DemoGame {
    const game = demo.enter();
    WarDataCenter.instance.m_war_fight_help_tos_req();
    return game;
  }

  return { demo, enterAtHome };
}
