// The activity page on which the player can exchange points for an item every Sunday.
#pragma once

#include "game/controls/ActivityPage.h"
#include "game/modules/Buyone/BuyCanvas.h"

namespace game::buyone {

/// Raises "ChangeBuyone" when the player exchanges his points.
class BuyView : public ActivityPage {
public:
    /// Does nothing: the page needs no data of the activity, and its text for the period never changes.
    void setSelectedData(Ref<ActivityListData>) override {}

protected:
    void initialize() override;
    void commitData() override { canvas->setData(data()); }

private:
    Ref<BuyCanvas> canvas;
};

}  // namespace game::buyone
