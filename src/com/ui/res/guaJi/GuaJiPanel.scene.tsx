import { Box, Button, Dialog, embedded, HBox, Image, Label, NightPanel, ProgressBar, TextButton } from '../kit.tsx';

const VipBossEntry = embedded('VipBossEntry', { size: 86 });

/** What a minute brings: icon and amount. */
const Rate = ({ place }: { place: number }) => (
  <Box x={(place % 2) * 136} y={Math.floor(place / 2) * 38} width={130} height={34}>
    <Image name={`txt_img_${place + 1}`} size={34} />
    <Label name={`txt_${place + 1}`} style="night" x={40} y={5} />
  </Box>
);

/** One of the small buttons at the right edge. */
const SideButton = ({ name, skin, place }: { name: string; skin: string; place: number }) => (
  <Button name={name} skin={`guaJi/${skin}.png`} size={84} right={10} bottom={330 + 96 * place} />
);

/**
 * The idle screen: the parade above, and below it what it earns and the way to the next fight. Icons come above the parade,
 * four in a row, and down the right edge.
 */
export const GuaJiPanel = (
  <Dialog width={720} height={1280}>
    <Box name="guaji" width={720} height={980} />
    <NightPanel name="bg" left={-6} right={-6} bottom={-6} height={312} />
    {/* Lower down they would stand before the heroes of the back row. */}
    <VipBossEntry left={10} top={112} notchShare={1} />
    <Box name="goodOnlineBox" size={120} left={106} top={112} notchShare={1} />
    <Box name="goodFightBox" width={270} height={102} left={4} top={254} notchShare={1} />
    <Button name="btnShop" skin="guaJi/btn_shop.png" size={84} left={10} top={254} notchShare={1} visible={false} />
    <SideButton name="guozhanbtn" skin="btn_war" place={3} />
    <SideButton name="btnShow" skin="btn_strong" place={2} />
    <SideButton name="historyBtn" skin="btn_line_up" place={1} />
    <SideButton name="dropOutBtn" skin="btn_drop" place={0} />
    <Box width={720} height={180} bottom={112}>
      <Box name="effBox" x={14} y={-34} width={180} height={146} />
      <ProgressBar name="timeProgressUI" x={16} y={128} width={176} height={24} />
      {/* Its long caption stands beside it: over it, that would hide how far it is filled. */}
      <ProgressBar name="fightProgressUI" x={210} y={8} width={148} height={20} valueX={132} />
      {/* Right above what it yields: the heroes stay on the last pass that they have won. */}
      <Label name="txtTitle" style="strong" color="gold" x={210} y={38} maxWidth={262} />
      <Label name="txtSubTitle" style="night" color="onNightQuiet" fontSize={18} x={210} y={70} />
      <Label style="night" color="onNightQuiet" text="（每分钟）" fontSize={18} x={282} y={70} />
      <Box x={210} y={98} width={270} height={72}>
        {[0, 1, 2, 3].map((place) => (
          <Rate place={place} />
        ))}
      </Box>
      {/* The next thing to do: nothing else on the screen is as large. */}
      <TextButton name="btnFight" tone="yellow" width={226} height={104} labelSize={34} right={10} y={-4} />
      <TextButton name="btnQuickFight" label="快速战斗" width={212} right={17} y={106} />
    </Box>
    {/* Over the chest, whose shine reaches up to it. */}
    <HBox name="entryBox" left={10} bottom={308} height={58} gap={8} align="end" />
  </Dialog>
);
