// The details of the selected tech: its purpose, its effect now and after the next upgrade, and the price of
// that upgrade.
//
// Raises "onClickDonate" with the id of the tech when the player taps the button for the upgrade.
#pragma once

#include "game/modules/corps/items/CorpsTechItems.h"
#include "game/records/corps/CorpsTechsData.h"
#include "kit/List.h"

namespace game::corps {

class CorpsTechsPopup;

class CorpsTechsItem : public Control {
public:
    CorpsTechsItem();
    ~CorpsTechsItem() override;
    void setData(const CorpsTechVO& tech);

protected:
    void initialize() override;

private:
    void showEffect(int tech, const CorpsTechsData& levelRow);

    int techId = 0;
    Ref<Image> title;
    Ref<TechPicture> image;
    Ref<CustomLabel> purpose, cost, currentEffect, nextEffect;
    Ref<CustomButton> btnGoods, btnUpgrade;
    const Ref<CorpsTechsPopup> goodsPopup;
};

}  // namespace game::corps
