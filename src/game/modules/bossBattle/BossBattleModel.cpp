#include "game/modules/bossBattle/BossBattleModel.h"

#include "game/base/Say.h"
#include "game/net/cmd/BossBattleCmd.h"
#include "game/net/cmd/CardSetCmd.h"

namespace game::bossBattle {

void BossBattleModel::initialize() {
    using Cmd = BossBattleCmd;
    const ServiceOptions once{.result = ResultAt::TopLevel, .once = true, .asksAgain = "get_boss_info"};
    ServiceOptions purchase = once;
    purchase.unanswered = Unanswered::MaybePaid;
    addService("get_boss_info", Cmd::DEST, Cmd::GET_BOSS_INFO, &BossBattleModel::onState,
               {.result = ResultAt::None});
    addService(
        "inspir_proc", Cmd::DEST, Cmd::INSPIR_PROC,
        [this](const Reply& reply) {
            if (reply.acceptedOrTold())
                request("get_boss_info");
        },
        purchase);
    addService("dec_cold", Cmd::DEST, Cmd::DEC_COLD, &BossBattleModel::onRevived, purchase);
    addService(
        "begin_fight", Cmd::DEST, Cmd::BEGIN_FIGHT,
        [this](const Reply& reply) { starter->answer(reply, FightStarter::NoDeck::Repeat); }, once);
    addService("boss_card_set", CardSetCmd::DEST, CardSetCmd::BOSS_CARD_SET, &BossBattleModel::onDecks);
    addService("get_special_card", Cmd::DEST, Cmd::GET_SPECIAL_CARD, &BossBattleModel::onSpecialCards,
               {.result = ResultAt::None});
    addPush(Cmd::DEST_PUSH, Cmd::BOSS_FINISH, [this](const Reply& push) {
        bossFlag = push.value["boss_flag"].toInt();
        dispatch("bossEnded");
    });
    starter->on("BattleFinish", this, [this] {
        request("get_boss_info");
        dispatch("fought");
    });
}

void BossBattleModel::attack() {
    if (!isWaiting("begin_fight"))
        starter->start({}, *this, "begin_fight");
}

void BossBattleModel::onState(const Reply& reply) {
    if (reply.value.isNone())
        return dispatch("getBossInfoFailed");
    constexpr int OPEN = 1, CLOSED_WITH_DECK = 2;
    int place = 0;
    for (Value entry : reply.value["hurt_list"])
        entry.append(++place);
    const int flag = reply.value["open_flag"].toInt();
    if (flag == OPEN)
        dispatch("getBossInfoResult", reply.value);
    else if (flag == 0 || flag == CLOSED_WITH_DECK)
        dispatch("getBossInfoCloseResult", reply.value);
    else
        dispatch("getBossInfoUnknown");
}

void BossBattleModel::onRevived(const Reply& reply) {
    if (reply.acceptedOrTold())
        attack();
}

void BossBattleModel::onDecks(const Reply& reply) {
    if (!reply.acceptedOrTold())
        return;
    const Value decks = reply.value["kitInfoVoArray"];
    if (decks.isEmpty())
        return say("bossBattle_noDeck");
    dispatch("bossCardSetResult", Value::object({{"kid", decks[decks.size() - 1]["tid"]}}));
}

void BossBattleModel::onSpecialCards(const Reply& reply) {
    struct Kind {
        const char* list;
        int damage, colour;
    };
    constexpr Kind KINDS[] = {
        {"first_list", 4, 0xEE9A00}, {"second_list", 3, 0x00BFFF}, {"third_list", 2, 0x7FFF00}};
    Value cards = Value::array();
    for (const Kind& kind : KINDS)
        for (const Value& id : reply.value[kind.list])
            cards.append(Value::object({{"id", id}, {"damage", kind.damage}, {"color", kind.colour}}));
    dispatch("getSpecialCardResult", cards);
}

}  // namespace game::bossBattle
