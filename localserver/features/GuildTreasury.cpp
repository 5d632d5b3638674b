// What members give to their guild, and what they get from it:
// - Contributions pay for the guild's techs. They also bring the member points for the guild's shop.
// - The daily welfare is free.
#include "game/manager/DataManager.h"
#include "game/net/cmd/CorpsCmd.h"
#include "game/records/corps/CorpsTechsData.h"
#include "localserver/guilds/Guild.h"
#include "localserver/guilds/SimulatedMembers.h"
#include "localserver/player/DailyData.h"
#include "localserver/player/Deeds.h"
#include "localserver/player/Goods.h"

namespace localserver {

using game::CorpsCmd;
using Tech = Guild::Tech;

namespace {

// The time of the day from which members can claim the daily welfare, in minutes after midnight.
constexpr int WELFARE_START_MINUTES = 8 * 60;

// One way to contribute. The player pays `price`, and gets `contribution` points. `currencyCode` is the
// client's name for the currency, and `currency` is its field in the player's record.
struct Donation {
    int type, contribution;
    const char* currencyCode;
    UserField currency;
    int price;
};
constexpr Donation DONATIONS[] = {
    {1, 300, "G", "gold", 100}, {2, 100, "G", "gold", 30}, {3, 20, "S", "silver", 10000}};
constexpr int MAX_DONATIONS_PER_DAY = 3;

// An article of the shop. Members can buy it when the guild's tech GOODS has reached `level`. `limit` is the
// number that can be sold in a day.
struct GuildArticle : CardOrItem {
    int level, limit, price;
};
// For every third level of the tech GOODS above the article's own `level`, one more piece can be sold in a
// day.
constexpr int LEVELS_PER_EXTRA_ARTICLE = 3;
// The limits of the special articles are for all members together, those of the normal articles for each
// member. A player who lacks the simplest box or its key is sent to this shop, so every guild sells both.
constexpr GuildArticle SPECIAL_ARTICLES[] = {{Item::COMMON_BOX, 0, 10, 70}, {Item::COMMON_KEY, 0, 10, 100},
                                             {Card::ARROW_TOWER, 0, 5, 60}, {Card::STONE_WALL, 1, 5, 150},
                                             {Card::ZHOU_TAI, 3, 3, 900},   {Card::SUN_CE, 5, 2, 2400},
                                             {Card::SUN_QUAN, 6, 2, 2400},  {Card::IRON_WALL, 7, 3, 600},
                                             {Card::LIU_BEI, 8, 1, 5000},   {Card::ZHANG_FEI, 9, 1, 12000}};
constexpr GuildArticle NORMAL_ARTICLES[] = {
    {Item::FEAST, 0, 5, 20},          {Item::BAMBOO_HAT, 2, 1, 300}, {Item::QINGGANG_SWORD, 3, 1, 500},
    {Item::BRIGHT_ARMOUR, 4, 1, 500}, {Item::FLAME_CAPE, 5, 1, 500}, {Item::CATS_EYE_RING, 6, 1, 600},
    {Item::JADE_NECKLACE, 7, 1, 600}};

// Techs and donations -------------------------------------------------------------------------------------

Value techsReply(Server& server, Player& player) {
    const Guild guild = guildOf(server, player.id);
    refuseIf(!guild, Guild::NO_GUILD_MESSAGE);
    Value rows = Value::array(), donationRows = Value::array();
    for (const int tech : {Tech::GUILD, Tech::GOODS, Tech::WELFARE, Tech::SILVER, Tech::EXPERIENCE}) {
        const bool canRaise = guild.canRaiseTech(tech) && guild.hasLeadingOffice(player.id);
        rows.append({{"tid", tech},
                     {"lv", guild.techLevel(tech)},
                     {"cur", guild.nextLevelCost(tech)},
                     {"max", canRaise ? guild.get("allscore").toInt() : 0}});
    }
    for (const Donation& donation : DONATIONS)
        donationRows.append({{"type", donation.type},
                             {"give", donation.contribution},
                             {"spend_type", donation.currencyCode},
                             {"consume", donation.price}});
    const int donationsToday = ownToday(server, player, "guild")["donations"].toInt();
    return successReply({{"familyVO", guildSummary(server, guild)},
                         {"techList", rows},
                         {"spend_list", donationRows},
                         {"status", donationsToday < MAX_DONATIONS_PER_DAY ? 0 : 1}});
}

Value raiseGuildTech(Server& server, Player& player, int tech) {
    const Guild guild = guildLedBy(server, player);
    refuseIf(!guild.get("techs").has(std::to_string(tech)), "没有这种建设");
    refuseIf(guild.techLevel(tech) >= Guild::MAX_TECH_LEVEL, "已达到最高等级");
    refuseIf(!guild.canRaiseTech(tech), "请先提升军团等级");
    refuseIf(!raiseTech(server, guild, tech, player.name()), "军团贡献不足");
    return result(1, "升级成功");
}

void donate(Server& server, Player& player, const Value& request) {
    const Guild guild = guildOf(server, player.id);
    const auto donation = std::ranges::find(DONATIONS, request["type"].toInt(), &Donation::type);
    Value todayData = ownToday(server, player, "guild");
    refuseIf(!guild, Guild::NO_GUILD_MESSAGE);
    refuseIf(donation == std::end(DONATIONS), "没有这种捐献");
    refuseIf(todayData["donations"].toInt() >= MAX_DONATIONS_PER_DAY, "今天的捐献次数已用完");
    player.pay(donation->currency, donation->price);
    player.recordDeed(Deed::DonatedToGuild);
    addToField(todayData, "donations");
    addToField(player.own("guild"), "devote", donation->contribution);
    guild.addContribution(player.id, player.name(), donation->contribution);
    letSimulatedMembersDecide(server, guild.id());
}

// Welfare and shop ----------------------------------------------------------------------------------------

Value welfareOf(const Guild& guild, bool atNextLevel) {
    return Value::array({{{"type", "order"}, {"num", guild.techValue(Tech::WELFARE, 1, atNextLevel)}},
                         {{"type", "silver"}, {"num", guild.techValue(Tech::WELFARE, 0, atNextLevel)}}});
}

Value welfareReply(Server& server, Player& player) {
    const Guild guild = guildOf(server, player.id);
    refuseIf(!guild, Guild::NO_GUILD_MESSAGE);
    return successReply({{"dayChooseVO", welfareOf(guild, false)},
                         {"next", welfareOf(guild, true)},
                         {"status", ownToday(server, player, "guild")["isFed"].toBool() ? 1 : 0}});
}

void claimWelfare(Server& server, Player& player) {
    const Guild guild = guildOf(server, player.id);
    Value todayData = ownToday(server, player, "guild");
    refuseIf(!guild, Guild::NO_GUILD_MESSAGE);
    refuseIf(server.minutesOfDay() < WELFARE_START_MINUTES, "每天8点以后才能领取福利");
    refuseIf(todayData["isFed"].toBool(), "今天的福利已经领取过了");
    todayData.set("isFed", true);
    player.add("order", guild.techValue(Tech::WELFARE, 1));
    player.add("silver", guild.techValue(Tech::WELFARE, 0));
}

// Returns the normal articles, together with those that the table of techs adds.
std::vector<GuildArticle> normalArticles() {
    std::vector<GuildArticle> articles(std::begin(NORMAL_ARTICLES), std::end(NORMAL_ARTICLES));
    for (const auto& [level, row] : game::DataManager::corpsTechsMap)
        for (const auto& goods : row->quartermaster)
            if (goods.size() > 1)
                articles.push_back({{ITEM, Value(goods[1]).toInt()}, level + 1, 3, 40 + 30 * level});
    std::ranges::stable_sort(articles, {}, &GuildArticle::level);
    return articles;
}

/// Returns how many articles have been sold today, by article id: the special ones to all members, the normal
/// ones to this player.
Value soldToday(Server& server, Player& player, const Guild& guild, bool isSpecial) {
    if (!isSpecial)
        return ownToday(server, player, "guild");
    if (guild.get("sold")["day"].toInt() != today(server))
        guild.set("sold", {{"day", today(server)}});
    return guild.get("sold");
}

Value articleRows(const std::vector<GuildArticle>& articles, const Value& sold) {
    Value rows = Value::array();
    for (const GuildArticle& article : articles)
        rows.append({{"id", article.id},
                     {"type", article.kind},
                     {"need_level", article.level},
                     {"limit", article.limit - sold[std::to_string(article.id)].toInt()},
                     {"price", article.price}});
    return rows;
}

/// Returns the articles, with the limits for the present level of the guild's tech GOODS.
std::vector<GuildArticle> articlesOf(const Guild& guild, bool isSpecial) {
    auto articles =
        isSpecial ? std::vector(std::begin(SPECIAL_ARTICLES), std::end(SPECIAL_ARTICLES)) : normalArticles();
    for (GuildArticle& article : articles)
        article.limit += std::max(0, guild.techLevel(Tech::GOODS) - article.level) / LEVELS_PER_EXTRA_ARTICLE;
    return articles;
}

Value guildShopReply(Server& server, Player& player) {
    const Guild guild = guildOf(server, player.id);
    refuseIf(!guild, Guild::NO_GUILD_MESSAGE);
    return successReply(
        {{"devote", player.own("guild")["devote"].toInt()},
         {"cur", guild.techLevel(Tech::GOODS)},
         {"shopListVO", articleRows(articlesOf(guild, true), soldToday(server, player, guild, true))},
         {"selfList", articleRows(articlesOf(guild, false), soldToday(server, player, guild, false))}});
}

Value buyGuildArticle(Server& server, Player& player, const Value& request) {
    const Guild guild = guildOf(server, player.id);
    refuseIf(!guild, Guild::NO_GUILD_MESSAGE);
    const bool isSpecial = request["ctype"].toInt() == game::CorpsArticleVO::SPECIAL;
    const std::vector<GuildArticle> articles = articlesOf(guild, isSpecial);
    const auto article = std::ranges::find(articles, request["item_id"].toInt(), &GuildArticle::id);
    Value sold = soldToday(server, player, guild, isSpecial);
    const std::string key = std::to_string(request["item_id"].toInt());
    refuseIf(article == articles.end() || article->level > guild.techLevel(Tech::GOODS), "商品等级不足");
    refuseIf(sold[key].toInt() >= article->limit, "这件商品今天已经售完");
    return sell(player, {*article, article->price}, 1, [&](int contribution) {
        Value savedData = player.own("guild");
        refuseIf(savedData["devote"].toInt() < contribution, "您的贡献不足");
        addToField(savedData, "devote", -contribution);
        addToField(sold, key);
    });
}

}  // namespace

void guildTreasury(Server& server) {
    server.on(CorpsCmd::FAMILY_GET_TECHS, techsReply);
    server.on(CorpsCmd::FAMILY_DEVOTE_TECH, raiseGuildTech, "tid");
    server.on(CorpsCmd::FAMILY_DEVOTE, donate);
    server.on(CorpsCmd::FAMILY_GET_DAYS, welfareReply);
    server.on(CorpsCmd::FAMILY_DAY_CHOOSE, claimWelfare);
    server.on(CorpsCmd::FAMILY_SHOP, guildShopReply);
    server.on(CorpsCmd::FAMILY_BUY_SHOP, buyGuildArticle);
}

}  // namespace localserver
