import { box, btn, button, checkBox, img, input, rich, txt, view } from '#view'
import { logo } from '../start/loadingView.view'

const loading = (name: string) => `resources/ui/loadingView/loadingView/${name}.png` as const
const round = <const Name extends string>(name: Name, picture: string) =>
  btn(name, 84, 84,
    img('bg', loading(picture), 84, 84))

// The upper block stands where the loading view has it: nothing jumps when one gives way to the other.
export default view('loginIIPanel',
  box('', 720, 1280,
    box('up', 720, 420,
      img('jiazaiyeLOGO', 'resources/ui/loadingView/logo.png', logo.w, logo.h).cx().top(96),
      txt('versionLabel', '', 'hud', 300).at(20, 150).hide(),
      btn('shilingtishi', 88, 108,
        img('bg', loading('age'), 88, 108),
      ).at(20, 30),
      round('cleanBtn', 'clean').right(20).top(34),
      round('kefuBtn', 'kefu').right(20).top(134),
    ).through(),
    box('down', 720, 440,
      img('bg1', 'plate', 360, 44).cx(),
      txt('timeLabel', '', 'num', 340).font({ size: 23 }).cx().top(6),
      box('chooseSever', 500, 176,
        btn('severBg', 500, 68,
          img('bg', 'plate', 500, 68)),
        txt('serverLabel', '', 'heading', 330).font({ size: 28, ow: 4 }).at(16, 16),
        button('changeBtn', 'blue', '换区', 120, 'small').at(372, 7),
        button('enterBtn', 'green', '进入游戏', 360, 'large').cx().top(82),
      ).cx().top(50),
      box('loginLayer', 500, 176,
        img('', 'hollow', 500, 68),
        input('accountInput', '请输入账号', 460, 52, 'name').at(20, 8),
        button('loginBtn', 'green', '登录', 360, 'large').cx().top(82),
      ).cx().top(50).hide(),
      checkBox('checkBg', 'check_box', 34, 36).at(124, 234),
      img('checkGou', 'icon_gou', 36, 33).at(126, 231),
      rich('linkLabel',
        "<a href='tongyi'>我已阅读并同意</a><a href='xieyi'><font color=#ffe08a>《用户协议》</font></a>和<a href='yinshi'><font color=#ffe08a>《隐私政策》</font></a>",
        480, 'hud', 34).font({ size: 21 }).at(168, 235),
      rich('version', '', 600, 'hud', 28).font({ align: 'center' }).size(600, 60).at(60, 356),
    ).at(0, 850).through(),
  ).through())
