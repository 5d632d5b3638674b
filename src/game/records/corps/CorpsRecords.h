// The records that the server sends about guilds.
#pragma once

#include "game/records/corps/CorpsEmblem.h"

namespace game {

/// The price of an action.
struct CorpsPriceVO : engine::Record {
    int money = 0;
    /// The code of the currency, such as "G" for gold.
    std::string type;
    RECORD(CorpsPriceVO, (engine::Record), (money, type))
};

/// A guild. The list of guilds and the guild's own page use this record.
struct CorpsVO : engine::Record {
    int family_id = 0;
    std::string family_name;
    int level = 0;
    /// The number of members, and the largest possible number.
    int cur_player = 0;
    int max_player = 0;
    std::string owner_name;
    /// The guild's emblem.
    CorpsEmblem huid;
    /// The contributions that the guild has not spent on its techs yet.
    int allscore = 0;
    /// The guild's text for other players. The list of guilds uses `outside_desc`, and the guild's own page
    /// uses `desc`.
    std::string outside_desc;
    std::string desc;
    /// The notice for the members.
    std::string inner_desc;
    /// Whether the player has applied to the guild and waits for the answer.
    bool have_apply = false;
    /// The rank among all guilds, from 1. Only the client fills this field.
    int rank = 0;
    RECORD(CorpsVO, (engine::Record),
           (family_id, family_name, level, cur_player, max_player, owner_name, huid, allscore, outside_desc,
            desc, inner_desc, have_apply, rank))
};

/// The ranking of the guilds.
struct CorpsRankVO : engine::Record {
    std::vector<engine::Ref<CorpsVO>> listVO;
    /// 1 if the player can found a guild; 0 if he is already in one.
    int can_create = 0;
    /// The price of founding a guild.
    engine::Ref<CorpsPriceVO> spend_list = engine::make<CorpsPriceVO>();
    RECORD(CorpsRankVO, (engine::Record), (listVO, can_create, spend_list))
};

/// A member of a guild.
struct CorpsMemberVO : engine::Record {
    /// The office of a member: the values of `family_place`.
    enum Office { LEADER = 1, VICE_LEADER = 2, MEMBER = 3 };
    /// The decision on which the guild votes: the values of `votype`.
    enum Vote { DISBAND = 1, REPLACE_LEADER = 2 };

    int user_id = 0;
    std::string nickname;
    int level = 0;
    int family_place = 0;
    /// The office, as the server writes it.
    std::string place_name;
    /// The contributions of the member.
    int contribute = 0;
    /// 1: online. 2: offline. 3 to 5: offline for 1 to 3 days. 6: offline for longer.
    int onls = 0;
    /// Whether the member can vote now.
    bool voflag = false;
    /// The decision on which the guild votes; a value of Vote.
    int votype = 0;
    RECORD(CorpsMemberVO, (engine::Record),
           (user_id, nickname, level, family_place, place_name, contribute, onls, voflag, votype))
};

/// A line in the guild's log, with markup.
struct CorpsNewsVO : engine::Record {
    std::string str;
    RECORD(CorpsNewsVO, (engine::Record), (str))
};

/// The page of the player's own guild.
struct CorpsUserVO : engine::Record {
    engine::Ref<CorpsVO> detailInfo = engine::make<CorpsVO>();
    /// The player as a member.
    engine::Ref<CorpsMemberVO> userfamily = engine::make<CorpsMemberVO>();
    /// All members.
    std::vector<engine::Ref<CorpsMemberVO>> familyInfo;
    /// The guild's log.
    std::vector<engine::Ref<CorpsNewsVO>> history;
    /// The number of players whose applications wait for an answer. 0 if the player may not answer them.
    int num = 0;
    RECORD(CorpsUserVO, (engine::Record), (detailInfo, userfamily, familyInfo, history, num))
};

/// One picture for a layer of the emblem.
struct CorpsPartVO : engine::Record {
    /// Whether the guild can use the picture.
    bool flag = false;
    int id = 0;
    /// The layer, from 1.
    int type = 0;
    RECORD(CorpsPartVO, (engine::Record), (flag, id, type))
};

/// The pictures from which the guild can build an emblem.
struct CorpsEmblemSetVO : engine::Record {
    CorpsEmblem huid;
    /// For each layer, a list that says which pictures the guild can use.
    std::vector<std::vector<int>> huiList;
    /// 1 if the new emblem must differ from the last one.
    int can_build = 0;
    /// The price of a new emblem.
    engine::Ref<CorpsPriceVO> spend_list = engine::make<CorpsPriceVO>();
    RECORD(CorpsEmblemSetVO, (engine::Record), (huid, huiList, can_build, spend_list))
};

/// One tech of a guild.
struct CorpsTechVO : engine::Record {
    /// The values of `tid`.
    enum Id { GUILD = 101, GOODS = 201, WELFARE = 301, SILVER = 401, EXPERIENCE = 501 };

    int tid = 0;
    /// The level.
    int lv = 0;
    /// The contributions that the next level costs.
    int cur = 0;
    /// The contributions that the guild can spend on the next level. 0 if the player can't raise the tech
    /// now.
    int max = 0;
    RECORD(CorpsTechVO, (engine::Record), (tid, lv, cur, max))
};

/// One way to donate to the guild.
struct CorpsDonationVO : engine::Record {
    /// The size of the donation: 1 for the largest, 2 for the medium, 3 for the smallest.
    int type = 0;
    /// The contribution that the player earns.
    int give = 0;
    /// The price: the code of the currency, and the amount.
    std::string spend_type;
    int consume = 0;
    RECORD(CorpsDonationVO, (engine::Record), (type, give, spend_type, consume))
};

/// The techs of the player's guild, and the ways to donate.
struct CorpsTechsVO : engine::Record {
    engine::Ref<CorpsVO> familyVO = engine::make<CorpsVO>();
    std::vector<engine::Ref<CorpsTechVO>> techList;
    std::vector<engine::Ref<CorpsDonationVO>> spend_list;
    /// 0 if the player can donate now.
    int status = 0;
    RECORD(CorpsTechsVO, (engine::Record), (familyVO, techList, spend_list, status))
};

/// One part of the daily welfare.
struct CorpsRewardVO : engine::Record {
    /// "order" for stamina, or "silver".
    std::string type;
    int num = 0;
    RECORD(CorpsRewardVO, (engine::Record), (type, num))
};

/// The welfare that members can claim every day.
struct CorpsWelfareVO : engine::Record {
    /// The values of `status`. OPEN means the same as CLAIMABLE.
    enum Status { CLAIMABLE, CLAIMED, OPEN };

    std::vector<engine::Ref<CorpsRewardVO>> dayChooseVO;
    /// The welfare at the next level of the guild's welfare tech.
    std::vector<engine::Ref<CorpsRewardVO>> next;
    int status = CLAIMABLE;
    RECORD(CorpsWelfareVO, (engine::Record), (dayChooseVO, next, status))
};

/// An article of the guild's shop.
struct CorpsArticleVO : engine::Record {
    /// The value of `type` for a card.
    static constexpr int CARD = 1;
    /// The two lists of articles in the shop: the values of `ctype`.
    enum Kind { SPECIAL = 1, NORMAL = 2 };

    /// The id of the card or item.
    int id = 0;
    int type = 0;
    /// The level of the guild's goods tech that the article needs.
    int need_level = 0;
    /// The number that can still be sold today. For a special article, all members share this number.
    int limit = 0;
    int price = 0;
    /// Whether the guild's goods tech is high enough for the article. Only the client fills this field.
    bool can_buy = false;
    /// The list to which the article belongs: a value of Kind. Only the client fills this field.
    int ctype = 0;
    RECORD(CorpsArticleVO, (engine::Record), (id, type, need_level, limit, price, can_buy, ctype))
};

/// The guild's shop.
struct CorpsShopVO : engine::Record {
    /// The contributions that the player can spend.
    int devote = 0;
    /// The level of the guild's goods tech.
    int cur = 0;
    /// The special articles.
    std::vector<engine::Ref<CorpsArticleVO>> shopListVO;
    /// The normal articles.
    std::vector<engine::Ref<CorpsArticleVO>> selfList;
    RECORD(CorpsShopVO, (engine::Record), (devote, cur, shopListVO, selfList))
};

}  // namespace game
