// The requests of the mailbox: listing, reading, writing and deleting letters, and claiming their
// attachments. The mailbox itself is in player/Mailbox.h.
#include "engine/io/Digest.h"
#include "engine/text/Characters.h"
#include "game/net/cmd/MailCmd.h"
#include "game/records/mail/MailInfoData.h"
#include "localserver/Calendar.h"
#include "localserver/people/Friends.h"
#include "localserver/player/Bag.h"
#include "localserver/player/Deeds.h"
#include "localserver/player/Mailbox.h"

namespace localserver {

using game::MailCmd;
using game::MailInfoData;

namespace {

constexpr std::size_t LONGEST_TITLE = 11, LONGEST_TEXT = 500;
// If a player sends the same letter again within this time, the server treats it as a repeated request and
// does not deliver it twice.
constexpr int REPEAT_SECONDS = 600;
constexpr double WRITING_SECONDS = 4;
constexpr const char* GONE = "邮件不存在";
constexpr const char* SENT = "邮件发送成功";

Value open(Player& player, const Value& request) {
    Value letter = Mailbox(player).find(request["id"].toInt());
    if (letter.isNone())
        return result(0, GONE);
    letter.set("mtype", 1);
    return result(1);
}

Value take(Server& server, Player& player, const Value& request) {
    const Value letter = Mailbox(player).find(request["id"].toInt());
    if (!Mailbox::isUntaken(letter))
        return result(0, letter.isNone() ? GONE : "附件已经领取过了");
    const auto mail = letter.to<MailInfoData>();
    if (mail->status == MailInfoData::ENERGY) {
        const std::string refusal = takeGift(server, player, letter);
        if (refusal.empty())
            player.did(Deed::TookAttachment);
        return result(refusal.empty(), refusal);
    }
    if (mail->bringsItem() && !Bag(player).hasRoomFor(mail->attachment_value, mail->attachment_num))
        return result(0, Bag::FULL);
    Mailbox(player).take(letter);
    player.did(Deed::TookAttachment);
    return result(1);
}

Value discard(Player& player, const Value& request) {
    Mailbox mailbox(player);
    const Value doomed = mailbox.find(request["id"].toInt());
    if (Mailbox::isUntaken(doomed))
        return result(0, "请先收取附件");
    mailbox.removeIf([&](const Value& letter) { return letter == doomed; });
    return result(1);
}

Value discardRead(Player& player, const Value& request) {
    const bool isFriendTab = request["proc_type"].toInt() == MailCmd::FRIEND_TAB;
    Mailbox(player).removeIf([&](const Value& letter) {
        const auto mail = letter.to<MailInfoData>();
        return mail->isFromFriend() == isFriendTab && mail->isRead() && !mail->hasUntakenAttachment();
    });
    return result(1);
}

Letter letterFrom(const std::string& writer, const std::string& title, const std::string& text) {
    return {.title = title, .text = text, .sender = writer, .status = MailInfoData::FROM_PLAYER};
}

// Lets a simulated player answer the letter after a moment.
void answerLater(Server& server, Player& player, const std::string& writer, const std::string& title) {
    const Letter answer = letterFrom(writer, firstCharacters("回复：" + title, LONGEST_TITLE),
                                     "来信收到，多谢挂念！\n改日校场再见，我们切磋一局。");
    player.later(WRITING_SECONDS, [&server, &player, answer] { post(server, player, answer); });
}

Value send(Server& server, Player& player, const Value& request) {
    const std::string title = lineIn(request, "title"), text = typedIn(request, "content");
    const auto receiver = personByName(server, request["name"].toText());
    if (!receiver)
        return result(0, "收件人不存在");
    if (receiver->id == player.id)
        return result(0, "不能给自己写信");
    if (title.empty() || text.empty() || characterCount(title) > LONGEST_TITLE ||
        characterCount(text) > LONGEST_TEXT)
        return result(0, "邮件主题或内容的长度不对");
    // If the client has not received the reply, it sends the letter again. The letter has already been
    // delivered then, so report success without delivering it twice.
    Value last = player.own("mail");
    const std::string mark = md5(receiver->name + '\n' + title + '\n' + text);
    if (last["sent"].toText() == mark && secondsNow(server) - last["sentAt"].toInt() < REPEAT_SECONDS)
        return result(1, SENT);
    if (!receiver->real)
        answerLater(server, player, receiver->name, title);
    else if (!post(server, *receiver->real, letterFrom(player.name(), title, text)))
        return result(0, "对方的邮箱已满");
    last.set("sent", mark);
    last.set("sentAt", secondsNow(server));
    return result(1, SENT);
}

void welcome(Server& server, Player& player) {
    if (!player.own("mail").has("last"))
        post(server, player,
             {.title = "欢迎主公",
              .text = "乱世已至，群雄并起。\\n备下<font color='#B02810'>薄礼一份</font>，愿主公早成大业！",
              .attachment = {Attached::Silver, 10000}});
}

}  // namespace

void mail(Server& server) {
    server.on(MailCmd::DEST, MailCmd::GET_MAIL_LIST, [](Player& player) {
        return done({{"mailInfoVO", Mailbox(player).letters()}});
    });
    server.on(MailCmd::DEST, MailCmd::OPEN_MAIL, open);
    server.on(MailCmd::DEST, MailCmd::SEND_NEW_MAIL, std::bind_front(send, std::ref(server)));
    server.on(MailCmd::DEST, MailCmd::GET_MAIL_REWARD, std::bind_front(take, std::ref(server)));
    server.on(MailCmd::DEST, MailCmd::DELETE_MAIL, discard);
    server.on(MailCmd::DEST, MailCmd::BATCH_DEL_MAIL, discardRead);
    if (server.isLively())
        server.on.enter(std::bind_front(welcome, std::ref(server)));
}

}  // namespace localserver
