#include "localserver/player/Mailbox.h"

#include <algorithm>

#include "game/net/cmd/SceneCmd.h"
#include "game/records/mail/MailInfoData.h"
#include "localserver/Server.h"
#include "localserver/player/Bag.h"
#include "localserver/player/Experience.h"
#include "localserver/player/Kept.h"

namespace localserver {

using game::MailInfoData;

namespace {

// The number of the mail badge in the client.
constexpr int NEW_MAIL = 2;

// Returns the field of Player::userData() that contains this currency, or "" if the attachment is something
// else.
std::string purseFor(Attached kind) {
    static const std::map<Attached, std::string> FIELDS{
        {Attached::Silver, "silver"},         {Attached::Merit, "point1v1"},
        {Attached::TowerCoins, "tower_gold"}, {Attached::Gold, "gold"},
        {Attached::Diamonds, "gold_ticket"},  {Attached::Badges, "medal"}};
    if (kind >= Attached::FirstReputation && kind <= Attached::LastReputation)
        return "prestige" + std::to_string(static_cast<int>(kind) - static_cast<int>(Attached::RandomItem));
    return FIELDS.contains(kind) ? FIELDS.at(kind) : "";
}

void give(Player& player, const MailInfoData& mail) {
    const auto kind = static_cast<Attached>(mail.attachment_type);
    if (mail.status == MailInfoData::ENERGY)
        player.add("order", mail.attachment_num);
    else if (mail.bringsItem())
        Bag(player).give(mail.attachment_value, mail.attachment_num);
    else if (mail.bringsCard())
        player.addCard(mail.attachment_value, mail.attachment_num);
    else if (kind == Attached::Experience)
        gainExperience(player, mail.attachment_num);
    else if (const std::string field = purseFor(kind); !field.empty())
        player.add(field, mail.attachment_num);
}

bool isFromPeople(const Value& letter) {
    return letter["status"].toInt() >= MailInfoData::FROM_PLAYER;
}

void lightBadge(Player& receiver) {
    receiver.push(game::SceneCmd::PUSH_DEST, game::SceneCmd::NEW_NOTIFICATION,
                  Value::object({{"type", NEW_MAIL}}));
}

}  // namespace

bool post(Server& server, Player& receiver, const Letter& letter) {
    return post(server, receiver, letter, {&letter.attachment, 1});
}

bool post(Server& server, Player& receiver, Letter letter, std::span<const Attachment> attachments) {
    Mailbox mailbox(receiver);
    const int copies = static_cast<int>(attachments.size());
    if (letter.status < MailInfoData::FROM_PLAYER)
        mailbox.makeRoom(copies);
    else if (mailbox.roomForPeople() < copies)
        return false;
    for (const Attachment& attachment : attachments) {
        letter.attachment = attachment;
        mailbox.add(letter);
    }
    server.players.save(receiver);
    lightBadge(receiver);
    return true;
}

void postSamples(Server& server, Player& receiver, int count) {
    static const std::map<Attached, Attachment> THINGS{
        {Attached::Item, {Attached::Item, 3, 1111075}},
        {Attached::Card, {Attached::Card, 1, 81}},
        {Attached::VipPack, {Attached::VipPack, 1, 1111107}},
        {Attached::RandomItem, {Attached::RandomItem, 2, 1111198}}};
    for (int number = 0; number < std::min(count, Mailbox::CAPACITY); ++number) {
        const auto kind = static_cast<Attached>(number % static_cast<int>(Attached::LastReputation) + 1);
        post(server, receiver,
             {.title = "军中犒赏" + std::to_string(number + 1),
              .text = "主公连日征战，劳苦功高。\\n特备犒赏，请查收。",
              .attachment = THINGS.contains(kind) ? THINGS.at(kind) : Attachment{kind, 100}});
    }
}

Mailbox::Mailbox(Player& player) : player(player), list(listIn(player.own("mail"), "list")) {
}

Value Mailbox::find(int id) const {
    for (const Value& letter : list)
        if (letter["id"].toInt() == id)
            return letter;
    return {};
}

int Mailbox::roomForPeople() const {
    return std::min(room(),
                    MOST_FROM_PEOPLE - static_cast<int>(std::ranges::count_if(list.items(), isFromPeople)));
}

void Mailbox::makeRoom(int letters) {
    constexpr auto isDone = [](const Value& letter) {
        return !isUntaken(letter) && letter["mtype"].toInt() != 0;
    };
    constexpr auto isOldNews = [](const Value& letter) {
        return !isUntaken(letter) && !isFromPeople(letter);
    };
    constexpr auto isGift = [](const Value& letter) { return !isFromPeople(letter); };
    for (bool (*const mayGo)(const Value&) : {+isDone, +isOldNews, +isGift})
        for (std::size_t place = list.size(); place-- > 0 && room() < letters;)
            if (const Value letter = list[place]; mayGo(letter)) {
                list.removeItem(place);
                if (isUntaken(letter))
                    take(letter);
            }
}

void Mailbox::add(const Letter& letter) {
    const auto mail = make<MailInfoData>();
    mail->id = addTo(player.own("mail"), "last");
    mail->src_name = letter.sender;
    mail->mtitle = letter.title;
    mail->text = letter.text;
    mail->status = letter.status;
    mail->attachment_type = static_cast<int>(letter.attachment.kind);
    mail->attachment_value = letter.attachment.id;
    mail->attachment_num = letter.attachment.number;
    list.append({});
    for (std::size_t place = list.size() - 1; place > 0; --place)
        list.setItem(place, list[place - 1]);
    list.setItem(0, mail->toObject());
}

void Mailbox::store(int item, int number) {
    constexpr const char* TITLE = "背包已满";
    const auto waiting = std::ranges::find_if(list.items(), [item](const Value& letter) {
        return isUntaken(letter) && letter["mtitle"].text() == TITLE &&
               letter["attachment_value"].toInt() == item;
    });
    // Each piece of equipment needs a slot of its own. A letter with many of them would need many empty slots
    // at once.
    if (waiting != list.items().end() && Bag(player).placesFor(item, 2) < 2) {
        addTo(*waiting, "attachment_num", number);
    } else {
        makeRoom(1);
        add({.title = TITLE,
             .text = "主公的背包已满，所得物品暂存于此。\\n请整理背包后领取。",
             .attachment = {Attached::Item, number, item}});
    }
    lightBadge(player);
}

void Mailbox::removeIf(const std::function<bool(const Value&)>& condition) {
    for (std::size_t place = list.size(); place-- > 0;)
        if (condition(list[place]))
            list.removeItem(place);
}

bool Mailbox::isUntaken(const Value& letter) {
    return letter["attachment_type"].toInt() > 0 && letter["attachment_status"].toInt() != 1;
}

void Mailbox::take(Value letter) {
    letter.set("attachment_status", 1);
    letter.set("mtype", 1);
    give(player, *letter.to<MailInfoData>());
}

}  // namespace localserver
