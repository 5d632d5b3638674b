// The kinds of fish that the player can buy, and the fish in his tank, as the server has last sent them.
#pragma once

#include "game/base/Model.h"
#include "game/records/fish/FishData.h"
#include "kit/ListCollection.h"

namespace game::fish {

/// Raises these events:
/// - "GetBaseFishInfoResult": the kinds and the tank were loaded.
/// - "BuyFishFryReturn" and "UpdateFishItem": the tank has changed after a purchase or a sale.
/// - "UpdateFishItemTimeRequest": the server has sent how many more seconds each fish has to grow.
/// - "FishSpeedUpResult": a fish was fed. The data is its pid.
/// - "OpenFishRecordResult": the record of the day has arrived. The data is a FishRecordData.
class FishModel : public Model {
public:
    void initialize() override;

    const Ref<kit::ListCollection> allBaseFishCollection = make<kit::ListCollection>();
    std::vector<Ref<FishInfoVO>> allNowFishArray;
    /// Whether `allNowFishArray` is up to date. False until the tank is loaded, and again if a later request
    /// for the tank gets no reply.
    bool isTankCurrent = false;

private:
    void onBoxList(const Reply& reply);
    void onBuy(const Reply& reply);
    void replaceTank(const Reply& reply, std::string_view event);
};

}  // namespace game::fish
