import { type CommandId, type Message, moduleOf } from './codec.ts';

/** A declared message, ready to be made or, from a buffer, read. */
interface AnyMessageClass {
  new (source?: object): Message;
  readonly name: string;
  readonly commandId: number;
}

/** The command ids of all answers: m_arena_list_toc becomes ARENA_LIST. */
type Commands<Messages> = {
  readonly [Name in keyof Messages as Name extends `m_${infer Command}_toc`
    ? Uppercase<Command>
    : never]: Messages[Name] extends new () => infer M ? CommandId<M> : never;
};

const answers = new Map<number, AnyMessageClass>();
const requests = new Map<number, AnyMessageClass>();

/** Makes the messages of a module known to the connection and returns their command ids by name. */
export function registerMessages<Messages extends object>(messages: Messages): Commands<Messages> {
  const commands: Record<string, number> = {};
  const taken = new Map<string, string>();
  for (const [name, declared] of Object.entries(messages)) {
    const [, command, direction] = /^m_(.+)_(toc|tos)$/.exec(name) ?? [];
    if (!command) continue;
    const table = direction === 'toc' ? answers : requests;
    const place = `${direction} ${declared.commandId}`;
    if (taken.has(place)) {
      const free = nextFreeModule(messages);
      const advice = `Module ${free} is free, its methods begin at ${128 * free}`;
      throw new Error(`${taken.get(place)} and ${name} have the same numbers. ${advice}`);
    }
    taken.set(place, name);
    table.set(declared.commandId, declared);
    if (direction === 'toc') commands[command.toUpperCase()] = declared.commandId;
  }
  return commands as Commands<Messages>;
}

function nextFreeModule(messages: object): number {
  const commands = Object.values(messages).map(({ commandId = 0 }) => commandId);
  return moduleOf(Math.max(...commands)) + 1;
}

/** What the server means by a command, or nothing when no message has that id. */
export function answerClass(commandId: number): AnyMessageClass | undefined {
  return answers.get(commandId);
}

/** What the client means by a command; a game server asks for it. */
export function requestClass(commandId: number): AnyMessageClass | undefined {
  return requests.get(commandId);
}
