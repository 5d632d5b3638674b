// The options themselves. A tap takes effect at once and is kept for the next run; the refusal of invitations
// and the micro-blog lie with the server, so what is shown of them follows its replies.
#pragma once

#include "game/controls/CustomButton.h"
#include "game/records/setting/SettingConfigData.h"
#include "kit/Check.h"

namespace game {
class SortWin;
}

namespace game::setting {

class BattleReportInputPopup;
class ModifyUserPassword;

/// Raises "setInviteRequest" (bubbling, with `invite_flag`), "bindingMicroBlog" and "removeMicroBlog" (with
/// `stype`), and "OpenServiceRequest".
class SettingWin : public Control {
public:
    SettingWin();
    ~SettingWin() override;

    /// Shows the options as they are now: other screens change some of them too.
    void resetSetting();
    /// 2 when strangers may not invite the player, 1 when they may; anything else changes nothing.
    void setInviteEffectData(int flag);
    // What happened to an account of this kind. The only kind there is is 1.
    void setBindingMicroBlogState(int type);
    void setRemoveMicroBlogState(int type);
    /// A button for each page.
    void setWebButtonData(const std::vector<Ref<SettingConfigData>>& pages);

    const Ref<SortWin> sortWin;
    Ref<CustomButton> btnSort, btnModifyUserPassword;

protected:
    void initialize() override;

private:
    Ref<Check> addCheck(const char* words, int column, int row);
    void addOptions();
    void changeOption(std::string_view key, bool isOn);
    void addAccountButtons();
    void addUnseenButtons();
    void askForInvitations();
    void showMicroBlog(bool isBound);
    void openReportInput();
    void playReport(Event& event);

    /// By the name of their option.
    std::map<std::string_view, Ref<Check>> options;
    Ref<Check> refusal;
    Ref<Image> microBlogIcon;
    Ref<CustomButton> btnBinding, btnRemove;
    Ref<BattleReportInputPopup> reportInput;
    Ref<ModifyUserPassword> modifyUserPassword;
};

}  // namespace game::setting
