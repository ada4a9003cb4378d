import { Button, grids, Image, Label, ListArea, NightPanel, RichText, TextButton, View } from '../kit.tsx';

/** A team at a glance: its strongest hero, what it does, and how long it has to rest. */
export const WarTeamInfoItem = (
  <View width={104} height={126}>
    <Image name="heroBg" width={88} height={88} x={8} />
    <Image name="headImg" width={78} height={78} x={13} y={5} />
    <Image name="btnAdd" skin="common/add.png" width={44} height={44} x={30} y={22} visible={false} />
    <Image name="lockIcon" skin="common/city_lock.png" width={52} height={52} x={26} y={14} visible={false} />
    <Image name="selectItem" skin="common/img_4.png" width={96} height={96} x={4} y={-4} visible={false} />
    <NightPanel name="markBg" x={8} y={56} width={88} height={32} sizeGrid={grids.night} visible={false} />
    <Label name="markTxt" style="picture" fontSize={18} width={104} align="center" y={61} />
    <TextButton name="cheHuibtn" label="撤 回" size="small" width={88} height={34} x={8} y={54} visible={false} />
    <RichText name="descTxt" style="picture" fontSize={18} width={124} x={-10} y={94} align="center" />
  </View>
);

/** The player's teams at the foot of a war's map. */
export const WarTeamView = (
  <View width={720} height={150}>
    <NightPanel left={0} right={0} top={0} bottom={-8} sizeGrid={grids.night} alpha={0.9} mouseEnabled />
    <ListArea name="tampList" x={6} y={14} width={630} height={130} />
    <Button name="lineBtn" skin="war/btn_line.png" width={64} height={64} right={8} top={10} />
    <Button name="exchangeBtn" skin="war/btn_exchange.png" width={64} height={64} right={8} top={78} />
  </View>
);
