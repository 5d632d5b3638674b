// The page with the slot machine that turns hero points into cards.
#pragma once

#include "game/base/View.h"
#include "game/controls/CustomButton.h"
#include "game/controls/CustomLabel.h"

namespace game::shop {

class CreditsExchangeModel;
class MainSlotCanvas;

/// Raises "ClickExchange" when the player pulls the lever or taps the button.
class CreditsExchangeView : public View {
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
    CreditsExchangeModel& exchangeModel() const;

    bool isPulling = false;
    Ref<MainSlotCanvas> mainSlotCanvas;
    Ref<CustomButton> btnStart;
    Ref<CustomLabel> points, cost;
};

}  // namespace game::shop
