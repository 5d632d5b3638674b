// What the box of a round will hold.
#pragma once

#include "game/controls/windows/Popup.h"
#include "kit/List.h"

namespace game::passFuns {

class BoxAwardCanva : public Popup {
public:
    void liscollect(const Value& entries);

protected:
    void initialize() override;

private:
    const Ref<ListCollection> rewards = make<ListCollection>();
};

}  // namespace game::passFuns
