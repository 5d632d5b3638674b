// The page with the slot machine that turns hero points into cards.
#pragma once

#include "game/base/View.h"
#include "game/controls/CustomButton.h"
#include "game/controls/CustomLabel.h"
#include "game/modules/shop/creditsExchange/CreditsExchangeModel.h"

namespace game::shop {

class MainSlotCanvas;

/// Raises "ClickExchange" when the player pulls the lever or taps the button.
class CreditsExchangeView : public ViewOf<CreditsExchangeModel> {
public:
    CreditsExchangeView();
    ~CreditsExchangeView() override;

protected:
    void initialize() override;

private:
    void addScenery();
    void addTexts();
    void showPoints();
    void setPulling(bool pulling);
    void pull();
    void onWon(Event& event);
    void onReelStopped();

    bool isPulling = false;
    Ref<MainSlotCanvas> mainSlotCanvas;
    Ref<CustomButton> btnStart;
    Ref<CustomLabel> points, cost;
};

}  // namespace game::shop
