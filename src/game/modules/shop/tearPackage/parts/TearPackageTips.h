// The pop-up that presents the gold pack or the ten packs. It has a button that opens one pack and a button
// that opens ten packs, with their prices. The pop-up is never shown at the moment, because a tap on a row of
// the list opens the pack at once.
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
    void addRemainingPacks(int purchasesLeft);
    void addChoice(const std::string& skin, const std::string& price, const char* event, Point centre);

    Ref<Container> content;
};

}  // namespace game::shop
