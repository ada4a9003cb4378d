import { vi } from 'vitest';
import type { Message } from '#core/net/codec';
import { m_broadcast_normal_toc, m_broadcast_show_toc } from '#modules/people/broadcast/broadcastMessages';
import { Player, World } from '../../server/World.ts';
import { features } from '../features.ts';
import { urgentTemplate } from './tidings.ts';
import type { War } from './War.ts';
import { Warrior } from './warriors.ts';

/** The moment at which each test begins. */
export const start = Date.UTC(2030, 0, 1, 12);
/** In seconds. */
export const day = 86_400;

// Cities of the national war.
export const capital = 7;
export const wancheng = 8;
export const xiangyang = 9;
export const jiangxia = 10;
export const changan = 30;

export const pass = (seconds: number) => void vi.setSystemTime(Date.now() + 1000 * seconds);

/** A player for whom only his wars go on, without the other features. */
export const newWarrior = () => new Warrior(new Player('one', 1001));

export const newPlayer = (account: string) => new World(features).playerOf(account);

/** Makes Wancheng, which lies beside the home of the player's legion, nobody's. */
export const unownedCity = ({ cities }: War, guards: number) =>
  Object.assign(cities.get(wancheng)!, { owner: 0, guards });

/** What a message shows in the line of news. */
export function newsLine(message: Message): string[] {
  if (message instanceof m_broadcast_normal_toc) return [message.content];
  return message instanceof m_broadcast_show_toc && message.id === urgentTemplate ? [...message.params] : [];
}

/** Lets time pass while the player looks on, and gathers what he is told. */
export function watch(warrior: Warrior, seconds: number): Message[] {
  const news: Message[] = [];
  for (let second = 0; second < seconds; second++) {
    pass(1);
    if (second % 60 === 0) warrior.nation.look();
    news.push(...warrior.news());
  }
  return news;
}
