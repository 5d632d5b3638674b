// Tests of the card manual and the card school with a local server.
#include "game/Playing.h"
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

class Browsing : public Playing {
public:
    Browsing() {
        enter();
        settle();
    }
    void settle() override {
        Playing::settle();
        step(0.4);
    }
    int page() { return server().lastRequest(4, CardSetCmd::OPEN_COLLECTION_CARD)["rid"].toInt(); }
};

}  // namespace

TEST(CardManual, TurnsItsPagesAndReopensOnTheLastOne) {
    Browsing played;
    played.press("更多");
    played.press("图鉴");
    EXPECT_EQ(played.page(), 1);
    played.save("manual");
    const char* shown = "蜀国";
    int page = 1;
    const auto turn = [&](const char* from, const char* to, int wanted) {
        played.press(from);
        played.press(to);
        EXPECT_EQ(played.page(), wanted);
        ModuleManager::closeAllModule();
        played.open("cardsmanual");
        EXPECT_EQ(played.page(), wanted) << "the server's page begins with the card by which it is known";
    };
    for (const char* army : {"吴国", "魏国", "群雄", "特殊"})
        turn(std::exchange(shown, army), army, ++page);
    turn("士兵", "技能", 51);
    turn("猛将", "方士", 52);
    turn("方士", "军师", 53);
    played.closeWindow();
    played.settle();

    // When the channel hides unknown cards, the player can only open the tips of cards that he owns.
    PlatformManager::channelData().isDisplayCard = 0;
    played.open("cardsmanual");
    EXPECT_EQ(played.page(), 1);
    played.save("manual-secret");
    played.press({277, 360});
    EXPECT_FALSE(played.isReadable("马超"));
    played.press({142, 360});
    EXPECT_TRUE(played.isReadable("锦城琴师"));
    CardTip::close();

    ModuleManager::closeAllModule();
    played.server().switches.refuseNext = "稍后再试";
    played.open("cardsmanual");
    EXPECT_TRUE(played.find<List>("manual")->dataProvider()->isEmpty());

    ModuleManager::closeAllModule();
    played.server().switches.next = localserver::Mishap::Lost;
    played.open("cardsmanual");
    EXPECT_TRUE(played.until([&] { return !played.find<List>("manual")->dataProvider()->isEmpty(); }))
        << "a lost question is asked once more";
    const int asked = played.requests(4, CardSetCmd::OPEN_COLLECTION_CARD);
    played.server().switches.mishapOf = [](int, int cmd) {
        return cmd == CardSetCmd::OPEN_COLLECTION_CARD ? localserver::Mishap::Lost
                                                       : localserver::Mishap::None;
    };
    ModuleManager::closeAllModule();
    played.open("cardsmanual");
    played.pass(60);
    EXPECT_EQ(played.requests(4, CardSetCmd::OPEN_COLLECTION_CARD), asked + 2) << "and then no more";
}

TEST(CardSchool, ASeriesIsFinishedAndBothGiftsAreTakenOnce) {
    Browsing played;
    localserver::Player& player = played.player();
    const auto openGifts = [&] {
        ModuleManager::closeAllModule();
        played.open("cardSchool");
        played.press("集卡（1）");
        played.press("gifts");
        return played.find<Button>("claim");
    };
    Button* claim = openGifts();
    EXPECT_TRUE(played.isReadable("57%"));
    EXPECT_FALSE(claim->isEnabled());
    played.closeWindow();
    played.save("school-series");
    played.press("check");
    EXPECT_EQ(played.find<List>("seriesCards")->dataProvider()->size(), 5);
    played.save("school-check");
    played.closeWindow();
    played.press(played.find<List>("series")->cellAt(2));
    EXPECT_TRUE(played.isReadable("缺乏爆发手段。"));
    played.press("集卡（2）");
    EXPECT_TRUE(played.isReadable("个个都能独当一面。"));

    // A card counts for a series in any grade.
    player.addCard(173, 1);
    player.addCard(141, 1);
    const int silver = player.number("silver"), gold = player.number("gold");
    openGifts();
    played.save("school-gifts");
    played.press(claim);
    EXPECT_TRUE(played.isReadable("领取成功"));
    EXPECT_EQ(player.number("silver"), silver + 5000);
    EXPECT_FALSE(claim->isEnabled());
    played.step(2.5);
    played.closeWindow();

    player.addCard(121, 1);
    openGifts();
    played.press(claim);
    played.step(2.5);
    played.save("school-gifts-taken");
    EXPECT_EQ(claim->label(), "已领取");
    ModuleManager::getModuleByName("cardSchool")->model()->request("GET_COLLEGE_AWARD", {{"ser_id", 1}});
    played.settle();
    EXPECT_EQ(player.cards(161), 1);
    EXPECT_EQ(player.number("gold"), gold + 50);
}

TEST(CardSchool, BuildsTheDeckThatItTeaches) {
    Browsing played;
    played.server().switches.refuseNext = "稍后再试";
    played.open("cardSchool");
    played.press("集卡（1）");
    EXPECT_FALSE(played.isReadable("爆发力")) << "without an overview the tabs show nothing";
    played.press("组牌教学");
    played.closeWindow();

    played.open("cardSchool");
    played.press("稳扎稳打");
    played.save("school-teaching");
    played.server().switches.refuseNext = "稍后再试";
    played.press("生成卡套");
    EXPECT_TRUE(played.isReadable("稍后再试"));
    played.step(2.5);
    const auto deckInUse = [&] { return localserver::deckInUse(played.player())["kit_name"].text(); };
    const std::string before = deckInUse();
    constexpr int RATTAN = 11, BEST_RATTAN = 17;
    played.player().addCard(BEST_RATTAN, 1);
    played.press("生成卡套");
    played.save("school-built");
    played.step(2.5);
    const CardSetModel& decks = CardSetModel::instance();
    EXPECT_EQ(deckInUse(), before) << "he goes on fighting with his own";
    EXPECT_EQ(decks.selectedKit->kit_name, before);
    played.press("前往卡组");
    EXPECT_EQ(deckInUse(), "稳扎稳打");
    EXPECT_EQ(decks.selectedKit->kit_name, "稳扎稳打") << "other screens show the deck in use, too";
    EXPECT_EQ(decks.currentKit->kit_name, "稳扎稳打");
    EXPECT_EQ(decks.kitCardCollection->at(0)["id"].toInt(), BEST_RATTAN);
    EXPECT_EQ(decks.kitCardCollection->at(1)["id"].toInt(), RATTAN);
    EXPECT_EQ(decks.kitCardNum(), 20);

    // A deck that was built while cards were missing is built again once the old one is gone.
    constexpr int MISSING = 31;
    played.player().addCard(MISSING, 1);
    const auto buildAgain = [&] {
        ModuleManager::closeAllModule();
        played.open("cardSchool");
        played.press("稳扎稳打");
        played.press("生成卡套");
    };
    buildAgain();
    EXPECT_TRUE(played.isReadable("删除它后可重新生成"));
    played.save("school-already-built");
    played.step(2.5);
    localserver::removeDeck(played.player(), localserver::deckInUse(played.player())["kid"].toInt());
    buildAgain();
    played.press("前往卡组");
    EXPECT_TRUE(std::ranges::count(localserver::cardsInUse(played.player()), MISSING));
}
