// Numbers of the requests for guilds. The server calls a guild "family", and many names in the client call it
// "corps".
#pragma once

#include "game/net/Command.h"

namespace game {

struct CorpsCmd {
    static constexpr int CORPS_DEST = 25;
    static constexpr Command OPEN_CORPS_RANK{CORPS_DEST, 1};
    static constexpr Command CREATE_CORPS{CORPS_DEST, 2};
    static constexpr Command CREATE_CORPS_BADGE{CORPS_DEST, 3};
    static constexpr Command APPLY_FAMILY{CORPS_DEST, 4};
    static constexpr Command FORCE_OUT_FAMILY{CORPS_DEST, 5};
    static constexpr Command GET_OUT_FAMILY{CORPS_DEST, 6};
    static constexpr Command AGREE_APPLY{CORPS_DEST, 7};
    static constexpr Command REFUSE_APPLY{CORPS_DEST, 8};
    static constexpr Command CANCEL_APPLY{CORPS_DEST, 9};
    static constexpr Command OPEN_USER_FAMILY{CORPS_DEST, 10};
    static constexpr Command UPDATE_DESC_INNER{CORPS_DEST, 11};
    static constexpr Command GET_APPLY_LIST{CORPS_DEST, 12};
    /// Shows a member's data.
    static constexpr Command CHECK_FAMILY_USER{CORPS_DEST, 13};
    static constexpr Command CHANGE_LEADER{CORPS_DEST, 14};
    static constexpr Command INVITE_USER{CORPS_DEST, 15};
    static constexpr Command ASSENT_INVITE{CORPS_DEST, 16};
    /// The client never sends this one.
    static constexpr Command UP_FAMILY_PLACE{CORPS_DEST, 17};
    /// The emblems of guilds ("hui" is Chinese for emblem).
    static constexpr Command OPEN_HUI_LIST{CORPS_DEST, 18};
    static constexpr Command BUILD_NEWHUI{CORPS_DEST, 19};
    static constexpr Command FAMILY_GET_TECHS{CORPS_DEST, 20};
    static constexpr Command FAMILY_DEVOTE_TECH{CORPS_DEST, 21};
    /// FAMILY_GET_DAYS shows the daily welfare for members, and FAMILY_DAY_CHOOSE claims it.
    static constexpr Command FAMILY_GET_DAYS{CORPS_DEST, 22};
    static constexpr Command FAMILY_DAY_CHOOSE{CORPS_DEST, 23};
    static constexpr Command FAMILY_SHOP{CORPS_DEST, 24};
    static constexpr Command FAMILY_BUY_SHOP{CORPS_DEST, 25};
    /// The client never sends these three.
    static constexpr Command FAMILY_DEPOT{CORPS_DEST, 26};
    static constexpr Command GIVE_ITEM_PLAYER{CORPS_DEST, 27};
    static constexpr Command GET_GIVE_DATA{CORPS_DEST, 28};
    static constexpr Command CHANGE_FAMILY_PLACE{CORPS_DEST, 29};
    static constexpr Command FAMILY_DEVOTE{CORPS_DEST, 30};
    /// With VOTE_CHANGE, a vice leader proposes himself as the new leader. With VOTE_TICKET, a member votes
    /// on this or on another proposal.
    static constexpr Command VOTE_CHANGE{CORPS_DEST, 31};
    static constexpr Command VOTE_TICKET{CORPS_DEST, 32};
};

}  // namespace game
