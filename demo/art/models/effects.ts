/** Effects: shapes that are thrown. They are about 1 wide. */
import { DoubleSide, Group, Mesh, MeshBasicMaterial, type MeshStandardMaterial, Vector3 } from 'three';
import type { ParticleDescription } from '#ui/model3d/ParticleSystem';
import { palette } from '../palette.ts';
import { Clay, type Tones } from './clay.ts';

type Material = MeshBasicMaterial | MeshStandardMaterial;

const sand: Tones = ['#fffaf0', '#f3e4c4', '#cfae7d'];
const steel: Tones = ['#ffffff', '#dfe8ec', '#9fb0b9'];
const flat = () => new MeshBasicMaterial({ vertexColors: true, side: DoubleSide });

/**
 * GLTFExporter writes userData into the extras of the node, so the particle settings travel inside
 * the file beside the mesh they belong to.
 */
function thrown(name: string, clay: Clay, material: Material, particles: ParticleDescription): Mesh {
  const mesh = new Mesh(clay.build(), material);
  mesh.name = name;
  mesh.userData = { particles };
  return mesh;
}

/** A star with long and short points, in the colours of its edge and its middle. */
function star(points: number, edge: string, middle: string): Clay {
  // Corners stand 180 / points degrees apart, outer and inner by turns: a star of 4 has 8 of them,
  // 45 degrees apart, with the inner ones at 0.36 of the size. Sine and cosine lead clockwise from
  // the top, so the list is reversed for patch. That also puts an inner corner first, and patch
  // fans its triangles out from the first: from an outer point they would fill the notches.
  const outline = (size: number) =>
    Array.from({ length: points * 2 }, (_, index) => {
      const [way, radius] = [(index / points) * Math.PI, index % 2 ? size * 0.36 : size];
      // The smaller the star, the nearer it lies to the viewer: size 1.25 gets z 0.01, size 1 gets
      // 0.06 and 0.55 gets 0.15. So the middle covers the edge, and the edge covers the ink.
      return new Vector3(Math.sin(way) * radius, Math.cos(way) * radius, 0.02 * (2 - size)).setZ((1.3 - size) * 0.2);
    }).reverse();
  return new Clay().patch(outline(1.25), palette.ink).patch(outline(1), edge).patch(outline(0.55), middle);
}

/** Somebody fights in there: dust, from which blades and sparks fly. */
export function brawl(material: Material): Group {
  // Spread first into each description, so that later keys win: the blades set a gravity of their
  // own, and the sparks turn facesCamera on.
  const round = { duration: 0.8, births: 0.8, looping: true, gravity: 0, facesCamera: false } as const;
  // These bodies are only about 2 across, so each names its own ink line. The default of 0.85
  // would nearly double them.
  const puff = new Clay().ball({ y: 0, width: 1 }, 0.92, { tones: sand, corners: 12, line: 0.09 }, 7);
  const blade = new Clay().loft(
    [
      { y: -1, width: 0.07 },
      { y: -0.62, width: 0.07 },
      { y: -0.6, width: 0.3, depth: 0.1 },
      { y: -0.5, width: 0.3, depth: 0.1 },
      { y: -0.49, width: 0.15, depth: 0.05 },
      { y: 0.7, width: 0.13, depth: 0.05 },
      { y: 1, width: 0.02, depth: 0.02 },
    ],
    { tones: steel, corners: 8, line: 0.05 },
  );
  return new Group().add(
    thrown('dust', puff, material, {
      ...round,
      count: 34,
      life: [0.45, 0.78],
      size: [0.07, 0.15],
      growth: [0.5, 1, 1.1, 0.9, 0],
      radius: [0.04, 0.3],
      speed: [0.1, 0.4],
      lift: [-0.3, 0.42],
      spin: [-120, 120],
    }),
    thrown('blades', blade, material, {
      ...round,
      count: 6,
      life: [0.5, 0.7],
      size: [0.2, 0.26],
      growth: [0.5, 1, 1, 0.6],
      radius: [0.1, 0.26],
      speed: [0.4, 0.7],
      lift: [0.9, 1.5],
      gravity: 2.4,
      spin: [300, 700],
    }),
    thrown('sparks', star(4, '#ffc02e', '#fff7d6'), flat(), {
      ...round,
      count: 9,
      life: [0.2, 0.34],
      size: [0.1, 0.2],
      growth: [0, 1, 0.8, 0],
      radius: [0.16, 0.46],
      speed: [0, 0.3],
      lift: [-0.6, 1.6],
      spin: [-90, 90],
      facesCamera: true,
    }),
  );
}

/** Lies under every model. */
export function shadow(): Group {
  // Going from +z towards +x, the points run against the clock as seen from above. The disc
  // therefore faces up, and this order must stay, as the material shows front sides only.
  const edge = Array.from({ length: 24 }, (_, index) => {
    const way = (index / 24) * 2 * Math.PI;
    return new Vector3(Math.sin(way) * 0.3, 0, Math.cos(way) * 0.3);
  });
  const material = new MeshBasicMaterial({ vertexColors: true, transparent: true, opacity: 0.28, depthWrite: false });
  // One disc, and both ends of each range are equal, so that nothing about it varies, moves or
  // turns.
  return new Group().add(
    thrown('shadow', new Clay().patch(edge, palette.ink), material, {
      count: 1,
      births: 0,
      duration: 1,
      looping: true,
      life: [2, 2],
      size: [1, 1],
      growth: [1, 1],
      radius: [0, 0],
      speed: [0, 0],
      lift: [0, 0],
      gravity: 0,
      spin: [0, 0],
      facesCamera: false,
    }),
  );
}
