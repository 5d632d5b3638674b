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

constexpr int BLESSING_PRICE = 50, PLACE_PRICE = 150000;
// The price of hiring a soldier is multiplied by the quality of his card, and the price of training by its
// grade.
constexpr int HIRE_PRICE = 30000, TRAINING_PRICE = 8000, TRAINING_HONOUR = 500;
// The values of `type` in the request.
enum Wish { HIRE = 1, TRAIN = 2 };

struct Price {
    int silver = 0;
    int honour = 0;

    Value list() const {
        Value all = Value::array();
        if (silver)
            all.append(Value::object({{"type", "S"}, {"num", silver}}));
        if (honour)
            all.append(Value::object({{"type", "R"}, {"num", honour}}));
        return all;
    }
};

Price hirePrice(int card) {
    return {.silver = HIRE_PRICE * DataManager::getCardByID(card)->lv};
}

Price trainingPrice(int card) {
    const int grade = DataManager::getCardByID(card)->grade;
    return {.silver = TRAINING_PRICE * grade, .honour = TRAINING_HONOUR * grade};
}

// Takes the price from the player. Returns none, or the refusal if he has too little.
Value pay(Player& player, const Price& price) {
    if (player.number("silver") < price.silver)
        return result(0, tooLittle("silver"));
    if (!player.spend("sum_score", price.honour))
        return result(0, tooLittle("sum_score"));
    player.spend("silver", price.silver);
    return {};
}

// Lists the deck for the defence, followed by the player's other decks.
Value kits(Player& player) {
    Value list = Value::array({deckFor(player, "defence")});
    for (const Value& deck : ownDecks(player))
        list.append(deck);
    return done({{"kitInfoVoArray", list}});
}

Value blessings(const Defence& defence) {
    return Value::object({{"attack_last_time", defence.secondsLeft(Blessing::Attack)},
                          {"life_last_time", defence.secondsLeft(Blessing::Life)}});
}

Value bless(Player& player, Defence defence, int type) {
    if (type != static_cast<int>(Blessing::Attack) && type != static_cast<int>(Blessing::Life))
        return refused("没有这种防守增益");
    if (!player.spend("gold", BLESSING_PRICE))
        return refused(tooLittle("gold"));
    defence.prolong(static_cast<Blessing>(type));
    return done({{"timeLastListVO", blessings(defence)}});
}

Value soldierList(const Defence& defence) {
    Value list = Value::array();
    for (const int card : defence.soldiers())
        list.append(Value::object({{"cid", card}, {"flag", defence.isHired(card) ? 1 : 0}}));
    return list;
}

Value board(Player& player, const Defence& defence) {
    return done({{"soldierDedendListVO", Value::object({{"p1", defence.soldierOn(1)},
                                                        {"p2", defence.soldierOn(2)},
                                                        {"max", defence.places()},
                                                        {"card_list", soldierList(defence)}})},
                 {"need", PLACE_PRICE},
                 {"item_id", Bag(player).worn(game::OwnedItem::WINGS)["item_id"].toInt()},
                 {"userInfoVO", Value::object({{"hp", generalOf(player)["hp"]},
                                               {"nickname", player.name()},
                                               {"career_id", player.number("career_id")}})}});
}

Value addPlace(Player& player, Defence defence) {
    if (defence.places() >= Defence::MOST_PLACES)
        return result(0, "位置已经全部开放");
    if (!player.spend("silver", PLACE_PRICE))
        return result(0, tooLittle("silver"));
    defence.addPlace();
    return result(1);
}

// Puts soldiers on the two squares. 0 leaves a square empty.
Value place(const Player& player, Defence defence, int first, int second) {
    if (player.number("level") < Defence::LEAST_LEVEL)
        return result(0, "等级不足");
    if ((first != 0) + (second != 0) > defence.places())
        return result(0, "先置援军的位置已满");
    if ((first != 0 && first == second) || (first && !defence.isHired(first)) ||
        (second && !defence.isHired(second)))
        return result(0, "不能先置这名士兵");
    defence.place(first, second);
    return result(1);
}

Value enlist(Player& player, Defence defence, int card, int wish) {
    const std::vector<int> soldiers = defence.soldiers();
    const bool isHired = defence.isHired(card);
    if (!std::ranges::count(soldiers, card) || isHired != (wish == TRAIN))
        return result(0, "没有找到这名士兵");
    if (isHired && !Defence::betterThan(card))
        return result(0, "已达到最高等级");
    if (const Value refusal = pay(player, isHired ? trainingPrice(card) : hirePrice(card)); !refusal.isNone())
        return refusal;
    if (isHired)
        defence.train(card);
    else
        defence.hire(card);
    return result(1, isHired ? "升级成功！" : "雇佣成功！");
}

Value prices(const Defence& defence, int card) {
    const bool isHired = defence.isHired(card);
    const int better = Defence::betterThan(card);
    return done({{"employ_list", isHired ? Value::array() : hirePrice(card).list()},
                 {"up_level", isHired && better ? trainingPrice(card).list() : Value::array()},
                 {"ncid", better}});
}

}  // namespace

void defences(Server& server) {
    const auto on = [&](int cmd, auto handler) {
        server.on(CardSetCmd::DEST, cmd, [&server, handler](Player& player, const Value& request) {
            return handler(player, Defence(server, player), request);
        });
    };
    on(CardSetCmd::OPEN_DEFEND_KIT,
       [](Player& player, const Defence&, const Value&) { return kits(player); });
    on(CardSetCmd::OPEN_DEFEND_LIST, [](Player&, const Defence& defence, const Value&) {
        return done({{"level", Defence::LEAST_LEVEL}, {"timeLastListVO", blessings(defence)}});
    });
    on(CardSetCmd::ADD_BUFF_TIME, [](Player& player, const Defence& defence, const Value& request) {
        return bless(player, defence, request["type"].toInt());
    });
    on(CardSetCmd::OPEN_SOLDIER_LIST,
       [](Player& player, const Defence& defence, const Value&) { return board(player, defence); });
    on(CardSetCmd::ADD_SOLDIER_POS,
       [](Player& player, const Defence& defence, const Value&) { return addPlace(player, defence); });
    on(CardSetCmd::SAVE_BATTLE_SOLDIER, [](Player& player, const Defence& defence, const Value& request) {
        return place(player, defence, request["p1"].toInt(), request["p2"].toInt());
    });
    on(CardSetCmd::GET_SOLDIER_DATA, [](Player&, const Defence& defence, const Value&) {
        return done({{"allSoldierListVO", soldierList(defence)}});
    });
    on(CardSetCmd::UP_HIRE_SOLDIER, [](Player& player, const Defence& defence, const Value& request) {
        return enlist(player, defence, request["cid"].toInt(), request["type"].toInt());
    });
    on(CardSetCmd::GET_HIRE_CONSUME, [](Player&, const Defence& defence, const Value& request) {
        return prices(defence, request["cid"].toInt());
    });
}

}  // namespace localserver
