// Checks that players can really get cards and items in the places that are listed in their tips, and that
// everything that the shops sell exists.
#include "game/ConnectedTest.h"
#include "game/manager/DataManager.h"
#include "game/net/cmd/ArenaCmd.h"
#include "game/net/cmd/AstrologyCmd.h"
#include "game/net/cmd/CardSetCmd.h"
#include "game/net/cmd/CorpsCmd.h"
#include "game/net/cmd/LoginCmd.h"
#include "game/net/cmd/RankArenaCmd.h"
#include "game/net/cmd/SmithyCmd.h"
#include "game/net/cmd/TowerCmd.h"
#include "game/net/cmd/VipCmd.h"
#include "game/records/common/CardData.h"
#include "game/records/common/ItemData.h"
#include "game/records/common/VipAwardData.h"
#include "localserver/guilds/Guild.h"

using namespace game;

namespace {

// Calls the server's request handlers directly for one player, without the game's screens. The
// collect functions add article ids to `sold`, and soldIn() chooses among them by the shop's name
// as it is written in the tips.
struct Sources : ConnectedTest {
    // The honour shop changes a part of its goods after each period. After 30 periods, it has offered all of
    // them.
    static constexpr int SHOP_PERIOD_SECONDS = 14 * 24 * 60 * 60, SHOP_PERIOD_COUNT = 30;

    Sources() {
        server->players.createToken("buyer");
        // sendRequest() passes this player to the handler, so the player must exist before the
        // first request.
        player = server->players.findOrCreate("buyer");
        sendRequest(LoginCmd::CREATE_CHARACTER, {{"userName", "买家"}, {"sex_id", 1}});
    }

    Value sendRequest(Command command,
                      std::initializer_list<std::pair<std::string_view, Value>> request = {}) {
        // The result of find() is dereferenced, so the command must have a handler on the server.
        return (*server->on.find(command))(*player, Value::object(request));
    }

    /// Adds the ids of all articles in these lists of the server's answer to `sold`.
    void collectArticles(Command command, std::initializer_list<const char*> lists) {
        // The command is sent once, even if several lists are read from its answer. The replies do
        // not agree on the name of the id field, so the numbers of all three fields are added. One
        // article can therefore add up to three numbers.
        const Value answer = sendRequest(command);
        for (const char* list : lists)
            for (const Value& article : answer[list])
                for (const char* field : {"id", "cid", "item_id"})
                    sold.insert(article[field].toInt());
    }

    // Asks for the tabs of the school first, then sends one request for each series in them to get
    // its gifts. What the player has already reached plays no part here.
    void collectSchoolRewards() {
        for (const Value& tab : sendRequest(CardSetCmd::GET_CARD_COLLEGE)["type_list"])
            for (const Value& series : tab)
                for (const Value& gift :
                     sendRequest(CardSetCmd::GET_COLLEGE_AWARD_INFO, {{"ser_id", series["type_id"]}}))
                    for (const Value& award : gift["award_list"])
                        sold.insert(award["award_id"].toInt());
    }

    std::set<int> soldIn(const std::string& shop) {
        // Otherwise the articles of the previous shop would count for this one too.
        sold.clear();
        // The honour shop is read once in each period, and the clock moves on after each reading.
        // It is not set back, so shops that are read later in the same test see the later time.
        // The two VIP sources come from the client's tables, not from a server reply. An unknown
        // name gives an empty set.
        if (shop == "荣誉商店")
            for (int i = 0; i < SHOP_PERIOD_COUNT;
                 ++i, server->switches.clockShiftSeconds += SHOP_PERIOD_SECONDS)
                collectArticles(RankArenaCmd::ATHLETICS_OPEN_SHOP, {"shopListVO"});
        else if (shop == "竞技商店")
            collectArticles(ArenaCmd::OPEN_MEDAL_SHOP, {"shopListVO"});
        else if (shop == "通天塔商店")
            collectArticles(TowerCmd::OPEN_TOWER_SHOP, {"shopListVO"});
        else if (shop == "军团商店")
            collectArticles(CorpsCmd::FAMILY_SHOP, {"shopListVO", "selfList"});
        else if (shop == "钻石商城")
            collectArticles(CardSetCmd::BLUE_OPEN_SHOP, {"shopListVO"});
        else if (shop == "卡牌学院")
            collectSchoolRewards();
        else if (shop == "VIP奖励" || shop == "VIP特权")
            for (const auto& [level, gifts] :
                 shop == "VIP奖励" ? DataManager::vipAwardMap : DataManager::vipCardMap)
                for (const auto& gift : gifts->item_Arr)
                    sold.insert(gift->id);
        return sold;
    }

    Ref<localserver::Player> player;
    std::set<int> sold;
};

}  // namespace

TEST_F(Sources, SellWhatTheTipsPromise) {
    // The guild's shop, 军团商店, is one of the shops below, so the player joins a guild first.
    localserver::admitMember(*server, localserver::guilds(*server).front(), player->id);
    for (const char* shop :
         {"荣誉商店", "竞技商店", "通天塔商店", "军团商店", "钻石商城", "卡牌学院", "VIP奖励", "VIP特权"}) {
        const std::set<int> articles = soldIn(shop);
        // A shop whose reply was empty or had changed its format stops the test here, instead of
        // causing one failure for each card and item.
        ASSERT_GT(articles.size(), 5U) << shop;
        // Checks one direction only: what a tip promises must be sold. Articles that no tip
        // mentions are accepted.
        const auto checkSource = [&](int id, const std::string& name,
                                     const std::vector<std::string>& sources) {
            const bool isPromised = std::ranges::count(sources, shop) > 0;
            EXPECT_TRUE(!isPromised || articles.contains(id)) << name << " must be sold in the shop " << shop;
        };
        // The grades of a card have consecutive ids, and the shop is expected to sell the first
        // grade. A card with id 1003 and grade 3 is looked up as 1003 - 3 + 1 = 1001.
        for (const auto& [id, card] : DataManager::cardMap)
            checkSource(id - card->grade + 1, card->name, card->source);
        for (const auto& [id, item] : DataManager::itemMap)
            checkSource(id, item->item_name, item->source);
    }
}

// A treasure map brings only the fragments for the player's level. So every fragment must also come from a
// dungeon.
TEST_F(Sources, BringEachFragmentAtHighLevelsToo) {
    for (const auto& [id, item] : DataManager::itemMap) {
        // Items that do not combine into a card are not fragments.
        if (item->combine_card_num == 0)
            continue;
        // The count must be exactly one, so a source that is listed twice fails as well.
        EXPECT_EQ(std::ranges::count(item->source, "副本"), 1) << item->item_name;
    }
}

TEST_F(Sources, SellNothingThatDoesNotExist) {
    localserver::admitMember(*server, localserver::guilds(*server).front(), player->id);
    // One row for each list to check. FAMILY_SHOP has two rows because its reply contains two
    // lists of articles.
    struct {
        Command command;
        /// The list of articles in the reply, and the field with the id of the card or item.
        const char *list, *idField;
    } const shops[] = {{SmithyCmd::GET_ITEM_LIST, "stoneListVO", "item_id"},
                       {SmithyCmd::GET_STONE_LIST, "stoneListVO", "item_id"},
                       {SmithyCmd::OPEN_LIMIT_SHOP, "listVO", "item_id"},
                       {CardSetCmd::BLUE_OPEN_SHOP, "shopListVO", "item_id"},
                       {CardSetCmd::ACTIVITY_CARD_SHOP, "shopPackageListVO", "id"},
                       {VipCmd::GET_VIP_LIMIT_SHOP, "shopInfoVO", "item_id"},
                       {ArenaCmd::OPEN_MEDAL_SHOP, "shopListVO", "item_id"},
                       {RankArenaCmd::ATHLETICS_OPEN_SHOP, "shopListVO", "item_id"},
                       {TowerCmd::OPEN_TOWER_SHOP, "shopListVO", "item_id"},
                       {CorpsCmd::FAMILY_SHOP, "shopListVO", "id"},
                       {CorpsCmd::FAMILY_SHOP, "selfList", "id"},
                       {AstrologyCmd::GET_SKILL_STORE, "listVO", "cid"}};
    // As a set, this reports an article once, even if it is on sale in all 30 periods. Comparing
    // it with an empty set at the end prints all mistakes together.
    std::set<std::string> mistakes;
    for (int period = 0; period < SHOP_PERIOD_COUNT; ++period) {
        for (const auto& [command, list, idField] : shops) {
            const Value articles = sendRequest(command)[list];
            // The loop below would accept an empty list without checking anything.
            ASSERT_GT(articles.size(), 0U) << command.toString();
            for (const Value& article : articles)
                if (const int id = article[idField].toInt();
                    !DataManager::cardMap.contains(id) && !DataManager::itemMap.contains(id))
                    mistakes.insert("The shop " + command.toString() + " sells " + std::to_string(id) +
                                    ", which does not exist");
        }
        // Moves the clock only after all shops were read, so they are compared at the same time.
        // The last reading is 29 * 14 = 406 days after the first.
        server->switches.clockShiftSeconds += SHOP_PERIOD_SECONDS;
    }
    EXPECT_EQ(mistakes, std::set<std::string>());
}

// The guide calls the divination the main way to get spells.
TEST_F(Sources, NameTheDivinationForEverySpellThatItBrings) {
    // Each career gets 40 * 50 = 2000 draws.
    constexpr int DRAWS_BEFORE_COLLECTING = 50, COLLECTIONS = 40;
    std::set<std::string> spells;
    for (const int career : {51, 52, 53}) {
        player->set("career_id", career);
        for (int draw = 0; draw < COLLECTIONS * DRAWS_BEFORE_COLLECTING; ++draw) {
            // Refilled before each draw, so that the cost of earlier draws cannot leave the player
            // without silver.
            player->set("silver", 10000);
            const Value reward = sendRequest(AstrologyCmd::DIVINE_DEAL)["resultVO"];
            // True for the draws 0, 50, 100 and so on up to 1950, so the award is collected 40
            // times for each career, the first time right after the first draw.
            if (draw % DRAWS_BEFORE_COLLECTING == 0)
                sendRequest(AstrologyCmd::GET_DIVINE_AWARD);
            if (reward["type"].text() != "card")
                continue;
            // Cards that are not spells are passed over, because the tip is checked for spells
            // only.
            if (const auto card = DataManager::getCardByID(reward["id"].toInt()); card->isSkill) {
                spells.insert(card->name);
                EXPECT_EQ(std::ranges::count(card->source, "占星"), 1) << card->name;
            }
        }
    }
    // The set holds different names, so repeated draws of one spell do not help to reach nine.
    EXPECT_GE(spells.size(), 9U);
}
