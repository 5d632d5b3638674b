// The menu for a member of the guild. It opens beside the member's row after a tap.
//
// The menu closes after every choice, and after a tap outside of it. It raises "onClickSussec" each time it
// closes.
#pragma once

#include "game/controls/windows/BaseAlert.h"
#include "game/records/corps/CorpsRecords.h"

namespace game::corps {

class CorpsCheckCanvasItem : public BaseAlert {
public:
    static constexpr double WIDTH = 170;

    CorpsCheckCanvasItem();

    /// Sets the office of the player who uses the menu. His choices depend on it.
    void setData(int office) { myOffice = office; }
    void setCorpsCheckData(Ref<CorpsMemberVO> member);
    void close();
    /// Requests the general of the member. A pop-up shows the general when the reply has arrived.
    void inspect();

private:
    struct Choice {
        std::string label;
        std::function<void()> action;
    };
    std::vector<Choice> choicesForMe();
    std::vector<Choice> choicesForOther();
    /// Returns a menu entry that first asks the player to confirm, and then raises `event` on the guild
    /// window. `labelKey` and `questionKey` are language keys.
    Choice makeRequestChoice(std::string_view labelKey, std::string_view questionKey, const char* event,
                             Value data);
    void addVotes(std::vector<Choice>& choices);
    void openPrivateChat();
    void requestFriendship();

    const Ref<Container> entries = add(make<Container>());
    int myOffice = 0;
    Ref<CorpsMemberVO> member;
};

}  // namespace game::corps
