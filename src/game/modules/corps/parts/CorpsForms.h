// The pop-ups in which players enter texts about guilds: the name and the manifesto of a new guild, the texts
// of their own guild, a search, and an invitation. The client does not limit the length of these texts.
#pragma once

#include "game/controls/AddImageLabel.h"
#include "game/controls/CustomLabel.h"
#include "game/controls/friends/FindFriendPopup.h"
#include "game/controls/windows/RecordPopup.h"
#include "game/modules/corps/CorpsModel.h"
#include "game/modules/corps/items/CorpsBadgeItem.h"

namespace game::corps {

/// The first step to found a guild: the player enters its name. Its data is a CorpsPriceVO.
class CorpsCreatePopup : public RecordPopup {
protected:
    void initialize() override;
    void commitData() override;

private:
    void onConfirm();
    void clearInput();

    Ref<AddImageLabel> tip;
    Ref<TextInput> nameInput;
};

/// Searches for guilds by a part of the name, in the last list that the server has sent.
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

/// The second step to found a guild: the player writes a manifesto and chooses one of eight emblems. The form
/// is also sent when the player closes it.
class CorpsUpdataDesc : public Popup {
public:
    explicit CorpsUpdataDesc(CorpsModel& guild) : guild(guild) {}
    /// Opens the form. The data holds the name of the new guild as {family_name}.
    void showFor(const Value& newGuild);

protected:
    void initialize() override;
    void onTapClose() override;

private:
    void submit();
    void onAccepted();
    void onRefused();
    void showMembersPage();

    CorpsModel& guild;
    Ref<CorpsBadgeItem> emblem;
    Ref<CustomLabel> name;
    Ref<TextInput> manifestoInput;
    Ref<List> presetList;
    /// True if the player has closed the form. It then disappears after the server's answer, even after a
    /// refusal.
    bool isClosedByPlayer = false;
};

/// Changes the manifesto, which everybody can read, and the notice for the members. Its data is a CorpsVO.
class CorpsUpdataInnerDescPopup : public RecordPopup {
public:
    explicit CorpsUpdataInnerDescPopup(CorpsModel& guild) : guild(guild) {}

protected:
    void initialize() override;
    void commitData() override;

private:
    Ref<TextInput> addField(std::string_view caption, std::string_view prompt, double y);

    CorpsModel& guild;
    Ref<TextInput> manifestoInput, noticeInput;
};

}  // namespace game::corps
