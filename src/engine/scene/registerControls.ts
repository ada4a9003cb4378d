/*
 * Enters the engine's control classes in the shared class table, from which buildScene creates
 * nodes by their type. A control that is asked for before registerControls has run is logged as
 * unknown and left out together with its children.
 */
import { Box } from '../ui/Box.ts';
import { Button } from '../ui/Button.ts';
import { CheckBox } from '../ui/CheckBox.ts';
import { Clip } from '../ui/Clip.ts';
import { ComboBox } from '../ui/ComboBox.ts';
import { Component } from '../ui/Component.ts';
import { HBox } from '../ui/HBox.ts';
import { Image } from '../ui/Image.ts';
import { Label } from '../ui/Label.ts';
import { List } from '../ui/List.ts';
import { Panel } from '../ui/Panel.ts';
import { Radio } from '../ui/Radio.ts';
import { RadioGroup } from '../ui/RadioGroup.ts';
import { RichText } from '../ui/RichText.ts';
import { HScrollBar, VScrollBar } from '../ui/ScrollBar.ts';
import { TextArea } from '../ui/TextArea.ts';
import { TextInput } from '../ui/TextInput.ts';
import { VBox } from '../ui/VBox.ts';
import { classes } from './classes.ts';

/**
 * The shorthand makes each imported name the type that scenes must write, so renaming one here
 * breaks the scenes that hold the old name.
 */
const controls = {
  Box,
  Button,
  CheckBox,
  Clip,
  ComboBox,
  Component,
  HBox,
  HScrollBar,
  Image,
  Label,
  List,
  Panel,
  Radio,
  RadioGroup,
  RichText,
  TextArea,
  TextInput,
  VBox,
  VScrollBar,
};

/** Makes the engine's controls known to scenes. */
export function registerControls(): void {
  for (const [name, type] of Object.entries(controls)) classes.register(name, type);
}
