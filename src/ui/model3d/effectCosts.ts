import type { MeshBasicMaterial } from 'three';
import type { Effect3D } from './Effect3D.ts';
import { materialsOf } from './Node3D.ts';

/** What an effect costs the graphics card: the most particles of each system, the corners of one, and both together. */
export function costsOf({ sms }: Effect3D): Record<string, unknown> {
  const systems = sms.map(({ geometry, description }) => {
    const [particlescount, vertexcount] = [description.count, geometry.attributes.position!.count];
    return { particlescount, vertexcount, multiply: particlescount * vertexcount };
  });
  const sum = (name: 'particlescount' | 'vertexcount' | 'multiply') =>
    systems.reduce((total, system) => total + system[name], 0);
  const pictures = sms.flatMap(materialsOf).flatMap((material) => (material as MeshBasicMaterial).map ?? []);
  return {
    level: systems.length,
    ...Object.fromEntries(systems.map((system, index) => [`level${index + 1}`, system])),
    toal_particlescount: sum('particlescount'),
    toal_vertexcount: sum('vertexcount'),
    toal_multiply: sum('multiply'),
    textures: pictures.map(({ name, width, height }) => [name, width, height].join()),
  };
}
