// The floor as the server last told it, and the player's requests.
//
// Services: "openDownCity", "clickBox" {pos}, "clickNext", "clickHint", "openRank", "buyTimes".
// Raises "openDownCityResult" {floor, box_flag, key_flag, explan}, "createMiddleStone" (the stones have their
// corners), "clickBoxResult" and "openRankResult" with the reply, "stopPlayEffect2" (a dig is answered),
// "clearStone" (the floor is left) and "outDownCity" (the city is about to be closed for its reset).
#pragma once

#include "game/base/Model.h"
#include "game/records/downCity/DownCityAwardValue.h"
#include "game/records/downCity/DownCityBoxValue.h"

namespace game::downCity {

class DownCityModel : public Model {
public:
    static constexpr int COLUMNS = DownCityBoxValue::COLUMNS, ROWS = DownCityBoxValue::ROWS;

    void initialize() override;

    std::vector<Ref<DownCityBoxValue>> flagArr;
    /// The cells of the large stones. Only the corner of each keeps its status.
    std::vector<Ref<DownCityBoxValue>> arrMiddle, arrBig;
    std::vector<Ref<DownCityAwardValue>> arrAward;
    std::vector<Ref<DownCityNextAward>> arrAwardNext;

    int nowFloor = 0;
    /// How many positions the player has bought; each makes the next one dearer.
    int pointOutTimes = 0;
    /// The position that he bought and has not dug yet, from 1; else 0.
    int hintPos = 0;
    int digTimes = 0;
    int buyTimes = 0;
    /// The server says that nothing is left on this floor.
    bool noneAward = false;

    /// Of the next position, in gold.
    int hintPrice() const;

private:
    void onOpened(const Reply& reply);
    void onDug(const Reply& reply);
    void onNextFloor(const Reply& reply);
    void onHint(const Reply& reply);
    void onRanking(const Reply& reply);
    void onDigsBought(const Reply& reply);
    void onReset(const Reply& push);

    void fillFloor(const Value& floor);
    void joinStones(std::vector<Ref<DownCityBoxValue>>& cells, int status, int size);
    /// Null for a position that is on no floor.
    DownCityBoxValue* cellAt(int position) const;
};

}  // namespace game::downCity
