// The page of the weekly exchange.
#pragma once

#include "game/controls/EventPage.h"
#include "game/modules/Buyone/BuyCanvas.h"

namespace game::buyone {

/// Raises "ChangeBuyone".
class BuyView : public EventPage {
public:
    /// Its hours are the same whatever the event says.
    void setSelectedData(Ref<ActivityListData>) override {}

protected:
    void initialize() override;
    void commitData() override { canvas->setData(data()); }

private:
    Ref<BuyCanvas> canvas;
};

}  // namespace game::buyone
