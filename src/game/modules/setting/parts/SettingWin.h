// The panel with the options. An option changes at once, and is stored on the device. Two options are stored
// by the server: whether strangers may invite the player, and the connected micro-blog account. The panel
// shows them as the server reports them.
#pragma once

#include "game/controls/CustomButton.h"
#include "game/records/setting/SettingConfigData.h"
#include "kit/CheckBox.h"

namespace game {
class SortWin;
}

namespace game::setting {

class BattleReportInputPopup;
class ModifyUserPassword;

/// Raises these events when the player wants something:
/// - "setInviteRequest" with {invite_flag}, an event that bubbles: allow or refuse invitations from strangers
/// - "bindingMicroBlog" and "removeMicroBlog" with {stype, content}: connect or disconnect the account
/// - "OpenServiceRequest": show how to reach the customer service
class SettingWin : public Control {
public:
    SettingWin();
    ~SettingWin() override;

    /// Shows the current values of the options again, because other screens change some of them too.
    void resetSetting();
    /// Shows whether strangers may invite the player. 1 means that they may, 2 that they may not. Other
    /// values are ignored.
    void setInviteEffectData(int flag);
    /// Shows the button that connects a micro-blog account, because the player's account was disconnected.
    /// `type` is the number of the micro-blog service; only service 1 exists, and other numbers are ignored.
    void setBindingMicroBlogState(int type);
    /// Shows the button that disconnects the micro-blog account, because the player has connected one.
    void setRemoveMicroBlogState(int type);
    /// Adds a button for each web page.
    void setWebButtonData(const std::vector<Ref<SettingConfigData>>& pages);

    const Ref<SortWin> sortWin;
    Ref<CustomButton> btnSort, btnModifyUserPassword;

protected:
    void initialize() override;

private:
    Ref<CheckBox> addCheckBox(const char* textKey, int column, int row);
    void addOptions();
    void changeOption(std::string_view key, bool isOn);
    void addAccountButtons();
    void addHiddenButtons();
    void requestInviteChange();
    void showMicroBlog(bool isBound);
    void openReportInput();
    void playReport(Event& event);

    /// The check boxes, by the names of their options in the settings.
    std::map<std::string_view, Ref<CheckBox>> optionBoxes;
    Ref<CheckBox> refuseInvitationsBox;
    Ref<Image> microBlogIcon;
    Ref<CustomButton> btnConnectMicroBlog, btnDisconnectMicroBlog;
    Ref<BattleReportInputPopup> reportInput;
    Ref<ModifyUserPassword> modifyUserPassword;
};

}  // namespace game::setting
