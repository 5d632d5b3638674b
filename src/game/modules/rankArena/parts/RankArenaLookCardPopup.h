// The deck with which one of the best defends himself.
#pragma once

#include "game/controls/CustomLabel.h"
#include "game/controls/windows/Popup.h"
#include "kit/List.h"

namespace game::rankArena {

class RankArenaLookCardPopup : public Popup {
public:
    /// Empty until his cards have come.
    void open(const std::string& nickname);
    /// Objects with `cid` and `num`.
    void setLookCardData(const std::vector<Value>& deck);

protected:
    void initialize() override;

private:
    std::string owner;
    Ref<CustomLabel> title;
    Ref<List> list;
    const Ref<ListCollection> cards = make<ListCollection>();
};

}  // namespace game::rankArena
