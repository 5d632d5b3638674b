// Stores the current floor of the underground city, as the server has last sent it, and sends the player's
// requests.
//
// Services: "openDownCity", "clickBox" {pos}, "clickNext", "clickHint", "openRank" and "buyTimes".
// Events:
// - "openDownCityResult": the floor, as {floor, box_flag, key_flag, explan}.
// - "createMiddleStone": the large stones are known, too. This event always follows "openDownCityResult".
// - "clickBoxResult" and "openRankResult": the reply to a dig, and to the request for the ranking.
// - "stopPlayEffect2": a dig has succeeded or failed.
// - "clearStone": the player leaves the floor.
// - "outDownCity": the city has just closed for its daily reset.
#pragma once

#include "game/base/Model.h"
#include "game/records/downCity/DownCityAwardValue.h"
#include "game/records/downCity/DownCityBoxValue.h"

namespace game::downCity {

class DownCityModel : public Model {
public:
    static constexpr int COLUMNS = DownCityBoxValue::COLUMNS, ROWS = DownCityBoxValue::ROWS;

    void initialize() override;

    /// The cells of the floor, row by row.
    std::vector<Ref<DownCityBoxValue>> flagArr;
    /// The cells under the stones that cover 2 by 2 cells. Only the upper left cell of a stone has the status
    /// of the stone. Its other cells are COVERED.
    std::vector<Ref<DownCityBoxValue>> arrMiddle;
    /// The same for the stones that cover 3 by 3 cells.
    std::vector<Ref<DownCityBoxValue>> arrBig;
    /// The treasures of this floor, both the hidden ones and those that the player has found.
    std::vector<Ref<DownCityAwardValue>> arrAward;
    /// The rewards that the player gets for going down to the next floor.
    std::vector<Ref<DownCityNextAward>> arrAwardNext;

    int nowFloor = 0;
    /// The number of hints that the player has bought on this floor. The price of the next hint depends on
    /// it: see hintPrice().
    int pointOutTimes = 0;
    /// The position that the last bought hint has shown, from 1. It is 0 if there is no hint, or if the
    /// player has already dug there.
    int hintPos = 0;
    /// The number of digs that the player has left.
    int digTimes = 0;
    /// How often the player has bought more digs today.
    int buyTimes = 0;
    /// True if the server's hint says that the player has found all treasures of this floor.
    bool noneAward = false;

    /// Returns the price of the next hint, in gold.
    int hintPrice() const;

private:
    void onOpened(const Reply& reply);
    void onDug(const Reply& reply);
    void onNextFloor(const Reply& reply);
    void onHint(const Reply& reply);
    void onRanking(const Reply& reply);
    void onDigsBought();
    void onReset(const Reply& push);

    void fillFloor(const Value& floor);
    void joinStones(std::vector<Ref<DownCityBoxValue>>& cells, int status, int size);
    /// Returns the cell at this position, counted from 1. Returns null if there is no such cell.
    DownCityBoxValue* cellAt(int position) const;
};

}  // namespace game::downCity
