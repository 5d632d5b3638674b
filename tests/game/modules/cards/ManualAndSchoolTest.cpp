// Tests of the card manual and the card school with a local server.
#include "game/FeatureGame.h"
#include "game/controls/cards/CardTip.h"
#include "game/controls/decks/CardSetModel.h"
#include "game/controls/windows/CustomPopUpManager.h"
#include "game/manager/ModuleManager.h"
#include "game/manager/PlatformManager.h"
#include "game/net/cmd/CardSetCmd.h"
#include "kit/List.h"
#include "localserver/player/Decks.h"

using namespace game;

namespace {

class CityGame : public FeatureGame {
public:
    CityGame() {
        enter();
        waitForServer();
    }
    void waitForServer() override {
        FeatureGame::waitForServer();
        step(0.4);
    }
    int requestedPage() { return server().lastRequest(4, CardSetCmd::OPEN_COLLECTION_CARD)["rid"].toInt(); }
};

}  // namespace

TEST(CardManual, ShowsEachPageAndOpensAgainOnTheLastOne) {
    CityGame played;
    played.tapAndWait("更多");
    played.tapAndWait("图鉴");
    EXPECT_EQ(played.requestedPage(), 1);
    played.save("manual");
    const char* selectedArmy = "蜀国";
    int page = 1;
    const auto choosePage = [&](const char* from, const char* to, int expectedPage) {
        played.tapAndWait(from);
        played.tapAndWait(to);
        EXPECT_EQ(played.requestedPage(), expectedPage);
        ModuleManager::closeAllModule();
        played.openFeature("cardsmanual");
        EXPECT_EQ(played.requestedPage(), expectedPage)
            << "the manual must open again on the page that was visible last";
    };
    for (const char* army : {"吴国", "魏国", "群雄", "特殊"})
        choosePage(std::exchange(selectedArmy, army), army, ++page);
    choosePage("士兵", "技能", 51);
    choosePage("猛将", "方士", 52);
    choosePage("方士", "军师", 53);
    played.closeWindow();
    played.waitForServer();

    // When the channel hides unknown cards, the player can only open the tips of cards that he owns.
    PlatformManager::channelData().isDisplayCard = 0;
    played.openFeature("cardsmanual");
    EXPECT_EQ(played.requestedPage(), 1);
    played.save("manual-secret");
    played.tapAndWait({277, 360});
    EXPECT_FALSE(played.isReadable("马超"));
    played.tapAndWait({142, 360});
    EXPECT_TRUE(played.isReadable("锦城琴师"));
    CardTip::close();

    ModuleManager::closeAllModule();
    played.server().switches.nextRefusal = "稍后再试";
    played.openFeature("cardsmanual");
    EXPECT_TRUE(played.find<List>("manual")->dataProvider()->isEmpty());

    ModuleManager::closeAllModule();
    played.server().switches.nextFault = localserver::RequestFault::Lost;
    played.openFeature("cardsmanual");
    EXPECT_TRUE(played.waitUntil([&] { return !played.find<List>("manual")->dataProvider()->isEmpty(); }))
        << "a lost request must be repeated";
    const int requestsBefore = played.requestCount(4, CardSetCmd::OPEN_COLLECTION_CARD);
    played.server().switches.faultOf = [](int, int cmd) {
        return cmd == CardSetCmd::OPEN_COLLECTION_CARD ? localserver::RequestFault::Lost
                                                       : localserver::RequestFault::None;
    };
    ModuleManager::closeAllModule();
    played.openFeature("cardsmanual");
    played.passSeconds(60);
    EXPECT_EQ(played.requestCount(4, CardSetCmd::OPEN_COLLECTION_CARD), requestsBefore + 2)
        << "a lost request must be repeated only once";
}

TEST(CardSchool, BothRewardsOfASeriesCanBeClaimedOnce) {
    CityGame played;
    localserver::Player& player = played.player();
    const auto openRewards = [&] {
        ModuleManager::closeAllModule();
        played.openFeature("cardSchool");
        played.tapAndWait("集卡（1）");
        played.tapAndWait("gifts");
        return played.find<Button>("claim");
    };
    Button* btnClaim = openRewards();
    EXPECT_TRUE(played.isReadable("57%"));
    EXPECT_FALSE(btnClaim->isEnabled());
    played.closeWindow();
    played.save("school-series");
    played.tapAndWait("check");
    EXPECT_EQ(played.find<List>("seriesCards")->dataProvider()->size(), 5);
    played.save("school-check");
    played.closeWindow();
    played.tapAndWait(played.find<List>("series")->cellAt(2));
    EXPECT_TRUE(played.isReadable("缺乏爆发手段。"));
    played.tapAndWait("集卡（2）");
    EXPECT_TRUE(played.isReadable("个个都能独当一面。"));

    // A card counts for a series in any grade.
    player.addCard(173, 1);
    player.addCard(141, 1);
    const int silver = player.number("silver"), gold = player.number("gold");
    openRewards();
    played.save("school-gifts");
    played.tapAndWait(btnClaim);
    EXPECT_TRUE(played.isReadable("领取成功"));
    EXPECT_EQ(player.number("silver"), silver + 5000);
    EXPECT_FALSE(btnClaim->isEnabled());
    played.step(2.5);
    played.closeWindow();

    player.addCard(121, 1);
    openRewards();
    played.tapAndWait(btnClaim);
    played.step(2.5);
    played.save("school-gifts-taken");
    EXPECT_EQ(btnClaim->label(), "已领取");
    ModuleManager::getModuleByName("cardSchool")->model()->request("GET_COLLEGE_AWARD", {{"ser_id", 1}});
    played.waitForServer();
    EXPECT_EQ(player.cardCount(161), 1);
    EXPECT_EQ(player.number("gold"), gold + 50);
}

TEST(CardSchool, BuildsTheDeckThatItTeaches) {
    CityGame played;
    played.server().switches.nextRefusal = "稍后再试";
    played.openFeature("cardSchool");
    played.tapAndWait("集卡（1）");
    EXPECT_FALSE(played.isReadable("爆发力")) << "without the server's overview, the tabs must be empty";
    played.tapAndWait("组牌教学");
    played.closeWindow();

    played.openFeature("cardSchool");
    played.tapAndWait("稳扎稳打");
    played.save("school-teaching");
    played.server().switches.nextRefusal = "稍后再试";
    played.tapAndWait("生成卡套");
    EXPECT_TRUE(played.isReadable("稍后再试"));
    played.step(2.5);
    const auto nameOfDeckInUse = [&] { return localserver::deckInUse(played.player())["kit_name"].text(); };
    const std::string previousDeck = nameOfDeckInUse();
    constexpr int RATTAN = 11, BEST_RATTAN = 17;
    played.player().addCard(BEST_RATTAN, 1);
    played.tapAndWait("生成卡套");
    played.save("school-built");
    played.step(2.5);
    const CardSetModel& decks = CardSetModel::instance();
    EXPECT_EQ(nameOfDeckInUse(), previousDeck) << "a new deck must not replace the deck in use";
    EXPECT_EQ(decks.selectedKit->kit_name, previousDeck);
    played.tapAndWait("前往卡组");
    EXPECT_EQ(nameOfDeckInUse(), "稳扎稳打");
    EXPECT_EQ(decks.selectedKit->kit_name, "稳扎稳打") << "other screens must show the new deck in use, too";
    EXPECT_EQ(decks.currentKit->kit_name, "稳扎稳打");
    EXPECT_EQ(decks.kitCardCollection->at(0)["id"].toInt(), BEST_RATTAN);
    EXPECT_EQ(decks.kitCardCollection->at(1)["id"].toInt(), RATTAN);
    EXPECT_EQ(decks.kitCardNum(), 20);

    // The deck was built without a card that the player has now. He can build it again after he has deleted
    // the old one.
    constexpr int MISSING = 31;
    played.player().addCard(MISSING, 1);
    const auto buildAgain = [&] {
        ModuleManager::closeAllModule();
        played.openFeature("cardSchool");
        played.tapAndWait("稳扎稳打");
        played.tapAndWait("生成卡套");
    };
    buildAgain();
    EXPECT_TRUE(played.isReadable("删除它后可重新生成"));
    played.save("school-already-built");
    played.step(2.5);
    localserver::removeDeck(played.player(), localserver::deckInUse(played.player())["kid"].toInt());
    buildAgain();
    played.tapAndWait("前往卡组");
    EXPECT_TRUE(std::ranges::count(localserver::battleCardsInUse(played.player()), MISSING));
}
