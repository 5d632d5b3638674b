// Pictures of all kinds of controls in all their states.
#include "game/controls/Gallery.h"

#include "engine/Keyboard.h"
#include "game/controls/Boxes.h"
#include "game/controls/CustomFlag.h"
#include "game/controls/Samples.h"
#include "game/controls/windows/CustomAlert.h"
#include "game/controls/windows/CustomPopUpManager.h"
#include "game/controls/windows/ErrorTip.h"
#include "game/controls/windows/LoadServiceBar.h"
#include "game/controls/windows/LoadingBar.h"
#include "game/controls/windows/ShareMicroBlog.h"
#include "game/controls/windows/WarnTipPopup.h"
#include "kit/ButtonGroup.h"
#include "kit/CheckBox.h"
#include "kit/PageIndicator.h"
#include "kit/PickerList.h"
#include "kit/ProgressBar.h"
#include "kit/TabBar.h"
#include "kit/TextInput.h"

using namespace game;

// Runs each test twice, with the parameter as the width of the screen. The prefix is left empty,
// so the names are short, such as Gallery.Buttons/960.
INSTANTIATE_TEST_SUITE_P(, Gallery, testing::Values(960, 1136), testing::PrintToStringParamName());

TEST_P(Gallery, Buttons) {
    double y = 12;
    for (const char* style :
         {"blue40", "blue48", "blue80", "red40", "red48", "red80", "yellow40", "yellow48"}) {
        page().add(label("font18", style), 20, y + 12);
        double x = 110;
        // Places a button at x and moves x on behind it. It refers to x and y themselves, so the
        // next button follows with a gap of 10.
        const auto addButton = [&](const char* words) {
            auto newButton = page().add(button(style, words), x, y);
            // The width depends on the words, so the button must be laid out before its width is
            // read.
            newButton->validate();
            x += newButton->width() + 10;
            return newButton;
        };
        addButton("确定");
        addButton("领取全部奖励");
        addButton("按下")->setSelected(true);
        addButton("停用")->setEnabled(false);
        // The last child of the page is the button that was just added, so its height gives the
        // height of the row. Anything added after it would change the distance to the next row.
        y += page().childAt(page().count() - 1)->height() + 10;
    }
    // The loop adds 70 before it places a button, so the three buttons are at 90, 160 and 230.
    y = 20;
    for (const char* style : {"close", "add", "sub"})
        page().add(button(style), 880, y += 70);
    save("gallery-buttons");
}

TEST_P(Gallery, Panels) {
    const char* styles[] = {"panel_one",       "panel_two",       "panel_three",       "panel_four",
                            "panel_five",      "panel_six",       "panel_SEVEN",       "panel_EIGHT",
                            "panel_NINE",      "panel_TEN",       "panel_ELEVEN",      "panel_TWELVE",
                            "panel_THIRTEEN",  "panel_FOURTEEN",  "panel_FIFTEEN",     "panel_SIXTEEN",
                            "panel_SEVENTEEN", "panel_EIGHTTEEN", "panel_NINETEEN",    "panel_TWENTY",
                            "panel_TWENTYONE", "panel_TWENTYTWO", "panel_TWENTYTHREE", "panel_TWENTYFOUR"};
    int i = 0;
    for (const char* style : styles) {
        // Six panels per row. The last column ends at 12 + 5 * 157 + 150 = 947 and the last of the
        // four rows at 12 + 3 * 156 + 148 = 628, so all 24 fit on the page of 960 by 640.
        auto samplePanel = page().add(panel(style), 12 + i % 6 * 157, 12 + i / 6 * 156, 150, 148);
        // Skips the six letters of "panel_", so the panel shows the rest of its name, such as
        // "one".
        samplePanel->add(label("font18", style + 6), 20, 60);
        ++i;
    }
    save("gallery-panels");
}

TEST_P(Gallery, LabelsAndSmallControls) {
    double y = 20;
    for (const char* style : {"font18", "font18_bold", "font20", "font20_bold", "font24", "font24_bold",
                              "font32", "font32_bold", "font48", "font48_bold"}) {
        // Skips the four letters of "font", so the line shows its size and weight, such as
        // "18_bold".
        auto line = page().add(label(style, std::string("卡牌对决 ") + (style + 4)), 20, y);
        // The lines have different heights, and the next one is placed by the height of this one.
        // It must therefore be laid out first.
        line->validate();
        y += line->height() + 8;
    }
    auto paragraph = page().add(label(20, 0xFFE08A,
                                      text("kaifangdengji", 12) + "，每次升级都会奖励<b>银币</b>和<font "
                                                                  "color='#ff6040'>红钻</font>。"),
                                20, 520, 300, 90);
    // The text contains tags for bold and coloured words, and is too long for one line of 300.
    paragraph->setMarkup(true);
    paragraph->setWrap(true);

    page().add(make<CheckBox>("显示特效"), 560, 20);
    page().add(make<CheckBox>("显示特效", true), 560, 70);
    page().add(make<CheckBox>("不可用", true), 560, 120)->setEnabled(false);

    auto bars = page().add(make<VBox>(10), 560, 170);
    // Covers both ends and a very small value: 0.02 of a bar of 340 is less than 7 wide, which is
    // where a filling with rounded or fixed ends is hardest to draw.
    for (const double value : {0.0, 0.02, 0.5, 1.0}) {
        auto bar = bars->add(make<ProgressBar>());
        bar->setSize(340, 24);
        bar->setValue(value);
    }
    auto pages = page().add(make<PageIndicator>(), 560, 320);
    // The number of pages is set before the selected one. Index 2 is the middle of the five dots.
    pages->setPageCount(5);
    pages->setSelectedIndex(2);

    page().add(make<TabBar>(), 500, 370)->setLabels({"好友", "申请列表", "邀请"});
    auto menu = page().add(make<ButtonGroup>(), 380, 450);
    menu->setButtonFactory([] { return make<CustomButton>("blue48"); });
    menu->setLabels({"继续", "退出"});
    auto mail = page().add(button("blue48", "邮件"), 800, 20);
    CustomFlag::show(mail.get(), 85, -8, "!");
    save("gallery-labels-and-small-controls");
}

TEST_P(Gallery, Inputs) {
    // Adds an input of the usual size unless another is given. Inside the function, "input" is the
    // new control and hides the function's own name.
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
    // Must come before the next line, which sends its letters to the current receiver of the
    // keyboard. They are letters that are still being composed, so the picture shows them together
    // with the finished text.
    typed->focus();
    engine::Keyboard::receiver()->dispatch("composing", "nv");
    save("gallery-inputs");
}

TEST_P(Gallery, Picker) {
    auto picker = page().add(make<PickerList>(), 40, 40, 130, 45);
    picker->setDataProvider(
        make<ListCollection>(Value::array({"全品质", "普通", "精良", "稀有", "史诗", "传说"})));
    save("gallery-picker");
    // The first picture shows the picker closed, this tap opens it for the second.
    screen.tap(picker);
    save("gallery-picker-open");
}

// Each alert is hidden before the next one is shown. Otherwise the pictures would show them on top
// of each other, and save checks the texts of the last pop-up alone.
TEST_P(Gallery, Alerts) {
    CustomAlert::show("确定要退出公会吗？", true);
    save("gallery-alert-question");
    PopUps::hideAll();
    CustomAlert::alert("背包已满，请先整理背包或在商店购买更多的格子，否则新的奖励会寄到邮箱。");
    save("gallery-alert-message");
    PopUps::hideAll();
    // A text of several lines, to show that the window still has room for it and for its buttons.
    CustomAlert::show(
        "您的账号在另一台设备上登录，如果这不是您本人的操作，请尽快修改密码，并联系客服。为了安全，您需要重新"
        "登录才能继续游戏。是否现在重新登录？",
        true);
    save("gallery-alert-long");
    PopUps::hideAll();
    CustomAlert::show("购买成功！");
    // The picture is taken after 0.2 seconds, while the message is on the screen.
    save("gallery-alert-toast", 0.2);
    PopUps::hideAll();
    CustomAlertCenter::show(
        "击败守将后<font color='#ffe08a'>三位英雄</font>会加入你的军队，他们在营地里等候。");
    save("gallery-alert-center");
    PopUps::hideAll();
    CustomAlertTwo::show("是否使用<font color='#ff6040'>50</font>红钻继续？", true, {}, "提示");
    save("gallery-alert-two");
    PopUps::hideAll();
    LoadServiceBar::instance().show();
    save("gallery-busy", 1.1);
    // The bar is a single shared instance, so the test hides it again after its picture.
    LoadServiceBar::instance().hide();
}

TEST_P(Gallery, LoadingScreens) {
    auto loading = LayerManager::scene()->add(make<LoadingBar>());
    loading->setRatio(0.634);
    loading->setTips("同名卡牌可以合成更强的卡牌");
    save("gallery-loading", 0.3);
    // The loading screen lies in the scene beside the page, so it must go before the page is
    // filled for the next picture.
    loading->dispose();

    auto strip = page().add(make<LoadingAlert>(), 180, 60);
    strip->setRatio(0.4);
    strip->setTips("正在进入战场");
    auto error = make<ErrorTip>();
    CustomPopUpManager::addPopUp(error.get(), nullptr, true);
    error->setData({{"title", text("index_duankailianjie")}});
    save("gallery-error");
}

TEST_P(Gallery, UtilityPopups) {
    auto popup = make<WarnTipPopup>();
    CustomPopUpManager::show(popup.get());
    popup->setData({"主线关卡 3-5", "公会商店", "每日签到"});
    save("gallery-ways");
    // Takes the first popup away, so that the second picture shows the share window alone.
    popup->removeFromParent();

    auto share = make<ShareMicroBlog>();
    CustomPopUpManager::show(share.get());
    auto offer = make<WeiboConfirm>();
    // The offer is filled in completely before setData passes it to the window, which is already
    // shown.
    offer->num = 3;
    offer->sivler = 5000;
    offer->content = "我在卡牌对决里抽到了传说卡【赤焰龙王】，快来和我一起战斗吧！";
    share->setData(offer);
    save("gallery-share");
}

TEST_P(Gallery, Frames) {
    auto popup = make<samples::DonatePopup>();
    CustomPopUpManager::show(popup.get());
    save("gallery-popup");
    popup->removeFromParent();

    auto tabs = make<samples::FriendsView>();
    CustomPopUpManager::show(tabs.get());
    save("gallery-tab-window");
}

TEST_P(Gallery, FullWindow) {
    auto window = make<FullWindow>();
    // Names the layer for full windows, where the window belongs, instead of leaving the choice to
    // the manager.
    CustomPopUpManager::addPopUp(window.get(), LayerManager::fullWindow(), true);
    save("gallery-full-window");
}
