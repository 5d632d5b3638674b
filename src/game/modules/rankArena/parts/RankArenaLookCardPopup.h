// The pop-up with the defence deck of one of the best players on the ladder.
#pragma once

#include "game/controls/CustomLabel.h"
#include "game/controls/windows/Popup.h"
#include "kit/List.h"

namespace game::rankArena {

class RankArenaLookCardPopup : public Popup {
public:
    /// Opens the pop-up without cards. setLookCardData() adds them when the server has sent them.
    void open(const std::string& nickname);
    /// `deck` contains objects with `cid` and `num`.
    void setLookCardData(const std::vector<Value>& deck);

protected:
    void initialize() override;

private:
    std::string ownerName;
    Ref<CustomLabel> lblTitle;
    Ref<List> list;
    const Ref<ListCollection> cards = make<ListCollection>();
};

}  // namespace game::rankArena
