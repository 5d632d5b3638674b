// The requests about the defence of the player's rank on the ladder: its blessings, and the soldiers who
// stand on the board from the beginning. The defence has its own deck, which is saved like every other deck.
#include "game/manager/DataManager.h"
#include "game/net/cmd/CardSetCmd.h"
#include "game/records/common/CardData.h"
#include "game/records/common/OwnedItem.h"
#include "localserver/Server.h"
#include "localserver/ladder/Defence.h"
#include "localserver/player/Bag.h"
#include "localserver/player/Decks.h"

namespace localserver {

using game::CardSetCmd;
using game::DataManager;

namespace {

// BLESSING_PRICE is paid in gold, SQUARE_PRICE in silver.
constexpr int BLESSING_PRICE = 50, SQUARE_PRICE = 150000;
// Hiring a soldier costs HIRE_PRICE silver, multiplied by the quality of his card. Training him costs
// TRAINING_PRICE silver and TRAINING_HONOUR honour, both multiplied by the grade of the card.
constexpr int HIRE_PRICE = 30000, TRAINING_PRICE = 8000, TRAINING_HONOUR = 500;

// An amount of 0 means that the currency is not part of the price.
struct Price {
    int silver = 0;
    int honour = 0;

    // Leaves out a currency that costs nothing. For 16000 silver and 1000 honour the list has an
    // "S" and an "R" entry, for a price without honour only the "S" entry.
    Value toList() const {
        Value entries = Value::array();
        if (silver)
            entries.append({{"type", "S"}, {"num", silver}});
        if (honour)
            entries.append({{"type", "R"}, {"num", honour}});
        return entries;
    }
};

// A card of quality 3 costs 90000 silver. The honour keeps its default of 0, so hiring is paid in
// silver alone.
Price hirePrice(int card) {
    return {.silver = HIRE_PRICE * DataManager::getCardByID(card)->lv};
}

// The grade is the one the card has before the training. From grade 3, the price is 24000 silver
// and 1500 honour.
Price trainingPrice(int card) {
    const int grade = DataManager::getCardByID(card)->grade;
    return {.silver = TRAINING_PRICE * grade, .honour = TRAINING_HONOUR * grade};
}

// Takes the price from the player. Refused if he has too little.
void pay(Player& player, const Price& price) {
    // The silver is checked before anything is taken. Otherwise a player with enough honour but
    // too little silver would lose the honour and then be refused.
    refuseIf(player.number("silver") < price.silver, notEnough("silver"));
    player.pay("sum_score", price.honour);
    player.spend("silver", price.silver);
}

// Lists the deck for the defence, followed by the player's other decks.
Value listDecks(Player& player) {
    // The defence deck is fetched by its purpose and always comes first, so its place in the list
    // doesn't depend on how many other decks there are.
    Value list = Value::array({deckForPurpose(player, "defence")});
    for (const Value& deck : listedDecks(player))
        list.append(deck);
    return successReply({{"kitInfoVoArray", list}});
}

// Both the overview of the defence and the reply to a purchase send these times as
// `timeLastListVO`.
Value blessingTimes(const Defence& defence) {
    return {{"attack_last_time", defence.secondsLeft(Blessing::Attack)},
            {"life_last_time", defence.secondsLeft(Blessing::Life)}};
}

Value buyBlessing(Player& player, Defence defence, int type) {
    // `type` is a plain number from the request. It must be checked before the payment and the
    // cast, or the player would pay for a blessing that doesn't exist.
    refuseIf(type != static_cast<int>(Blessing::Attack) && type != static_cast<int>(Blessing::Life),
             "没有这种防守增益");
    player.pay("gold", BLESSING_PRICE);
    defence.prolong(static_cast<Blessing>(type));
    return successReply({{"timeLastListVO", blessingTimes(defence)}});
}

// Lists hired soldiers and those who can still be hired; `flag` is 1 for the hired ones.
Value soldierList(const Defence& defence) {
    Value list = Value::array();
    for (const int card : defence.availableSoldiers())
        list.append({{"cid", card}, {"flag", defence.isHired(card) ? 1 : 0}});
    return list;
}

// `p1` and `p2` are the soldiers on the two squares, and `max` is how many squares are open so
// far. `need` is the price of one more square and is sent even when all squares are open.
Value boardReply(Player& player, const Defence& defence) {
    return successReply({{"soldierDedendListVO",
                          {{"p1", defence.soldierOn(1)},
                           {"p2", defence.soldierOn(2)},
                           {"max", defence.squareCount()},
                           {"card_list", soldierList(defence)}}},
                         {"need", SQUARE_PRICE},
                         {"item_id", Bag(player).wornItem(game::OwnedItem::WINGS)["item_id"].toInt()},
                         {"userInfoVO",
                          {{"hp", generalInfoOf(player)["hp"]},
                           {"nickname", player.name()},
                           {"career_id", player.number("career_id")}}}});
}

void buySquare(Player& player, Defence defence) {
    // Comes before the payment, so that nobody pays for a square beyond MAX_SQUARES.
    refuseIf(defence.squareCount() >= Defence::MAX_SQUARES, "位置已经全部开放");
    player.pay("silver", SQUARE_PRICE);
    defence.addSquare();
}

// Puts soldiers on the two squares. 0 leaves a square empty.
void placeSoldiers(const Player& player, Defence defence, int firstSoldier, int secondSoldier) {
    refuseIf(player.number("level") < Defence::MIN_REINFORCEMENT_LEVEL, "等级不足");
    // Each comparison adds 1 for a soldier who is to be placed. With one open square, (7, 0)
    // passes and (7, 8) is refused.
    refuseIf((firstSoldier != 0) + (secondSoldier != 0) > defence.squareCount(), "先置援军的位置已满");
    // The same soldier can't stand on both squares, but two zeros are allowed and clear the board.
    // Only a soldier other than 0 has to be hired.
    refuseIf((firstSoldier != 0 && firstSoldier == secondSoldier) ||
                 (firstSoldier && !defence.isHired(firstSoldier)) ||
                 (secondSoldier && !defence.isHired(secondSoldier)),
             "不能先置这名士兵");
    defence.setSoldiers(firstSoldier, secondSoldier);
}

// One command serves both hiring and training. What happens depends on whether the soldier is
// already hired, and `requestType` must agree with that.
Value hireOrTrain(Player& player, Defence defence, int card, int requestType) {
    const std::vector<int> soldiers = defence.availableSoldiers();
    const bool isHired = defence.isHired(card);
    // A hired soldier needs TRAIN_SOLDIER, and one who isn't hired needs another type. So a hiring
    // request that arrives twice is refused the second time and doesn't turn into a paid training.
    refuseIf(!std::ranges::count(soldiers, card) || isHired != (requestType == CardSetCmd::TRAIN_SOLDIER),
             "没有找到这名士兵");
    refuseIf(isHired && !Defence::nextGradeOf(card), "已达到最高等级");
    // `isHired` was read before the change, so the price, the action and the message all belong to
    // the same case, even though hire() changes the state in between.
    pay(player, isHired ? trainingPrice(card) : hirePrice(card));
    if (isHired)
        defence.train(card);
    else
        defence.hire(card);
    return result(1, isHired ? "升级成功！" : "雇佣成功！");
}

// At most one of the two price lists is filled: `employ_list` for a soldier who isn't hired,
// `up_level` for a hired one. Both are empty if a hired soldier has no next grade, and `ncid` is
// then 0.
Value pricesReply(const Defence& defence, int card) {
    const bool isHired = defence.isHired(card);
    const int nextGrade = Defence::nextGradeOf(card);
    return successReply({{"employ_list", isHired ? Value::array() : hirePrice(card).toList()},
                         {"up_level", isHired && nextGrade ? trainingPrice(card).toList() : Value::array()},
                         {"ncid", nextGrade}});
}

}  // namespace

void defences(Server& server) {
    // Wraps a handler so that it gets a Defence made anew for each request. The handler is copied
    // into the inner lambda because it is called after defences() has returned; `server` is only
    // referenced and must outlive it.
    const auto on = [&](game::Command command, auto handler) {
        server.on(command, [&server, handler](Player& player, const Value& request) {
            return handler(player, Defence(server, player), request);
        });
    };
    on(CardSetCmd::OPEN_DEFEND_KIT,
       [](Player& player, const Defence&, const Value&) { return listDecks(player); });
    on(CardSetCmd::OPEN_DEFEND_LIST, [](Player&, const Defence& defence, const Value&) {
        return successReply(
            {{"level", Defence::MIN_REINFORCEMENT_LEVEL}, {"timeLastListVO", blessingTimes(defence)}});
    });
    on(CardSetCmd::ADD_BUFF_TIME, [](Player& player, const Defence& defence, const Value& request) {
        return buyBlessing(player, defence, request["type"].toInt());
    });
    on(CardSetCmd::OPEN_SOLDIER_LIST,
       [](Player& player, const Defence& defence, const Value&) { return boardReply(player, defence); });
    on(CardSetCmd::ADD_SOLDIER_POS,
       [](Player& player, const Defence& defence, const Value&) { return buySquare(player, defence); });
    on(CardSetCmd::SAVE_BATTLE_SOLDIER, [](Player& player, const Defence& defence, const Value& request) {
        return placeSoldiers(player, defence, request["p1"].toInt(), request["p2"].toInt());
    });
    on(CardSetCmd::GET_SOLDIER_DATA, [](Player&, const Defence& defence, const Value&) {
        return successReply({{"allSoldierListVO", soldierList(defence)}});
    });
    on(CardSetCmd::UP_HIRE_SOLDIER, [](Player& player, const Defence& defence, const Value& request) {
        return hireOrTrain(player, defence, request["cid"].toInt(), request["type"].toInt());
    });
    on(CardSetCmd::GET_HIRE_CONSUME, [](Player&, const Defence& defence, const Value& request) {
        return pricesReply(defence, request["cid"].toInt());
    });
}

}  // namespace localserver
