// The shop for the points that the player gets for turning over cards: loads the articles, and exchanges the
// points for an article.
#pragma once

#include "game/controls/ActivityPage.h"
#include "game/records/flipIntegral/FlipIntegralVO.h"

namespace game::flipIntegral {

class FlipIntegralModel : public ActivityPageModel {
public:
    void initialize() override;

    void exchange(Ref<FlipIntegralVO> article);

private:
    static constexpr const char* EXCHANGE = "getFlipIntegral";

    void onExchanged(const Reply& reply);

    Ref<FlipIntegralVO> requestedArticle;
};

}  // namespace game::flipIntegral
