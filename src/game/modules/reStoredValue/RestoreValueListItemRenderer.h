// A row of the list: the reward for topping up on a certain number of days. It shows this number, the
// rewards, and a button.
#pragma once

#include "engine/display/Image.h"
#include "game/controls/BaseListItemRenderer.h"
#include "game/controls/CustomButton.h"

namespace game::reStoredValue {

/// Its data is {info, invites}. `info` is the server's record of the day: {day, flag, award}. If the player
/// has not reached the day and `invites` is true, the button opens the top-up window.
class RestoreValueListItemRenderer : public BaseListItemRenderer {
public:
    /// Values of `flag`: the player has not reached the day, or he can claim its reward. A higher value means
    /// that he has claimed it.
    enum Flag { NOT_REACHED, DUE };

protected:
    void initialize() override;
    void commitData() override;

private:
    void showDay(int day);

    Ref<Image> dayPicture, tenPicture, unitsPicture;
    Ref<List> rewards;
    Ref<CustomButton> btnTopUp, btnClaim;
};

}  // namespace game::reStoredValue
