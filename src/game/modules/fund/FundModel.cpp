#include "game/modules/fund/FundModel.h"

#include <algorithm>

#include "game/base/Notices.h"
#include "game/manager/DataManager.h"
#include "game/manager/ModuleManager.h"
#include "game/net/cmd/FundCmd.h"
#include "game/records/common/UserData.h"
#include "game/records/fund/FundData.h"

namespace game::fund {

namespace {

// Removes the fund's button from the welfare window, because all rewards of the fund have been claimed.
void hideFundButton() {
    if (Value welfareEntries = DataManager::userData->activity_reward["list"]; welfareEntries.size() > 1)
        welfareEntries.setItem(1, 0);
    ModuleManager::tellIfBuilt("award", "changeBtn");
}

}  // namespace

void FundModel::initialize() {
    addRequest("openFundResult", FundCmd::GROW_OPEN_TREASURE, &FundModel::onOpen);
    addRequest("getGrowTreasure", FundCmd::GET_GROW_TREASURE, &FundModel::onBoughtOrClaimed,
               {.result = ResultAt::TopLevel, .dropsRepeats = true, .reloadService = "openFundResult"});
}

// If the server refuses, only shows the reason. The reply has no rows then, which would look as if all
// rewards had been claimed.
void FundModel::onOpen(const Reply& reply) {
    std::vector<Ref<FundData>> rows;
    for (const Value& entry : reply.value["list"]) {
        rows.push_back(make<FundData>());
        rows.back()->openLv = entry["level"].toInt();
        rows.back()->reward = entry["gold"].toText();
        rows.back()->status = entry["status"].toInt();
    }
    collection->replaceAll(rows);
    isBuy = reply.value["get"].toInt() == 1;
    dispatch("openFundResult");
    if (std::ranges::all_of(rows, [](const auto& row) { return row->status == FundData::STATUS_GAIN; }))
        hideFundButton();
}

void FundModel::onBoughtOrClaimed(const Reply& reply) {
    request("openFundResult");
    showMessageOf(reply);
}

}  // namespace game::fund
