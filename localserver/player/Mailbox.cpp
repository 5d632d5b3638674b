/*
 * Keeps a player's letters in the list of his saved "mail" data, and turns their attachments into
 * currency, items, cards or experience. sendLetters() settles the question of space first, then
 * adds the letters, saves the player and shows the badge. For the game's letters, makeSpace()
 * throws old ones away and hands out what was attached; letters from players are refused instead.
 * storeItems() takes in what does not fit into the bag, and leaves saving to its caller.
 */
#include "localserver/player/Mailbox.h"

#include <algorithm>

#include "game/net/cmd/SceneCmd.h"
#include "localserver/Server.h"
#include "localserver/player/Bag.h"
#include "localserver/player/Experience.h"
#include "localserver/player/SavedData.h"

namespace localserver {

using game::MailInfoData;

namespace {

struct CurrencyField {
    AttachmentKind kind;
    UserField field;
};
constexpr CurrencyField CURRENCY_FIELDS[] = {{AttachmentKind::Silver, "silver"},
                                             {AttachmentKind::Gold, "gold"},
                                             {AttachmentKind::BlueDiamonds, "gold_ticket"},
                                             {AttachmentKind::Medals, "medal"}};

// No letter of the local server contains merit, tower coins or reputation.
void giveAttachment(Player& player, const MailInfoData& mail) {
    // The status decides before the kind: a stamina gift adds to "order" whatever its kind says.
    // Items go straight into the Bag, even a full one, because Player::addItem() would send them
    // back here by mail. A kind that no branch knows gives nothing.
    const AttachmentKind kind = mail.attachmentKind();
    if (mail.status == MailInfoData::STAMINA_GIFT)
        player.add("order", mail.attachment_num);
    else if (mail.bringsItem())
        Bag(player).add(mail.attachment_value, mail.attachment_num);
    else if (mail.bringsCard())
        player.addCard(mail.attachment_value, mail.attachment_num);
    else if (kind == AttachmentKind::Experience)
        addExperience(player, mail.attachment_num);
    else if (const auto currency = std::ranges::find(CURRENCY_FIELDS, kind, &CurrencyField::kind);
             currency != std::end(CURRENCY_FIELDS))
        player.add(currency->field, mail.attachment_num);
}

bool isFromPlayer(const Value& letter) {
    return letter["status"].toInt() >= MailInfoData::FROM_PLAYER;
}

void showMailBadge(Player& receiver) {
    receiver.push(game::SceneCmd::NEW_NOTIFICATION, {{"type", game::SceneCmd::MAIL_BADGE}});
}

}  // namespace

bool sendLetter(Server& server, Player& receiver, const Letter& letter) {
    return sendLetters(server, receiver, letter, {&letter.attachment, 1});
}

// `letter` is a copy because each round puts another attachment into it. Each new letter goes on
// top, so the last attachment ends up first in the mailbox. Without attachments no letter is
// added.
bool sendLetters(Server& server, Player& receiver, Letter letter, std::span<const Attachment> attachments) {
    Mailbox mailbox(receiver);
    const int copies = static_cast<int>(attachments.size());
    if (letter.status < MailInfoData::FROM_PLAYER)
        mailbox.makeSpace(copies);
    else if (mailbox.freeSpaceForPlayers() < copies)
        return false;
    for (const Attachment& attachment : attachments) {
        letter.attachment = attachment;
        mailbox.addLetter(letter);
    }
    server.players.save(receiver);
    showMailBadge(receiver);
    return true;
}

void sendSampleLetters(Server& server, Player& receiver, int count) {
    // The samples repeat after the ninth: letter 10 has number 9, and 9 % 9 = 0 gives experience
    // again.
    constexpr Attachment SAMPLES[] = {{AttachmentKind::Experience, 100},
                                      {AttachmentKind::Silver, 100},
                                      {AttachmentKind::Gold, 100},
                                      {AttachmentKind::BlueDiamonds, 100},
                                      {AttachmentKind::Medals, 100},
                                      {AttachmentKind::Item, 3, Item::COIN_PURSE},
                                      {AttachmentKind::Card, 1, Card::WEI_YAN},
                                      {AttachmentKind::VipPack, 1, Item::MEDIUM_BOX},
                                      {AttachmentKind::RandomItem, 2, Item::SMALL_RATION}};
    for (int number = 0; number < std::min(count, Mailbox::MAX_LETTERS); ++number)
        sendLetter(server, receiver,
                   {.title = "军中犒赏" + std::to_string(number + 1),
                    .text = "主公连日征战，劳苦功高。\\n特备犒赏，请查收。",
                    .attachment = SAMPLES[static_cast<std::size_t>(number) % std::size(SAMPLES)]});
}

Mailbox::Mailbox(Player& player) : player(player), letters_(listIn(player.own("mail"), "list")) {
}

Value Mailbox::find(int id) const {
    for (const Value& letter : letters_)
        if (letter["id"].toInt() == id)
            return letter;
    return {};
}

// The smaller of two limits counts. With 95 letters, 68 of them from players, 5 slots are free but
// only 70 - 68 = 2 for players.
int Mailbox::freeSpaceForPlayers() const {
    return std::min(freeSpace(), MAX_LETTERS_FROM_PLAYERS -
                                     static_cast<int>(std::ranges::count_if(letters_.items(), isFromPlayer)));
}

// Makes up to three passes, each from the oldest letter to the newest, and stops once there is
// enough space. First go read letters without an untaken attachment, then unread ones from the
// game, then the game's letters with attachments. Unread letters from players, and those with
// something left to take, stay, so the space gained can be less than asked for.
void Mailbox::makeSpace(int letterCount) {
    constexpr auto isReadWithoutAttachment = [](const Value& letter) {
        return !hasUntakenAttachment(letter) && letter["mtype"].toInt() != 0;
    };
    constexpr auto isGameLetterWithoutAttachment = [](const Value& letter) {
        return !hasUntakenAttachment(letter) && !isFromPlayer(letter);
    };
    constexpr auto isFromGame = [](const Value& letter) { return !isFromPlayer(letter); };
    for (bool (*const canBeRemoved)(const Value&) :
         {+isReadWithoutAttachment, +isGameLetterWithoutAttachment, +isFromGame})
        for (std::size_t index = letters_.size(); index-- > 0 && freeSpace() < letterCount;)
            if (const Value letter = letters_[index]; canBeRemoved(letter)) {
                letters_.removeItem(index);
                // `letter` still holds the data after its removal from the list, so the attachment
                // can be given now.
                if (hasUntakenAttachment(letter))
                    takeAttachment(letter);
            }
}

void Mailbox::addLetter(const Letter& letter) {
    const auto mail = make<MailInfoData>();
    mail->id = addToField(player.own("mail"), "last");
    mail->src_name = letter.sender;
    mail->mtitle = letter.title;
    mail->text = letter.text;
    mail->status = letter.status;
    mail->attachment_type = static_cast<int>(letter.attachment.kind);
    mail->attachment_value = letter.attachment.id;
    mail->attachment_num = letter.attachment.number;
    letters_.append({});
    // Moves the letters down from the end, so that none is overwritten before it has moved: [B, A,
    // empty] becomes [B, A, A], then [B, B, A], and the new letter replaces the first B.
    for (std::size_t index = letters_.size() - 1; index > 0; --index)
        letters_.setItem(index, letters_[index - 1]);
    letters_.setItem(0, mail->toObject());
}

void Mailbox::storeItems(int item, int number) {
    constexpr const char* TITLE = "背包空间不足";
    // Each piece of equipment needs a slot of its own. A letter with many of them would need many empty slots
    // at once, but a letter for each of them would soon fill the mailbox.
    constexpr int MAX_PIECES_PER_LETTER = 5;
    // Two pieces that need two slots cannot share one, which is how equipment is recognised.
    const bool isEquipment = Bag(player).slotsNeededFor(item, 2) == 2;
    // Equipment joins a letter only up to the limit: 3 pieces and 2 more fit, 3 and 3 more start a
    // new letter.
    const auto existingLetter = std::ranges::find_if(letters_.items(), [&](const Value& letter) {
        return hasUntakenAttachment(letter) && letter["mtitle"].text() == TITLE &&
               letter["attachment_value"].toInt() == item &&
               (!isEquipment || letter["attachment_num"].toInt() + number <= MAX_PIECES_PER_LETTER);
    });
    if (existingLetter != letters_.items().end()) {
        addToField(*existingLetter, "attachment_num", number);
    } else {
        makeSpace(1);
        addLetter({.title = TITLE,
                   .text = "主公的背包空间不足，所得物品暂存于此。\\n请腾出空间后领取。",
                   .attachment = {AttachmentKind::Item, number, item}});
    }
    showMailBadge(player);
}

// Goes backwards, since a removal shifts the letters behind it. Unlike makeSpace(), it does not
// give the player what was attached.
void Mailbox::removeIf(const std::function<bool(const Value&)>& condition) {
    for (std::size_t index = letters_.size(); index-- > 0;)
        if (condition(letters_[index]))
            letters_.removeItem(index);
}

bool Mailbox::hasUntakenAttachment(const Value& letter) {
    return letter["attachment_type"].toInt() > 0 && letter["attachment_status"].toInt() != 1;
}

// Does not check whether the attachment was already taken, so call hasUntakenAttachment() first.
// The marks reach the saved letter, because `letter` refers to the same data.
void Mailbox::takeAttachment(Value letter) {
    letter.set("attachment_status", 1);
    letter.set("mtype", 1);
    giveAttachment(player, *letter.to<MailInfoData>());
}

}  // namespace localserver
