const classLine = /^( *)(?:export )?(?:abstract )?class (\w+)(?:<.*?>)?(?: extends (\w+))?/;

/** A field that a screen would set after the hook that has set it already. */
interface LateField {
  readonly file: string;
  readonly line: number;
  readonly text: string;
}

interface ClassOutline {
  readonly name: string;
  readonly base: string | undefined;
  /** The fields that have initialisers. */
  readonly fields: (LateField & { readonly name: string })[];
  readonly setByInitData: Set<string>;
}

/**
 * Finds field initialisers that would wipe out what hooks have stored. The constructor of a view runs all hooks before
 * them: it can have none. That of a dialog runs `initData` only: what this sets, in whichever class of the family, has no
 * initialiser. Takes the sources by file name, and reads them as the formatter leaves them: what belongs to a class is
 * indented by one step.
 */
export function lateFields(sources: ReadonlyMap<string, string>): LateField[] {
  const classes = [...sources].flatMap(([file, source]) => classesOf(file, source.split('\n')));
  const bases = new Map(classes.flatMap(({ name, base }) => (base ? [[name, base]] : [])));
  const lineage = (name = ''): string[] => (name ? [name, ...lineage(bases.get(name))] : []);
  const setters = classes.filter(({ setByInitData }) => setByInitData.size > 0);

  const lateOnesOf = ({ name, fields }: ClassOutline): LateField[] => {
    const [, ...ancestors] = lineage(name);
    if (ancestors.includes('BaseView')) return fields;
    if (!ancestors.includes('BaseDialog')) return [];
    const family = setters.filter((one) => ancestors.includes(one.name) || lineage(one.name).includes(name));
    return fields.filter((field) => family.some(({ setByInitData }) => setByInitData.has(field.name)));
  };
  return classes.filter(({ fields }) => fields.length > 0).flatMap(lateOnesOf);
}

function classesOf(file: string, lines: string[]): ClassOutline[] {
  const classes: ClassOutline[] = [];
  let indent = '';
  let current: ClassOutline | null = null;
  let member = '';
  for (const [index, text] of lines.entries()) {
    const start = classLine.exec(text);
    if (start) {
      indent = start[1];
      current = { name: start[2], base: start[3], fields: [], setByInitData: new Set() };
      classes.push(current);
    } else if (text === `${indent}}`) {
      current = null;
    } else if (current) {
      member = memberAt(`${indent}  `).exec(text)?.[1] ?? member;
      if (fieldAt(`${indent}  `).test(text)) {
        current.fields.push({ file, line: index + 1, text: text.trim(), name: member });
      }
      if (member === 'initData')
        for (const [, name] of text.matchAll(/\bthis\.(\w+) = /g)) current.setByInitData.add(name);
    }
  }
  return classes;
}

const memberAt = (indent: string) => new RegExp(`^${indent}(?:\\w+ )*#?(\\w+)`);

/** An instance's field with its value; or the end of a type that took several lines, and the value. */
const fieldAt = (indent: string) =>
  new RegExp(`^${indent}(?!.*\\bstatic )(?:(?:\\w+ )*#?\\w+!?(?:: .*)?|[}\\])].*) =(?: |$)`);
