// Numbers of the requests and pushes for dungeons: the hall, rooms, invitations, and the choice of cards
// after a victory.
#pragma once

namespace game {

struct CopyCmd {
    static constexpr int DEST = 7;
    static constexpr int COPY_OPEN_HALL = 1;
    static constexpr int COPY_MAKE_ROOM = 2;
    /// The owner starts the battle.
    static constexpr int COPY_MATCH_ROOM = 3;
    static constexpr int COPY_JOIN_ROOM = 4;
    static constexpr int COPY_ROOM_READY = 5;
    static constexpr int COPY_CANCEL_READY = 6;
    static constexpr int COPY_CANCEL_MATCH = 7;
    static constexpr int COPY_LEFT_ROOM = 8;
    static constexpr int COPY_ROOM_OPEN_POS = 9;
    static constexpr int COPY_ROOM_CLOSE_POS = 10;
    static constexpr int COPY_ROOM_CHANGE_POS = 11;
    static constexpr int COPY_ADD_PASS = 12;
    static constexpr int COPY_INVITE_LIST = 14;
    static constexpr int COPY_INVITE_USER = 15;
    /// COPY_OPEN_FREE_CARD and COPY_OPEN_GOLD_CARD turn over a card after a victory, without a price or for
    /// gold.
    static constexpr int COPY_OPEN_FREE_CARD = 16;
    static constexpr int COPY_OPEN_GOLD_CARD = 17;
    /// Shows the deck of another player in the room.
    static constexpr int OPEN_CARD_SEE = 19;
    /// Joins the room that a treasure map opens.
    static constexpr int JOIN_CANGB = 20;
    /// The dungeons that the player has completed before.
    static constexpr int COPY_FIRST = 21;

    /// Pushes about the player's room.
    static constexpr int PUSHDEST = 107;
    static constexpr int COPY_PUSH_ROOM_JOIN = 301;
    static constexpr int COPY_PUSH_ACTION = 400;

    /// Other pushes: invitations, and the choice of cards after a victory.
    static constexpr int COMMONDEST = 100;
    static constexpr int INVITE_ACTION = 101;
    static constexpr int COPY_END_ACTION = 104;
    static constexpr int CARD_ROLL_ACTION = 105;

    // The answers to a friend who wants to spar
    static constexpr int SPAR_DEST = 20;
    static constexpr int ACCEPT_SPAR = 10;
    static constexpr int REJECT_SPAR = 11;
};

}  // namespace game
