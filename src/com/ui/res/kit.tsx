/**
 * What scenes are made of: the engine's controls in the client's look, and the pieces that repeat on every screen.
 * When three screens share a piece, it joins those of its kind in `kit/`.
 */
export {
  Box,
  CheckBox,
  Clip,
  ComboBox,
  Dialog,
  embedded,
  HBox,
  HScrollBar,
  Image,
  List,
  Radio,
  RadioGroup,
  Sprite,
  TextArea,
  TextInput,
  VBox,
  View,
  VScrollBar,
} from '#scene/markup';
export * from './kit/buttons.tsx';
export * from './kit/controls.tsx';
export * from './kit/game.tsx';
export * from './kit/grounds.tsx';
export * from './kit/measures.ts';
export * from './kit/screens.tsx';
export * from './kit/texts.tsx';
