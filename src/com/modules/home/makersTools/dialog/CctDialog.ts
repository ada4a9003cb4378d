/*
 * Joins a panel of test buttons and boxes to the device's storage, the global switches and other
 * modules. On opening, the boxes are filled from storage and from the configured addresses and
 * content sources. What is typed or chosen there is stored when the matching button is pressed,
 * not before. Labels that show a state are drawn anew after each switch, from the state itself and
 * not from a copy in the dialog.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { GlobalConfig } from '#core/GlobalConfig';
import { RemoteLog } from '#core/log/RemoteLog';
import { EventType } from '#engine/core/EventType';
import { faults } from '#engine/core/faults';
import { engine } from '#engine/Engine';
import { storage } from '#engine/io/Storage';
import { RechargeDataCenter } from '#modules/shop/recharge/RechargeDataCenter';
import { CctPanelUI } from '#res/cmd/CctPanelUI';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { contentSources } from '../contentSources.ts';
import { quietGame } from '../quietGame.ts';
import { testPackedLoading } from '../testPackedLoading.ts';

const addressKey = 'logServerIp';
/** What is left on the device for the app's shell, which starts before the client. */
const shellKeys = { contentUrl: 'cdnurl', isTestDevice: 'forcetest' };
const everything = 3;

/** Tests for whoever has the client in his hands. What they ask for the server judges. */
export class CctDialog extends CctPanelUI {
  protected override initData(): void {
    this.isTopDialog = true;
  }

  protected override initUI(): void {
    this.ipSelectBox.labels = [...ConfigManager.cfg_ip_setCache.keys()].join();
    this.showFrameRate();
    // An empty stored address counts as none, so the first configured one comes back after an
    // empty one was kept.
    this.editBoxIP.text = storage.getItem(addressKey) || this.firstAddress;
    // Reads the box, so the text must be set before.
    this.nameAddress();
    const sources = contentSources();
    this.cdnSelectBox.labels = sources.map(({ name }) => name).join();
    const chosen = sources.findIndex(({ url }) => url === storage.getItem(shellKeys.contentUrl));
    // A stored source that is no longer listed gives -1, which becomes 0, the usual source.
    this.cdnSelectBox.selectedIndex = Math.max(0, chosen);
    this.showDevice();
  }

  /** Selects the name of the typed address. An address of one's own has none, so that each named one can be chosen. */
  private nameAddress(): void {
    const addresses = [...ConfigManager.cfg_ip_setCache.values()].map(({ adress }) => adress);
    // Labels and addresses come from the same map in the same order, so a position in one fits the
    // other; an unknown address gives -1.
    this.ipSelectBox.selectedIndex = addresses.indexOf(this.editBoxIP.text.trim());
  }

  private get firstAddress(): string {
    const [first] = ConfigManager.cfg_ip_setCache.values();
    return first?.adress ?? '';
  }

  protected override addClick(): void {
    this.ipSelectBox.on(EventType.CHANGE, this, this.chooseAddress);
    this.editBoxIP.on(EventType.INPUT, this, this.nameAddress);
    this.addOnClick(this, this.ipportbtn, this.connectLog);
    this.addOnClick(this, this.cdnportbtn, this.keepSource);
    this.addOnClick(this, this.deviceBtn, this.switchDevice);
    this.addOnClick(this, this.payBtn, this.pay);
    this.addOnClick(this, this.guideBtn, this.switchGuide);
    this.addOnClick(this, this.infoBtn, () => this.dispatchEvent(ModuleCommand.OPEN_TEST_INFO_DIALOG));
    this.addOnClick(this, this.resBtn, () => this.dispatchEvent(ModuleCommand.TEST_RES));
    this.addOnClick(this, this.fpsBtn, this.switchFrameRate);
    this.addOnClick(this, this.protoBtn, this.switchMessageLog);
    this.addOnClick(this, this.btnGzip, () => testPackedLoading());
    this.addOnClick(this, this.btnSoundTest, () => this.dispatchEvent(ModuleCommand.OPEN_SOUND_TEST_DIALOG));
    // The error is handed over without being thrown, so the click handler itself ends normally.
    this.addOnClick(this, this.btnError1, () => faults.report(new TypeError('测试报错，请忽略')));
    // Some hosts throw what isn't an error and has no stack.
    this.addOnClick(this, this.btnError2, () => faults.report(String(Math.ceil(Math.random() * 99_999))));
  }

  override onOpen(): void {
    // onClose makes the matching call under the same name.
    quietGame(this.name, true);
  }

  private chooseAddress(): void {
    // nameAddress sets -1 for an address without a name; there is no label to look up then, and
    // the typed text must stay.
    if (this.ipSelectBox.selectedIndex < 0) return;
    const row = ConfigManager.cfg_ip_setCache.get(this.ipSelectBox.selectedLabel);
    if (row) this.editBoxIP.text = row.adress;
    else TipsUtil.showTips('该地址没有配置');
  }

  /**
   * Stores the address before testing it, so an empty one is kept too, but neither turns the log
   * on nor connects.
   */
  private connectLog(): void {
    const address = this.editBoxIP.text.trim();
    RemoteLog.setLogLevel(everything);
    storage.setItem(addressKey, address);
    if (!address) return;
    GlobalConfig.enableLog = true;
    RemoteLog.instance.connect(GlobalConfig.getRemoteLogUrl(address));
  }

  private keepSource(): void {
    // The list is built anew in the order of the labels, so the selected index still picks the
    // same source.
    const { name, url } = contentSources()[this.cdnSelectBox.selectedIndex];
    storage.setItem(shellKeys.contentUrl, url);
    TipsUtil.showTips(`下次启动${name}`);
  }

  private get isTestDevice(): boolean {
    // Only the exact text 'true' counts; a missing or empty entry means no.
    return storage.getItem(shellKeys.isTestDevice) === 'true';
  }

  private switchDevice(): void {
    storage.setItem(shellKeys.isTestDevice, this.isTestDevice ? '' : 'true');
    // The label reads storage again, so this has to follow the write.
    this.showDevice();
  }

  private showDevice(): void {
    this.deviceBtn.label = `当前手机状态:${this.isTestDevice ? '测试机' : '不是测试机'}`;
  }

  private pay(): void {
    // Empty text gives 0 and letters give NaN; neither is above 0, so nothing is sent. "6.5"
    // passes unrounded.
    const amount = Number(this.payTI.text);
    if (amount > 0) RechargeDataCenter.instance.m_payment_recharge_tos(amount);
  }

  private switchGuide(): void {
    GlobalConfig.enableGuide = !GlobalConfig.enableGuide;
    TipsUtil.showTips(GlobalConfig.enableGuide ? '开启引导' : '关闭引导');
  }

  /** Switches the log of messages. That needs the log itself, in which client and server show what they say. */
  private switchMessageLog(): void {
    GlobalConfig.needMonitorSendR = !GlobalConfig.needMonitorSendR;
    // Only ever turns the log on: switching the messages off again leaves it running.
    GlobalConfig.enableLog ||= GlobalConfig.needMonitorSendR;
    TipsUtil.showTips(GlobalConfig.needMonitorSendR ? '开启协议日志' : '关闭协议日志');
  }

  /** Lets the stage always run fast, or rest as usual while nobody touches it. */
  private switchFrameRate(): void {
    // Any mode other than 'fast' counts as resting, so the first press then leads to 'fast'.
    const isFast = engine.stage.frameRate === 'fast';
    engine.stage.frameRate = isFast ? 'mouse' : 'fast';
    this.showFrameRate();
  }

  private showFrameRate(): void {
    this.fpsBtn.label = engine.stage.frameRate === 'fast' ? '关闭高帧率' : '开启高帧率';
  }

  protected override onClose(): void {
    quietGame(this.name, false);
  }
}
