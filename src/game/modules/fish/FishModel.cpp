/*
 * Turns replies about the aquarium into the shared list of fish kinds and the list of fish in the
 * tank, then raises an event for each change. Data is stored before its event is raised, so
 * listeners can read the model directly. A full load replaces the lists, a purchase only adds
 * fish, and the other changes of the tank go through replaceTank().
 */
#include "game/modules/fish/FishModel.h"

#include <algorithm>

#include "game/manager/DataManager.h"
#include "game/net/cmd/FishCmd.h"

namespace game::fish {

void FishModel::initialize() {
    const ServiceOptions changeOptions{
        .success = SuccessIf::NotZero, .dropsRepeats = true, .reloadService = "openFishBox"};
    addService("openFishBox", FishCmd::FISH_BOX_LIST, &FishModel::onBoxList);
    addRequest("buyFish", FishCmd::BUY_FISH, &FishModel::onBuy, changeOptions);
    addService(
        "sellFish", FishCmd::SELL_FISH, [this](const Reply& reply) { replaceTank(reply, "UpdateFishItem"); },
        changeOptions);
    addService(
        "oneRipe", FishCmd::ONE_KEY_MATURE,
        [this](const Reply& reply) { replaceTank(reply, "UpdateFishItemTimeRequest"); }, changeOptions);
    const auto onFed = [this](const Reply& reply) {
        if (reply.acceptedOrShowRefusal())
            dispatch("FishSpeedUpResult", reply.request["pid"]);
    };
    addService("fishSpeedUp", FishCmd::FEED_SPEED_UP, onFed, changeOptions);
    const auto onRecord = [this](const Reply& reply) {
        if (reply.acceptedOrShowRefusal())
            dispatch("OpenFishRecordResult", reply.value.to<FishRecordData>());
    };
    addService("fishRecord", FishCmd::CHECK_FISH_OUT, onRecord, changeOptions);
    gameEvents().on("BackInGame", this, [this] { request("openFishBox"); });
}

void FishModel::onBoxList(const Reply& reply) {
    const auto box = reply.value.to<FishBoxListData>();
    // Without a box the old lists stay and no event is raised, but the tank no longer counts as
    // current, so opening the window requests it again.
    isTankCurrent = box != nullptr;
    if (!box)
        return;
    if (box->baseFishInfoVO.isArray()) {
        const auto kinds = box->baseFishInfoVO.records<BaseFishInfoVO>();
        DataManager::allBaseFishMap.clear();
        for (const auto& kind : kinds)
            DataManager::allBaseFishMap[kind->fid] = kind;
        allBaseFishCollection->replaceAll(kinds);
    }
    const bool hasTank = box->fishInfoVO.isArray();
    if (hasTank)
        allNowFishArray = box->fishInfoVO.records<FishInfoVO>();
    dispatch("GetBaseFishInfoResult");
    // Must follow the event above: that one makes sprites for new fish but leaves existing
    // countdowns alone, and this one then corrects them.
    if (hasTank)
        dispatch("UpdateFishItemTimeRequest");
}

// The reply contains either the whole tank or only the new fish.
void FishModel::onBuy(const Reply& reply) {
    for (const auto& fish : reply.value["fishInfoVO"].records<FishInfoVO>())
        if (std::ranges::find(allNowFishArray, fish->pid, &FishInfoVO::pid) == allNowFishArray.end())
            allNowFishArray.push_back(fish);
    dispatch("BuyFishFryReturn");
}

// A refused reply changes nothing and raises no event. The caller picks the event, which decides
// whether the view compares the fish or only resets their countdowns.
void FishModel::replaceTank(const Reply& reply, std::string_view event) {
    if (!reply.acceptedOrShowRefusal())
        return;
    // If the tank is empty, the list can be missing.
    allNowFishArray = reply.value["fishInfoVO"].records<FishInfoVO>();
    dispatch(event);
}

}  // namespace game::fish
