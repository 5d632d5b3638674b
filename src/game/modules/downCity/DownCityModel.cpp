/*
 * Keeps one floor of the dig game in step with the server. Each reply to "openDownCity" rebuilds
 * the cells, stones and rewards and then informs the window. Accepted digs, bought hints, bought
 * digs and the way to the next floor do not patch the cells but request the floor again. The hint
 * position outlives such a rebuild, so the handlers must reset it when it no longer applies.
 */
#include "game/modules/downCity/DownCityModel.h"

#include <algorithm>

#include "game/base/Notices.h"
#include "game/controls/Adventures.h"
#include "game/controls/Create.h"
#include "game/controls/items/Rewards.h"
#include "game/net/cmd/DownCityCmd.h"
#include "game/records/downCity/DigRules.h"

namespace game::downCity {

void DownCityModel::initialize() {
    using Cmd = DownCityCmd;
    const ServiceOptions changeOptions{.dropsRepeats = true, .reloadService = "openDownCity"};
    // For the hint and for more digs, which the player pays for. If no answer comes, the notice
    // has to allow for a payment that has gone through.
    const ServiceOptions purchaseOptions{.dropsRepeats = true,
                                         .unansweredNotice = UnansweredNotice::MaybePaid,
                                         .reloadService = "openDownCity"};
    addRequest("openDownCity", Cmd::OPEN_DOWNCITY, &DownCityModel::onOpened,
               {.reloadService = "openDownCity"});
    addService("clickBox", Cmd::DIG_PLAZA, &DownCityModel::onDug, changeOptions);
    addRequest("clickNext", Cmd::ENTER_NEXT, &DownCityModel::onNextFloor, changeOptions);
    addRequest("clickHint", Cmd::CUR_POINT, &DownCityModel::onHint, purchaseOptions);
    addService("openRank", Cmd::GET_PLAZA_ORDER, &DownCityModel::onRanking);
    addRequest("buyTimes", Cmd::BUY_TIMES, &DownCityModel::onDigsBought, purchaseOptions);
    addPush(Cmd::RESET, &DownCityModel::onReset);
}

// Uses the floor and the number of hints from the last floor reply. This is one reason why
// onHint() requests the floor again.
int DownCityModel::hintPrice() const {
    return DigRules::hintPrice(nowFloor, pointOutTimes);
}

// The floor -------------------------------------------------------------------------------------------------

void DownCityModel::onOpened(const Reply& reply) {
    const Value& floor = reply.value;
    buyTimes = floor["buy_num"].toInt();
    // The window draws one picture for each character of this number, so a minus sign must not get
    // into it.
    digTimes = std::max(0, floor["dig_num"].toInt());
    pointOutTimes = floor["point"].toInt();
    // The cells must be new before the lookup below, which checks whether the hinted cell is still
    // closed.
    fillFloor(floor);
    // A hint that the player has bought stays valid until its cell is open, or until he is on another floor.
    const DownCityBoxValue* hintCell = cellAt(hintPos);
    // std::exchange() stores the new floor and returns the old one. If the player goes from floor
    // 3 to floor 4 with hintPos 7, the hint is dropped even if that cell is closed on the new
    // floor.
    const bool isOtherFloor = std::exchange(nowFloor, floor["floor"].toInt()) != floor["floor"].toInt();
    if (isOtherFloor || !hintCell || hintCell->status != DownCityBoxValue::CLOSED)
        hintPos = 0;
    dispatch("openDownCityResult", floor);
    dispatch("createMiddleStone");
}

void DownCityModel::fillFloor(const Value& floor) {
    flagArr.clear();
    // Ids start at 0. A cell that the reply does not list keeps its default values, and an entry
    // with a position outside the floor is ignored.
    for (int id = 0; id < COLUMNS * ROWS; ++id) {
        flagArr.push_back(make<DownCityBoxValue>());
        flagArr.back()->id = id;
    }
    for (const Value& entry : floor["listinfo"])
        if (DownCityBoxValue* cell = cellAt(entry["pos"].toInt())) {
            cell->status = entry["bt"].toInt();
            cell->item_id = entry["rid"].toInt();
            cell->type = entry["rct"].toText();
        }
    if (DownCityBoxValue* newest = cellAt(floor["last_pos"].toInt()))
        newest->isLight = true;
    // Runs after the whole list is read, since a stone can be joined only when its cells have
    // their status. The vectors share the cell objects with flagArr, so a change to COVERED is
    // visible in both.
    joinStones(arrMiddle, DownCityBoxValue::MIDDLE_STONE, 2);
    joinStones(arrBig, DownCityBoxValue::BIG_STONE, 3);
    arrAward = floor["rewardinfo"].records<DownCityAwardValue>();
    arrAwardNext.clear();
    for (const Value& entry : floor["floor_reward"])
        if (const auto award = entry.to<DownCityNextAward>()) {
            award->type = entry["ct"].toText();
            arrAwardNext.push_back(award);
        }
}

// Finds the large stones. The server gives the status of a stone to all its cells. The first of them, row by
// row, is the upper left cell and keeps the status. The other cells become COVERED.
void DownCityModel::joinStones(std::vector<Ref<DownCityBoxValue>>& cells, int status, int size) {
    cells.clear();
    std::ranges::copy_if(flagArr, std::back_inserter(cells),
                         [&](const auto& cell) { return cell->status == status; });
    for (const auto& corner : cells) {
        // An earlier corner may have changed this cell to COVERED in the meantime.
        if (corner->status != status)
            continue;
        const int column = corner->id % COLUMNS, row = corner->id / COLUMNS;
        // The picture of this stone would not fit on the floor, so it is not shown.
        if (column + size > COLUMNS || row + size > ROWS) {
            corner->status = DownCityBoxValue::COVERED;
            continue;
        }
        // Starts at 1 to leave out the corner itself. With size 2, index 1 is the cell to the
        // right, 2 the cell below and 3 the cell diagonally below.
        for (int partIndex = 1; partIndex < size * size; ++partIndex) {
            DownCityBoxValue& covered = *flagArr[corner->id + partIndex / size * COLUMNS + partIndex % size];
            if (covered.status == status)
                covered.status = DownCityBoxValue::COVERED;
        }
    }
}

// Position 1 is flagArr[0]. Position 0, which hintPos uses for "no hint", gives null, and so does
// any position before the first floor has arrived.
DownCityBoxValue* DownCityModel::cellAt(int position) const {
    return position >= 1 && position <= static_cast<int>(flagArr.size()) ? flagArr[position - 1].get()
                                                                         : nullptr;
}

// What the player does --------------------------------------------------------------------------------------

void DownCityModel::onDug(const Reply& reply) {
    if (reply.acceptedOrShowRefusal()) {
        // Cleared before the events go out, because "stopPlayEffect2" makes the window place the
        // hint marker again from hintPos.
        if (reply.request["pos"].toInt() == hintPos)
            hintPos = 0;
        dispatch("clickBoxResult", reply.value);
        request("openDownCity");
    }
    // Sent after a refusal, too. Otherwise the hoe would stay on the cell.
    dispatch("stopPlayEffect2");
}

void DownCityModel::onNextFloor(const Reply& reply) {
    hintPos = 0;
    dispatch("clearStone");
    request("openDownCity");
    Value rewards = Value::array();
    for (const Value& entry : reply.value["rewardinfo"]) {
        // Only the number of a card can be in the field "item_num" instead of "num".
        const bool usesItemNum = entry["ct"].toText() == "card" && entry["item_num"].toInt() > 0;
        // A card with item_num 3 gives 3, whereas an item uses "num" even if it has an "item_num".
        const Value number = entry[usesItemNum ? "item_num" : "num"];
        rewards.append({{"type", entry["ct"]}, {"id", entry["id"]}, {"num", number}});
    }
    showRewards(rewardsOf(rewards), text("downCity_nextAward"));
}

void DownCityModel::onHint(const Reply& reply) {
    // A position outside the floor counts as no hint.
    hintPos = cellAt(reply.value["position"].toInt()) ? reply.value["position"].toInt() : 0;
    request("openDownCity");
}

void DownCityModel::onRanking(const Reply& reply) {
    if (reply.acceptedOrShowRefusal())
        dispatch("openRankResult", reply.value);
}

void DownCityModel::onDigsBought() {
    showNotice("smithy_goumaichenggong");
    request("openDownCity");
}

void DownCityModel::onReset(const Reply& push) {
    // Only the first entry of the push is examined, and both its type and its value must match.
    const Value first = push.value["list"][0];
    if (first["type"].toInt() != AdventureFlag::DOWN_CITY ||
        first["value"].toInt() != AdventureFlag::RESETTING)
        return;
    // After the reset, the treasures are in other cells.
    hintPos = 0;
    dispatch("outDownCity");
}

}  // namespace game::downCity
