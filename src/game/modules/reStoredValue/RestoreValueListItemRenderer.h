// A row of the list: the reward for topping up on a certain number of days. It shows this number, the
// rewards, and a button.
#pragma once

#include "engine/display/Image.h"
#include "game/controls/BaseListItemRenderer.h"
#include "game/controls/CustomButton.h"

namespace game::reStoredValue {

/// Its data is {info, invites}. `info` is the server's record of the day: {day, flag, award}. If `invites` is
/// true, a row that the player has not reached yet has a button that opens the top-up window.
class RestoreValueListItemRenderer : public BaseListItemRenderer {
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
