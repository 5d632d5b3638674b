// What players type about guilds: a new guild's name, its manifesto and badge, its texts, a search, an
// invitation. The game takes texts of any length; the server judges them.
#pragma once

#include "game/controls/AddImageLabel.h"
#include "game/controls/CustomLabel.h"
#include "game/controls/friends/FindFriendPopup.h"
#include "game/controls/windows/RecordPopup.h"
#include "game/modules/corps/CorpsModel.h"
#include "game/modules/corps/items/CorpsBadgeItem.h"

namespace game::corps {

/// Asks for a new guild's name. Shows a CorpsPriceVO.
class CorpsCreatePopup : public RecordPopup {
protected:
    void initialize() override;
    void commitData() override;

private:
    void onConfirm();
    void reset();

    Ref<AddImageLabel> tip;
    Ref<TextInput> name;
};

/// Finds guilds by a part of their names, among those that the list has shown.
class CorpsSearchPopup : public FindFriendPopup {
public:
    explicit CorpsSearchPopup(CorpsModel& guild) : guild(guild) {}

protected:
    void createTextInput() override;
    void onConfirmCreateRoomWinHandler() override;

private:
    CorpsModel& guild;
};

class CorpsInvitePopup : public FindFriendPopup {
protected:
    void onConfirmCreateRoomWinHandler() override;
};

/// The second step of founding: a manifesto, and one of eight badges. Closing sends them too.
class CorpsUpdataDesc : public Popup {
public:
    explicit CorpsUpdataDesc(CorpsModel& guild) : guild(guild) {}
    /// {family_name}
    void showFor(const Value& founding);

protected:
    void initialize() override;
    void onTapClose() override;

private:
    void send();
    void onFounded();
    void onRefused();
    void leave();

    CorpsModel& guild;
    Ref<CorpsBadgeItem> badge;
    Ref<CustomLabel> name;
    Ref<TextInput> manifesto;
    Ref<List> presets;
    /// He has had enough of it: a refusal closes it too.
    bool isClosing = false;
};

/// The manifesto for everybody and the notice for members. Shows a CorpsVO.
class CorpsUpdataInnerDescPopup : public RecordPopup {
public:
    explicit CorpsUpdataInnerDescPopup(CorpsModel& guild) : guild(guild) {}

protected:
    void initialize() override;
    void commitData() override;

private:
    Ref<TextInput> addField(std::string_view caption, std::string_view prompt, double y);

    CorpsModel& guild;
    Ref<TextInput> manifesto, notice;
};

}  // namespace game::corps
