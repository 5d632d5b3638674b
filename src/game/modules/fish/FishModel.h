// The kinds on offer and the tank, as the server last told them.
#pragma once

#include "game/base/Model.h"
#include "game/records/fish/FishData.h"
#include "kit/ListCollection.h"

namespace game::fish {

/// Raises "GetBaseFishInfoResult", "BuyFishFryReturn" and "UpdateFishItem" (after a sale) when the kinds or the tank
/// have changed; "UpdateFishItemTimeRequest" when the server has told how long each fish still grows;
/// "FishSpeedUpResult" with the pid that was fed; "OpenFishRecordResult" with the day's record.
class FishModel : public Model {
public:
    void initialize() override;

    const Ref<kit::ListCollection> allBaseFishCollection = make<kit::ListCollection>();
    std::vector<Ref<FishInfoVO>> allNowFishArray;
    /// False after an answer that never came: fish may have come or gone meanwhile.
    bool isTankKnown = false;

private:
    void onBoxList(const Reply& reply);
    void onBuy(const Reply& reply);
    void replaceTank(const Reply& reply, std::string_view event);
};

}  // namespace game::fish
