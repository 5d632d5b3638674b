// What the player can do with a member of his guild: a little menu beside the row that was tapped.
//
// It goes with a choice, or with a tap elsewhere, and raises "onClickSussec" either way.
#pragma once

#include "game/controls/windows/BaseAlert.h"
#include "game/records/corps/CorpsRecords.h"

namespace game::corps {

class CorpsCheckCanvasItem : public BaseAlert {
public:
    static constexpr double WIDTH = 170;

    CorpsCheckCanvasItem();

    /// The player's own post.
    void setData(int place) { ownPlace = place; }
    void setCorpsCheckData(Ref<CorpsMemberVO> member);
    void close();
    /// Looks at the member's general.
    void inspect();

private:
    struct Choice {
        std::string label;
        std::function<void()> run;
    };
    std::vector<Choice> ownChoices();
    std::vector<Choice> choicesForOther();
    /// Asks first, and then the server.
    Choice request(std::string_view label, std::string_view question, const char* intent, Value data);
    void addVotes(std::vector<Choice>& choices);
    void talk();
    void befriend();

    const Ref<Container> entries = add(make<Container>());
    int ownPlace = 0;
    Ref<CorpsMemberVO> member;
};

}  // namespace game::corps
