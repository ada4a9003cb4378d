const classLine = /^( *)(?:export )?(?:abstract )?class (\w+)(?:<.*?>)?(?: extends (\w+))?/;
const roots = ['BaseView', 'BaseDialog'];

/** A field that a view would set after its set-up hooks had run. */
export interface LateField {
  readonly file: string;
  readonly line: number;
  readonly text: string;
}

/**
 * Finds field initialisers in views and dialogs. The base constructor runs the set-up hooks before them, so they would
 * wipe out what the hooks stored. Takes the sources by file name, and reads them as the formatter leaves them: what
 * belongs to a class is indented by one step.
 */
export function lateFields(sources: ReadonlyMap<string, string>): LateField[] {
  const bases = new Map<string, string>();
  for (const source of sources.values()) {
    for (const line of source.split('\n')) {
      const [, , name, base] = classLine.exec(line) ?? [];
      if (name && base) bases.set(name, base);
    }
  }
  const isView = (name = ''): boolean => name !== '' && (roots.includes(name) || isView(bases.get(name)));
  return [...sources].flatMap(([file, source]) => lateFieldsOf(file, source.split('\n'), isView));
}

function lateFieldsOf(file: string, lines: string[], isView: (name: string) => boolean): LateField[] {
  const found: LateField[] = [];
  let indent = '';
  let field: RegExp | null = null;
  for (const [index, text] of lines.entries()) {
    const start = classLine.exec(text);
    if (start) {
      indent = start[1]!;
      field = isView(start[2]!) ? fieldAt(`${indent}  `) : null;
    } else if (text === `${indent}}`) {
      field = null;
    } else if (field?.test(text)) {
      found.push({ file, line: index + 1, text: text.trim() });
    }
  }
  return found;
}

/** An instance's field with its value; or the end of a type that took several lines, and the value. */
function fieldAt(indent: string): RegExp {
  return new RegExp(`^${indent}(?!.*\\bstatic )(?:(?:\\w+ )*#?\\w+!?(?:: .*)?|[}\\])].*) =(?: |$)`);
}
