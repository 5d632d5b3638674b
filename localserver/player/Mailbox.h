// A player's mail, and the way to send him some.
//
//     post(server, player, {.title = "花灯会", .text = "多谢捧场！", .attachment = {Attached::Gold, 100}});
#pragma once

#include <span>

#include "localserver/player/Player.h"

namespace localserver {

class Server;

/// The rows of the mail table. The seven kinds of reputation follow one another.
enum class Attached {
    Nothing,
    Experience,
    Silver,
    Merit,
    TowerCoins,
    Gold,
    Diamonds,
    Item,
    Card,
    VipPack,
    Badges,
    RandomItem,
    FirstReputation,
    LastReputation = FirstReputation + 6
};

struct Attachment {
    Attached kind = Attached::Nothing;
    int number = 0;
    /// Which item or card.
    int id = 0;
};

struct Letter {
    std::string title;
    /// The system's may hold markup; it is read on parchment, so colours are dark.
    std::string text;
    Attachment attachment = {};
    std::string sender = "系统";
    /// See MailInfoData.
    int status = 0;
};

/// Delivers and saves it, and lights his badge. The game's own letters always find room; false when there is none
/// for one that somebody has written.
bool post(Server& server, Player& receiver, const Letter& letter);
/// A letter carries one attachment: this sends a copy for each.
bool post(Server& server, Player& receiver, Letter letter, std::span<const Attachment> attachments);

/// For trying things out: so many letters, with each kind of attachment in its turn.
void postSamples(Server& server, Player& receiver, int count);

class Mailbox {
public:
    static constexpr int CAPACITY = 100;
    /// What people write must not leave the game's own letters without a place.
    static constexpr int MOST_FROM_PEOPLE = 70;

    explicit Mailbox(Player& player);

    /// The newest first, with the fields of MailInfoData. The array and its entries are the ones that are kept.
    const Value& letters() const { return list; }
    /// None when he has no such letter.
    Value find(int id) const;
    int room() const { return CAPACITY - static_cast<int>(list.size()); }
    /// For letters that people write.
    int roomForPeople() const;
    /// For so many of the game's own letters. Old ones go that hold nothing any more, and if need be the oldest
    /// gifts become his as he would have taken them.
    void makeRoom(int letters);

    void add(const Letter& letter);
    /// Items for which his bag has no room wait in a letter, one for each kind.
    void store(int item, int number);
    void removeIf(const std::function<bool(const Value& letter)>& condition);

    static bool isUntaken(const Value& letter);
    /// What is attached becomes his, and the letter counts as read.
    void take(Value letter);

private:
    Player& player;
    Value list;
};

}  // namespace localserver
