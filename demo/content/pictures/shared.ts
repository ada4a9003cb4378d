import { featureIcon } from '#demo/art/mainScreen';
import { paperPanel } from '#demo/art/panels';
import type { Hero } from '#demo/art/people/look';
import { hash } from '#demo/art/random';
import type { Svg } from '#demo/art/svg';
import { type NumberTone, titleWords } from '#demo/art/words';

/** Words of a title. */
export const caption = (text: string, tone: NumberTone = 'gold', height = 60): Svg =>
  titleWords({ text, tone, height });

/** A round button of the main screen: an item on a disc, its name below. */
export const icon = (item: string, text: string, size = 86): Svg =>
  featureIcon({ item, text, size, seed: hash(text) % 97 });

/** What most screens lie on. */
export const sheet = (width = 680, height = 900): Svg => paperPanel({ width, height });

export const qualityWords = ['普通', '精良', '稀有', '史诗', '传说', '神话'];
export const digits = '0123456789';

/** People who stand for features and nations where no hero is named. */
export const cast = {
  general: { seed: 26, nation: 2, career: 2 },
  warrior: { seed: 13, nation: 1, career: 1 },
  archer: { seed: 39, sex: 'female', nation: 3, career: 3 },
  adviser: { seed: 10, nation: 2, career: 4 },
  healer: { seed: 6, sex: 'female', nation: 2, career: 6 },
  lady: { seed: 12, sex: 'female', nation: 4, career: 6 },
  lord: { seed: 16, nation: 4, career: 4 },
  rival: { seed: 7, nation: 3, career: 1 },
} satisfies Record<string, Hero>;

/** One for each nation, by its number. */
export const leaders: readonly Hero[] = [cast.lord, cast.warrior, cast.general, cast.archer, cast.lord];
