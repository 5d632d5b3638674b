// Numbers of the requests and pushes for dungeons: the hall, rooms, invitations, and the choice of cards
// after a victory.
#pragma once

#include "game/net/Command.h"

namespace game {

struct CopyCmd {
    static constexpr int DEST = 7;
    static constexpr Command COPY_OPEN_HALL{DEST, 1};
    static constexpr Command COPY_MAKE_ROOM{DEST, 2};
    /// The owner starts the battle.
    static constexpr Command COPY_MATCH_ROOM{DEST, 3};
    static constexpr Command COPY_JOIN_ROOM{DEST, 4};
    static constexpr Command COPY_ROOM_READY{DEST, 5};
    static constexpr Command COPY_CANCEL_READY{DEST, 6};
    static constexpr Command COPY_CANCEL_MATCH{DEST, 7};
    static constexpr Command COPY_LEFT_ROOM{DEST, 8};
    static constexpr Command COPY_ROOM_OPEN_POS{DEST, 9};
    static constexpr Command COPY_ROOM_CLOSE_POS{DEST, 10};
    static constexpr Command COPY_ROOM_CHANGE_POS{DEST, 11};
    static constexpr Command COPY_ADD_PASS{DEST, 12};
    static constexpr Command COPY_INVITE_LIST{DEST, 14};
    static constexpr Command COPY_INVITE_USER{DEST, 15};
    /// COPY_OPEN_FREE_CARD and COPY_OPEN_GOLD_CARD turn over a card after a victory, without a price or for
    /// gold.
    static constexpr Command COPY_OPEN_FREE_CARD{DEST, 16};
    static constexpr Command COPY_OPEN_GOLD_CARD{DEST, 17};
    /// Shows the deck of another player in the room.
    static constexpr Command OPEN_CARD_SEE{DEST, 19};
    /// Joins the room that a treasure map opens.
    static constexpr Command JOIN_CANGB{DEST, 20};
    /// The dungeons that the player has completed before.
    static constexpr Command COPY_FIRST{DEST, 21};

    /// Pushes about the player's room.
    static constexpr int PUSHDEST = 107;
    static constexpr Command COPY_PUSH_ROOM_JOIN{PUSHDEST, 301};
    static constexpr Command COPY_PUSH_ACTION{PUSHDEST, 400};

    /// Other pushes: invitations, and the choice of cards after a victory.
    static constexpr int COMMONDEST = 100;
    static constexpr Command INVITE_ACTION{COMMONDEST, 101};
    static constexpr Command COPY_END_ACTION{COMMONDEST, 104};
    static constexpr Command CARD_ROLL_ACTION{COMMONDEST, 105};

    // The answers to a friend who wants to spar
    static constexpr int SPAR_DEST = 20;
    static constexpr Command ACCEPT_SPAR{SPAR_DEST, 10};
    static constexpr Command REJECT_SPAR{SPAR_DEST, 11};
};

}  // namespace game
