// Stamina as a gift between friends. A player can send it to each friend once a day, by mail, and can accept
// a limited number of gifts a day. He also gets silver when he shares the game for the first time on a day.
#include "engine/text/Characters.h"
#include "game/net/cmd/FriendShipCmd.h"
#include "game/records/mail/MailInfoData.h"
#include "localserver/people/Friends.h"
#include "localserver/player/DailyData.h"
#include "localserver/player/Deeds.h"
#include "localserver/player/Mailbox.h"

namespace localserver {

using game::FriendShipCmd;
using game::MailInfoData;

namespace {

constexpr int STAMINA_PER_GIFT = 2, MAX_GIFTS_PER_DAY = 20, SHARING_SILVER = 20000;

Value giftDataOfToday(Server& server, Player& player) {
    return ownToday(server, player, "friends");
}

// Sends stamina to a friend, if the player has not done so today. A simulated friend gets no letter.
void giveStamina(Server& server, Player& player, const std::optional<Person>& receiver) {
    refuseIf(!receiver || !friendList(player).has(receiver->id), "对方不是您的好友");
    refuseIf(staminaReceiversToday(server, player).has(receiver->id), "今天已经赠送过了");
    refuseIf(receiver->realPlayer && !sendStamina(server, *receiver->realPlayer, player.name()),
             Mailbox::FULL_MESSAGE);
    staminaReceiversToday(server, player).add(receiver->id);
    player.recordDeed(Deed::GaveStamina);
}

// Sends a gift. If a simulated friend is online, he sends one back after three seconds.
void sendGift(Server& server, Player& player, const Value& request) {
    const auto receiver = personById(server, request["user_id"].toInt());
    giveStamina(server, player, receiver);
    if (!receiver->realPlayer && receiver->isOnline)
        player.callLater(3, [&server, &player, name = receiver->name] { sendStamina(server, player, name); });
}

// Accepts all gifts in the mailbox, up to the limit of the day, and deletes their letters. Sends a gift back
// to each of these friends who has not got one today.
void acceptAndReturnGifts(Server& server, Player& player) {
    Mailbox mailbox(player);
    std::string refusal = "没有可领取的体力";
    std::set<int> takenLetters;
    for (const Value& letter : mailbox.letters()) {
        if (letter["status"].toInt() != MailInfoData::STAMINA_GIFT || !Mailbox::hasUntakenAttachment(letter))
            continue;
        if (refusal = takeStamina(server, player, letter); !refusal.empty())
            break;
        tryTo([&] { giveStamina(server, player, personByName(server, letter["src_name"].toText())); });
        takenLetters.insert(letter["id"].toInt());
    }
    refuseIf(takenLetters.empty(), refusal);
    mailbox.removeIf([&](const Value& letter) { return takenLetters.contains(letter["id"].toInt()); });
}

}  // namespace

PersonSet staminaReceiversToday(Server& server, Player& player) {
    return {giftDataOfToday(server, player), "sent"};
}

bool sendStamina(Server& server, Player& receiver, const std::string& giver) {
    return sendLetter(
        server, receiver,
        {.title = "好友赠送体力",
         .text = escaped(giver) + "送来了" + std::to_string(STAMINA_PER_GIFT) + "点体力，祝你旗开得胜！",
         .attachment = {AttachmentKind::Item, STAMINA_PER_GIFT, Item::STAMINA},
         .sender = giver,
         .status = MailInfoData::STAMINA_GIFT});
}

std::string takeStamina(Server& server, Player& player, const Value& letter) {
    Value giftData = giftDataOfToday(server, player);
    if (giftData["taken"].toInt() >= MAX_GIFTS_PER_DAY)
        return "今天领取的体力已达上限";
    giftData.set("taken", giftData["taken"].toInt() + 1);
    Mailbox(player).takeAttachment(letter);
    return "";
}

void rewardSharing(Server& server, Player& player) {
    Value giftData = giftDataOfToday(server, player);
    const bool isFirst = !giftData["shared"].toBool();
    giftData.set("shared", true);
    if (isFirst)
        player.add("silver", SHARING_SILVER);
    player.push(FriendShipCmd::GIVE_FB_AWARD, successReply({{"status", isFirst ? 1 : 0}}));
}

void friendGifts(Server& server) {
    server.on(FriendShipCmd::GIVE_ENERGY, sendGift);
    server.on(FriendShipCmd::RETURN_ENERGY, acceptAndReturnGifts);
    server.on(FriendShipCmd::GET_ENERGY_INFO, [&server](Player& player) {
        return Value::object({{"cur_num", giftDataOfToday(server, player)["taken"].toInt()},
                              {"total_num", MAX_GIFTS_PER_DAY}});
    });
    server.on(FriendShipCmd::GET_FB_INFO, [] {
        return Value::object({{"result", 1}, {"silver", SHARING_SILVER}});
    });
    // The channel reports that a player has shared the game.
    server.web.route("/share", [&server](const WebRequest& request) -> WebAnswer {
        const Ref<Player> player =
            server.players.byIdAndToken(Value(request["player"]).toInt(), request["token"]);
        if (!player)
            return {"", 403};
        rewardSharing(server, *player);
        server.players.markUnsaved(*player);
        return {"success"};
    });
}

}  // namespace localserver
