/*
 * Sends the requests about the boss and turns the replies into events for the window. Each state
 * passes through onState(), which completes its lists and chooses the event by `open_flag`. A
 * bought bonus and a finished fight request a new state, while a paid revival leads straight to
 * attack().
 */
#include "game/modules/bossBattle/BossBattleModel.h"

#include "game/base/Notices.h"
#include "game/net/cmd/BossBattleCmd.h"
#include "game/net/cmd/CardSetCmd.h"

namespace game::bossBattle {

void BossBattleModel::initialize() {
    using Cmd = BossBattleCmd;
    const ServiceOptions changeOptions{
        .result = ResultAt::TopLevel, .dropsRepeats = true, .reloadService = "get_boss_info"};
    // Purchases use the same options as an attack, and also show a notice when no answer arrives,
    // because the player may have paid already.
    ServiceOptions purchaseOptions = changeOptions;
    purchaseOptions.unansweredNotice = UnansweredNotice::MaybePaid;
    addService("get_boss_info", Cmd::GET_BOSS_INFO, &BossBattleModel::onState, {.result = ResultAt::None});
    addRequest(
        "inspir_proc", Cmd::INSPIR_PROC, [this] { request("get_boss_info"); }, purchaseOptions);
    addService("dec_cold", Cmd::DEC_COLD, &BossBattleModel::onRevived, purchaseOptions);
    addService(
        "begin_fight", Cmd::BEGIN_FIGHT,
        [this](const Reply& reply) {
            fightStarter->handleReply(reply, FightStarter::IfDeckNotReady::ShowReason);
        },
        changeOptions);
    addRequest("boss_card_set", CardSetCmd::BOSS_CARD_SET, &BossBattleModel::onDecks);
    addService("get_special_card", Cmd::GET_SPECIAL_CARD, &BossBattleModel::onSpecialCards,
               {.result = ResultAt::None});
    addPush(Cmd::BOSS_FINISH, [this](const Reply& push) {
        // Set the flag before raising the event, so that listeners already find the new value.
        bossFlag = push.value["boss_flag"].toInt();
        dispatch("bossEnded");
    });
    fightStarter->on("BattleFinish", this, [this] {
        request("get_boss_info");
        dispatch("fought");
    });
}

void BossBattleModel::attack() {
    // While a "begin_fight" request is waiting, further taps do nothing.
    if (!isWaiting("begin_fight"))
        fightStarter->start({}, *this, "begin_fight");
}

void BossBattleModel::onState(const Reply& reply) {
    if (reply.value.isNone())
        return dispatch("getBossInfoFailed");
    // Listeners get a completed state. Each entry of "hurt_list" ends with its rank, 1 for the
    // first. A list that arrives as {"1": 5, "2": 10} becomes [0, 5, 10], so that the same indices
    // work for both forms.
    Value state = reply.value;
    int rank = 0;
    for (Value entry : state["hurt_list"])
        entry.append(++rank);
    // Item 0 of these lists is not used, so some servers leave it out. Such a list arrives as an object.
    for (const char* name : {"cr_max", "last_add_st"})
        if (const Value bonuses = state[name]; bonuses.isObject())
            state.set(name, Value::array({0, bonuses["1"], bonuses["2"]}));
    // Both closed flags raise the same event. The flag stays in the state, so the rules can still
    // tell them apart.
    const int flag = state["open_flag"].toInt();
    if (flag == BossBattleCmd::OPEN)
        dispatch("getBossInfoResult", state);
    else if (flag == BossBattleCmd::CLOSED || flag == BossBattleCmd::CLOSED_WITH_DECK)
        dispatch("getBossInfoCloseResult", state);
    else
        dispatch("getBossInfoUnknown");
}

void BossBattleModel::onRevived(const Reply& reply) {
    if (reply.acceptedOrShowRefusal())
        attack();
}

void BossBattleModel::onDecks(const Reply& reply) {
    const Value decks = reply.value["kitInfoVoArray"];
    // The last deck is used, for example item 2 of 3. An empty list has no last item, so it ends
    // in a notice.
    if (decks.isEmpty())
        return showNotice("bossBattle_noDeck");
    dispatch("bossCardSetResult", {{"kid", decks[decks.size() - 1]["tid"]}});
}

void BossBattleModel::onSpecialCards(const Reply& reply) {
    struct CardGroup {
        const char* list;
        int damage, colour;
    };
    // The damage factor and the colour depend only on the list in which a card arrives. Id 7 in
    // "second_list" becomes {id: 7, damage: 3, color: 0x00BFFF}.
    constexpr CardGroup CARD_GROUPS[] = {
        {"first_list", 4, 0xEE9A00}, {"second_list", 3, 0x00BFFF}, {"third_list", 2, 0x7FFF00}};
    Value cards = Value::array();
    for (const CardGroup& group : CARD_GROUPS)
        for (const Value& id : reply.value[group.list])
            cards.append({{"id", id}, {"damage", group.damage}, {"color", group.colour}});
    dispatch("getSpecialCardResult", cards);
}

}  // namespace game::bossBattle
