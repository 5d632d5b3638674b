// One day: its number, its rewards, and what the player can do about it.
#pragma once

#include "engine/display/Image.h"
#include "game/controls/BaseListItemRenderer.h"
#include "game/controls/CustomButton.h"

namespace game::reStoredValue {

/// Shows {info: the server's {day, flag, award}, invites: whether it leads to the top-up while not reached}.
class RestoreValueListItemRenderer : public BaseListItemRenderer {
public:
    /// Of a day; whatever is above has been claimed.
    enum Flag { NOT_REACHED, DUE };

protected:
    void initialize() override;
    void commitData() override;

private:
    void showDay(int day);

    Ref<Image> words, ten, units;
    Ref<List> rewards;
    Ref<CustomButton> topUp, claim;
};

}  // namespace game::reStoredValue
