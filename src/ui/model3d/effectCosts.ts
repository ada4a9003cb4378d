/*
 * Reckons how much an effect can draw at most and how much memory its textures and shapes take.
 * One record is made for each particle system; the records are then summed field by field and
 * spread into one flat object, beside the memory figure and a line of text for each texture. The
 * effect is only read, so without any systems in sms the level and all sums are 0.
 */
import type { BufferGeometry, MeshBasicMaterial, Texture } from 'three';
import type { Effect3D } from './Effect3D.ts';
import { materialsOf } from './Node3D.ts';

/**
 * What an effect costs: the most particles of each system, the corners of one, and both together; and about how many bytes
 * its pictures and shapes take.
 */
export function costsOf({ sms }: Effect3D): Record<string, unknown> {
  // A system of 34 particles with a shape of 4 corners gives a multiply of 136.
  const systems = sms.map(({ geometry, description }) => {
    const particlescount = description.count;
    const vertexcount = geometry.attributes.position!.count;
    return { particlescount, vertexcount, multiply: particlescount * vertexcount };
  });
  // The products are summed, not made from the other two sums: 2 × 4 and 3 × 10 give 38, while 5 ×
  // 14 would be 70.
  const sum = (name: 'particlescount' | 'vertexcount' | 'multiply') => total(systems.map((system) => system[name]));
  // A material without a map drops out here, as flatMap swallows the empty list. A picture that
  // two materials share stays in the list twice, and so do its bytes.
  const pictures = sms.flatMap(materialsOf).flatMap((material) => (material as MeshBasicMaterial).map ?? []);
  return {
    level: systems.length,
    ...Object.fromEntries(systems.map((system, index) => [`level${index + 1}`, system])),
    toal_particlescount: sum('particlescount'),
    toal_vertexcount: sum('vertexcount'),
    toal_multiply: sum('multiply'),
    about_memory: total([
      ...pictures.flatMap((picture) => [bytesOf(picture), bytesOnCard(picture)]),
      ...sms.map(({ geometry }) => shapeBytes(geometry)),
    ]),
    textures: pictures.map((picture) =>
      [picture.name, picture.width, picture.height, picture.generateMipmaps, bytesOnCard(picture)].join(),
    ),
  };
}

/**
 * Starting at 0 lets an empty list pass; without it reduce would throw.
 */
const total = (values: readonly number[]) => values.reduce((sum, value) => sum + value, 0);

/**
 * Four bytes a pixel: 256 by 256 take 262144, and 349525 on the card with the smaller copies.
 * about_memory adds both figures, for the picture itself and for the card.
 */
const bytesOf = ({ width, height }: Texture) => width * height * 4;

/** Its smaller copies take a third more. */
const bytesOnCard = (picture: Texture) => Math.round(bytesOf(picture) * (picture.generateMipmaps ? 4 / 3 : 1));

/**
 * A shape without an index has null there, which must not get into the list.
 */
const shapeBytes = ({ attributes, index }: BufferGeometry) =>
  total([...Object.values(attributes), ...(index ? [index] : [])].map(({ array }) => array.byteLength));
