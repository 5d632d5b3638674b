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
    // Lets the game run for another 0.4 after the base class has waited. The constructor already
    // uses this longer wait.
    void waitForServer() override {
        FeatureGame::waitForServer();
        step(0.4);
    }
    // Reads the page from the request that the server received last, so the tests check what the
    // client asked for and not what it draws.
    int requestedPage() { return server().lastRequest(CardSetCmd::OPEN_COLLECTION_CARD)["rid"].toInt(); }
};

}  // namespace

TEST(CardManual, ShowsEachPageAndOpensAgainOnTheLastOne) {
    CityGame game;
    game.tapAndWait("更多");
    game.tapAndWait("图鉴");
    EXPECT_EQ(game.requestedPage(), 1);
    game.save("manual");
    const char* selectedArmy = "蜀国";
    int page = 1;
    // Taps the label that is visible now, then the entry to choose. Afterwards it closes the
    // manual and opens it again, which must request the same page.
    const auto choosePage = [&](const char* from, const char* to, int expectedPage) {
        game.tapAndWait(from);
        game.tapAndWait(to);
        EXPECT_EQ(game.requestedPage(), expectedPage);
        ModuleManager::closeAllModule();
        game.openFeature("cardsmanual");
        EXPECT_EQ(game.requestedPage(), expectedPage)
            << "the manual must open again on the page that was visible last";
    };
    // The exchange hands over the label chosen before and stores the new one. The first round taps
    // 蜀国, then 吴国, and expects page 2; the last one goes from 群雄 to 特殊 and expects page 5.
    for (const char* army : {"吴国", "魏国", "群雄", "特殊"})
        choosePage(std::exchange(selectedArmy, army), army, ++page);
    choosePage("士兵", "技能", 51);
    // Nothing has chosen 猛将 before: the skills come up with it, as page 51. The next two choices
    // therefore lead to pages 52 and 53.
    choosePage("猛将", "方士", 52);
    choosePage("方士", "军师", 53);
    game.closeWindow();
    game.waitForServer();

    // When the channel hides unknown cards, the player can only open the tips of cards that he owns.
    PlatformManager::channelData().isDisplayCard = 0;
    game.openFeature("cardsmanual");
    // Page 1 is expected here, not page 53, which was visible last. In contrast to choosePage, the
    // manual was closed through its window, and the channel's setting has changed.
    EXPECT_EQ(game.requestedPage(), 1);
    game.save("manual-secret");
    // The two taps hit different places in the same row: first a card that the player lacks, whose
    // name must stay hidden, then one that he owns.
    game.tapAndWait({277, 360});
    EXPECT_FALSE(game.isReadable("马超"));
    game.tapAndWait({142, 360});
    EXPECT_TRUE(game.isReadable("锦城琴师"));
    CardTip::close();

    ModuleManager::closeAllModule();
    // The refusal is meant for the manual's own request, so it is set after the other modules are
    // closed and directly before the manual opens.
    game.server().switches.nextRefusal = "稍后再试";
    game.openFeature("cardsmanual");
    EXPECT_TRUE(game.find<List>("manual")->dataProvider()->isEmpty());

    ModuleManager::closeAllModule();
    // Only one request is lost, so the repeated one gets its answer and fills the list.
    game.server().switches.nextFault = localserver::RequestFault::Lost;
    game.openFeature("cardsmanual");
    EXPECT_TRUE(game.waitUntil([&] { return !game.find<List>("manual")->dataProvider()->isEmpty(); }))
        << "a lost request must be repeated";
    // Counted after the list has been filled, so that the repeated request from the step before is
    // not included.
    const int requestsBefore = game.requestCount(CardSetCmd::OPEN_COLLECTION_CARD);
    // From here on, each request for a manual page is lost, also a repeated one. Other commands
    // still get their answers.
    game.server().switches.faultOf = [](Command command) {
        return command == CardSetCmd::OPEN_COLLECTION_CARD ? localserver::RequestFault::Lost
                                                           : localserver::RequestFault::None;
    };
    ModuleManager::closeAllModule();
    game.openFeature("cardsmanual");
    // A minute leaves room for further attempts. The expected 2 requests are the first one and a
    // single repetition.
    game.passSeconds(60);
    EXPECT_EQ(game.requestCount(CardSetCmd::OPEN_COLLECTION_CARD), requestsBefore + 2)
        << "a lost request must be repeated only once";
}

TEST(CardSchool, BothRewardsOfASeriesCanBeClaimedOnce) {
    CityGame game;
    localserver::Player& player = game.player();
    // Opens the school from the start each time, so that the rewards are shown for the cards that
    // the player owns at that moment.
    const auto openRewards = [&] {
        ModuleManager::closeAllModule();
        game.openFeature("cardSchool");
        game.tapAndWait("集卡（1）");
        game.tapAndWait("gifts");
        return game.find<Button>("claim");
    };
    Button* btnClaim = openRewards();
    EXPECT_TRUE(game.isReadable("57%"));
    EXPECT_FALSE(btnClaim->isEnabled());
    game.closeWindow();
    game.save("school-series");
    game.tapAndWait("check");
    EXPECT_EQ(game.find<List>("seriesCards")->dataProvider()->size(), 5);
    game.save("school-check");
    game.closeWindow();
    game.tapAndWait(game.find<List>("series")->cellAt(2));
    EXPECT_TRUE(game.isReadable("缺乏爆发手段。"));
    game.tapAndWait("集卡（2）");
    EXPECT_TRUE(game.isReadable("个个都能独当一面。"));

    // A card counts for a series in any grade.
    player.addCard(atGrade(Card::LIU_BEI, 3), 1);
    player.addCard(Card::GUAN_YU, 1);
    // Both amounts are read before the first claim, because the checks below compare differences.
    // The gold is checked at the very end, after both claims and one request too many.
    const int silver = player.number("silver"), gold = player.number("gold");
    openRewards();
    game.save("school-gifts");
    game.tapAndWait(btnClaim);
    EXPECT_TRUE(game.isReadable("领取成功"));
    EXPECT_EQ(player.number("silver"), silver + 5000);
    EXPECT_FALSE(btnClaim->isEnabled());
    game.step(2.5);
    game.closeWindow();

    // This card completes what the second reward needs; the two cards added before were enough for
    // the first one.
    player.addCard(Card::ZHANG_FEI, 1);
    openRewards();
    game.tapAndWait(btnClaim);
    game.step(2.5);
    game.save("school-gifts-taken");
    EXPECT_EQ(btnClaim->label(), "已领取");
    // Sends the claim past the button, which already says that the reward is taken. The server
    // itself must refuse to pay twice: one card and 50 gold remain the total.
    ModuleManager::getModuleByName("cardSchool")->model()->request("GET_COLLEGE_AWARD", {{"ser_id", 1}});
    game.waitForServer();
    EXPECT_EQ(player.cardCount(Card::ZHUGE_LIANG), 1);
    EXPECT_EQ(player.number("gold"), gold + 50);
}

TEST(CardSchool, BuildsTheDeckThatItTeaches) {
    CityGame game;
    // The school must also survive a refused overview: its tabs can still be changed and its
    // window closed. Opening it again below brings the content.
    game.server().switches.nextRefusal = "稍后再试";
    game.openFeature("cardSchool");
    game.tapAndWait("集卡（1）");
    EXPECT_FALSE(game.isReadable("爆发力")) << "without the server's overview, the tabs must be empty";
    game.tapAndWait("组牌教学");
    game.closeWindow();

    game.openFeature("cardSchool");
    game.tapAndWait("稳扎稳打");
    game.save("school-teaching");
    game.server().switches.nextRefusal = "稍后再试";
    game.tapAndWait("生成卡套");
    EXPECT_TRUE(game.isReadable("稍后再试"));
    game.step(2.5);
    // Asks the server's record of the player, not the client's model. The checks below compare
    // both sides, because they could disagree after a change of decks.
    const auto nameOfDeckInUse = [&] { return localserver::deckInUse(game.player())["kit_name"].text(); };
    const std::string previousDeck = nameOfDeckInUse();
    constexpr int RATTAN = Card::RATTAN_SOLDIER, BEST_RATTAN = atGrade(Card::RATTAN_SOLDIER, 7);
    // The player now owns a copy of the highest grade next to the plain ones. The deck must take
    // the better copy first and fill up with a plain one, as entries 0 and 1 show below.
    game.player().addCard(BEST_RATTAN, 1);
    game.tapAndWait("生成卡套");
    game.save("school-built");
    game.step(2.5);
    const CardSetModel& decks = CardSetModel::instance();
    EXPECT_EQ(nameOfDeckInUse(), previousDeck) << "a new deck must not replace the deck in use";
    EXPECT_EQ(decks.selectedKit->kit_name, previousDeck);
    game.tapAndWait("前往卡组");
    EXPECT_EQ(nameOfDeckInUse(), "稳扎稳打");
    EXPECT_EQ(decks.selectedKit->kit_name, "稳扎稳打") << "other screens must show the new deck in use, too";
    EXPECT_EQ(decks.currentKit->kit_name, "稳扎稳打");
    EXPECT_EQ(decks.kitCardCollection->at(0)["id"].toInt(), BEST_RATTAN);
    EXPECT_EQ(decks.kitCardCollection->at(1)["id"].toInt(), RATTAN);
    EXPECT_EQ(decks.kitCardNum(), 20);

    // The deck was built without a card that the player has now. He can build it again after he has deleted
    // the old one.
    constexpr int MISSING_CARD = Card::WOODEN_OX;
    game.player().addCard(MISSING_CARD, 1);
    // Opens the school anew each time, so that it starts from the player's present cards and
    // decks.
    const auto buildAgain = [&] {
        ModuleManager::closeAllModule();
        game.openFeature("cardSchool");
        game.tapAndWait("稳扎稳打");
        game.tapAndWait("生成卡套");
    };
    buildAgain();
    EXPECT_TRUE(game.isReadable("删除它后可重新生成"));
    game.save("school-already-built");
    game.step(2.5);
    // The deck in use is the one built above, since 前往卡组 has put it into use. Deleting the deck in
    // use therefore removes exactly the one that blocks building again.
    localserver::removeDeck(game.player(), localserver::deckInUse(game.player())["kid"].toInt());
    buildAgain();
    game.tapAndWait("前往卡组");
    // This looks at the deck in use, so the new deck must have been put into use first. A count
    // above zero is enough.
    EXPECT_TRUE(std::ranges::count(localserver::battleCardsInUse(game.player()), MISSING_CARD));
}
