import type { Material } from 'three';

/** The weights of the colours are those of grey pictures on the stage. */
const grayShader = `#include <colorspace_fragment>
#ifdef GRAY
  gl_FragColor.rgb = vec3( dot( gl_FragColor.rgb, vec3( 0.3086, 0.6094, 0.082 ) ) );
#endif`;

export const isDrawnGray = ({ defines }: Material) => defines?.GRAY !== undefined;

/** Lets a material be drawn without colours. */
export function setGray(material: Material, isGray: boolean): void {
  if (isGray === isDrawnGray(material)) return;
  material.onBeforeCompile = (shader) => {
    shader.fragmentShader = shader.fragmentShader.replace('#include <colorspace_fragment>', grayShader);
  };
  material.defines ??= {};
  if (isGray) material.defines.GRAY = '';
  else delete material.defines.GRAY;
  material.needsUpdate = true;
}
