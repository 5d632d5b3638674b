/*
 * Plays the campaign through the real windows of the client while the local server keeps the
 * player's record, and then compares the two. A typical test sets the progress with
 * winMissionsUpTo(), opens the map and taps its way through fights, offers or sweeps. Fights are
 * either played to their end or cut short with a chosen winner. Faults, refusals and changed
 * replies have to be set before the tap that sends the request. Time is simulated, so the waits
 * are part of what is tested: many of them lie just before or after a limit.
 */
#include "engine/display/FindShown.h"
#include "engine/io/Files.h"
#include "game/controls/cards/CardModel.h"
#include "game/controls/windows/CustomPopUpManager.h"
#include "game/manager/GameConfig.h"
#include "game/modules/map/CampaignGame.h"
#include "game/modules/map/parts/BuyOrderWin.h"
#include "game/modules/role/RoleModel.h"
#include "game/net/cmd/BattleCmd.h"
#include "localserver/Calendar.h"
#include "localserver/campaign/Missions.h"
#include "localserver/player/Decks.h"
#include "support/ContainsPicture.h"
#include "support/LogCapture.h"

using namespace game;
using namespace game::map;
using localserver::RequestFault;

TEST(Campaign, LeadsFromTheCityToAFirstVictory) {
    CampaignGame game;
    game.openMap();
    game.save("map-opening");
    EXPECT_TRUE(game.isReadable("第一章"));
    // The escape key must skip the whole story at once, without a tap for each line.
    game.runningProgram().dispatch("escape");
    EXPECT_FALSE(game.isStoryShown());
    game.passSeconds(0.5);
    EXPECT_EQ(game.missionStates(), "O------");
    // There is no chapter before the first. The next one is still closed, and a mission can be
    // swept only after a victory.
    EXPECT_FALSE(game.find("turn-left")->isVisible());
    EXPECT_FALSE(game.find<Control>("turn-right")->isEnabled());
    EXPECT_FALSE(game.find<Control>("sweep")->isEnabled());
    game.save("map-first");

    game.tapAndWait("fight");
    EXPECT_TRUE(game.waitForText("黄巾兵:"));
    game.passSeconds(0.5);
    game.save("map-talk");
    game.tapAndWait({480, 300});
    EXPECT_TRUE(game.isReadable(game.player().name() + ":"));
    game.save("map-talk-player");
    // The dialogue comes before the request. So a player who is still reading has not begun a
    // fight.
    EXPECT_EQ(game.requestCount(MapCmd::FIGHT_NPC), 0);
    const int silver = game.player().number("silver"), cards = game.player().cardCount(Card::WOODEN_OX);
    game.readStory();
    ASSERT_TRUE(game.awaitTurn());
    EXPECT_EQ(battle::BattleModel::infoData->sceneID, 3101);
    game.tap("auto");
    game.closeResultScreen();
    // Stops in the middle of the animation that unlocks the next mission, to get a picture of it.
    // The checks below wait until it is over.
    game.step(0.3);
    game.save("map-unlocking");
    game.passSeconds(1);
    EXPECT_EQ(game.missionStates(), "BO-----");
    EXPECT_EQ(game.selectedMission(), 162002);
    // A fight costs 2 of the 100 points of stamina.
    EXPECT_EQ(game.player().number("order"), 98);
    EXPECT_EQ(game.player().number("silver"), silver + 50);
    EXPECT_EQ(game.player().cardCount(Card::WOODEN_OX), cards + 1);
    game.expectSameValuesAsServer();

    // The story and the dialogue are not shown again, and the card is given only once.
    game.restart();
    game.enter();
    game.openMap();
    EXPECT_FALSE(game.isStoryShown());
    EXPECT_EQ(game.missionStates(), "BO-----");
    // The map selects the newest open mission, so the beaten one has to be chosen by hand.
    game.tapAndWait(game.missionList().cellAt(0));
    game.tapAndWait("fight");
    EXPECT_FALSE(game.isStoryShown());
    ASSERT_TRUE(game.awaitTurn());
    localserver::Battle::of(game.player())->endNow(1);
    game.endFight();
    EXPECT_EQ(game.player().cardCount(Card::WOODEN_OX), cards + 1);
    // A star is given for the first victory only.
    EXPECT_EQ(game.player().number("star_num"), 1);
}

TEST(Campaign, AWholeChapterCanBeWon) {
    CampaignGame game(1136);
    // Puts the player 1000 points below the next level, so that he rises during the chapter and
    // the messages about it get in the way of the fights.
    game.player().set("exp", game.player().number("max_exp") - 1000);
    game.openMap();
    game.readStory();

    game.fightWithWinner(2);
    EXPECT_EQ(game.missionStates(), "O------");
    game.beginFight();
    localserver::Battle::of(game.player())->surrender(game.player());
    game.endFight();
    EXPECT_EQ(game.missionStates(), "O------");
    // The defeat and the surrender have cost 2 points each, just like a victory: 100 - 4 = 96.
    EXPECT_EQ(game.player().number("order"), 96);
    game.expectSameValuesAsServer();

    // Mission 162008 is the first of the second chapter, so the loop ends when the map has moved
    // on by itself. The fights are really played and can be lost. Twelve attempts for seven
    // missions leave room for five defeats.
    for (int fights = 0; game.selectedMission() < 162008; ++fights) {
        ASSERT_LT(fights, 12);
        const int mission = game.selectedMission();
        game.beginFight();
        battle::BattleModel::playRate = 3;
        game.tap("auto");
        game.endFight();
        game.expectSameValuesAsServer();
        // The victory in this mission brings the offer to recruit a hero. It is removed here,
        // because it would cover the map and catch the next taps.
        if (mission == 162005 && game.selectedMission() == 162006) {
            EXPECT_TRUE(game.waitForText("机不可失"));
            ModuleManager::view<MapView>()->orvaliaWarMapWin->recruitWin().removeFromParent();
        }
        game.closeMessages();
        if (mission == 162003)
            game.save("map-1136");
    }
    EXPECT_EQ(MapModel::map_id, 160002);
    EXPECT_EQ(game.missionStates(), "O------");
    EXPECT_EQ(game.player().number("star_num"), 7);
    EXPECT_GT(game.player().number("level"), 20);

    // For an open chapter, a server can send any number except 0.
    game.changeReplies(MapCmd::OPEN_WORLD_MAP, [](Value& list) {
        // The loop variable shares its content with the reply, so set() changes what the client
        // receives.
        for (Value chapter : list["worldMapListArray"])
            if (chapter["open"].toBool())
                chapter.set("open", 2);
    });
    game.restart();
    game.enter();
    game.openMap();
    EXPECT_EQ(game.selectedMission(), 162008);
    game.tapAndWait("turn-left");
    EXPECT_EQ(game.missionStates(), "BBBBBBB");
    // In a chapter without an open mission, the last one is selected.
    EXPECT_EQ(game.selectedMission(), 162007);
    game.tapAndWait("turn-right");
    EXPECT_EQ(game.selectedMission(), 162008);
}

TEST(Campaign, ARefusedFightShowsTheReasonAndCostsNothing) {
    CampaignGame game;
    game.winMissionsUpTo(162001);
    game.openMap();
    // One point is less than the 2 that a fight costs.
    game.player().set("order", 1);
    game.tapAndWait("fight");
    EXPECT_TRUE(game.isReadable("体力不足,恢复20体力"));
    game.save("map-stamina");
    // After a refusal the starter must be free again, or the next tap on the button would do
    // nothing.
    EXPECT_FALSE(game.campaign().fightStarter->isWaiting());
    game.tapAndWait("confirm");
    EXPECT_TRUE(game.isReadable("消耗了20元宝，购买了20体力"));
    // The one remaining point and the 20 bought ones make 21.
    EXPECT_TRUE(game.isReadable("21/100"));
    game.closeMessages();

    // An empty list of cards leaves the deck in use empty, which is the second reason for a
    // refusal.
    localserver::fillDeck(game.player(), localserver::deckInUse(game.player()), {});
    game.tapAndWait("fight");
    EXPECT_TRUE(game.isReadable(text("map_kapaibuzu")));
    // The fight was refused, so the 21 points are untouched.
    EXPECT_EQ(game.player().number("order"), 21);
    game.expectSameValuesAsServer();
}

TEST(Campaign, StaminaBecomesMoreExpensiveUntilTheDailyLimit) {
    CampaignGame game;
    const auto buy = [&] {
        ModuleManager::tell("map", "BuyStamina");
        game.passSeconds(0.5);
        game.tapAndWait("confirm");
    };
    buy();
    EXPECT_TRUE(game.isReadable("当前体力已满，请消耗一些体力再来"));
    // The client knows that the stamina is full and doesn't even ask the server.
    EXPECT_EQ(game.requestCount(MapCmd::BUY_ORESERS), 0);
    game.player().set("order", 0);
    // From 5000 pieces of gold, the first purchase takes 20 and the second 50. The third is beyond
    // the daily limit and takes nothing.
    for (const int gold : {4980, 4930, 4930}) {
        game.passSeconds(3);
        buy();
        EXPECT_EQ(game.player().number("gold"), gold);
    }
    game.tapAndWait("取消");
    EXPECT_FALSE(BuyOrderWin::instance().isOnStage());
    game.server().switches.clockShiftSeconds += 24 * 3600;
    game.passSeconds(1);
    // The player has regained stamina during the night.
    game.player().set("order", 0);
    buy();
    // On the next day the price starts again at 20: 4930 - 20 = 4910.
    EXPECT_EQ(game.player().number("gold"), 4910);
    game.expectSameValuesAsServer();
}

TEST(Campaign, ABattleWithoutARewardDoesNotCountAsTheLastVictory) {
    CampaignGame game;
    game.winMissionsUpTo(162001);
    game.openMap();
    game.fightWithWinner(1);
    // This battle belongs to no mission, so its end brings no reward. If the client used the
    // result of the fight before it, the third mission would appear as beaten.
    game.server().on.replace(MapCmd::FIGHT_NPC,
                             [&] { localserver::Battle::start(game.server(), game.createPlan()); });
    game.fightWithWinner(2);
    EXPECT_EQ(game.missionStates(), "BBO----");
}

TEST(Campaign, AVictoryCountsEvenIfTheReplyToTheFightIsLate) {
    CampaignGame game;
    game.winMissionsUpTo(162001);
    game.openMap();
    // Longer than the client waits for a reply, but not so long that the connection counts as lost.
    game.server().switches.delaySeconds = 20.5;
    // Only the request for the fight is answered late. The other requests work normally, so the
    // result of the battle can arrive first.
    game.server().switches.faultOf = [](Command command) {
        const bool isFight = command == MapCmd::FIGHT_NPC;
        return isFight ? localserver::RequestFault::Late : localserver::RequestFault::None;
    };
    game.fightWithWinner(1);
    EXPECT_EQ(game.missionStates(), "BBO----");
}

TEST(Campaign, AChapterOpensOnlyAtItsLevel) {
    CampaignGame game;
    game.player().set("level", 9);
    // The server may open the chapter before the player has reached its level.
    game.changeReplies(MapCmd::OPEN_WORLD_MAP, [](Value& list) {
        for (Value chapter : list["worldMapListArray"].items())
            if (chapter["map_id"].toInt() == 160003)
                chapter.set("open", 1);
    });
    // Has to come after the change of the replies, as it loads the list of chapters itself. The
    // second chapter ends with mission 162014, so the third would now open but for the level.
    game.winMissionsUpTo(162014);
    game.openMap();
    // winMissionsUpTo() marks only the story of the first chapter as read, so the one of the
    // second still appears.
    game.readStory();
    game.save("map-second");
    game.tapAndWait("sweep");
    EXPECT_TRUE(game.isReadable("15级后开放"));
    game.closeMessages();
    game.tapAndWait("turn-right");
    EXPECT_TRUE(game.isReadable("本章10级后开放"));
    // The refused step must leave the player in the second chapter.
    EXPECT_EQ(MapModel::map_id, 160002);
    game.closeMessages();
    game.closeWindow();

    game.player().set("level", 10);
    game.passSeconds(1);
    PopUps::hideAll();
    game.openMap();
    EXPECT_EQ(game.selectedMission(), 162015);
    EXPECT_TRUE(game.isStoryShown());
    game.readStory();
    game.save("map-third");
}

TEST(Campaign, AnEmptyReplyIsNotRequestedAgainAndSelectsNoMission) {
    CampaignGame game;
    game.winMissionsUpTo(162001);
    game.openMap();
    // Selects a mission first, so that the check below would notice a selection that outlives the
    // new list.
    game.tapAndWait(game.missionList().cellAt(0));
    // The only mission in this reply says neither that it is open nor that it is beaten.
    game.server().on.replace(MapCmd::OPEN_MAP, [] {
        return localserver::successReply({{"mapData", {{"map_id", 160001}}},
                                          {"armyInfo", Value::array({Value::object({{"id", 162001}})})}});
    });
    game.closeWindow();
    game.openMap();
    EXPECT_EQ(game.missionList().selectedIndex(), -1);
    EXPECT_FALSE(game.find<Control>("sweep")->isEnabled());
    game.closeWindow();

    game.server().on.replace(MapCmd::OPEN_WORLD_MAP, [] {});
    game.winMissionsUpTo(0);
    // The numbers are read after winMissionsUpTo(), because it has already sent a request for the
    // list.
    const int listRequests = game.requestCount(MapCmd::OPEN_WORLD_MAP),
              chapterRequests = game.requestCount(MapCmd::OPEN_MAP);
    game.openMap();
    // Exactly one more request: an empty list must not lead to a loop of attempts. Without a list
    // there is also no chapter to load.
    EXPECT_EQ(game.requestCount(MapCmd::OPEN_WORLD_MAP), listRequests + 1);
    EXPECT_EQ(game.requestCount(MapCmd::OPEN_MAP), chapterRequests);
}

TEST(Campaign, TheMapShowsRewardsAndTheVictoriesOfOthers) {
    CampaignGame game;
    game.winMissionsUpTo(162003);
    game.openMap();
    game.tapAndWait("preview");
    EXPECT_TRUE(game.isReadable("1-3"));
    game.save("map-preview");
    game.closeWindow();
    game.tapAndWait("strategy");
    game.save("map-strategy");
    game.tapAndWait("查看");
    ASSERT_TRUE(game.awaitEnd());
    game.passSeconds(2);
    game.save("map-replay");
    game.endFight();
    // After the replay, the player is back in the window from which he started it.
    EXPECT_TRUE(game.isReadable("查看"));
    // Watching a fight is no victory, so the fourth mission is still only open.
    EXPECT_EQ(game.missionStates(), "BBBO---");
}

TEST(Campaign, AMissionThatWasWonBeforeListsAndGivesOnlyWhatComesAgain) {
    constexpr int HELMET_MISSION = 162003, HAT_MISSION = 162048;
    CampaignGame game;
    // Collects the ids of the listed cards and items. Other rewards, such as silver, are left out,
    // and the set makes the order irrelevant.
    const auto listedThings = [&] {
        std::set<int> things;
        for (const Value& reward : game.find<List>("rewards")->dataProvider()->items())
            if (const std::string type = reward["type"].toText(); type == "card" || type == "item")
                things.insert(reward["id"].toInt());
        return things;
    };
    game.winMissionsUpTo(HELMET_MISSION - 1);
    game.openMap();
    ASSERT_EQ(game.selectedMission(), HELMET_MISSION);
    EXPECT_EQ(listedThings(), (std::set<int>{Card::SHU_SPEARMAN, Item::CLOTH_HELMET}));
    const int firstHelmets = game.player().itemCount(Item::CLOTH_HELMET);
    for (int victories = 1; victories <= 2; ++victories) {
        // After the first victory the map selects the next mission, so this one has to be chosen
        // again.
        game.tapAndWait(game.missionList().cellAt(2));
        game.fightWithWinner(1);
        EXPECT_EQ(game.player().itemCount(Item::CLOTH_HELMET), firstHelmets + victories);
    }
    game.tapAndWait(game.missionList().cellAt(2));
    // The card was a reward for the first victory only. The helmet comes each time and stays in
    // the list.
    EXPECT_EQ(listedThings(), std::set<int>{Item::CLOTH_HELMET});
    game.save("map-rewards-again");

    // Another server may give every reward again.
    game.changeReplies(MapCmd::OPEN_AWARD_LIST,
                       [](Value& reply) { reply["awardList"][0].remove("received"); });
    // Selecting another mission and then this one again makes the client load the rewards anew,
    // with the changed reply.
    game.tapAndWait(game.missionList().cellAt(1));
    game.tapAndWait(game.missionList().cellAt(2));
    EXPECT_EQ(listedThings(), (std::set<int>{Card::SHU_SPEARMAN, Item::CLOTH_HELMET}));

    // Records two victories directly on the server, without a fight, as only the reward matters
    // here.
    for (int victory = 0; victory < 2; ++victory)
        localserver::recordVictory(game.player(), HAT_MISSION);
    EXPECT_EQ(game.player().itemCount(Item::BAMBOO_HAT), 1) << "precious equipment must come only once";
}

TEST(Campaign, AnotherPlayersVictoryCanBeWatched) {
    CampaignGame game;
    game.winMissionsUpTo(0);
    game.openMap();
    game.beginFight();
    battle::BattleModel::playRate = 3;
    game.tap("auto");
    game.endFight();

    game.restart();
    // Enters as a second player on the same server, where the first one has just won.
    game.enter("yun");
    game.openMap();
    game.readStory();
    game.tapAndWait("strategy");
    EXPECT_TRUE(game.isReadable(game.player().name()));
    game.save("map-strategy-real");
    game.tapAndWait("查看");
    game.endFight();
    // The server also has prepared reports whose keys begin this way. The one that was watched
    // must be the real fight of the other player.
    EXPECT_FALSE(game.server().lastRequest(BattleCmd::REPORT)["a2"].toText().starts_with("BTMAP_example"));
    EXPECT_EQ(game.missionStates(), "O------");
}

TEST(Campaign, ShowsThePlayerWithHisNewCareerAtOnce) {
    CampaignGame game;
    const bool isMale = DataManager::userData->sex == 1;
    const std::string sex = isMale ? "male" : "female", rider = isMale ? "map/rider-1" : "map/rider-0";
    // A picture that isn't loaded counts as not shown, so the search never runs with an empty
    // texture.
    const auto isShown = [&](const std::string& name, const char* atlas) {
        const Ref<Texture> picture = texture(name, atlas);
        return picture && containsPicture(game.stage(), picture);
    };
    game.openMap();
    EXPECT_TRUE(isShown(rider, "worldMap"));
    ModuleManager::closeAllModule();
    // Takes a colour every 8 points along the vertical line through the middle of the portrait.
    // This is enough to notice a different picture, without knowing what it looks like.
    const auto portraitColours = [&] {
        const Rect area = game.find("head")->boundsIn(game.stage());
        std::vector<Colour> colours;
        for (double y = area.y; y < area.bottom(); y += 8)
            colours.push_back(game.colourAt(area.centre().x, y));
        return colours;
    };
    game.passSeconds(0.5);
    const std::vector<Colour> formerColours = portraitColours();

    ModuleManager::model<role::RoleModel>()->request("changeCareer", {{"career_id", 53}});
    game.passSeconds(0.5);
    EXPECT_NE(portraitColours(), formerColours) << "the city must show the new portrait";
    game.openMap();
    EXPECT_TRUE(isShown(rider + "-53", "worldMap"));
    game.save("map-new-career");
    game.tapAndWait({480, 300});
    game.tapAndWait("fight");
    game.passSeconds(0.5);
    // The opponent speaks first. After this tap it is the player's turn, and his portrait appears.
    game.tapAndWait({480, 300});
    EXPECT_TRUE(isShown(sex + "-53", "createCharacter"));
    game.save("map-talk-new-career");
}

TEST(Campaign, AStoryContinuesWithoutItsPortraits) {
    // Breaks the picture in one round and its description in the other, as either of them can fail
    // on its own.
    for (const std::string& file : {GameConfig::getDyloadAtlasAtfUrl("createCharacter"),
                                    GameConfig::getDyloadAtlasXmlUrl("createCharacter")}) {
        CampaignGame game;
        const LogCapture expectedMistakes;
        game.winMissionsUpTo(0);
        game.openMap();
        // Has to be done before the tap, since the dialogue loads its portraits only when it
        // begins.
        Folder::cache().write(file, "broken");
        game.tapAndWait("fight");
        EXPECT_TRUE(game.waitForText("黄巾兵:"));
        game.tapAndWait({480, 300});
        EXPECT_TRUE(game.isReadable(game.player().name() + ":"));
        game.save("map-talk-faceless");
        game.readStory();
        EXPECT_TRUE(game.awaitTurn()) << file;
    }
}

TEST(Campaign, TheHeroWaitsInTheCityUntilHeIsRecruited) {
    CampaignGame game;
    game.winMissionsUpTo(162004);
    // One point is lacking for the next level, so the victory brings two windows at once: the
    // message about the level and the offer. They must appear one after the other.
    game.player().set("exp", game.player().number("max_exp") - 1);
    game.openMap();
    game.fightWithWinner(1);
    EXPECT_TRUE(game.isReadable(" → "));
    EXPECT_FALSE(game.isReadable("机不可失"))
        << "the offer must wait until the message about the new level is closed";
    EXPECT_TRUE(game.waitForText("机不可失"));
    game.passSeconds(0.5);
    game.save("map-recruit");
    const auto repeatOffer = [&] {
        game.player().push(MapCmd::RECRUIT_OFFER, {{"cid", Card::XU_SHENG}, {"gold", 60}, {"ctime", 3600}});
        game.passSeconds(0.5);
    };
    repeatOffer();
    game.closeWindow();
    // Whoever closes the offer gets a hint about where to find it again.
    EXPECT_TRUE(game.waitForText(text("map_tishi")));
    game.passSeconds(3);
    repeatOffer();
    EXPECT_FALSE(game.isReadable("机不可失")) << "a repeated push must not open the offer again";

    game.restart();
    game.enter();
    ASSERT_TRUE(game.waitForObject("征战招募"));
    // One piece of gold less than the price. The refusal must keep the offer open, since the same
    // button is used again below.
    game.player().set("gold", 59);
    game.tapAndWait("征战招募");
    game.tapAndWait("招募");
    EXPECT_TRUE(game.isReadable("您的元宝不足60!"));
    game.player().set("gold", 60);
    game.passSeconds(3);
    // The server carries out this request, but its reply never arrives. The client has to find out
    // by itself that the hero has joined and the gold is spent.
    game.server().switches.nextFault = RequestFault::Lost;
    game.tapAndWait("招募");
    // Longer than the client waits for a reply.
    game.passSeconds(21);
    EXPECT_TRUE(game.waitForText("服务器没有回应"));
    EXPECT_EQ(game.player().cardCount(Card::XU_SHENG), 1);
    EXPECT_EQ(ModuleManager::showingWindow(), nullptr);
    EXPECT_FALSE(game.find("征战招募")->isVisible());
    game.expectSameValuesAsServer();
}

TEST(Campaign, AHeroWhoHasLeftCanNoLongerBeRecruited) {
    CampaignGame game;
    game.winMissionsUpTo(162005);
    game.openMap();
    game.player().push(MapCmd::RECRUIT_OFFER, {{"cid", Card::XU_SHENG}, {"gold", 60}, {"ctime", 8}});
    ASSERT_TRUE(game.waitForText("机不可失"));
    game.passSeconds(8);
    EXPECT_FALSE(game.isReadable("机不可失"));
    EXPECT_TRUE(game.isReadable("徐盛将军已经离开了"));
    game.save("map-recruit-over");
    // The message disappears.
    game.passSeconds(2);
    game.closeWindow();
    game.passSeconds(2);
    EXPECT_FALSE(game.find("征战招募")->isVisible());

    game.openMap();
    game.player().push(MapCmd::RECRUIT_OFFER, {{"cid", Card::XU_SHENG}, {"gold", 60}, {"ctime", 3600}});
    ASSERT_TRUE(game.waitForText("机不可失"));
    // A remaining time of 0 withdraws the offer before its 3600 seconds are over.
    game.player().push(MapCmd::RECRUIT_OFFER, {{"ctime", 0}});
    game.passSeconds(3);
    EXPECT_FALSE(game.isReadable("机不可失")) << "the server can end the offer early";
    game.player().push(MapCmd::RECRUIT_OFFER, {{"cid", Card::XU_SHENG}, {"gold", 60}, {"ctime", 8}});
    ASSERT_TRUE(game.waitForText("机不可失"));
    // The player leaves the offer to buy gold. The time of the hero runs on meanwhile, and its end
    // must still be announced.
    game.tapAndWait("充值");
    EXPECT_FALSE(game.isReadable("徐盛将军已经离开了"));
    game.passSeconds(8);
    EXPECT_TRUE(game.isReadable("徐盛将军已经离开了")) << "the player may want to pay only for this hero";
    game.passSeconds(3);
    // The offer has already ended, so a second withdrawal must stay silent.
    game.player().push(MapCmd::RECRUIT_OFFER, {{"ctime", 0}});
    game.passSeconds(0.5);
    EXPECT_FALSE(game.isReadable("徐盛将军已经离开了")) << "nobody was there who could leave";
}

TEST(Campaign, AHeroWhoJoinsInTheLastMomentIsShownEvenIfTheReplyIsLost) {
    constexpr int HERO = Card::XU_SHENG, SECONDS_LEFT = 8;
    CampaignGame game;
    game.winMissionsUpTo(162005);
    game.openMap();
    // Gives the server the same end of the offer as the push gives the client. Otherwise the two
    // sides would disagree about when the hero leaves.
    game.player().own("campaign").set("heroLeaves", localserver::secondsNow(game.server()) + SECONDS_LEFT);
    game.player().push(MapCmd::RECRUIT_OFFER, {{"cid", HERO}, {"gold", 60}, {"ctime", SECONDS_LEFT}});
    ASSERT_TRUE(game.waitForText("机不可失"));
    game.server().switches.nextFault = RequestFault::Lost;
    game.tapAndWait("招募");
    // Waits beyond both limits: the 8 seconds of the offer and the time after which the client
    // gives up on the reply.
    game.passSeconds(22);
    EXPECT_EQ(game.player().cardCount(HERO), 1);
    EXPECT_TRUE(game.isReadable("你获得了"));
    game.save("map-recruit-late");
    EXPECT_EQ(ModuleManager::showingWindow(), nullptr);
}

namespace {

// Starts each test with the sweep window open for the second mission, 162002, which is already
// won. With 100 points of stamina, the window proposes 20 sweeps. Each takes 30 seconds and 2
// points, and finishing at once costs 5 pieces of gold for each minute that has begun.
class Sweeping : public testing::Test, public CampaignGame {
protected:
    Sweeping() {
        winMissionsUpTo(162003);
        openMap();
        tapAndWait(missionList().cellAt(1));
        tapAndWait("sweep");
    }
    // Three times five and two single steps lead from 20 sweeps to 3. These take 90 seconds and 6
    // points of stamina.
    void chooseThreeSweeps() {
        for (const char* button : {"fiveFewer", "fiveFewer", "fiveFewer", "fewer", "fewer"})
            tap(button);
    }
    // The button that starts a sweep is visible only while none is running or waiting to be
    // collected.
    bool isIdle() { return find("start")->isVisible(); }

    /// The silver that one sweep of the second mission brings.
    static constexpr int SILVER_PER_SWEEP = 65;
    // Initialized before the body of the constructor runs, but after the game itself exists. So it
    // holds the silver from before any sweep.
    const int silverBefore = player().number("silver");
};

}  // namespace

TEST_F(Sweeping, ContinuesAfterARestartAndBringsItsReward) {
    EXPECT_TRUE(isReadable("总耗时：10:00"));
    save("map-sweep");
    chooseThreeSweeps();
    tapAndWait("start");
    EXPECT_EQ(player().number("order"), 94);
    passSeconds(10);
    save("map-sweep-running");

    // The new client knows nothing of the sweep, so the window has to take its state from the
    // server.
    restart();
    enter();
    openMap();
    EXPECT_FALSE(isIdle());
    EXPECT_TRUE(isReadable(std::to_string(3 * SILVER_PER_SWEEP)));
    EXPECT_FALSE(find<Control>("collect")->isEnabled());
    ASSERT_TRUE(runFastUntil([&] { return find<Control>("collect")->isEnabled(); }, 90));
    tapAndWait("collect");
    passSeconds(1);
    save("map-sweep-done");
    EXPECT_EQ(player().number("silver"), silverBefore + 3 * SILVER_PER_SWEEP);
    expectSameValuesAsServer();
}

TEST_F(Sweeping, CanBeFinishedAtOnceForGold) {
    chooseThreeSweeps();
    // Nothing has been started yet. So this button has to begin the sweeps and finish them in one
    // go.
    tapAndWait("finish");
    save("map-sweep-finish");
    tapAndWait("confirm");
    // The full 90 seconds count as two minutes, which cost 10 pieces of gold.
    EXPECT_EQ(player().number("gold"), 4990);
    EXPECT_EQ(server().lastRequest(MapCmd::PRE_FAST_BATTLE)["hero_order_id"].toInt(), 162002);
    passSeconds(1);
    tapAndWait({480, 130});

    tapAndWait("start");
    // After 31 seconds, 59 are left. They count as one minute, so the price falls from 10 to 5.
    passSeconds(31);
    tapAndWait("finish");
    tapAndWait("confirm");
    EXPECT_EQ(requestCount(MapCmd::FAST_BATTLE), 2);
    EXPECT_EQ(player().number("gold"), 4985);
    // Two runs of three sweeps have cost 12 points, because the window keeps the chosen number for
    // the second run.
    EXPECT_EQ(player().number("order"), 88);
    EXPECT_EQ(player().number("silver"), silverBefore + 6 * SILVER_PER_SWEEP);
    EXPECT_TRUE(isIdle());
    expectSameValuesAsServer();
}

TEST_F(Sweeping, CannotBeFinishedForGoldAfterItHasEnded) {
    chooseThreeSweeps();
    tapAndWait("start");
    tapAndWait("finish");
    ASSERT_TRUE(findShown("confirm"));
    // The question about the price is still open when the sweep ends. It must close by itself, or
    // the player would pay for nothing.
    ASSERT_TRUE(runFastUntil([&] { return find<Control>("collect")->isEnabled(); }, 200));
    EXPECT_FALSE(findShown("confirm"));
}

TEST_F(Sweeping, BringsAVipMoreSilverInTheSameTime) {
    // The half is rounded down: 65 + 32 = 97, which makes 291 for three sweeps.
    const int silverPerSweep = SILVER_PER_SWEEP + SILVER_PER_SWEEP / 2;
    player().set("vip_lv", 10);
    chooseThreeSweeps();
    EXPECT_TRUE(isReadable("总耗时：01:30"));
    tapAndWait("start");
    restart();
    enter();
    openMap();
    EXPECT_TRUE(isReadable(std::to_string(3 * silverPerSweep)));
    ASSERT_TRUE(runFastUntil([&] { return find<Control>("collect")->isEnabled(); }, 90));
    tapAndWait("collect");
    EXPECT_EQ(player().number("silver"), silverBefore + 3 * silverPerSweep);
}

// When the map opens again, it selects the newest mission, which the player has not won yet.
TEST_F(Sweeping, ContinuesItsMissionWhicheverMissionIsSelected) {
    chooseThreeSweeps();
    tapAndWait("start");
    // The first call closes the window of the sweep, the second one the map.
    closeWindow();
    closeWindow();
    openMap();
    ASSERT_EQ(selectedMission(), 162004);
    tapAndWait("finish");
    tapAndWait("confirm");
    EXPECT_FALSE(isReadable("通关后才能扫荡"));
    passSeconds(1);
    tapAndWait({480, 130});
    tapAndWait("start");
    // The next run must also use the mission of the window, not the selected mission 162004, which
    // can't be swept yet.
    EXPECT_EQ(player().own("sweep")["stage"].toInt(), 162002);
}

TEST_F(Sweeping, ARefusedRewardCanBeClaimedAgain) {
    chooseThreeSweeps();
    tapAndWait("start");
    ASSERT_TRUE(runFastUntil([&] { return find<Control>("collect")->isEnabled(); }, 95));
    server().switches.nextRefusal = "稍后再试";
    tapAndWait("collect");
    passSeconds(3);
    // The refusal must not discard the finished sweep, or its reward would be lost.
    ASSERT_FALSE(isIdle());
    tapAndWait("collect");
    EXPECT_EQ(player().number("silver"), silverBefore + 3 * SILVER_PER_SWEEP);
}

TEST_F(Sweeping, TheWindowShowsTheRunningSweepAfterALostReply) {
    chooseThreeSweeps();
    server().switches.nextFault = RequestFault::Lost;
    tapAndWait("start");
    // Waits until the client has given up on the reply and has asked for the real state.
    EXPECT_TRUE(runFastUntil([&] { return !isIdle() && !isBusy(); }, 30));
    passSeconds(3);
    EXPECT_TRUE(isReadable(std::to_string(3 * SILVER_PER_SWEEP)));
    tapAndWait("finish");
    server().switches.nextFault = RequestFault::Lost;
    tapAndWait("confirm");
    EXPECT_TRUE(runFastUntil([&] { return isIdle(); }, 30))
        << "the sweep must be over, although the reply was lost";
    // The reward must be there exactly once, even though its reply was lost as well.
    EXPECT_EQ(player().number("silver"), silverBefore + 3 * SILVER_PER_SWEEP);
}

TEST_F(Sweeping, DoesNotBeginAfterARefusalOrWithoutGoldOrStamina) {
    server().switches.nextRefusal = "稍后再试";
    tapAndWait("start");
    EXPECT_TRUE(isIdle());
    passSeconds(3);
    tapAndWait("finish");
    // Refuses only the beginning of a sweep. The button for gold sends this request first, and the
    // second step must not follow if it fails.
    server().switches.faultOf = [](Command command) {
        return command == MapCmd::FAST_BATTLE ? RequestFault::Refused : RequestFault::None;
    };
    tapAndWait("confirm");
    EXPECT_EQ(requestCount(MapCmd::FINISH_GET_REWARD), 0)
        << "a sweep that has not begun must not be finished for gold";
    EXPECT_TRUE(isIdle());
    server().switches.faultOf = nullptr;
    passSeconds(3);

    // All 20 sweeps take ten minutes and would cost 50 pieces of gold, one more than the player
    // has.
    player().set("gold", 49);
    tapAndWait("finish");
    tapAndWait("confirm");
    EXPECT_TRUE(isReadable("您的元宝不足"));
    tapAndWait("取消");

    // Twenty sweeps need 40 points of stamina, again one more than there are.
    player().set("order", 39);
    passSeconds(0.5);
    tapAndWait("start");
    EXPECT_TRUE(isReadable("立即恢复20点体力"));
    // The two requests are the ones refused above. For lack of gold or stamina, the client sends
    // none.
    EXPECT_EQ(requestCount(MapCmd::FAST_BATTLE), 2);
    EXPECT_TRUE(isIdle());
}
