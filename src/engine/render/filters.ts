import { Color, ColorMatrixFilter, defaultFilterVert, GlProgram, Filter as PixiFilter } from 'pixi.js';
import { ColorFilter, type Filter, type GlowFilter } from '../display/Filter.ts';

const made = new WeakMap<Filter, PixiFilter>();

/** The library's form of a filter. Nodes that share a filter share its form too. */
export function filterOf(filter: Filter): PixiFilter {
  let form = made.get(filter);
  if (!form) {
    form = filter instanceof ColorFilter ? colorForm(filter) : glowForm(filter);
    made.set(filter, form);
  }
  return form;
}

function colorForm({ matrix }: ColorFilter): PixiFilter {
  const form = new ColorMatrixFilter({ resolution: 'inherit' });
  // Offsets count from 0 to 255 here, and from 0 to 1 there.
  form.matrix = matrix.map((value, index) => (index % 5 === 4 ? value / 255 : value)) as ColorMatrixFilter['matrix'];
  return form;
}

/**
 * Looks around each point for opaque ones, on rings up to the width of the glow, and lays what it finds below the
 * picture in the glow's colour.
 */
const glowFragment = `
  in vec2 vTextureCoord;
  out vec4 finalColor;

  uniform sampler2D uTexture;
  uniform highp vec4 uInputSize;
  uniform vec4 uInputClamp;
  uniform vec3 uColor;
  uniform vec2 uOffset;
  uniform float uBlur;

  const float rings = 3.0;
  const float rays = 12.0;

  void main() {
    vec2 unit = uInputSize.zw;
    vec2 middle = vTextureCoord - uOffset * unit;
    float found = 0.0;
    float all = 0.0;
    for (float ring = 0.0; ring < rings; ring++) {
      float radius = uBlur * (ring + 0.5) / rings;
      float weight = rings - ring;
      for (float ray = 0.0; ray < rays; ray++) {
        float angle = 6.2831853 * (ray + ring / rings) / rays;
        vec2 place = middle + vec2(cos(angle), sin(angle)) * radius * unit;
        found += weight * texture(uTexture, clamp(place, uInputClamp.xy, uInputClamp.zw)).a;
        all += weight;
      }
    }
    vec4 picture = texture(uTexture, vTextureCoord);
    float glow = min(1.0, 2.0 * found / all);
    finalColor = picture + vec4(uColor, 1.0) * glow * (1.0 - picture.a);
  }
`;

function glowForm({ color, blur, offsetX, offsetY }: GlowFilter): PixiFilter {
  return new PixiFilter({
    glProgram: GlProgram.from({ vertex: defaultFilterVert, fragment: glowFragment, name: 'glow' }),
    resources: {
      glow: {
        uColor: { value: new Float32Array(new Color(color).toRgbArray()), type: 'vec3<f32>' },
        uOffset: { value: new Float32Array([offsetX, offsetY]), type: 'vec2<f32>' },
        uBlur: { value: blur, type: 'f32' },
      },
    },
    padding: Math.ceil(blur + Math.max(Math.abs(offsetX), Math.abs(offsetY))),
    resolution: 'inherit',
  });
}
