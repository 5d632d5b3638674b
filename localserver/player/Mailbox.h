// A player's mailbox, and functions that send letters to him.
//
//     sendLetter(server, player,
//                {.title = "花灯会", .text = "多谢捧场！", .attachment = {AttachmentKind::Gold, 100}});
#pragma once

#include <span>

#include "game/records/mail/MailInfoData.h"
#include "localserver/player/Player.h"

namespace localserver {

class Server;

using game::AttachmentKind;

struct Attachment {
    AttachmentKind kind = AttachmentKind::Nothing;
    int number = 0;
    /// The id of the item or card.
    int id = 0;
};

struct Letter {
    std::string title;
    /// A letter from the game can contain markup. The client shows it on light paper, so use dark colours.
    std::string text;
    Attachment attachment = {};
    std::string sender = "系统";
    /// The kind of letter: 0, or a constant of MailInfoData.
    int status = 0;
};

/// Delivers a letter, saves the player, and shows the badge for new mail. The game's own letters are always
/// delivered: if the mailbox is full, older letters are removed. Returns false if there is no space for a
/// letter from another player.
bool sendLetter(Server& server, Player& receiver, const Letter& letter);
/// A letter can only have one attachment. This function sends a copy of the letter with each of these
/// attachments. Returns false and sends none if there is no space for all of them.
bool sendLetters(Server& server, Player& receiver, Letter letter, std::span<const Attachment> attachments);

/// Sends this number of letters, but at most MAX_LETTERS, with all kinds of attachments that the local server
/// knows in turn. It is for trying things out.
void sendSampleLetters(Server& server, Player& receiver, int count);

class Mailbox {
public:
    static constexpr int MAX_LETTERS = 100;
    /// The maximum number of letters from other players. The rest of the space is for the game's own letters.
    static constexpr int MAX_LETTERS_FROM_PLAYERS = 70;
    /// Why a letter from another player is refused. There may still be space for the game's own letters.
    static constexpr const char* FULL_MESSAGE = "对方的邮箱收不下新的来信了";

    explicit Mailbox(Player& player);

    /// The newest letter comes first. The letters have the fields of MailInfoData, and changes to them are
    /// saved.
    Value letters() const { return letters_; }
    /// Returns the letter with this id, or none.
    Value find(int id) const;
    /// How many more letters the mailbox can hold.
    int freeSpace() const { return MAX_LETTERS - static_cast<int>(letters_.size()); }
    /// How many more letters from players the mailbox can hold.
    int freeSpaceForPlayers() const;
    /// Removes old letters until there is space for this number of the game's own letters. It removes letters
    /// without an attachment first. If it must remove one with an attachment, the player gets the attachment.
    void makeSpace(int letterCount);

    /// Adds a letter, even if the mailbox is full. Usually, call sendLetter() instead: it also makes space,
    /// saves the player and shows the badge.
    void addLetter(const Letter& letter);
    /// Sends the player items for which his bag has no space, and shows the badge for new mail. Items of the
    /// same kind are collected in one letter, but a letter only holds a few pieces of equipment.
    void storeItems(int item, int number);
    void removeIf(const std::function<bool(const Value& letter)>& condition);

    /// Returns whether the letter has an attachment that the player has not taken.
    static bool hasUntakenAttachment(const Value& letter);
    /// Gives the player what is attached, even if his bag is full, and marks the letter as read.
    void takeAttachment(Value letter);

private:
    Player& player;
    Value letters_;
};

}  // namespace localserver
