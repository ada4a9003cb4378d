import { decodeEntities, namedCharacters } from '../io/entities.ts';
import { boldWeight } from './fonts.ts';
import type { TextStyle } from './TextLayout.ts';

/** What markup changes of the look around it. */
export type Look = Partial<TextStyle>;

interface HtmlTag {
  readonly name: string;
  readonly attributes: Readonly<Record<string, string>>;
}

/** Text of one look, with "\n" for line breaks, or the tag of an element that stands in the line. */
export interface HtmlPart {
  readonly text: string;
  readonly look: Look;
  readonly link?: string;
  readonly element?: HtmlTag;
}

interface OpenTag {
  readonly name: string;
  /** What held before it. */
  readonly look: Look;
  readonly link: string | undefined;
}

const tokens = /<(\/?)([a-z][\w-]*)([^<>]*)>|[^<]+|</gi;
const attributePattern = /([\w-]+)\s*=\s*(?:'([^']*)'|"([^"]*)"|([^\s'"]+))/g;
const plain: Look = {};

/**
 * Reads the markup of rich texts. Texts come from servers and tables, where tags are left open, closed twice or
 * misspelt: what can't be understood changes nothing, and its text is shown.
 */
export function parseHtml(html: string, isElement: (name: string) => boolean): HtmlPart[] {
  const parts: HtmlPart[] = [];
  const open: OpenTag[] = [];
  let look = plain;
  let link: string | undefined;

  for (const [token, slash, tag, rest] of html.matchAll(tokens)) {
    if (tag === undefined) {
      parts.push({ text: decode(token), look, link });
      continue;
    }
    const name = tag.toLowerCase();
    if (slash) {
      const before = closeTag(open, name);
      if (before) ({ look, link } = before);
      if (name === 'p' || name === 'div') parts.push({ text: '\n', look });
    } else if (name === 'br') {
      parts.push({ text: '\n', look });
    } else if (isElement(name)) {
      parts.push({ text: '', look, link, element: { name, attributes: readAttributes(rest) } });
    } else if (!rest.endsWith('/')) {
      open.push({ name, look, link });
      const attributes = readAttributes(rest);
      look = { ...look, ...lookOf(name, attributes) };
      if (name === 'a') link = attributes.href ?? '';
    }
  }
  return parts;
}

/** Closes the nearest open tag of that name with everything in it; returns what held before it. */
function closeTag(open: OpenTag[], name: string): OpenTag | undefined {
  const index = open.findLastIndex((tag) => tag.name === name);
  return index < 0 ? undefined : open.splice(index)[0];
}

function lookOf(tag: string, attributes: Readonly<Record<string, string>>): Look {
  const declarations = readDeclarations(attributes.style ?? '');
  return {
    ...tagLooks[tag],
    ...colorLook(attributes.color ?? declarations.color),
    ...sizeLook(attributes.size ?? declarations['font-size']),
    ...weightLook(declarations['font-weight']),
  };
}

const tagLooks: Readonly<Record<string, Look>> = {
  a: { underline: true },
  b: { weight: boldWeight },
  strong: { weight: boldWeight },
  i: { italic: true },
  em: { italic: true },
  u: { underline: true },
};

function colorLook(color = ''): Look | null {
  return /^(#[\da-f]{3,8}|[a-z]+)$/i.test(color) ? { color } : null;
}

function sizeLook(size = ''): Look | null {
  const pixels = Number.parseFloat(size);
  return pixels > 0 ? { size: pixels } : null;
}

function weightLook(weight = ''): Look | null {
  const value = weight === 'bold' ? boldWeight : Number.parseInt(weight, 10);
  return value > 0 ? { weight: value } : null;
}

function readAttributes(text: string): Record<string, string> {
  const attributes: Record<string, string> = {};
  for (const [, name, single, double, bare] of text.matchAll(attributePattern)) {
    attributes[name.toLowerCase()] = decode(single ?? double ?? bare ?? '');
  }
  return attributes;
}

/** "width:30px; color:#fff" by name. */
export function readDeclarations(style: string): Record<string, string> {
  const declarations: Record<string, string> = {};
  for (const declaration of style.split(';')) {
    const colon = declaration.indexOf(':');
    if (colon > 0) declarations[declaration.slice(0, colon).trim().toLowerCase()] = declaration.slice(colon + 1).trim();
  }
  return declarations;
}

const charactersOfHtml = new Map([...namedCharacters, ['nbsp', '\u00a0']]);

function decode(text: string): string {
  return decodeEntities(text.includes('\r') ? text.replace(/\r\n?/g, '\n') : text, charactersOfHtml);
}
