import { EventType } from '../core/EventType.ts';
import { pictures } from '../resource/pictures.ts';
import type { Texture } from '../resource/Texture.ts';
import type { Padding } from '../text/TextControl.ts';
import { Label } from './Label.ts';
import { Skinned } from './Skinned.ts';

/** What the pointer does to a button; the numbers are the places of the states in its picture. */
const State = { Normal: 0, Over: 1, Down: 2 } as const;

/** The picture of another button, and what its words are written in. */
interface GreyLook {
  readonly skin: string;
  readonly labelColors: string;
}

/** A picture to press, with a label on it. */
export class Button extends Skinned {
  private _stateNum = 1;
  private state: number = State.Normal;
  private faces: Texture[] = [];
  private _selected = false;
  private _labelColors = '#ffffff';
  private _labelStrokeColor = '#000000';
  private _text: Label | null = null;
  private _greyLook: GreyLook | null = null;
  private greyFaces: Texture[] = [];
  private isGrayed = false;
  private readonly greyReasons = new Set<object>();
  /** A click turns `selected` on and off. */
  toggle = false;

  constructor(skin = '', label = '') {
    super();
    this.mouseEnabled = true;
    if (skin) this.skin = skin;
    if (label) this.label = label;
  }

  /** How many states the picture holds, one under the other: normal; normal, down; or normal, over, down. */
  get stateNum(): number {
    return this._stateNum;
  }

  set stateNum(value: number) {
    if (value === this._stateNum) return;
    this._stateNum = value;
    this.cutFaces();
    this.showPicture();
    this.sizeChanged();
  }

  /** Shows the pressed state for good: the chosen tab. Setting it is no click. */
  get selected(): boolean {
    return this._selected;
  }

  set selected(value: boolean) {
    if (value === this._selected) return;
    this._selected = value;
    this.showState();
  }

  /** How the button looks while it is grey: with one for all colours, all have the same grey. */
  get greyLook(): GreyLook | null {
    return this._greyLook;
  }

  set greyLook(value: GreyLook | null) {
    if (value === this._greyLook) return;
    this._greyLook = value;
    if (this.gray) this.showGrey();
  }

  override get gray(): boolean {
    return super.gray;
  }

  /** Set by the button's screen. Reasons given to `greyFor` keep the button grey even if this is false. */
  override set gray(value: boolean) {
    this.isGrayed = value;
    this.updateGray();
  }

  /** Greys the button for as long as the reason holds, whatever its screen says. */
  greyFor(reason: object, holds: boolean): void {
    if (holds) this.greyReasons.add(reason);
    else this.greyReasons.delete(reason);
    this.updateGray();
  }

  private updateGray(): void {
    const isGray = this.isGrayed || this.greyReasons.size > 0;
    if (isGray === super.gray) return;
    super.gray = isGray;
    if (this._greyLook) this.showGrey();
  }

  private showGrey(): void {
    this.cutFaces();
    this.showState();
  }

  // ---- label ----

  /** The label itself, for all that the button has no member for. Made when first needed. */
  get text(): Label {
    if (!this._text) {
      this._text = new Label();
      this._text.fontSize = 22;
      this.addChild(this._text);
      this.placeLabel(this._text);
      this.colorLabel();
    }
    return this._text;
  }

  get label(): string {
    return this._text?.text ?? '';
  }

  set label(value: string) {
    if (value || this._text) this.text.text = value;
  }

  /** One colour, or one for each of the states normal, over and down, separated by commas. */
  get labelColors(): string {
    return this._labelColors;
  }

  set labelColors(value: string) {
    this._labelColors = value;
    this.colorLabel();
  }

  /** As `labelColors`. */
  get labelStrokeColor(): string {
    return this._labelStrokeColor;
  }

  set labelStrokeColor(value: string) {
    this._labelStrokeColor = value;
    this.colorLabel();
  }

  get labelStroke(): number {
    return this.text.stroke;
  }

  set labelStroke(value: number) {
    this.text.stroke = value;
  }

  get labelSize(): number {
    return this.text.fontSize;
  }

  set labelSize(value: number) {
    this.text.fontSize = value;
  }

  get labelBold(): boolean {
    return this.text.bold;
  }

  set labelBold(value: boolean) {
    this.text.bold = value;
  }

  /** Room around the label: "top,right,bottom,left". */
  get labelPadding(): string {
    return this.text.padding;
  }

  set labelPadding(value: Padding) {
    this.text.padding = value;
  }

  protected placeLabel(label: Label): void {
    label.align = 'center';
    label.valign = 'middle';
    label.left = label.right = label.top = label.bottom = 0;
  }

  private colorLabel(): void {
    if (!this._text) return;
    const colors = this.greyFaces.length > 0 ? this._greyLook!.labelColors : this._labelColors;
    this._text.color = ofState(colors, this.shownState);
    this._text.strokeColor = ofState(this._labelStrokeColor, this.shownState);
  }

  // ---- states ----

  /** The pointer is followed here and not by listeners, which screens drop all at once when they bind a button anew. */
  override event(type: string, data?: unknown): boolean {
    this.follow(type);
    return super.event(type, data);
  }

  private follow(type: string): void {
    if (type === EventType.CLICK) this.clicked();
    else if (type === EventType.MOUSE_DOWN) this.setState(State.Down);
    else if (type === EventType.MOUSE_OVER || type === EventType.MOUSE_UP) this.setState(State.Over);
    else if (type === EventType.MOUSE_OUT) this.setState(State.Normal);
  }

  /** Runs before the listeners of the click. */
  protected clicked(): void {
    if (!this.toggle) return;
    this.selected = !this.selected;
    this.event(EventType.CHANGE);
  }

  private setState(state: number): void {
    if (state === this.state) return;
    this.state = state;
    this.showState();
  }

  private showState(): void {
    this.showPicture();
    this.colorLabel();
  }

  private get shownState(): number {
    return this._selected ? State.Down : this.state;
  }

  protected override get shown(): Texture | null {
    const { shownState } = this;
    const faces = this.greyFaces.length > 0 ? this.greyFaces : this.faces;
    // With two states the second one is the pressed one.
    const place = faces.length === 2 ? shownState - 1 : shownState;
    return faces[Math.min(Math.max(place, 0), faces.length - 1)] ?? null;
  }

  protected override setPicture(texture: Texture | null): void {
    if (texture === this.source) return;
    this.cutFaces(texture);
    super.setPicture(texture);
  }

  private cutFaces(picture = this.source): void {
    const grey = this.gray && this._greyLook ? pictures.find(this._greyLook.skin) : null;
    this.faces = picture ? cutStates(picture, this._stateNum) : [];
    this.greyFaces = grey ? cutStates(grey, this._stateNum) : [];
  }
}

function cutStates(picture: Texture, count: number): Texture[] {
  if (count <= 1) return [picture];
  const height = picture.height / count;
  return Array.from({ length: count }, (_, index) => picture.cut(0, index * height, picture.width, height));
}

function ofState(colors: string, state: number): string {
  const list = colors.split(',');
  return list[Math.min(state, list.length - 1)];
}
