// Numbers of the requests for guilds. The server calls a guild "family", and many names in the client call it
// "corps".
#pragma once

namespace game {

struct CorpsCmd {
    static constexpr int CORPS_DEST = 25;
    static constexpr int OPEN_CORPS_RANK = 1;
    static constexpr int CREATE_CORPS = 2;
    static constexpr int CREATE_CORPS_BADGE = 3;
    static constexpr int APPLY_FAMILY = 4;
    static constexpr int FORCE_OUT_FAMILY = 5;
    static constexpr int GET_OUT_FAMILY = 6;
    static constexpr int AGREE_APPLY = 7;
    static constexpr int REFUSE_APPLY = 8;
    static constexpr int CANCEL_APPLY = 9;
    static constexpr int OPEN_USER_FAMILY = 10;
    static constexpr int UPDATE_DESC_INNER = 11;
    static constexpr int GET_APPLY_LIST = 12;
    /// Shows a member's data.
    static constexpr int CHECK_FAMILY_USER = 13;
    static constexpr int CHANGE_LEADER = 14;
    static constexpr int INVITE_USER = 15;
    static constexpr int ASSENT_INVITE = 16;
    /// The client never sends this one.
    static constexpr int UP_FAMILY_PLACE = 17;
    /// The emblems of guilds ("hui" is Chinese for emblem).
    static constexpr int OPEN_HUI_LIST = 18;
    static constexpr int BUILD_NEWHUI = 19;
    static constexpr int FAMILY_GET_TECHS = 20;
    static constexpr int FAMILY_DEVOTE_TECH = 21;
    /// FAMILY_GET_DAYS shows the daily welfare for members, and FAMILY_DAY_CHOOSE claims it.
    static constexpr int FAMILY_GET_DAYS = 22;
    static constexpr int FAMILY_DAY_CHOOSE = 23;
    static constexpr int FAMILY_SHOP = 24;
    static constexpr int FAMILY_BUY_SHOP = 25;
    /// The client never sends these three.
    static constexpr int FAMILY_DEPOT = 26;
    static constexpr int GIVE_ITEM_PLAYER = 27;
    static constexpr int GET_GIVE_DATA = 28;
    static constexpr int CHANGE_FAMILY_PLACE = 29;
    static constexpr int FAMILY_DEVOTE = 30;
    /// With VOTE_CHANGE, a vice leader proposes himself as the new leader. With VOTE_TICKET, a member votes
    /// on this or on another proposal.
    static constexpr int VOTE_CHANGE = 31;
    static constexpr int VOTE_TICKET = 32;
};

}  // namespace game
