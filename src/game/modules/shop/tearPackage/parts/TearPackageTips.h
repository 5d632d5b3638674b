// Presents the gold pack or the ten packs, with both ways to draw and their prices.
#pragma once

#include "game/controls/windows/RecordPopup.h"
#include "game/records/common/TearPackageData.h"

namespace game::shop {

/// Shows a TearPackageData. Raises "OnClickOne" and "OnClickTen".
class TearPackageTips : public RecordPopup {
protected:
    void initialize() override;
    void commitData() override;

private:
    void addPromise(int drawsLeft);
    void addChoice(const std::string& skin, const std::string& price, const char* event, Point centre);

    Ref<Container> content;
};

}  // namespace game::shop
