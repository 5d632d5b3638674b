// The jar with its four gifts while players top up; after the event the gold of the day.
#pragma once

#include "game/controls/CustomButton.h"
#include "game/controls/EventPage.h"
#include "game/modules/midasTouch/MidasTouchBoxItem.h"
#include "kit/List.h"
#include "kit/ProgressBar.h"

namespace game::midasTouch {

/// Raises "awardMidasTouchRequest"; "midasTouchCardRequest" with {gold_num} bubbles up from the gifts.
class MidasTouchView : public EventPage {
protected:
    void initialize() override;
    void commitSelectedData() override;
    void commitData() override;

private:
    void createJar();
    void createTable();
    void createDailyClaim();

    Ref<CustomLabel> period;
    Ref<Container> topUps;
    Ref<ProgressBar> level;
    std::vector<Ref<MidasTouchBoxItem>> gifts;
    Ref<CustomLabel> total;
    const Ref<ListCollection> rows = make<ListCollection>();
    Ref<Container> dailyClaim;
    Ref<Image> daysLeft;
    Ref<CustomButton> claim;
};

}  // namespace game::midasTouch
