// While players can top up for wine, the page shows a jar of wine with boxes of rewards beside it. After
// that, it shows a button for the gold of the day.
#pragma once

#include "game/controls/ActivityPage.h"
#include "game/controls/CustomButton.h"
#include "game/modules/midasTouch/MidasTouchBoxItem.h"
#include "kit/List.h"
#include "kit/ProgressBar.h"

namespace game::midasTouch {

/// Raises "awardMidasTouchRequest" when the player claims the gold of the day. The boxes raise
/// "midasTouchCardRequest" with {gold_num}, which bubbles.
class MidasTouchView : public ActivityPage {
protected:
    void initialize() override;
    void commitSelectedData() override;
    void commitData() override;

private:
    void createJar();
    void createTable();
    void createDailyGoldPage();

    Ref<CustomLabel> periodLabel;
    Ref<Container> topUpPage;
    Ref<ProgressBar> wineBar;
    std::vector<Ref<MidasTouchBoxItem>> rewardBoxes;
    Ref<CustomLabel> wineLabel;
    const Ref<ListCollection> rows = make<ListCollection>();
    Ref<Container> dailyGoldPage;
    /// The sentence that says for how many more days there is gold.
    Ref<Container> daysLeftRow;
    Ref<Image> daysLeftPicture;
    Ref<CustomButton> btnClaim;
};

}  // namespace game::midasTouch
