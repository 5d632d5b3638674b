// Invitation codes. A new player who enters the code of another player receives a reward at once. The inviter
// receives one later: when the new player has played on several days in a row and has reached a certain
// level.
#include "game/net/cmd/InviteCmd.h"
#include "localserver/Calendar.h"
#include "localserver/people/Friends.h"
#include "localserver/player/Days.h"
#include "localserver/player/Mailbox.h"

namespace localserver {

using game::InviteCmd;

namespace {

// The invitation code of a player is his id plus this number.
constexpr int CODE_BASE = 8000000;
// The level that a player needs before he can invite others, and before his own inviter is rewarded. MIN_DAYS
// is how many days in a row the new player must have played until then.
constexpr int LEVEL = 35, DAYS = 3;

Value enterCode(Server& server, Player& player, const Value& request) {
    Value invited = player.own("invited");
    const auto inviter = personById(server, std::max(0, request["dis_id"].toInt()) - CODE_BASE);
    if (invited.has("by"))
        return result(0, "您已经填写过邀请码了");
    if (!inviter)
        return result(0, "邀请者ID不存在");
    if (inviter->id == player.id)
        return result(0, "不能填写自己的ID");
    if (inviter->level < LEVEL)
        return result(0, "邀请者的等级不足" + std::to_string(LEVEL) + "级");
    post(server, player,
         {.title = "新手礼包",
          .text = "应" + inviter->name + "之邀而来，请收下这份见面礼！",
          .attachment = {Attached::Gold, 100}});
    invited.set("by", inviter->id);
    invited.set("lastDay", today(server));
    invited.set("days", 1);
    return result(1);
}

void countDay(Server& server, Value invited) {
    const int days = invited["days"].toInt(), since = today(server) - invited["lastDay"].toInt();
    if (days < DAYS && since > 0)
        invited.set("days", since == 1 ? days + 1 : 1);
    invited.set("lastDay", today(server));
}

void rewardInviter(Server& server, Player& player) {
    Value invited = player.own("invited");
    const Ref<Player> inviter = server.players.byId(invited["by"].toInt());
    if (!inviter || invited["isRewarded"].toBool())
        return;
    countDay(server, invited);
    if (invited["days"].toInt() < DAYS || player.number("level") < LEVEL)
        return;
    invited.set("isRewarded", post(server, *inviter,
                                   {.title = "邀请礼包",
                                    .text = "您邀请的" + player.name() + "已能独当一面，特此答谢！",
                                    .attachment = {Attached::Gold, 200}}));
    // The letter is already saved in the inviter's file. Save the new player too, so that a restart does not
    // send the letter again.
    server.players.save(player);
}

}  // namespace

void inviteCodes(Server& server) {
    server.on(InviteCmd::DEST, InviteCmd::GET_FRIEND_DISPLAY, [](Player& player) {
        return Value::object({{"display_id", CODE_BASE + player.id}});
    });
    server.on(InviteCmd::DEST, InviteCmd::GET_DISPLAY_REWARD, std::bind_front(enterCode, std::ref(server)));
    server.on.enter([](Player& player) { player.user().set("display_friend", true); });
    lookAfter(server, std::bind_front(rewardInviter, std::ref(server)));
}

}  // namespace localserver
