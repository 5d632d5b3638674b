/*
 * Plays the visits to the game's side features through the screen, and lists the request that
 * shows the use of a feature. An entry of featureVisits() either names a page and buttons or
 * points to one of the functions here, which gets the ScreenPlayer, opens its window and presses
 * the buttons itself. The functions share no variables: what one visit leaves for the next is in
 * the player's record on the server, which they read through playerOnServer() to choose their next
 * step. Many presses are followed by passSeconds() or closeMessages(), so the order of these calls
 * matters. The feature names connect the visits with the entries of featureUses().
 */
#include "game/sensible/FeatureVisits.h"

#include "engine/display/FindShown.h"
#include "game/manager/DataManager.h"
#include "game/modules/newGuide/NewGuidePointer.h"
#include "game/net/cmd/AchievementCmd.h"
#include "game/net/cmd/ActivityCmd.h"
#include "game/net/cmd/AdventureCmd.h"
#include "game/net/cmd/ArenaCmd.h"
#include "game/net/cmd/ArenaInfoCmd.h"
#include "game/net/cmd/AstrologyCmd.h"
#include "game/net/cmd/AwardCoupleCmd.h"
#include "game/net/cmd/BattleCmd.h"
#include "game/net/cmd/BlissCmd.h"
#include "game/net/cmd/BossBattleCmd.h"
#include "game/net/cmd/BuyoneCmd.h"
#include "game/net/cmd/CardSetCmd.h"
#include "game/net/cmd/ChatCmd.h"
#include "game/net/cmd/CopyCmd.h"
#include "game/net/cmd/CorpsCmd.h"
#include "game/net/cmd/DeathGameCmd.h"
#include "game/net/cmd/DownCityCmd.h"
#include "game/net/cmd/ExploreCmd.h"
#include "game/net/cmd/FishCmd.h"
#include "game/net/cmd/FlipIntegralCmd.h"
#include "game/net/cmd/FriendShipCmd.h"
#include "game/net/cmd/FundCmd.h"
#include "game/net/cmd/GoddessRockCmd.h"
#include "game/net/cmd/InviteCmd.h"
#include "game/net/cmd/LoginCmd.h"
#include "game/net/cmd/LoginRawardCmd.h"
#include "game/net/cmd/MailCmd.h"
#include "game/net/cmd/MapCmd.h"
#include "game/net/cmd/MealCareCmd.h"
#include "game/net/cmd/MidasTouchCmd.h"
#include "game/net/cmd/MotorcadeCmd.h"
#include "game/net/cmd/NoticeBoardCmd.h"
#include "game/net/cmd/OnlineActivityCmd.h"
#include "game/net/cmd/PassFunsCmd.h"
#include "game/net/cmd/ProvisionsCmd.h"
#include "game/net/cmd/RankArenaCmd.h"
#include "game/net/cmd/ReportCmd.h"
#include "game/net/cmd/RoleCmd.h"
#include "game/net/cmd/SceneCmd.h"
#include "game/net/cmd/SilverMinCmd.h"
#include "game/net/cmd/SkyCityCmd.h"
#include "game/net/cmd/SmithyCmd.h"
#include "game/net/cmd/TaskCmd.h"
#include "game/net/cmd/TowerCmd.h"
#include "game/net/cmd/VipCmd.h"
#include "game/net/cmd/VipRewardCmd.h"
#include "game/net/cmd/WishingCmd.h"
#include "game/records/downCity/DownCityBoxValue.h"
#include "game/sensible/ScreenPlayer.h"
#include "kit/Button.h"
#include "kit/TextInput.h"
#include "localserver/battle/Battle.h"
#include "localserver/people/Friends.h"
#include "localserver/player/Mailbox.h"

using namespace game;
using engine::Point;
using engine::Value;

namespace {

using Tester = ScreenPlayer;
using enum FeatureVisit::Frequency;
using enum FeatureVisit::Account;

/// The end of the time for goods and gifts that exist for one day only. Because it is earlier than midnight,
/// the player visits them first.
constexpr int LAST_HOUR_TODAY = 23 * 60;
// Minutes since midnight: the race ends at 20:00 (1200), and the boss can be fought from 20:31
// (1231) to 20:55 (1255). Both are used only as opening and closing times in featureVisits().
constexpr int RACE_END_MINUTE = 20 * 60, BOSS_START_MINUTE = 20 * 60 + 31, BOSS_END_MINUTE = 20 * 60 + 55;

// Puts the words straight into the field instead of typing them. It sends nothing, so the caller
// has to press the button for that afterwards.
void enterText(const char* field, const std::string& words) {
    // If no such field is shown, nothing is entered and nothing is reported. The caller must
    // therefore open the window or page first.
    if (auto* input = engine::findShown<kit::TextInput>(field))
        input->setText(words);
}

// People ----------------------------------------------------------------------------------------------------

// Some guild leaders accept nobody, so the player asks another guild each day.
void joinGuild(Tester& tester) {
    // A family_id of 0 means that the player has no guild. joinGuild() and useGuild() test it in
    // opposite ways, so on a given state only one of the two does anything, although both are
    // visited daily.
    if (tester.playerOnServer().number("family_id") != 0)
        return;
    tester.openFeature("corps");
    auto* guilds = tester.find<kit::List>("guilds");
    // The remainder turns the day into a row of the list: with 7 guilds, day 9 asks row 2 and day
    // 10 asks row 3. After the last row it starts again at row 0. The list must hold at least one
    // guild, because the size is the divisor.
    tester.tapAndWait(guilds->cellAt(tester.day() % guilds->dataProvider()->size()));
    tester.pressIfReachable("申请加入");
    tester.passSeconds(6);
}

void useGuild(Tester& tester) {
    if (tester.playerOnServer().number("family_id") == 0)
        return;
    tester.openFeature("corps");
    // At 40000 silver or less, the player leaves out the donation only. The daily welfare and the
    // guild's shop follow in either case.
    if (tester.playerOnServer().number("silver") > 40000)
        tester.pressAll({"军团建设", "捐献", "普通捐献"});
    tester.pressAll({"每日福利", "chest"});
    tester.closeMessages();
    tester.pressAll({"军团商店", "buy", "确定"});
}

void useFriends(Tester& tester) {
    tester.openFeature("friendShip");
    // Answers the requests and invitations first and ends on the list of friends, because the loop
    // below looks for the gift buttons there.
    tester.pressAll({"申请列表", "全部同意", "邀请列表", "全部加好友", "好友列表"});
    tester.passSeconds(4);
    // Stops after six gifts, or earlier when no gift button can be reached any more. The pause
    // belongs to each gift that was pressed, not to the failed attempt that ends the loop.
    for (int gifts = 0; gifts < 6 && tester.pressIfReachable("food-icon"); ++gifts)
        tester.passSeconds(2.5);
}

// Reads all visible letters and deletes them, until there are no more attachments.
void readMail(Tester& tester) {
    tester.openFeature("mail");
    for (const char* tab : {"好友邮件", "系统邮件"}) {
        tester.pressIfReachable(tab);
        // One turn handles one screenful of letters. `taken` starts at 1 only so that the first
        // turn happens; after that, a turn without any attachment ends the tab. If the first turn
        // takes 4 attachments and the second none, the loop ends after two turns. The limit of 10
        // turns keeps it from running on if attachments keep appearing.
        for (int taken = 1, screens = 0; taken > 0 && screens < 10; ++screens) {
            taken = 0;
            // Goes down the rows until one can't be pressed, which also ends the loop at once for
            // an empty tab.
            for (int row = 0; tester.pressIfReachable("mails#" + std::to_string(row)); ++row) {
                taken += tester.pressIfReachable("收取附件");
                tester.closeMessages();
            }
            // Deletes only after all rows have been read. If letters vanished inside the row loop,
            // the following ones would move up and the growing row number would skip some of them.
            tester.pressAll({"一键领取并回馈", "一键删除已读邮件"});
        }
    }
}

void writeInChat(Tester& tester) {
    tester.openFeature("chat");
    enterText("chatInput", "大家晚上好！");
    tester.pressAll({"chatSend"});
}

void enterGiftCode(Tester& tester) {
    constexpr int CODES_PAGE = 18;
    tester.openPage(CODES_PAGE);
    enterText("giftCode", "TAOYUAN");
    tester.tapAndWait("claim");
}

void enterInviteCode(Tester& tester) {
    // An invite code is this base plus the id of the inviting player: id 12 gives 8000012. The
    // code entered is that of the first simulated player, so there must be at least one.
    constexpr int CODE_BASE = 8000000;
    tester.openFeature("invite");
    enterText("code", std::to_string(CODE_BASE + localserver::simulatedPlayers().front().id));
    tester.tapAndWait("确认");
}

// Fights ----------------------------------------------------------------------------------------------------

/// When the campaign is won, the player has more time for other battles.
int fightsPerVisit(Tester& tester) {
    return tester.hasWonCampaign() ? 5 : 3;
}

void climbTower(Tester& tester) {
    // The window is opened anew for each floor, because a battle lies between two turns. The first
    // lost battle ends the visit; otherwise it ends after 3 or 5 floors.
    for (int floors = 0; floors < fightsPerVisit(tester); ++floors) {
        tester.openFeature("tower");
        // At the top, the player begins again at the bottom, for a token or for gold.
        if (tester.playerOnServer().own("tower")["is_top"].toInt() == 1)
            tester.pressAll({"reset", "确 定"});
        // Without a challenge ticket, pressing the start button is enough. With one, a
        // confirmation has to be pressed too. Its label has a space between the two characters and
        // so differs from the label without a space used elsewhere in this file; the two must not
        // be unified.
        if (tester.playerOnServer().own("tower")["challenge_ticket"].toInt() == 0)
            tester.pressIfReachable("startFight");
        else
            tester.pressAll({"startFight", "确 定"});
        if (!tester.decideBattle())
            return;
    }
}

// Enters an area if the player isn't in one, then sweeps and fights floor after floor until he is
// out of the city or loses. A stage of 0 on the server means that he is outside. isInside() reads
// it anew at each call, so it notices when a sweep or a battle has changed it.
void climbSkyCity(Tester& tester) {
    tester.openFeature("skyCity");
    const auto isInside = [&] { return tester.playerOnServer().own("skyCity")["stage"].toInt() != 0; };
    if (!isInside()) {
        auto* areas = tester.find<kit::List>("stages");
        const auto& items = areas->dataProvider()->items();
        // Takes the first open area in the list. This is the highest one only as long as the list
        // runs from the highest area down, and it needs at least one open area.
        const auto highest =
            std::ranges::find_if(items, [](const Value& one) { return one["open"].toBool(); });
        const int index = static_cast<int>(highest - items.begin());
        // The row is scrolled into view first, and the pause lets the list settle before its cell
        // is tapped.
        areas->scrollToIndex(index);
        tester.passSeconds(0.5);
        tester.tapAndWait(areas->cellAt(index));
        tester.pressAll({"确 定"});
    }
    while (isInside()) {
        tester.openFeature("skyCity");
        tester.pressAll({"sweep", "确定"});
        tester.closeMessages();
        // The stage is checked again after the sweep, because the floor list below is only of use
        // while the player is still inside.
        if (!isInside())
            break;
        auto* floors = tester.find<kit::List>("levels");
        // The rows run against the count of the levels. With 30 rows, level 1 is row 29, the last
        // one, level 12 is row 18 and level 30 is row 0. Levels therefore have to count from 1:
        // level 0 would give row 30, which is past the end.
        const int nextFloor =
            floors->dataProvider()->size() - tester.playerOnServer().own("skyCity")["level"].toInt();
        floors->scrollToIndex(nextFloor);
        tester.passSeconds(0.5);
        tester.tapAndWait(
            newGuide::NewGuidePointer::locate("levels#" + std::to_string(nextFloor) + "/challenge"));
        // After a victory, the loop condition decides whether there is another floor. After a
        // defeat, the lines below end the run for good, so the same floor isn't tried again in
        // this visit.
        if (tester.decideBattle())
            continue;
        tester.openFeature("skyCity");
        tester.pressAll({"end", "确 定"});
        break;
    }
}

// The player has only ten cards and one life for all of these battles.
void playDeathGame(Tester& tester) {
    constexpr int STEPS = 15;
    // Up to 15 battles once the campaign is won, otherwise up to 3. A defeat ends the visit
    // earlier.
    for (int steps = tester.hasWonCampaign() ? STEPS : 3; steps > 0; --steps) {
        tester.openFeature("deathGame");
        tester.tapAndWait("fight");
        const Value round = tester.playerOnServer().own("deathGame")["today"];
        // decideBattle() is given its own fighter here, because the player's usual life and deck
        // don't apply. The copy starts from his normal values; then the life and the deck are
        // replaced by those of today's round. The round is read again for each battle, since both
        // can change from one to the next.
        localserver::Fighter fighter = localserver::fighterOf(tester.playerOnServer());
        fighter.startingLife = round["life"].toInt();
        // Without this, the cards of the round would be added to the usual deck instead of
        // replacing it.
        fighter.deck.clear();
        // An entry holds a card number and how many of that card there are: an entry with num 2
        // adds its cid to the deck twice, and one with num 0 adds nothing.
        for (const Value& entry : round["deck"])
            fighter.deck.insert(fighter.deck.end(), entry["num"].toInt(), entry["cid"].toInt());
        if (!tester.decideBattle(&fighter))
            return;
    }
}

// The player may die in this battle. He has used the feature anyway.
void fightWorldBoss(Tester& tester) {
    tester.openFeature("bossBattle");
    tester.tapAndWait("fight");
    tester.watchBattle();
}

void fightEncounter(Tester& tester) {
    // Three fights once the campaign is won, otherwise one. Unlike in climbTower(), the result of
    // decideBattle() is ignored, so a defeat doesn't end the visit.
    for (int fights = tester.hasWonCampaign() ? 3 : 1; fights > 0; --fights) {
        tester.openFeature("arena");
        tester.pressAll({"创建", "1V1", "确定", "main"});
        // If only shadows appear, the weakest attacks after 35 seconds.
        tester.passUntil([&] { return localserver::Battle::of(tester.playerOnServer()) != nullptr; }, 40);
        tester.decideBattle();
    }
}

void fightForRank(Tester& tester) {
    // Here too, the number of fights doesn't depend on the results: a defeat is followed by the
    // next challenge.
    for (int fights = 0; fights < fightsPerVisit(tester); ++fights) {
        tester.openFeature("rankArena");
        tester.pressAll({"btnRankArena", "挑战", "确 定"});
        tester.decideBattle();
    }
}

// Trades and games ------------------------------------------------------------------------------------------

void shakeTree(Tester& tester) {
    tester.openFeature("amining");
    // With more than 200 gold the player shakes five times, with exactly 200 or less once. The
    // gold is read only before the first shake, so what the shakes cost or bring doesn't change
    // their number.
    for (int shakes = tester.playerOnServer().number("gold") > 200 ? 5 : 1; shakes > 0; --shakes) {
        tester.pressIfReachable("摇一下");
        tester.closeMessages();
    }
}

void throwDice(Tester& tester) {
    tester.openFeature("passFuns");
    for (int throws = 0; throws < 4; ++throws) {
        tester.pressIfReachable("btnDiceStart");
        tester.passSeconds(8);
        tester.closeMessages();
        // The board is read after each throw, because the throw may have brought a task. 0 means
        // that there is none. For a task, the reward is tried before giving up, so that a finished
        // task is paid first and an unfinished one doesn't stay open for the next throw.
        const Value board = tester.playerOnServer().own("dice");
        if (board["task"].toInt() != 0)
            tester.pressAll({"taskButton", "领取奖励", "giveUp", "确定"});
        tester.closeMessages();
    }
}

// Digs out one treasure after the other, as if the player followed the hints. Before each treasure, he digs
// once on an empty square.
void digUnderground(Tester& tester) {
    constexpr int COLUMNS = 12;
    using Cell = DownCityBoxValue;
    tester.openFeature("downCity");
    const auto dig = [&](int cell) {
        // Turns the number of a cell into a point on the screen. The squares are 62 apart, the
        // field begins at 180 in both directions, and 27 leads from the corner into the square.
        // Cell 14 is in column 2 and row 1, so the tap goes to 180 + 124 + 27 = 331 and 180 + 62 +
        // 27 = 269.
        tester.tap({180 + 62.0 * (cell % COLUMNS) + 27, 180 + 62.0 * (cell / COLUMNS) + 27});
        tester.passSeconds(1);
        tester.pressAll({"确定"});
        tester.closeMessages();
    };
    // Counts turns rather than treasures: going on to the next floor uses up a turn as well.
    for (int finds = 0; finds < 20; ++finds) {
        // Read again in each turn, since digging and changing the floor alter the cells.
        const Value cells = tester.playerOnServer().own("underground")["today"]["cells"];
        int treasure = -1, emptySquare = -1;
        for (int cell = 0; cell < static_cast<int>(cells.size()); ++cell) {
            const int content = cells[cell]["bt"].toInt();
            // Skips squares that are already dug and contents from STONE upwards. Of the rest,
            // each find overwrites the one before it, so the last treasure and the last empty
            // square on the floor are chosen.
            if (cells[cell]["dug"].toBool() || content >= Cell::STONE)
                continue;
            (content == Cell::EMPTY ? emptySquare : treasure) = cell;
        }
        // No treasure is left on this floor, so the player goes on to the next one. The new cells
        // are read at the start of the next turn.
        if (treasure < 0) {
            tester.pressAll({"next"});
            tester.closeMessages();
            continue;
        }
        if (emptySquare >= 0)
            dig(emptySquare);
        dig(treasure);
    }
}

void turnLotteryCards(Tester& tester) {
    tester.openFeature("luckyDraw");
    tester.pressIfReachable("startDraw");
    tester.passSeconds(4);
    tester.pressAll({"lottery5"});
}

void sendCaravans(Tester& tester) {
    tester.openFeature("trade");
    tester.closeMessages();
    for (int cars = 0; cars < 4; ++cars) {
        tester.pressAll({"btnStart", "确定"});
        tester.closeMessages();
    }
}

void readFortune(Tester& tester) {
    tester.openFeature("astrology");
    for (int draws = 0; draws < 5; ++draws) {
        tester.pressIfReachable("btnAstrology");
        tester.passSeconds(1.5);
    }
    tester.pressAll({"btnClean"});
}

void buyFish(Tester& tester) {
    tester.openFeature("Fish");
    // Sells before buying, so the fry bought below can't be part of the sale. The feature "fish
    // sold" has no visit of its own and is used here.
    tester.pressAll({"sell"});
    tester.closeMessages();
    tester.tapAndWait(newGuide::NewGuidePointer::locate("lstFishFry#0"));
    tester.pressAll({"购 入", "购 入"});
}

// Each wish brings more than it costs.
void makeWishes(Tester& tester) {
    constexpr int WELL_PAGE = 28, WISHES = 5;
    tester.openPage(WELL_PAGE);
    for (int wishes = 0; wishes < WISHES; ++wishes) {
        tester.pressAll({"wish"});
        tester.closeMessages();
    }
}

void digGems(Tester& tester) {
    constexpr int MINE_PAGE = 22;
    tester.openPage(MINE_PAGE);
    // Collects what the mine has brought before hiring again, and closes the messages in between
    // so that they don't cover the second button.
    tester.pressAll({"collect"});
    tester.closeMessages();
    tester.pressAll({"hire"});
}

// Shops -----------------------------------------------------------------------------------------------------

constexpr int HONOUR_FOR_DEMON = 15000, MAX_MATERIALS = 8;

// Buys the most expensive goods. When the campaign is won, first buys the materials for demonized heroes.
void buyForHonour(Tester& tester) {
    tester.openFeature("rankArena");
    tester.pressAll({"btnRankArena", "btnShop"});
    // Buys one article per turn, at most 12. The missing materials are worked out again each time,
    // because the last purchase may have filled them up: a material is missing while the player
    // has fewer than 8 of it.
    for (int articles = 0; articles < 12; ++articles) {
        std::set<int> missing;
        for (const int material : {Item::DEMON_BLOOD, Item::DEMON_BONE})
            if (tester.hasWonCampaign() && tester.playerOnServer().itemCount(material) < MAX_MATERIALS)
                missing.insert(material);
        // After the campaign, 15000 honour is held back for demonizing: with 18000 the player may
        // spend 3000, and with 14000 the sum is negative. Before that, he may spend everything.
        // The visit ends as soon as nothing more is bought.
        if (!tester.buyMostExpensive(tester.playerOnServer().number("sum_score") -
                                         (tester.hasWonCampaign() ? HONOUR_FOR_DEMON : 0),
                                     missing))
            return;
    }
}

void buyForMedals(Tester& tester) {
    // The shop for medals is opened by a direct message to the arena module and not through
    // openFeature(), so the player is first brought back to the city and the window then gets a
    // second to appear.
    tester.returnToCity();
    ModuleManager::tell("arena", "openPoints");
    tester.passSeconds(1);
    tester.buyMostExpensive(tester.playerOnServer().number("medal"));
}

void buyForTowerCoins(Tester& tester) {
    tester.openFeature("tower");
    tester.pressAll({"通天塔商店"});
    // At the top, climbTower() needs a token or gold to begin again, so the reset token is
    // preferred then. Otherwise the set of preferred articles contains only 0.
    const bool isAtTop = tester.playerOnServer().own("tower")["is_top"].toInt() == 1;
    tester.buyMostExpensive(tester.playerOnServer().own("tower")["btc_money"].toInt(),
                            {isAtTop ? int{Item::RESET_TOKEN} : 0});
}

void buyForBlueDiamonds(Tester& tester) {
    tester.openFeature("shop");
    tester.pressAll({"钻石商城"});
    tester.buyMostExpensive(tester.playerOnServer().number("gold_ticket"));
}

void buyForSoulChips(Tester& tester) {
    tester.openFeature("astrology");
    tester.pressAll({"命魂兑换", "shopList#0/buy", "确定"});
}

void buyItem(Tester& tester) {
    tester.openFeature("shop");
    tester.pressAll({"道具", "shopList#0/buy", "确定"});
}

// The bag needs a free slot for the ticket that the player gets.
void exchangePoints(Tester& tester) {
    constexpr int EXCHANGE_PAGE = 32;
    tester.tidyBag();
    tester.openPage(EXCHANGE_PAGE);
    tester.pressAll({"exchange"});
}

void openSpendingBox(Tester& tester) {
    tester.returnToCity();
    tester.pressAll({"宝箱消费", "普通打开"});
}

/// How many grades the player's best card of this hero is below the tenth. A number above nine means that he
/// has no card of this hero.
int gradesMissing(Tester& tester, int finalGrade) {
    // The grades of a hero have consecutive card numbers that end with the tenth. If the tenth is
    // 5010 and the best card owned is 5007, the numbers 5010, 5009 and 5008 are counted and the
    // result is 3. The search stops at 10, before it reaches numbers outside the ten grades.
    int missing = 0;
    while (missing <= 9 && tester.playerOnServer().cardCount(finalGrade - missing) == 0)
        ++missing;
    return missing;
}

// Demonizes a hero, which is the greatest aim of the card features. Chooses the hero who needs the fewest
// upgrades, and upgrades him to the tenth grade first.
void makeDemon(Tester& tester) {
    constexpr int ALTAR = 3;
    // Starting with 10 rules out heroes of whom the player has no card, because gradesMissing()
    // returns 10 for them and only a smaller number is accepted. Of several heroes with the same
    // number, the first in the map is kept. If none is found, finalGrade stays 0.
    int finalGrade = 0, missing = 10;
    for (const auto& [hero, recipe] : DataManager::magicCardMap)
        if (const int gradesOfHero = gradesMissing(tester, hero); gradesOfHero < missing)
            std::tie(finalGrade, missing) = std::pair(hero, gradesOfHero);
    // Upgrades grade by grade: with 3 missing, the cards finalGrade - 3, - 2 and - 1 are upgraded
    // in turn. The first failure stops the loop, but the grades gained stay, so the next daily
    // visit has fewer left to do.
    while (finalGrade && missing > 0 && tester.upgradeCard(finalGrade - missing))
        --missing;
    // Also covers the case that no hero was found, since `missing` is then still 10.
    if (missing > 0)
        return;
    tester.openFeature("alchemy");
    ModuleManager::tell("alchemy", "showTab", ALTAR);
    tester.passSeconds(0.7);
    // Fills the three places one after the other, each with the first card offered for it. Each
    // choice is confirmed before the next place is opened.
    for (const char* slot : {"cardSold", "cardLeft", "cardRight"})
        tester.pressAll({slot, "offeredCards#0", "confirmCard"});
    tester.pressAll({"btnMagic", "确 定"});
    tester.passSeconds(4);
}

void lockCard(Tester& tester) {
    constexpr int DISSOLVING = 2;
    tester.openFeature("alchemy");
    ModuleManager::tell("alchemy", "showTab", DISSOLVING);
    tester.pressAll({"lock", "cardTiles#0", "btnLock"});
}

// Paying ----------------------------------------------------------------------------------------------------

void buyPack(Tester& tester, int row) {
    tester.openFeature("pay");
    // A pack further down has to be scrolled into view before its button can be pressed. The
    // button's path contains the same row number, for example packs#3/buy.
    tester.find<kit::List>("packs")->scrollToIndex(row);
    tester.passSeconds(0.5);
    tester.pressAll({"packs#" + std::to_string(row) + "/buy", "nowPrice", "支付"});
    // Leaves time for the payment to go through before the award is taken.
    tester.passSeconds(3);
    tester.pressAll({"takeAward"});
    tester.passSeconds(3);
}

// Buys the pack for 98 yuan. The first time, buys the month card before it.
void topUp(Tester& tester) {
    constexpr int MONTH_CARD_ROW = 0, PACK_ROW = 3;
    // Tests only whether the record has an end date at all, not whether that date has passed. One
    // purchase is therefore enough to leave the month card out of later visits.
    if (!tester.playerOnServer().own("monthCard").has("ends"))
        buyPack(tester, MONTH_CARD_ROW);
    buyPack(tester, PACK_ROW);
}

}  // namespace

// The table is built at the first call and then stays, so the returned reference remains valid.
// Some names have no visit of their own and are used during another one, such as "next floor" in
// digUnderground() and "guild's shop" in useGuild(). Conversely, the visits "adventure", "more",
// "setting", "award" and "cardProtect" have no request here.
const std::vector<FeatureUse>& featureUses() {
    static const std::vector<FeatureUse> USES{
        {"login", LoginCmd::ENTER_GAME},
        {"createCharacter", LoginCmd::CREATE_CHARACTER},
        {"NewGuide", LoginCmd::SET_USER_STEP},
        {"main", CardSetCmd::INIT_CARD},
        {"battle", BattleCmd::LOAD_END},
        {"map", MapCmd::FIGHT_NPC},
        {"copy", CopyCmd::COPY_MATCH_ROOM},
        {"CardSet", CardSetCmd::AUTO_CHOOSE_CARD},
        {"shop", CardSetCmd::TEAR_PACKAGE},
        {"role", RoleCmd::SET_UP_ITEM},
        {"items used", RoleCmd::USED_ITEM},
        {"items sold", RoleCmd::SELL_ONE_ITEM},
        {"smithy", SmithyCmd::SMITHY_START_STRENGTHEN},
        {"alchemy", CardSetCmd::CARD_EVOLUTION},
        {"locked cards", CardSetCmd::LOCK_CARD},
        {"task", TaskCmd::GET_REWARD},
        {"achievement", AchievementCmd::GET_ACHIEVE_REWARD},
        {"provisions", ProvisionsCmd::GET_ARMY_PAY_REWARD},
        {"mealCare", MealCareCmd::EAT_FOOD},
        {"levelReward", LevelRewardCmd::LEVEL_AWARD_GIVE},
        {"loginRaward7Day", LoginRawardCmd::LOGIN_AWARD7DAY_GIVE},
        {"loginRaward30Day", LoginRawardCmd::LOGIN_AWARD30DAY_GIVE},
        {"activities", ActivityCmd::OPEN_ACTIVITY},
        {"activity", ActivityCmd::EXCHANGE_ACTIVENUM},
        {"noticeBoard", NoticeBoardCmd::GET_NOTICE},
        {"rank", NoticeBoardCmd::GET_RANK_INFO},
        {"arenaInfo", ArenaInfoCmd::ARENA_INFO_CHECK_SPORT},
        {"cardsmanual", CardSetCmd::OPEN_COLLECTION_CARD},
        {"cardSchool", CardSetCmd::NEW_CARD_SET_UP},
        {"corps", CorpsCmd::FAMILY_DEVOTE},
        {"guild's welfare", CorpsCmd::FAMILY_DAY_CHOOSE},
        {"guild's shop", CorpsCmd::FAMILY_BUY_SHOP},
        {"friendShip", FriendShipCmd::GIVE_ENERGY},
        {"mail", MailCmd::GET_MAIL_REWARD},
        {"chat", ChatCmd::TALKING},
        {"invite", InviteCmd::GET_DISPLAY_REWARD},
        {"bliss", BlissCmd::GET_SHARE_REWARD},
        {"Report", ReportCmd::SAVE},
        {"amining", SilverMinCmd::MINE_COLLECTION},
        {"levyActivity", LevyActivityCmd::OPEN_COLL_PACKAGE},
        {"luckyDraw", CardSetCmd::LOTTERY_PROC},
        {"rankArena", RankArenaCmd::ATHLETICS_FIGHT},
        {"honour shop", RankArenaCmd::ATHLETICS_BUY_SHOP},
        {"arena", ArenaCmd::ARENA_MATCH_ROOM},
        {"medal shop", ArenaCmd::BUY_MEDAL_ITEM},
        {"tower", TowerCmd::FIGHT_TOWER_NPC},
        {"tower's shop", TowerCmd::BUY_SHOP_ITEM},
        {"Fish", FishCmd::BUY_FISH},
        {"fish sold", FishCmd::SELL_FISH},
        {"downCity", DownCityCmd::DIG_PLAZA},
        {"next floor", DownCityCmd::ENTER_NEXT},
        {"astrology", AstrologyCmd::DIVINE_DEAL},
        {"chip shop", AstrologyCmd::BUY_STORE_SKILL},
        {"passFuns", PassFunsCmd::THROW_PROC},
        {"trade", MotorcadeCmd::BEGIN_TRADE},
        {"tradeConversion", MotorcadeCmd::GET_POINT_AWARD},
        {"skyCity", SkyCityCmd::OPEN_FIGHT},
        {"deathGame", DeathGameCmd::START_FIGHT},
        {"bossBattle", BossBattleCmd::BEGIN_FIGHT},
        {"demons", CardSetCmd::CARD_WAKE},
        {"awakening", CardSetCmd::AWAKEN},
        {"Explore", ExploreCmd::DISCOVERY_PROC},
        {"miner", AdventureCmd::HIRE_LORD},
        {"wishingWell", WishingCmd::BEGIN_WISH},
        {"onlineActivity", OnlineActivityCmd::BEGAN_TO_DIG},
        {"goddessRock", GoddessRockCmd::OPEN_GODDESS_ROCK},
        {"flipIntegral", FlipIntegralCmd::GET_FLIPINTEGRAL},
        {"Assemble", AdventureCmd::GET_QUNYING_META_LIST},
        {"buyone", BuyoneCmd::CHANGE_TWO_FOR_ONE},
        {"boxConsume", SmithyCmd::GET_BOX_CONSUME_REWARD},
        {"undeadTearPackage", CardSetCmd::UNDEAD_TEAR_PACKAGE},
        {"fund", FundCmd::GET_GROW_TREASURE},
        {"items", SmithyCmd::BUY_ITEM},
        {"blue diamonds", CardSetCmd::BLUE_BUY_SHOP},
        {"pay", AwardCoupleCmd::POP_PAY_AWARD_PANEL},
        {"VIP", VipCmd::VIP_INFO},
        {"vipReward", VipRewardCmd::VIP_INFO},
        {"vipDayReward", VipCmd::GET_DAY_REWARD},
        {"payReward", VipCmd::GET_FIRST_PAY},
        {"month", SceneCmd::GET_MONTH_REWARD},
        {"reStoreValue", AdventureCmd::GET_CONTINUOUS_PAY},
        {"awardCouple", AwardCoupleCmd::GET_PAY_AWARD},
        {"loveLetter", AdventureCmd::GIVE_LOVE_LETTER_GIRL},
        {"midasTouch", MidasTouchCmd::OPEN_MIDAS_TOUCH},
        {"yiZheGod", LevyActivityCmd::GET_ONE_PACKAGE_REWARD},
    };
    return USES;
}

// The names must be spelled as in featureUses(), because nothing but the text connects an entry
// with its request. A feature with several parts has several entries, such as "tower" and "tower's
// shop", so that each part can have its own frequency and level.
const std::vector<FeatureVisit>& featureVisits() {
    // The fields have to be written in the order in which the struct declares them, as C++ demands
    // of designated initializers; those left out keep their defaults. Entries without page, taps
    // and run, such as "rank", name just the feature itself. The guild's entries are in the order
    // in which they build on each other: joinGuild() comes before useGuild(), which does nothing
    // without a guild.
    static const std::vector<FeatureVisit> VISITS{
        {.feature = "onlineActivity",
         .frequency = Weekly,
         .level = 15,
         .taps = {"dig"},
         .closingMinute = RACE_END_MINUTE},
        {.feature = "bossBattle",
         .frequency = Weekly,
         .level = 15,
         .run = fightWorldBoss,
         .openingMinute = BOSS_START_MINUTE,
         .closingMinute = BOSS_END_MINUTE},
        {.feature = "mealCare",
         .frequency = Daily,
         .level = 12,
         .page = 27,
         .taps = {"plate"},
         .closingMinute = 20 * 60},
        {.feature = "items used",
         .frequency = Daily,
         .level = 5,
         .run = [](Tester& tester) { tester.tidyBag(); }},
        {.feature = "mail", .frequency = Daily, .level = 3, .run = readMail},
        {.feature = "amining", .frequency = Daily, .level = 2, .run = shakeTree},
        {.feature = "luckyDraw", .frequency = Daily, .level = 11, .run = turnLotteryCards},
        {.feature = "rankArena", .frequency = Daily, .level = 11, .run = fightForRank},
        {.feature = "tower", .frequency = Daily, .level = 16, .run = climbTower},
        {.feature = "Fish", .frequency = Daily, .level = 16, .run = buyFish},
        {.feature = "downCity", .frequency = Daily, .level = 18, .run = digUnderground},
        {.feature = "corps", .frequency = Daily, .level = 20, .run = joinGuild},
        {.feature = "guild's welfare", .frequency = Daily, .level = 20, .run = useGuild},
        {.feature = "arena", .frequency = Daily, .level = 20, .run = fightEncounter},
        {.feature = "astrology", .frequency = Daily, .level = 25, .run = readFortune},
        {.feature = "passFuns", .frequency = Daily, .level = 30, .run = throwDice},
        {.feature = "trade", .frequency = Daily, .level = 32, .run = sendCaravans},
        {.feature = "skyCity", .frequency = Daily, .level = 35, .run = climbSkyCity},
        {.feature = "deathGame", .frequency = Daily, .level = 38, .run = playDeathGame},

        {.feature = "demons", .frequency = Daily, .level = 45, .run = makeDemon},

        {.feature = "friendShip", .frequency = Daily, .level = 8, .run = useFriends},
        {.feature = "chat", .frequency = Once, .level = 3, .run = writeInChat},
        {.feature = "noticeBoard", .frequency = Once, .level = 5},
        {.feature = "activity", .frequency = Once, .level = 5, .run = enterGiftCode},
        {.feature = "invite", .frequency = Once, .level = 5, .run = enterInviteCode},
        {.feature = "rank", .frequency = Once, .level = 8},
        {.feature = "cardsmanual", .frequency = Once, .level = 8},
        {.feature = "adventure", .frequency = Once, .level = 8},
        {.feature = "more", .frequency = Once, .level = 8},
        {.feature = "setting", .frequency = Once, .level = 8},
        {.feature = "award", .frequency = Once, .level = 20},
        {.feature = "bliss", .frequency = Weekly, .level = 20, .taps = {"claim"}},
        {.feature = "arenaInfo", .frequency = Once, .level = 20},
        {.feature = "cardSchool", .frequency = Once, .level = 20, .taps = {"稳扎稳打", "生成卡套"}},
        {.feature = "cardProtect", .frequency = Once, .level = 20},
        {.feature = "locked cards", .frequency = Once, .level = 20, .run = lockCard},
        {.feature = "Report", .frequency = Once, .level = 15, .taps = {"保存"}},
        {.feature = "fund", .frequency = Weekly, .level = 20, .taps = {"buy", "claim"}},

        {.feature = "Explore", .frequency = Daily, .level = 15, .page = 6, .taps = {"exploreOnce"}},
        {.feature = "wishingWell", .frequency = Daily, .level = 15, .run = makeWishes},
        {.feature = "miner", .frequency = Daily, .level = 15, .run = digGems},
        {.feature = "levyActivity", .frequency = Daily, .level = 15, .page = 20, .taps = {"打开礼包"}},
        {.feature = "tradeConversion", .frequency = Daily, .level = 32, .page = 24, .taps = {"兑换"}},
        {.feature = "flipIntegral",
         .frequency = Daily,
         .level = 15,
         .page = 36,
         .taps = {"articles#4/exchange"}},
        {.feature = "Assemble", .frequency = Weekly, .level = 15, .page = 37, .taps = {"claim"}},
        {.feature = "goddessRock", .frequency = Weekly, .level = 15, .page = 25},
        {.feature = "undeadTearPackage", .frequency = Weekly, .level = 20, .page = 38, .taps = {"silver6"}},
        {.feature = "buyone",
         .frequency = Daily,
         .level = 20,
         .run = exchangePoints,
         .closingMinute = LAST_HOUR_TODAY},

        {.feature = "boxConsume", .frequency = Daily, .level = 10, .run = openSpendingBox},
        {.feature = "items", .frequency = Once, .level = 12, .run = buyItem},
        {.feature = "honour shop", .frequency = Weekly, .level = 11, .run = buyForHonour},
        {.feature = "medal shop", .frequency = Weekly, .level = 20, .run = buyForMedals},
        {.feature = "tower's shop", .frequency = Weekly, .level = 16, .run = buyForTowerCoins},
        {.feature = "blue diamonds", .frequency = Weekly, .level = 10, .run = buyForBlueDiamonds},
        {.feature = "chip shop", .frequency = Weekly, .level = 26, .run = buyForSoulChips},

        {.feature = "pay",
         .frequency = Daily,
         .run = topUp,
         .account = Paying,
         .closingMinute = LAST_HOUR_TODAY},
        {.feature = "month",
         .frequency = Daily,
         .taps = {"claim", "立即前往"},
         .account = Paying,
         .closingMinute = LAST_HOUR_TODAY},
        {.feature = "payReward", .frequency = Once, .taps = {"claim"}, .account = Paying},
        {.feature = "VIP", .frequency = Once, .page = 2, .account = Paying},
        {.feature = "vipReward", .frequency = Once, .account = Paying},
        {.feature = "vipDayReward", .frequency = Daily, .page = 5, .taps = {"chest"}, .account = Paying},
        {.feature = "reStoreValue",
         .frequency = Once,
         .page = 35,
         .taps = {"days#0/claim"},
         .account = Paying},
        {.feature = "awardCouple",
         .frequency = Once,
         .page = 34,
         .taps = {"claimAward"},
         .account = Paying,
         .closingMinute = LAST_HOUR_TODAY},
        {.feature = "loveLetter",
         .frequency = Once,
         .page = 4,
         .taps = {"open1"},
         .account = Paying,
         .closingMinute = LAST_HOUR_TODAY},
        {.feature = "midasTouch", .frequency = Once, .page = 7, .account = Paying},
        {.feature = "yiZheGod",
         .frequency = Once,
         .page = 33,
         .taps = {"buyHeroes"},
         .account = Paying,
         .closingMinute = LAST_HOUR_TODAY},
    };
    return VISITS;
}
