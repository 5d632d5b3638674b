// The pop-up that presents the gold pack or the ten packs, with buttons for one draw and for ten draws and
// their prices. Each row of the list has such a pop-up, but does not open it: a tap on the row draws at once.
#pragma once

#include "game/controls/windows/RecordPopup.h"
#include "game/records/common/TearPackageData.h"

namespace game::shop {

/// Its data is a TearPackageData. Raises "OnClickOne" and "OnClickTen" for the two buttons.
class TearPackageTips : public RecordPopup {
protected:
    void initialize() override;
    void commitData() override;

private:
    void addRemainingPacks(int drawsLeft);
    void addChoice(const std::string& skin, const std::string& price, const char* event, Point centre);

    Ref<Container> content;
};

}  // namespace game::shop
