// Invitation codes. A player who enters the code of another player receives a reward at once. The inviter
// receives one later: when the invited player has played on several days in a row and has reached a certain
// level.
#include "game/net/cmd/InviteCmd.h"
#include "localserver/Calendar.h"
#include "localserver/people/Friends.h"
#include "localserver/player/DailyData.h"
#include "localserver/player/Mailbox.h"

namespace localserver {

using game::InviteCmd;

namespace {

// The invitation code of a player is his id plus this number.
constexpr int CODE_BASE = 8000000;
// The level that a player needs before he can invite others, and before his own inviter is rewarded. For that
// reward, he must also have played on MIN_DAYS_IN_A_ROW days in a row.
constexpr int MIN_INVITATION_LEVEL = 35, MIN_DAYS_IN_A_ROW = 3;

void enterCode(Server& server, Player& player, const Value& request) {
    Value savedData = player.own("invited");
    const auto inviter = personById(server, std::max(0, request["dis_id"].toInt()) - CODE_BASE);
    refuseIf(savedData.has("by"), "您已经填写过邀请码了");
    refuseIf(!inviter, "邀请者ID不存在");
    refuseIf(inviter->id == player.id, "不能填写自己的ID");
    refuseIf(inviter->level < MIN_INVITATION_LEVEL,
             "邀请者的等级不足" + std::to_string(MIN_INVITATION_LEVEL) + "级");
    sendLetter(server, player,
               {.title = "新手礼包",
                .text = "应" + inviter->name + "之邀而来，请收下这份见面礼！",
                .attachment = {AttachmentKind::Gold, 100}});
    savedData.set("by", inviter->id);
    savedData.set("lastDay", today(server));
    savedData.set("days", 1);
}

// Counts the present day for an invited player. If he has missed a day before he has reached
// MIN_DAYS_IN_A_ROW, the count begins again at 1.
void recordDay(Server& server, Value savedData) {
    const int days = savedData["days"].toInt(), daysSinceLast = today(server) - savedData["lastDay"].toInt();
    if (days < MIN_DAYS_IN_A_ROW && daysSinceLast > 0)
        savedData.set("days", daysSinceLast == 1 ? days + 1 : 1);
    savedData.set("lastDay", today(server));
}

// Counts the present day for an invited player. If he now fulfils the conditions, his inviter gets the
// reward.
void updateInvitation(Server& server, Player& player) {
    Value savedData = player.own("invited");
    const Ref<Player> inviter = server.players.byId(savedData["by"].toInt());
    if (!inviter || savedData["isRewarded"].toBool())
        return;
    recordDay(server, savedData);
    if (savedData["days"].toInt() < MIN_DAYS_IN_A_ROW || player.number("level") < MIN_INVITATION_LEVEL)
        return;
    savedData.set("isRewarded", sendLetter(server, *inviter,
                                           {.title = "邀请礼包",
                                            .text = "您邀请的" + player.name() + "已能独当一面，特此答谢！",
                                            .attachment = {AttachmentKind::Gold, 200}}));
    // The inviter is already saved with his letter. Save the invited player too, so that a restart does not
    // send the letter again.
    server.players.save(player);
}

}  // namespace

void inviteCodes(Server& server) {
    server.on(InviteCmd::GET_FRIEND_DISPLAY, [](Player& player) {
        return Value::object({{"display_id", CODE_BASE + player.id}});
    });
    server.on(InviteCmd::GET_DISPLAY_REWARD, enterCode);
    server.on.onEnter([](Player& player) { player.userData().set("display_friend", true); });
    callRegularly(server, std::bind_front(updateInvitation, std::ref(server)));
}

}  // namespace localserver
