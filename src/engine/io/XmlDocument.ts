import { decodeEntities } from './entities.ts';

/** Where the text of an element lies in the document's text. */
interface Span {
  start: number;
  end: number;
}

/**
 * A parameter document: values by the names of their elements. Hosts without a page have no XML reader of their
 * own. Whatever it is given, it keeps what could be read and tells in `error` what was wrong.
 */
export class XmlDocument {
  error: string | null = null;
  private content = '';
  private readonly firstSpans = new Map<string, Span>();
  private readonly open: { tag: string; span: Span }[] = [];
  /** How many elements of a name are open: a stray end tag is then told at once. */
  private readonly openCounts = new Map<string, number>();

  constructor(source: string) {
    this.read(source);
  }

  /** The text of the first element of that name, anywhere in the document; null when there is none. */
  text(tag: string): string | null {
    const span = this.firstSpans.get(tag);
    return span ? this.content.slice(span.start, span.end) : null;
  }

  private read(source: string): void {
    let at = 0;
    while (at < source.length) {
      const next = source.indexOf('<', at);
      this.content += decodeEntities(source.slice(at, next < 0 ? source.length : next));
      if (next < 0) break;
      at = this.readMarkup(source, next);
    }
    if (this.firstSpans.size === 0) this.fail('no element');
    while (this.open.length > 0) {
      this.fail(`<${this.open.at(-1)!.tag}> is not closed`);
      this.closeLast();
    }
  }

  /** Reads what begins with "<" and returns where it ends. */
  private readMarkup(source: string, at: number): number {
    if (source.startsWith('<!--', at)) return this.endOf(source, '-->', at + 4);
    if (source.startsWith('<?', at)) return this.endOf(source, '?>', at + 2);
    if (source.startsWith('<![CDATA[', at)) {
      const end = this.endOf(source, ']]>', at + 9);
      this.content += source.slice(at + 9, Math.max(at + 9, end - 3));
      return end;
    }
    const end = this.endOf(source, '>', at + 1);
    const tag = source.slice(at + 1, end - 1);
    if (tag.startsWith('/')) this.closeElement(tag.slice(1).trim());
    else if (!tag.startsWith('!')) this.openElement(tag);
    return end;
  }

  private endOf(source: string, mark: string, from: number): number {
    const found = source.indexOf(mark, from);
    if (found >= 0) return found + mark.length;
    this.fail(`"${mark}" is missing`);
    return source.length + mark.length;
  }

  private openElement(markup: string): void {
    const tag = /^[^\s/]*/.exec(markup)![0];
    if (tag === '') {
      this.fail('an element without a name');
      return;
    }
    const span = { start: this.content.length, end: this.content.length };
    if (!this.firstSpans.has(tag)) this.firstSpans.set(tag, span);
    if (markup.endsWith('/')) return;
    this.open.push({ tag, span });
    this.openCounts.set(tag, (this.openCounts.get(tag) ?? 0) + 1);
  }

  private closeElement(tag: string): void {
    if (!this.openCounts.get(tag)) {
      this.fail(`</${tag}> closes nothing`);
      return;
    }
    while (this.open.at(-1)!.tag !== tag) {
      this.fail(`<${this.open.at(-1)!.tag}> is not closed`);
      this.closeLast();
    }
    this.closeLast();
  }

  private closeLast(): void {
    const { tag, span } = this.open.pop()!;
    span.end = this.content.length;
    this.openCounts.set(tag, this.openCounts.get(tag)! - 1);
  }

  /** Keeps the first fault: the others mostly follow from it. */
  private fail(error: string): void {
    this.error ??= error;
  }
}
