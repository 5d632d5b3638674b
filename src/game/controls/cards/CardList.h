// A list of cards: as long as a finger holds one, its tip is shown. Its cells must have holding enabled.
#pragma once

#include "game/controls/BaseListItemRenderer.h"

namespace game {

class CardList : public List {
public:
    explicit CardList(CellFactory factory = nullptr, Ref<Layout> layout = Column{});

    /// "left", "right" or "center".
    virtual const std::string& tipsPosition() const { return position; }
    virtual void setTipsPosition(std::string_view where) { position = where; }

protected:
    virtual void onStartHold(Event& event);
    virtual void onEndHold();

private:
    std::string position = "center";
};

}  // namespace game
