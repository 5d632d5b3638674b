// What the server tells of guilds.
#pragma once

#include "game/records/corps/CorpsBadge.h"

namespace game {

/// What something costs.
struct CorpsPriceVO : engine::Record {
    int money = 0;
    /// The currency's code, such as "G"
    std::string type;
    RECORD(CorpsPriceVO, (engine::Record), (money, type))
};

/// A guild, as much as its page tells of it.
struct CorpsVO : engine::Record {
    int family_id = 0;
    std::string family_name;
    int level = 0;
    int cur_player = 0;
    int max_player = 0;
    std::string owner_name;
    CorpsBadge huid;
    /// What its members have contributed
    int allscore = 0;
    /// The manifesto, in the list of guilds and in the guild itself
    std::string outside_desc;
    std::string desc;
    /// The notice for members
    std::string inner_desc;
    /// The player's application is pending.
    bool have_apply = false;
    /// Its place among all guilds, from 1; only the client's
    int rank = 0;
    RECORD(CorpsVO, (engine::Record),
           (family_id, family_name, level, cur_player, max_player, owner_name, huid, allscore, outside_desc,
            desc, inner_desc, have_apply, rank))
};

struct CorpsRankVO : engine::Record {
    std::vector<engine::Ref<CorpsVO>> listVO;
    /// 0 for whoever is in a guild
    int can_create = 0;
    engine::Ref<CorpsPriceVO> spend_list = engine::make<CorpsPriceVO>();
    RECORD(CorpsRankVO, (engine::Record), (listVO, can_create, spend_list))
};

struct CorpsMemberVO : engine::Record {
    enum Place { LEADER = 1, VICE_LEADER = 2, MEMBER = 3 };
    enum Vote { DISBAND = 1, REPLACE_LEADER = 2 };

    int user_id = 0;
    std::string nickname;
    int level = 0;
    int family_place = 0;
    /// The post as the server words it
    std::string place_name;
    int contribute = 0;
    /// 1 online, 2 away, 3 to 5 for so many days, 6 for longer
    int onls = 0;
    /// He may vote now, and on what.
    bool voflag = false;
    int votype = 0;
    RECORD(CorpsMemberVO, (engine::Record),
           (user_id, nickname, level, family_place, place_name, contribute, onls, voflag, votype))
};

/// A line of the guild's news, in markup.
struct CorpsNewsVO : engine::Record {
    std::string str;
    RECORD(CorpsNewsVO, (engine::Record), (str))
};

/// The player's own guild from inside.
struct CorpsUserVO : engine::Record {
    engine::Ref<CorpsVO> detailInfo = engine::make<CorpsVO>();
    /// The player himself
    engine::Ref<CorpsMemberVO> userfamily = engine::make<CorpsMemberVO>();
    std::vector<engine::Ref<CorpsMemberVO>> familyInfo;
    std::vector<engine::Ref<CorpsNewsVO>> history;
    /// Applications that wait
    int num = 0;
    RECORD(CorpsUserVO, (engine::Record), (detailInfo, userfamily, familyInfo, history, num))
};

/// A picture for one layer of a badge.
struct CorpsPartVO : engine::Record {
    /// The guild has it.
    bool flag = false;
    int id = 0;
    /// The layer, from 1
    int type = 0;
    RECORD(CorpsPartVO, (engine::Record), (flag, id, type))
};

/// What the badge's workshop has to offer.
struct CorpsBadgeSetVO : engine::Record {
    CorpsBadge huid;
    /// For each layer the flags of its pictures
    std::vector<std::vector<int>> huiList;
    /// 1: a badge must differ from the last one.
    int can_build = 0;
    engine::Ref<CorpsPriceVO> spend_list = engine::make<CorpsPriceVO>();
    RECORD(CorpsBadgeSetVO, (engine::Record), (huid, huiList, can_build, spend_list))
};

struct CorpsTechVO : engine::Record {
    enum Id { GUILD = 101, GOODS = 201, WELFARE = 301, SILVER = 401, EXPERIENCE = 501 };

    int tid = 0;
    int lv = 0;
    /// What the next level costs, and the most that may be spent on it
    int cur = 0;
    int max = 0;
    RECORD(CorpsTechVO, (engine::Record), (tid, lv, cur, max))
};

/// A way to donate.
struct CorpsDonationVO : engine::Record {
    /// 1 special, 2 high, 3 normal
    int type = 0;
    /// The contribution that it earns
    int give = 0;
    std::string spend_type;
    int consume = 0;
    RECORD(CorpsDonationVO, (engine::Record), (type, give, spend_type, consume))
};

struct CorpsTechsVO : engine::Record {
    engine::Ref<CorpsVO> familyVO = engine::make<CorpsVO>();
    std::vector<engine::Ref<CorpsTechVO>> techList;
    std::vector<engine::Ref<CorpsDonationVO>> spend_list;
    /// Anything but 0: nothing can be donated now.
    int status = 0;
    RECORD(CorpsTechsVO, (engine::Record), (familyVO, techList, spend_list, status))
};

struct CorpsRewardVO : engine::Record {
    /// "order" or "silver"
    std::string type;
    int num = 0;
    RECORD(CorpsRewardVO, (engine::Record), (type, num))
};

struct CorpsWelfareVO : engine::Record {
    enum Status { CLAIMABLE, CLAIMED, OPEN };

    std::vector<engine::Ref<CorpsRewardVO>> dayChooseVO;
    /// With the next level
    std::vector<engine::Ref<CorpsRewardVO>> next;
    int status = CLAIMABLE;
    RECORD(CorpsWelfareVO, (engine::Record), (dayChooseVO, next, status))
};

struct CorpsArticleVO : engine::Record {
    static constexpr int CARD = 1;
    enum Kind { SPECIAL = 1, NORMAL = 2 };

    /// Of a card or an item
    int id = 0;
    int type = 0;
    int need_level = 0;
    /// How many he may still buy
    int limit = 0;
    int price = 0;
    /// Only the client's: the guild's goods level allows it, and in which list it stands.
    bool can_buy = false;
    int ctype = 0;
    RECORD(CorpsArticleVO, (engine::Record), (id, type, need_level, limit, price, can_buy, ctype))
};

struct CorpsShopVO : engine::Record {
    /// The player's contribution, which pays here
    int devote = 0;
    /// The guild's goods level
    int cur = 0;
    std::vector<engine::Ref<CorpsArticleVO>> shopListVO;
    std::vector<engine::Ref<CorpsArticleVO>> selfList;
    RECORD(CorpsShopVO, (engine::Record), (devote, cur, shopListVO, selfList))
};

}  // namespace game
