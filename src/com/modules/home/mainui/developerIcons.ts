import { ModuleCommand } from '#core/constants/ModuleCommand';
import { UrlConfig } from '#core/UrlConfig';
import { EventType } from '#engine/core/EventType';
import { engine } from '#engine/Engine';
import { Image } from '#engine/ui/Image';
import { openScreen } from '#ui/dialogs/openScreen';

const order = 9_000_000;

const icons = [
  { name: 'btnGm', picture: 'gm/gmIcon.png', top: 120, event: ModuleCommand.OPEN_CMD_DIALOG },
  { name: 'cctbtn', picture: 'gm/gmIcon.png', top: 180, event: ModuleCommand.OPEN_CCT_DIALOG },
  { name: 'editorBtn', picture: 'gm/gm_editor.png', top: 250, event: ModuleCommand.OPEN_SKELETON_EDITOR_DIALOG },
];

/** Ways into the developers' tools, at the right edge of the stage. They stay when the main screen is built anew. */
export function addDeveloperIcons(): void {
  for (const { name, picture, top, event } of icons) {
    if (engine.stage.getChildByName(name)) continue;
    const icon = engine.stage.addChild(new Image(UrlConfig.BASE_RES_UI_URL + picture));
    icon.name = name;
    icon.zOrder = order;
    icon.right = 0;
    icon.top = top;
    icon.on(EventType.CLICK, icon, () => openScreen(event));
  }
}
