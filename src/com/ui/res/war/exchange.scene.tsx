/*
 * Lays out two teams of six places each, one panel above the other, with heads that can be dragged
 * between them. Places, mark and heads are drawn in that order, so the mark lies over a place but
 * under the heads. Places and heads are children of the popup, not of a side, so all share one set
 * of coordinates.
 */
import { ChosenFrame, DropDown, HeroHead, HeroPlace, Label, PaperBox, Popup, RichText, TextButton } from '../kit.tsx';

/**
 * The step is the height of 262 and a gap of 16. The second panel ends at 92 + 278 + 262 = 632,
 * above the hint at 652.
 */
const panel = { top: 92, height: 262, step: 278 };
/**
 * Six to a row, one row to a side: 0 to 5 are on side A, 6 to 11 on B. Index 7 gives left 46 + 102
 * = 148 and top 92 + 116 + 278 = 486.
 */
const placeAt = (index: number) => ({
  left: 46 + (index % 6) * 102,
  top: panel.top + 116 + Math.floor(index / 6) * panel.step,
});
/**
 * Indexes from 0 to 11, used once for the places and once for the heads, so hero7 starts exactly
 * on place7.
 */
const twelve = Array.from({ length: 12 }, (_, index) => index);

/** One side: which team it shows, how strong that is, and where it stands. */
const Side = ({ side, index }: { side: string; index: number }) => (
  <PaperBox left={26} right={26} top={panel.top + index * panel.step} height={panel.height}>
    <DropDown name={`team${side}`} width={220} left={20} top={18} />
    <Label name={`power${side}Txt`} style="figure" color="number" right={24} top={26} />
    <RichText name={`desc${side}`} style="strong" left={24} top={78} width={560} />
  </PaperBox>
);

/** Heroes change their places in two teams of a war. */
export const WarExchangeDialog = (
  <Popup title="武将互换" width={700} height={800}>
    <Side side="A" index={0} />
    <Side side="B" index={1} />
    {twelve.map((index) => (
      <HeroPlace name={`place${index}`} {...placeAt(index)} />
    ))}
    <ChosenFrame name="mark" size={96} visible={false} mouseEnabled={false} />
    {twelve.map((index) => (
      <HeroHead name={`hero${index}`} {...placeAt(index)} />
    ))}
    <Label name="hintTxt" style="note" text="拖动武将可调整站位，两队武将可互换" centerX={0} top={652} />
    <TextButton name="lineUpBtn" label="布 阵" left={130} bottom={44} />
    <TextButton name="saveBtn" tone="yellow" label="保 存" right={130} bottom={44} />
  </Popup>
);
