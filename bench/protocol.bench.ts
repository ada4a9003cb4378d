/**
 * How fast messages are read and written, against protobuf-es with the same fields and values.
 */
import { create, createFileRegistry, fromBinary, type MessageShape, type Registry, toBinary } from '@bufbuild/protobuf';
import {
  FileDescriptorProtoSchema,
  FieldDescriptorProto_Label as Label,
  FieldDescriptorProto_Type as Type,
} from '@bufbuild/protobuf/wkt';
import * as fight from '#battle/recordMessages';
import { CCMessage } from '#core/net/codec';
import { p_hero, p_kv } from '#core/net/sharedRecords';
import { ByteBuffer } from '#engine/io/ByteBuffer';
import { m_hero_list_toc } from '#modules/heroes/hero/heroMessages';
import { compare, judge } from './compare.ts';

const times = <T>(count: number, make: (index: number) => T): T[] => Array.from({ length: count }, (_, i) => make(i));
const pairs = (count: number) => times(count, (i) => new p_kv({ key: 100 + i, val: 1000 * i }));

function heroes(count: number): m_hero_list_toc {
  const hero_list = times(count, (i) => {
    const hero = new p_hero({ hero_id: 100_000 + i, type_id: 3001, level: 120, star: 9, power: 8e8 + i });
    hero.skill_list = pairs(4);
    Object.assign(hero.fight, { speed: 812, attack: 45_000, hp: 3e10, nat_attrs: pairs(6), ext_attrs: pairs(3) });
    return hero;
  });
  return new m_hero_list_toc({ hero_list });
}

/** Three teams a side, ten rounds each. */
function longFight(): fight.m_fight_start_toc {
  const hurt = (i: number) =>
    new fight.p_fight_hurt({
      group_id: 1,
      effect_id: 70_001,
      src_actor_sn: 1,
      dest_actor_sn: 101 + i,
      hurt_type: 1,
      hurt_val: -5e6,
      dest_val: 9e8,
      params: [2],
    });
  const skill = (i: number) =>
    new fight.p_step_skill({
      skill_id: 300_101,
      play_cnt: 1,
      big_type: 2,
      src_actor_sn: 1 + i,
      jump_actor_sn: 101,
      skill_hurts: times(3, hurt),
      add_buffs: [new fight.p_skill_buff({ uid: 5, buff_type: 12, actor_list: pairs(2) })],
    });
  const step = (i: number) => new fight.p_fight_step({ step: i + 1, src_actor_sn: i, skills: times(2, skill) });
  const round = (i: number) => new fight.p_fight_rnd({ round: i + 1, steps: times(12, step) });
  const actor = (i: number) => new fight.p_fight_actor({ actor_sn: i + 1, type_id: 3001, hp: 3e10, max_hp: 3e10 });
  const turn = (i: number) =>
    new fight.p_fight_turn({
      turn: i + 1,
      left_name: '赵云',
      right_name: '曹操',
      left_actors: times(6, actor),
      right_actors: times(6, actor),
      rounds: times(10, round),
    });
  return new fight.m_fight_start_toc({ match_type: 1, turns: times(3, turn) });
}

/** Fields are called a0, a1 … in the other library, which would rename ours. */
function otherForm(value: unknown): unknown {
  if (Array.isArray(value)) return value.map(otherForm);
  if (!(value instanceof CCMessage)) return value;
  return Object.fromEntries(Object.values(value).map((field, i) => [`a${i}`, otherForm(field)]));
}

/** Describes the records that the message holds, as a .proto file would. */
function describe(message: CCMessage): Registry {
  const types = new Map<string, Map<number, { type: Type; typeName: string; label: Label }>>();
  const visit = (record: CCMessage) => {
    const fields = types.get(record.constructor.name) ?? new Map();
    types.set(record.constructor.name, fields);
    Object.values(record).forEach((value, i) => {
      const label = Array.isArray(value) ? Label.REPEATED : Label.OPTIONAL;
      const parts: unknown[] = Array.isArray(value) ? value : [value];
      for (const part of parts) {
        const isRecord = part instanceof CCMessage;
        if (isRecord) visit(part);
        const number =
          Math.abs(Number(part)) < 2 ** 31 && fields.get(i)?.type !== Type.DOUBLE ? Type.INT32 : Type.DOUBLE;
        const type = isRecord
          ? Type.MESSAGE
          : typeof part === 'string'
            ? Type.STRING
            : typeof part === 'boolean'
              ? Type.BOOL
              : number;
        fields.set(i, { type, typeName: isRecord ? `.${part.constructor.name}` : '', label });
      }
    });
  };
  visit(message);
  const messageType = [...types].map(([name, fields]) => ({
    name,
    field: [...fields].map(([i, field]) => ({ name: `a${i}`, number: i + 1, ...field })),
  }));
  const file = create(FileDescriptorProtoSchema, { name: 'bench.proto', syntax: 'proto3', messageType });
  return createFileRegistry(file, () => undefined);
}

function report(what: string, message: CCMessage): void {
  const Declared = message.constructor as typeof m_hero_list_toc;
  const buffer = new ByteBuffer();
  message.pack(buffer);
  const schema = describe(message).getMessage(Declared.name)!;
  const other = create(schema, otherForm(message) as never) as MessageShape<typeof schema>;
  const otherBytes = toBinary(schema, other);
  if (JSON.stringify(fromBinary(schema, otherBytes)).length < 1000) throw new Error('the other side holds no data');

  const written = compare(
    () => {
      buffer.clear();
      message.pack(buffer);
    },
    () => toBinary(schema, other),
  );
  const read = compare(
    () => {
      buffer.pos = 0;
      Declared.read(buffer);
    },
    () => fromBinary(schema, otherBytes),
  );
  const size = (buffer.length / 1000).toFixed(0);
  console.log(`${what}, ${size} kB, against protobuf-es (at most 1):`);
  console.log(`  writing ${written.ratio.toFixed(2)} (${written.ours.toFixed(2)} ms)`);
  console.log(`  reading ${read.ratio.toFixed(2)} (${read.ours.toFixed(2)} ms)`);
  judge(Math.max(written.ratio, read.ratio) > 1);
}

report('A list of 200 heroes', heroes(200));
report('A long fight', longFight());
