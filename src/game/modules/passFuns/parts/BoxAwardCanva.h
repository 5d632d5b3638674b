// The pop-up that shows the rewards in the box of a round on the dice board.
#pragma once

#include "game/controls/windows/Popup.h"
#include "kit/List.h"

namespace game::passFuns {

class BoxAwardCanva : public Popup {
public:
    /// Sets the rewards, from the server's list.
    void liscollect(const Value& entries);

protected:
    void initialize() override;

private:
    const Ref<ListCollection> rewards = make<ListCollection>();
};

}  // namespace game::passFuns
