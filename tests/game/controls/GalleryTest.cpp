// One page for each kind of control, in all its states: look at them in build/pictures.
#include "engine/Keyboard.h"
#include "game/controls/Boxes.h"
#include "game/controls/Create.h"
#include "game/controls/CustomAlert.h"
#include "game/controls/CustomFlag.h"
#include "game/controls/CustomPopUpManager.h"
#include "game/controls/ErrorTip.h"
#include "game/controls/LoadServiceBar.h"
#include "game/controls/LoadingBar.h"
#include "game/controls/Popup.h"
#include "game/controls/ShareMicroBlog.h"
#include "game/controls/TabWindow.h"
#include "game/controls/WarnTipPopup.h"
#include "game/manager/LayerManager.h"
#include "game/support/GameScreen.h"
#include "kit/ButtonGroup.h"
#include "kit/Check.h"
#include "kit/PageIndicator.h"
#include "kit/PickerList.h"
#include "kit/ProgressBar.h"
#include "kit/TabBar.h"
#include "kit/TextInput.h"

using namespace game;

namespace {

struct Gallery : testing::Test {
    Gallery() { page().add(panel(Panel::PANEL_FIVE), 0, 0, 960, 640); }

    Container& page() { return *LayerManager::scene(); }

    GameScreen screen;
};

}  // namespace

TEST_F(Gallery, Buttons) {
    double y = 20;
    for (const char* style :
         {"blue40", "blue48", "blue80", "red40", "red48", "red80", "yellow40", "yellow48"}) {
        double x = 20;
        page().add(label("font18", style), x, y + 10);
        for (const char* text : {"确定", "购买", "领取全部奖励"}) {
            auto made = page().add(button(style, text), x += 130, y);
            made->setEnabled(x < 200 || x > 300);
        }
        auto wide = page().add(button(style, "按下"), x + 200, y);
        wide->setWidth(120);
        wide->setSelected(true);
        page().add(button(style, "停用"), x + 340, y, 120, 60)->setEnabled(false);
        y += style == std::string("blue80") || style == std::string("red80") ? 92 : 68;
    }
    double x = 900;
    y = 20;
    for (const char* style : {"close", "add", "sub"})
        page().add(button(style), x, y += 70);
    screen.step();
    screen.save("gallery-buttons");
}

TEST_F(Gallery, Panels) {
    const char* styles[] = {"panel_one",       "panel_two",       "panel_three",       "panel_four",
                            "panel_five",      "panel_six",       "panel_SEVEN",       "panel_EIGHT",
                            "panel_NINE",      "panel_TEN",       "panel_ELEVEN",      "panel_TWELVE",
                            "panel_THIRTEEN",  "panel_FOURTEEN",  "panel_FIFTEEN",     "panel_SIXTEEN",
                            "panel_SEVENTEEN", "panel_EIGHTTEEN", "panel_NINETEEN",    "panel_TWENTY",
                            "panel_TWENTYONE", "panel_TWENTYTWO", "panel_TWENTYTHREE", "panel_TWENTYFOUR"};
    int i = 0;
    for (const char* style : styles) {
        auto board = page().add(panel(style), 12 + i % 6 * 157, 12 + i / 6 * 156, 150, 148);
        board->add(label("font18", style + 6), 20, 60);
        ++i;
    }
    screen.step();
    screen.save("gallery-panels");
}

TEST_F(Gallery, LabelsAndSmallControls) {
    double y = 20;
    for (const char* style : {"font18", "font18_bold", "font20", "font20_bold", "font24", "font24_bold",
                              "font32", "font32_bold", "font48", "font48_bold"}) {
        auto line = page().add(label(style, std::string("卡牌对决 ") + style), 20, y);
        line->validate();
        y += line->height() + 8;
    }
    auto paragraph = page().add(label(20, 0xFFE08A,
                                      text("kaifangdengji", 12) + "，每次升级都会奖励<b>银币</b>和<font "
                                                                  "color='#ff6040'>红钻</font>。"),
                                20, 520, 300, 90);
    paragraph->setMarkup(true);
    paragraph->setWrap(true);

    page().add(make<Check>("显示特效"), 560, 20);
    page().add(make<Check>("显示特效", true), 560, 70);
    page().add(make<Check>("不可用", true), 560, 120)->setEnabled(false);

    auto bars = page().add(make<VBox>(10), 560, 170);
    for (const double value : {0.0, 0.02, 0.5, 1.0}) {
        auto bar = bars->add(make<ProgressBar>());
        bar->setSize(340, 24);
        bar->setValue(value);
    }
    auto pages = page().add(make<PageIndicator>(), 560, 320);
    pages->setPageCount(5);
    pages->setSelectedIndex(2);

    page().add(make<TabBar>(), 470, 370)->setLabels({"好友", "申请列表", "邀请"});
    auto menu = page().add(make<ButtonGroup>(), 380, 450);
    menu->setButtonFactory([] { return make<CustomButton>("blue48"); });
    menu->setLabels({"继续", "退出"});
    auto mail = page().add(button("blue48", "邮件"), 800, 20);
    CustomFlag::show(mail.get(), 85, -8, "!");
    screen.step();
    screen.save("gallery-labels-and-small-controls");
}

TEST_F(Gallery, Inputs) {
    const auto input = [&](double x, double y, const char* text, double width = 300, double height = 50) {
        auto input = page().add(make<TextInput>(), x, y, width, height);
        input->setText(text);
        return input;
    };
    input(40, 40, "")->setPrompt("请输入对方名字", 0x8A8078);
    input(40, 110, "小龙女");
    input(40, 180, "secret")->setMasked(true);
    input(40, 250, "不可用")->setEnabled(false);
    input(40, 320, "比输入框更长的文字，只看得见开头的部分");
    input(400, 40, "军团宣言：\n团结友爱，共同进步，每天晚上八点一起攻打世界首领。", 400, 150)
        ->setMultiline(true);
    auto typed = input(400, 250, "小龙");
    typed->focus();
    engine::Keyboard::receiver()->dispatch("composing", "nv");
    screen.step();
    screen.save("gallery-inputs");
}

TEST_F(Gallery, Picker) {
    auto picker = page().add(make<PickerList>(), 40, 40, 130, 45);
    picker->setDataProvider(
        make<ListCollection>(Value::array({"全品质", "普通", "精良", "稀有", "史诗", "传说"})));
    screen.step();
    screen.save("gallery-picker");
    screen.tap(picker);
    screen.save("gallery-picker-open");
}

TEST_F(Gallery, Alerts) {
    CustomAlert::show("确定要退出公会吗？", true);
    screen.step();
    screen.save("gallery-alert-question");
    PopUps::hideAll();
    CustomAlert::alert("背包已满，请先整理背包或在商店购买更多的格子，否则新的奖励会寄到邮箱。");
    screen.step();
    screen.save("gallery-alert-message");
    PopUps::hideAll();
    CustomAlert::show(
        "您的账号在另一台设备上登录，如果这不是您本人的操作，请尽快修改密码，并联系客服。为了安全，您需要重新"
        "登录才能继续游戏。是否现在重新登录？",
        true);
    screen.step();
    screen.save("gallery-alert-long");
    PopUps::hideAll();
    CustomAlert::show("购买成功！");
    screen.step(0.2);
    screen.save("gallery-alert-toast");
    PopUps::hideAll();
    CustomAlertCenter::show(
        "击败守将后<font color='#ffe08a'>三位英雄</font>会加入你的军队，他们在营地里等候。");
    screen.step();
    screen.save("gallery-alert-center");
    PopUps::hideAll();
    CustomAlertTwo::show("是否使用<font color='#ff6040'>50</font>红钻继续？", true, {}, "提示");
    screen.step();
    screen.save("gallery-alert-two");
    PopUps::hideAll();
    LoadServiceBar::instance().show();
    screen.step(1.1);
    screen.save("gallery-busy");
    LoadServiceBar::instance().hide();
}

TEST_F(Gallery, LoadingScreens) {
    auto loading = page().add(make<LoadingBar>());
    loading->setRatio(0.634);
    loading->setTips("同名卡牌可以合成更强的卡牌");
    screen.step(0.3);
    screen.save("gallery-loading");
    loading->dispose();

    auto strip = page().add(make<LoadingAlert>(), 180, 60);
    strip->setRatio(0.4);
    strip->setTips("正在进入战场");
    auto error = make<ErrorTip>();
    CustomPopUpManager::addPopUp(error.get(), nullptr, true);
    error->setData(Value::object({{"title", text("index_duankailianjie")}}));
    screen.step();
    screen.save("gallery-error");
}

TEST_F(Gallery, UtilityPopups) {
    auto ways = make<WarnTipPopup>();
    CustomPopUpManager::show(ways.get());
    ways->setData({"主线关卡 3-5", "公会商店", "每日签到"});
    screen.step();
    screen.save("gallery-ways");
    ways->removeFromParent();

    auto share = make<ShareMicroBlog>();
    CustomPopUpManager::show(share.get());
    auto offer = make<WeiboConfirm>();
    offer->num = 3;
    offer->sivler = 5000;
    offer->content = "我在卡牌对决里抽到了传说卡【赤焰龙王】，快来和我一起战斗吧！";
    share->setData(offer);
    screen.step();
    screen.save("gallery-share");
}

namespace {

struct Board : Popup {
    void initialize() override {
        Popup::initialize();
        setSize(560, 380);
        add(label("font24_bold", "公会捐献"), 40, 30);
        add(panel("panel_three"), 40, 80, 480, 180);
        add(label("font20", "捐献银币可以提升公会等级。"), 60, 100);
        add(button("blue48", "捐献"), 220, 290, 120, 60);
    }
};

struct Page : Control {
    explicit Page(std::string title) : title(std::move(title)) {}
    void initialize() override {
        setSize(900, 520);
        add(label("font32_bold", title), 40, 120);
        add(panel("panel_SEVENTEEN"), 40, 180, 400, 380);
        add(panel("panel_three"), 460, 180, 440, 380);
        add(button("red48", "删除"), 480, 490, 120, 60);
        add(button("blue48", "聊天"), 760, 490, 120, 60);
    }
    std::string title;
};

struct Tabs : TabWindow {
    void initialize() override {
        TabWindow::initialize();
        setChildren({make<Page>("好友"), make<Page>("申请"), make<Page>("高手")});
        setTabBarDataProvider({"好友列表", "申请列表", "高手"});
        setCondition({0, 0, 10});
    }
};

}  // namespace

TEST_F(Gallery, Frames) {
    auto board = make<Board>();
    CustomPopUpManager::show(board.get());
    screen.step();
    screen.save("gallery-popup");
    board->removeFromParent();

    auto tabs = make<Tabs>();
    CustomPopUpManager::show(tabs.get());
    screen.step();
    screen.save("gallery-tab-window");
}

TEST(WideGallery, FullWindow) {
    GameScreen screen(1136, 640);
    auto window = make<FullWindow>();
    CustomPopUpManager::addPopUp(window.get(), LayerManager::fullWindow(), true);
    auto tabs = make<Tabs>();
    screen.step();
    screen.save("gallery-full-window");
    CustomPopUpManager::show(tabs.get());
    screen.step();
    screen.save("gallery-wide-tab-window");
}
