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

// Both limits count characters as characterCount() does, not bytes, so a Chinese title may be as
// long as a Latin one. answerLater() also cuts its titles to MAX_TITLE_LENGTH.
constexpr std::size_t MAX_TITLE_LENGTH = 11, MAX_TEXT_LENGTH = 500;
// If a player sends the same letter again within this time, the server treats it as a repeated request and
// does not deliver it twice.
constexpr int MAX_REPEAT_SECONDS = 600;
constexpr double LETTER_ANSWER_DELAY_SECONDS = 4;
constexpr const char* NO_SUCH_LETTER_MESSAGE = "邮件不存在";
constexpr const char* LETTER_SENT_MESSAGE = "邮件发送成功";

// Marks the letter as read by writing into the value that find() returned. Nothing is stored back
// explicitly, so this relies on the value sharing its data with the mailbox.
void openLetter(Player& player, const Value& request) {
    Value letter = Mailbox(player).find(request["id"].toInt());
    refuseIf(letter.isNone(), NO_SUCH_LETTER_MESSAGE);
    letter.set("mtype", 1);
}

void claimAttachment(Server& server, Player& player, const Value& request) {
    const Value letter = Mailbox(player).find(request["id"].toInt());
    // One check covers two cases: an unknown id and a letter whose attachment is gone. Only the
    // message tells them apart.
    refuseIf(!Mailbox::hasUntakenAttachment(letter),
             letter.isNone() ? NO_SUCH_LETTER_MESSAGE : "附件已经领取过了");
    const auto mail = letter.to<MailInfoData>();
    // A gift of stamina takes its own path through takeStamina(), which can refuse for reasons of
    // its own. The bag does not matter here.
    if (mail->status == MailInfoData::STAMINA_GIFT) {
        refuseIfAny(takeStamina(server, player, letter));
    } else {
        // The space is checked before the attachment is taken, so a player with a full bag keeps
        // it in the letter and can claim it later. Attachments that bring no item skip this check.
        refuseIf(mail->bringsItem() && !Bag(player).hasSpaceFor(mail->attachment_value, mail->attachment_num),
                 Bag::NO_SPACE_MESSAGE);
        Mailbox(player).takeAttachment(letter);
    }
    // Reached only if neither branch refused, so a failed claim does not count as a deed.
    player.recordDeed(Deed::TookMailAttachment);
}

void deleteLetter(Player& player, const Value& request) {
    Mailbox mailbox(player);
    const Value chosenLetter = mailbox.find(request["id"].toInt());
    // An attachment would vanish together with its letter, so the player has to claim it first.
    refuseIf(Mailbox::hasUntakenAttachment(chosenLetter), "请先收取附件");
    mailbox.removeIf([&](const Value& letter) { return letter == chosenLetter; });
}

// Clears one tab of the mailbox. Any proc_type other than FRIEND_TAB selects the letters that do
// not come from players. Unread letters and those with an untaken attachment stay, so here such an
// attachment does not cause a refusal as it does in deleteLetter().
void deleteReadLetters(Player& player, const Value& request) {
    const bool isFriendTab = request["proc_type"].toInt() == MailCmd::FRIEND_TAB;
    Mailbox(player).removeIf([&](const Value& letter) {
        const auto mail = letter.to<MailInfoData>();
        return mail->isFromPlayer() == isFriendTab && mail->isRead() && !mail->hasUntakenAttachment();
    });
}

Letter letterFrom(const std::string& writer, const std::string& title, const std::string& text) {
    return {.title = title, .text = text, .sender = writer, .status = MailInfoData::FROM_PLAYER};
}

// Lets a simulated player answer the letter after a moment.
void answerLater(Server& server, Player& player, const std::string& writer, const std::string& title) {
    // The prefix takes up three of the eleven characters, so a title of eleven characters keeps
    // its first eight. The lambda below copies the finished letter, because this local variable is
    // gone when the delayed call runs.
    const Letter answer = letterFrom(writer, firstCharacters("回复：" + title, MAX_TITLE_LENGTH),
                                     "来信收到，多谢挂念！\n改日校场再见，我们切磋一局。");
    player.callLater(LETTER_ANSWER_DELAY_SECONDS,
                     [&server, &player, answer] { sendLetter(server, player, answer); });
}

// Real and simulated people are both valid receivers. For a real player the letter must reach his
// mailbox; for a simulated one nothing is delivered, and at most an answer is scheduled.
Value sendWrittenLetter(Server& server, Player& player, const Value& request) {
    const std::string title = typedLine(request, "title"), text = typedText(request, "content");
    const auto receiver = personByName(server, request["name"].toText());
    refuseIf(!receiver, "收件人不存在");
    refuseIf(receiver->id == player.id, "不能给自己写信");
    refuseIf(title.empty() || text.empty() || characterCount(title) > MAX_TITLE_LENGTH ||
                 characterCount(text) > MAX_TEXT_LENGTH,
             "邮件主题或内容的长度不对");
    // If the reply was lost, the player sends the letter again. The letter has already been delivered then,
    // so report success without delivering it twice.
    Value savedData = player.own("mail");
    // The line breaks keep the parts apart, so that moving characters from the name to the title
    // gives a different checksum. Only the latest letter is remembered: after letters A and B,
    // sending A again delivers it again.
    const std::string checksum = md5(receiver->name + '\n' + title + '\n' + text);
    // A letter sent at second 1000 counts as repeated until second 1600. A repeat returns before
    // sentAt is written, so it does not extend this time.
    if (savedData["sent"].toText() == checksum &&
        secondsUntil(server, savedData["sentAt"].toInt() + MAX_REPEAT_SECONDS, MAX_REPEAT_SECONDS) > 0)
        return result(1, LETTER_SENT_MESSAGE);
    // A refusal here happens before the checksum is saved. The player can therefore send the same
    // letter again once the receiver has space.
    refuseIf(receiver->realPlayer &&
                 !sendLetter(server, *receiver->realPlayer, letterFrom(player.name(), title, text)),
             Mailbox::FULL_MESSAGE);
    if (!receiver->realPlayer && receiver->isOnline)
        answerLater(server, player, receiver->name, title);
    savedData.set("sent", checksum);
    savedData.set("sentAt", secondsNow(server));
    return result(1, LETTER_SENT_MESSAGE);
}

// Runs whenever a player enters, so the test for "last" decides whether the letter is sent: once
// the player's mail data has that key, he gets no further welcome.
void sendWelcomeLetter(Server& server, Player& player) {
    if (!player.own("mail").has("last"))
        sendLetter(
            server, player,
            {.title = "欢迎主公",
             .text = "乱世已至，群雄并起。\\n备下<font color='#B02810'>薄礼一份</font>，愿主公早成大业！",
             .attachment = {AttachmentKind::Silver, 10000}});
}

}  // namespace

void mail(Server& server) {
    server.on(MailCmd::GET_MAIL_LIST, [](Player& player) {
        return successReply({{"mailInfoVO", Mailbox(player).letters()}});
    });
    server.on(MailCmd::OPEN_MAIL, openLetter);
    server.on(MailCmd::SEND_NEW_MAIL, sendWrittenLetter);
    server.on(MailCmd::GET_MAIL_REWARD, claimAttachment);
    server.on(MailCmd::DELETE_MAIL, deleteLetter);
    server.on(MailCmd::BATCH_DEL_MAIL, deleteReadLetters);
    // std::ref is needed because std::bind_front would otherwise store a copy of the server.
    if (server.hasActiveSimulatedPlayers())
        server.on.onEnter(std::bind_front(sendWelcomeLetter, std::ref(server)));
}

}  // namespace localserver
