// Stamina as a gift between friends. A player can send it to each friend once a day, by mail, and can accept
// a limited number of gifts a day. He also gets silver when he shares the game for the first time on a day.
#include "game/net/cmd/FriendShipCmd.h"
#include "game/records/mail/MailInfoData.h"
#include "localserver/people/Friends.h"
#include "localserver/player/Days.h"
#include "localserver/player/Deeds.h"
#include "localserver/player/Mailbox.h"

namespace localserver {

using Cmd = game::FriendShipCmd;
using game::MailInfoData;

namespace {

constexpr int STAMINA = 2, GIFTS_A_DAY = 20, SHARE_SILVER = 20000;

Value giftsOfToday(Server& server, Player& player) {
    return ownToday(server, player, "friends");
}

Value give(Server& server, Player& player, const std::optional<Person>& receiver) {
    if (!receiver || !friendList(player).has(receiver->id))
        return result(0, "对方不是您的好友");
    if (giftedToday(server, player).has(receiver->id))
        return result(0, "今天已经赠送过了");
    if (receiver->real && !postGift(server, *receiver->real, player.name()))
        return result(0, "对方的邮箱已满");
    giftedToday(server, player).add(receiver->id);
    player.did(Deed::GaveStamina);
    return result(1);
}

// Sends a gift. A simulated friend sends one back after three seconds.
Value sendGift(Server& server, Player& player, const Value& request) {
    const auto receiver = personById(server, request["user_id"].toInt());
    const Value answer = give(server, player, receiver);
    if (answer["result"].toBool() && !receiver->real)
        player.later(3, [&server, &player, name = receiver->name] { postGift(server, player, name); });
    return answer;
}

// Accepts all gifts in the mailbox, up to the limit of the day, and sends a gift back to each friend.
Value takeAndReturn(Server& server, Player& player) {
    Mailbox mailbox(player);
    std::string refusal = "没有可领取的体力";
    std::set<int> taken;
    for (const Value& letter : mailbox.letters()) {
        if (letter["status"].toInt() != MailInfoData::ENERGY || !Mailbox::isUntaken(letter))
            continue;
        if (refusal = takeGift(server, player, letter); !refusal.empty())
            break;
        give(server, player, personByName(server, letter["src_name"].toText()));
        taken.insert(letter["id"].toInt());
    }
    mailbox.removeIf([&](const Value& letter) { return taken.contains(letter["id"].toInt()); });
    return taken.empty() ? result(0, refusal) : result(1);
}

}  // namespace

People giftedToday(Server& server, Player& player) {
    return {giftsOfToday(server, player), "sent"};
}

bool postGift(Server& server, Player& receiver, const std::string& giver) {
    return post(server, receiver,
                {.title = "好友赠送体力",
                 .text = giver + "送来了" + std::to_string(STAMINA) + "点体力，祝你旗开得胜！",
                 .attachment = {Attached::Item, STAMINA, MailInfoData::STAMINA_ITEM},
                 .sender = giver,
                 .status = MailInfoData::ENERGY});
}

std::string takeGift(Server& server, Player& player, const Value& letter) {
    Value gifts = giftsOfToday(server, player);
    if (gifts["taken"].toInt() >= GIFTS_A_DAY)
        return "今天领取的体力已达上限";
    gifts.set("taken", gifts["taken"].toInt() + 1);
    Mailbox(player).take(letter);
    return "";
}

void rewardShare(Server& server, Player& player) {
    Value gifts = giftsOfToday(server, player);
    const bool isFirst = !gifts["shared"].toBool();
    gifts.set("shared", true);
    if (isFirst)
        player.add("silver", SHARE_SILVER);
    player.push(Cmd::DEST_FACEBOOK, Cmd::GIVE_FB_AWARD, done({{"status", isFirst ? 1 : 0}}));
}

void friendGifts(Server& server) {
    server.on(Cmd::DEST, Cmd::GIVE_ENERGY, std::bind_front(sendGift, std::ref(server)));
    server.on(Cmd::DEST, Cmd::RETURN_ENERGY, std::bind_front(takeAndReturn, std::ref(server)));
    server.on(Cmd::DEST, Cmd::GET_ENERGY_INFO, [&server](Player& player) {
        return Value::object(
            {{"cur_num", giftsOfToday(server, player)["taken"].toInt()}, {"total_num", GIFTS_A_DAY}});
    });
    server.on(Cmd::DEST_FACEBOOK, Cmd::GET_FB_INFO, [] {
        return Value::object({{"result", 1}, {"silver", SHARE_SILVER}});
    });
}

}  // namespace localserver
