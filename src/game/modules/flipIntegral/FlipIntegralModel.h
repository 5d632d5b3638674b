// The articles, and the exchange of points for one.
#pragma once

#include "game/controls/EventPage.h"

namespace game::flipIntegral {

class FlipIntegralModel : public EventPageModel {
public:
    void initialize() override;

private:
    void onExchanged(const Reply& reply);

    Value articles;
};

}  // namespace game::flipIntegral
