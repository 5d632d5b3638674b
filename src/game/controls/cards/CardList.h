// A list of cards. While the player holds a finger on a card, the list shows its tip. For this, the cells
// must have called setHoldingEnabled(true).
#pragma once

#include "game/controls/BaseListItemRenderer.h"

namespace game {

class CardList : public List {
public:
    explicit CardList(CellFactory factory = nullptr, Ref<Layout> layout = Column{});

    /// Where the tip appears: "left", "right" or "center".
    virtual const std::string& tipsPosition() const { return tipsPosition_; }
    virtual void setTipsPosition(std::string_view newPosition) { tipsPosition_ = newPosition; }

protected:
    virtual void onStartHold(Event& event);
    virtual void onEndHold();

private:
    std::string tipsPosition_ = "center";
};

}  // namespace game
