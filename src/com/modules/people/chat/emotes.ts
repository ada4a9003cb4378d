import { HtmlUtil } from '#core/util/HtmlUtil';

const count = 55;

/** The ids of all emotes: "001" to "055". */
export const emoteIds: readonly string[] = Array.from({ length: count }, (_, index) =>
  String(index + 1).padStart(3, '0'),
);

export const emoteSkin = (id: string) => `chatFace/${id}.png`;

/** Puts pictures in the places of "[@001]"; marks of emotes that don't exist stay as they are. */
export function withEmotes(markup: string): string {
  return markup.replace(/\[@(\d+)\]/g, (mark, id: string) =>
    emoteIds.includes(id) ? HtmlUtil.GetHtmlImg(emoteSkin(id), 40, 40) : mark,
  );
}
