// The chosen tech: what it is good for, now and at the next level, and what that costs.
//
// Raises "onClickDonate" with the tech's id when the player wants it raised.
#pragma once

#include "game/modules/corps/items/CorpsTechItems.h"
#include "game/records/corps/CorpsTechsData.h"
#include "kit/List.h"

namespace game::corps {

/// What the next goods level brings to the shop. Takes the table's groups.
class CorpsTechsPopup;

class CorpsTechsItem : public Control {
public:
    CorpsTechsItem();
    ~CorpsTechsItem() override;
    void setData(const CorpsTechVO& tech);

protected:
    void initialize() override;
    void onDispose() override;

private:
    void showEffect(int tech, const CorpsTechsData& level);

    int shown = 0;
    Ref<Image> title;
    Ref<TechPicture> image;
    Ref<CustomLabel> purpose, cost, now, next;
    Ref<CustomButton> goods, upgrade;
    const Ref<CorpsTechsPopup> goodsPopup;
};

}  // namespace game::corps
