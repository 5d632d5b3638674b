/*
 * Lays out the options, the account buttons and the links to web pages. A tap on an ordinary
 * option changes the setting at once. Changes to invitations and the micro-blog account leave as
 * events instead, and the controls follow only when SettingController brings the answer back
 * through setInviteEffectData(), setBindingMicroBlogState() or setRemoveMicroBlogState().
 * initialize() creates the controls, and resetSetting() reads their state again each time the
 * window is shown.
 */
#include "game/modules/setting/parts/SettingWin.h"

#include "engine/core/Event.h"
#include "engine/core/Log.h"
#include "game/controls/Create.h"
#include "game/controls/Doors.h"
#include "game/controls/cards/SortWin.h"
#include "game/controls/windows/CustomPopUpManager.h"
#include "game/controls/windows/WebCanvas.h"
#include "game/manager/DataManager.h"
#include "game/manager/GameConfig.h"
#include "game/manager/LayerManager.h"
#include "game/manager/ModuleManager.h"
#include "game/manager/PlatformManager.h"
#include "game/manager/SoundManager.h"
#include "game/modules/setting/SettingModel.h"
#include "game/modules/setting/SettingModule.h"
#include "game/modules/setting/parts/BattleReportInputPopup.h"
#include "game/modules/setting/parts/ModifyUserPassword.h"
#include "game/net/cmd/SettingCmd.h"
#include "game/records/common/SettingData.h"
#include "kit/ScrollContainer.h"

namespace game::setting {

namespace {

constexpr double LEFT_X = 30;
// These sizes decide how the pages fit into their container of 581 x 142. Three buttons and two
// gaps of 77 need 3 * 142 + 2 * 77 = 580. Two rows with their gaps take 2 * (52 + 10) = 124, which
// leaves 18 of the third row visible.
constexpr double PAGES_Y = 356, BUTTON_WIDTH = 142, BUTTON_GAP = 10;
constexpr double BOTTOM_Y = 504;

// Sent as `stype` with both account requests. The same number comes back with the answer, and
// answers for other services are ignored.
constexpr int MICRO_BLOG_SERVICE = 1;

// Connects a setting with its check box. `key` is the name under which DataManager stores the
// setting, and `textKey` selects the caption. Column and row are cells of the grid in
// addCheckBox().
struct Option {
    const char* key;
    const char* textKey;
    int column;
    int row;
};

// The cell in column 0, row 1 stays free here, because initialize() puts the box for refusing
// invitations there.
constexpr Option OPTIONS[] = {
    {"isShowBattleGrid", "setting_zhandougewei", 0, 0},
    {"isShowBlood", "setting_xianshixuecao", 1, 0},
    {"isShowTearEffect", "setting_sibaotexiao", 1, 1},
    {"isEffect", "setting_yinxiao", 0, 2},
    {"isMusic", "setting_yinyue", 1, 2},
    {"isShake", "setting_shake", 0, 3},
    {"isAssistant", "setting_xiaozhushou", 1, 3},
};

}  // namespace

SettingWin::SettingWin()
    : sortWin(make<SortWin>()),
      reportInput(make<BattleReportInputPopup>()),
      modifyUserPassword(make<ModifyUserPassword>()) {
}

SettingWin::~SettingWin() = default;

void SettingWin::initialize() {
    setSize(640, 570);
    add(panel(Panel::PANEL_THREE), 12, 44, 616, 294);
    addOptions();
    refuseInvitationsBox = addCheckBox("setting_jujuemoshengren", 0, 1);
    // A tap must not flip this box by itself. Its tick shows what the server has confirmed, and
    // changes only in setInviteEffectData().
    refuseInvitationsBox->setToggle(false);
    refuseInvitationsBox->onTap(this, &SettingWin::requestInviteChange);
    addAccountButtons();
    addHiddenButtons();
}

// Options -------------------------------------------------------------------------------------------------

Ref<CheckBox> SettingWin::addCheckBox(const char* textKey, int column, int row) {
    // Column 1, row 3 lies at x = 30 + 295 = 325 and y = 58 + 3 * 68 = 262. It ends at 322, still
    // inside the panel, which ends at 338. A fifth row would not fit.
    const auto check = add(make<CheckBox>(text(textKey)), LEFT_X + column * 295, 58 + row * 68, 285, 60);
    check->setName(textKey);
    check->setSkins(Skin(texture("panel15"), {10, 10, 20, 10}));
    check->setFormat(textFormat(22, 0xFFFFFF, true));
    check->setMargins({0, 10, 0, 18});
    return check;
}

void SettingWin::addOptions() {
    for (const Option& option : OPTIONS) {
        const auto check = addCheckBox(option.textKey, option.column, option.row);
        check->setSelected(DataManager::settingData->get(option.key).toBool());
        // The handler belongs to the box, so it holds a plain pointer to it. With a Ref, the box
        // would keep itself alive.
        check->onTap(this,
                     [this, key = option.key, box = check.get()] { changeOption(key, box->isSelected()); });
        optionBoxes[option.key] = check;
    }
}

void SettingWin::changeOption(std::string_view key, bool isOn) {
    // The setting is stored before anybody is told, because updateAssistant() reads it from the
    // same data.
    DataManager::changeSetting(key, isOn);
    if (key == "isEffect" || key == "isMusic") {
        SoundManager::init();
        ModuleManager::tellIfBuilt("scene", "SettingChange");
    } else if (key == "isAssistant") {
        // The model is looked up through ModuleManager and can be null. Then there is no button to
        // update from here.
        if (const auto* settingModel = ModuleManager::model<SettingModel>())
            settingModel->updateAssistant();
    }
}

// Must run after initialize(), which fills optionBoxes. Setting the ticks from the stored data
// also picks up changes made outside this window.
void SettingWin::resetSetting() {
    for (const auto& [key, check] : optionBoxes)
        check->setSelected(DataManager::settingData->get(key).toBool());
    // Checked at each showing and not just once in initialize(), because the list of pages may
    // arrive after the window was built.
    optionBoxes["isAssistant"]->setVisible(areHiddenFeaturesShown() &&
                                           !SettingModule::assistantPage().empty());
    showMicroBlog(DataManager::settingData->isBindingMicroBlog > 0);
}

// Invitations ---------------------------------------------------------------------------------------------

void SettingWin::requestInviteChange() {
    // The box still shows the old state here, so the request asks for the opposite. If it is
    // ticked, FROM_ANYBODY is sent, and the tick disappears when the answer brings that flag back.
    const bool wasRefusing = refuseInvitationsBox->isSelected();
    bubble("setInviteRequest",
           {{"invite_flag", wasRefusing ? SettingCmd::FROM_ANYBODY : SettingCmd::FROM_FRIENDS}});
}

void SettingWin::setInviteEffectData(int flag) {
    // An unknown flag leaves both the stored setting and the box as they were.
    if (flag != SettingCmd::FROM_FRIENDS && flag != SettingCmd::FROM_ANYBODY)
        return;
    DataManager::settingData->isShowInviteEffect = flag == SettingCmd::FROM_FRIENDS;
    // The box is null until initialize() has run. The setting above is stored in either case, and
    // SettingController asks for the flag again when the window is shown.
    if (refuseInvitationsBox)
        refuseInvitationsBox->setSelected(flag == SettingCmd::FROM_FRIENDS);
}

// Accounts ------------------------------------------------------------------------------------------------

void SettingWin::addAccountButtons() {
    // Debug builds put the report button first and move the micro-blog controls by 167, to 197.
    // Their button then covers 255 to 397, which still leaves room before the logout button at
    // 468.
    double left = LEFT_X;
    if (GameConfig::isDebugger) {
        add(button(CustomButton::BLUE40, text("setting_zhanbao")), left, BOTTOM_Y, BUTTON_WIDTH, 52)
            ->onTap(this, &SettingWin::openReportInput);
        reportInput->on("Confirm", this, &SettingWin::playReport);
        left += BUTTON_WIDTH + 25;
    }
    microBlogIcon = add(picture("sina", "scene"), left, BOTTOM_Y + 2);
    const Value account = {{"stype", MICRO_BLOG_SERVICE}, {"content", ""}};
    const auto addButton = [&](const char* textKey, const char* event) {
        return add(button(CustomButton::YELLOW40, text(textKey)), left + 58, BOTTOM_Y, BUTTON_WIDTH, 52)
            ->onTap(this, [this, event, account] { dispatch(event, account); });
    };
    // Both buttons lie at the same place. This works because showMicroBlog() shows at most one of
    // them.
    btnConnectMicroBlog = addButton("setting_binding", "bindingMicroBlog");
    btnDisconnectMicroBlog = addButton("setting_remove", "removeMicroBlog");
    showMicroBlog(DataManager::settingData->isBindingMicroBlog > 0);

    add(button(CustomButton::RED40, text("setting_lingjingzhuxiao")), 468, BOTTOM_Y, BUTTON_WIDTH, 52)
        ->onTap(this, [] {
            log("注销账号！");
            PlatformManager::Logout();
        });
}

void SettingWin::showMicroBlog(bool isBound) {
    // The controls are missing until initialize() has run. Nothing is lost by returning, since
    // addAccountButtons() calls this again with the stored setting.
    if (!microBlogIcon)
        return;
    // If the channel offers no micro-blog, the icon and both buttons stay hidden, whatever the
    // player's account.
    const bool isOffered = PlatformManager::channelData().isweibo != 0;
    microBlogIcon->setVisible(isOffered);
    btnConnectMicroBlog->setVisible(isOffered && !isBound);
    btnDisconnectMicroBlog->setVisible(isOffered && isBound);
}

// Called after the account has been disconnected, so the button for connecting appears. The state
// is passed directly, because SettingController resets the stored setting only after this call.
void SettingWin::setBindingMicroBlogState(int type) {
    if (type == MICRO_BLOG_SERVICE)
        showMicroBlog(false);
}

// The counterpart, called after the account has been connected while the window was open: now the
// button for disconnecting appears.
void SettingWin::setRemoveMicroBlogState(int type) {
    if (type == MICRO_BLOG_SERVICE)
        showMicroBlog(true);
}

// Pages ---------------------------------------------------------------------------------------------------

void SettingWin::setWebButtonData(const std::vector<Ref<SettingConfigData>>& pages) {
    // Three buttons fit in a row. A part of the third row is visible, so that the player notices that he can
    // scroll.
    const auto links =
        add(make<ScrollContainer>(TiledRows{.gap = {77, BUTTON_GAP}}), LEFT_X, PAGES_Y, 581, 142);
    links->setName("webLinks");
    // Each handler copies the Ref, so the page's record stays available for as long as its button
    // can be tapped.
    for (const auto& page : pages)
        links->add(button(CustomButton::BLUE40, page->label), 0, 0, BUTTON_WIDTH, 52)->onTap(this, [page] {
            WebCanvas::show(page->url);
        });
}

// Debug builds --------------------------------------------------------------------------------------------

void SettingWin::openReportInput() {
    if (!CustomPopUpManager::isPopUp(reportInput.get()))
        CustomPopUpManager::addPopUp(reportInput.get(), this);
}

void SettingWin::playReport(Event& event) {
    // Without a key there is nothing to play, so the pop-up stays open for another try.
    if (event.data.toText().empty())
        return;
    ModuleManager::tell("battle", "Report", event.data);
    CustomPopUpManager::removePopUp(reportInput.get());
}

// Hidden buttons ------------------------------------------------------------------------------------------

// Adds buttons that are never visible. The player opens the notices and the customer service from the menu
// "更多", and the window for sorting cards from the deck editor and the alchemy. The game has no way to change
// a password.
void SettingWin::addHiddenButtons() {
    // The buttons may share one position because none of them is visible. They are returned so
    // that the caller can keep those that it needs as members.
    const auto addButton = [this](std::string_view caption, auto onTap) {
        const auto hiddenButton =
            add(button(CustomButton::BLUE40, caption), LEFT_X, PAGES_Y, BUTTON_WIDTH, 52);
        hiddenButton->onTap(this, onTap);
        hiddenButton->setVisible(false);
        return hiddenButton;
    };
    btnSort = addButton("排序", [this] {
        if (!CustomPopUpManager::isPopUp(sortWin.get()))
            CustomPopUpManager::addPopUp(sortWin.get(), this, true);
    });
    addButton(text("setting_gonggao"), [] { ModuleManager::openByName("noticeBoard"); });
    addButton(text("setting_kefu"), [this] { dispatch("OpenServiceRequest"); });
    btnModifyUserPassword = addButton(text("setting_zhanghaoxiugai"), [this] {
        modifyUserPassword->setState(DataManager::account["guest"].toInt());
        CustomPopUpManager::addPopUp(modifyUserPassword.get(), LayerManager::window(), true, true,
                                     CustomPopUpManager::blackOverlayFactory);
    });
}

}  // namespace game::setting
