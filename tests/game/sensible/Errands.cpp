/*
 * Plays the features beside the campaign through the game's screens, as a person would: goes to a
 * house or page, presses buttons by name or label, and waits for the answer. The decisions come
 * mostly from the server's record of the player, which he.who() returns, and are read again after
 * steps that change it. The functions go to their place themselves, so an errand doesn't depend on
 * where the last one ended. Two tables at the end tie this together: errands() says when and how
 * to visit a feature, and uses() names a request for each feature.
 */
#include "game/sensible/Errands.h"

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
#include "game/sensible/AtTheScreen.h"
#include "kit/Button.h"
#include "kit/TextInput.h"
#include "localserver/battle/Battle.h"
#include "localserver/people/Friends.h"
#include "localserver/player/Mailbox.h"

using namespace game;
using engine::Point;
using engine::Value;

namespace {

using He = AtTheScreen;
using enum Errand::Pace;
using enum Errand::Account;

/// The end of the time for goods and gifts that exist for one day only. Because it is earlier than midnight,
/// the player visits them first.
constexpr int TODAY = 23 * 60;
// Minutes since midnight, like TODAY: the boss comes at 20:31 and goes at 20:55, so there are only
// 24 minutes for this fight.
constexpr int RACE_ENDS = 20 * 60, BOSS_COMES = 20 * 60 + 31, BOSS_GOES = 20 * 60 + 55;

// Replaces the whole text at once. If the field isn't on the screen, nothing happens, and the
// caller goes on to its next button.
void write(const char* field, const std::string& words) {
    if (auto* input = engine::findShown<kit::TextInput>(field))
        input->setText(words);
}

// People ------------------------------------------------------------------------------------------------------

// Some guild leaders accept nobody, so the player asks another guild each day.
void joinGuild(He& he) {
    // A family_id of 0 means that the player has no guild. As soon as one accepts him, this errand
    // does nothing more.
    if (he.who().number("family_id") != 0)
        return;
    he.enterHouse("corps");
    auto* guilds = he.find<kit::List>("guilds");
    // The day chooses the row: with five guilds, day 7 asks the one at index 2 and day 8 the one
    // at index 3. The list must not be empty, because its size is the divisor.
    he.press(guilds->cellAt(he.day() % guilds->dataProvider()->size()));
    he.pressIfThere("申请加入");
    he.pass(6);
}

// Does nothing until a guild has accepted the player. joinGuild() stands before it in errands().
void helpGuild(He& he) {
    if (he.who().number("family_id") == 0)
        return;
    he.enterHouse("corps");
    // The player donates only if he has more than 40,000 silver, but visits the welfare page and
    // the guild's shop in any case.
    if (he.who().number("silver") > 40000)
        he.follow({"军团建设", "捐献", "普通捐献"});
    he.follow({"每日福利", "chest"});
    // Closes what the chest has opened, so that it doesn't cover the way to the shop.
    he.dismiss();
    he.follow({"军团商店", "buy", "确定"});
}

void seeFriends(He& he) {
    he.enterHouse("friendShip");
    // Answers the requests and invitations first and opens the list of friends last, because the
    // loop below looks for the food icons there.
    he.follow({"申请列表", "全部同意", "邀请列表", "全部加好友", "好友列表"});
    he.pass(4);
    // Ends after six gifts, or earlier when no icon is left to press.
    for (int gifts = 0; gifts < 6 && he.pressIfThere("food-icon"); ++gifts)
        he.pass(2.5);
}

// Reads all visible letters and deletes them, until no letter brings anything new.
void readMail(He& he) {
    he.enterHouse("mail");
    for (const char* tab : {"好友邮件", "系统邮件"}) {
        he.pressIfThere(tab);
        // Counts the attachments taken in each round. A round without any ends the loop, and so
        // does the tenth round. The initial 1 only lets the first round begin.
        for (int taken = 1, screens = 0; taken > 0 && screens < 10; ++screens) {
            taken = 0;
            // Opens the rows from the top until a row is missing. The result of pressIfThere()
            // counts as 1 if the letter had an attachment to take.
            for (int row = 0; he.pressIfThere("mails#" + std::to_string(row)); ++row) {
                taken += he.pressIfThere("收取附件");
                he.dismiss();
            }
            // Collects before it deletes. The deletion makes room in the list, so the next round
            // starts again at row 0 with other letters.
            he.follow({"一键领取并回馈", "一键删除已读邮件"});
        }
    }
}

void speak(He& he) {
    he.enterHouse("chat");
    write("chatInput", "大家晚上好！");
    he.follow({"chatSend"});
}

void enterGiftCode(He& he) {
    constexpr int CODES_PAGE = 18;
    // Some pages have no house in the city and are opened by their number. The page fields in
    // errands() hold the same kind of number.
    he.openPage(CODES_PAGE);
    write("giftCode", "TAOYUAN");
    he.press("claim");
}

void nameWhoInvitedHim(He& he) {
    constexpr int CODE_BASE = 8000000;
    he.enterHouse("invite");
    // The code is the base plus the id of the inviting person, so id 25 gives 8000025. It takes
    // the first of the other people, so there must be at least one.
    write("code", std::to_string(CODE_BASE + localserver::others().front().id));
    he.press("确认");
}

// Fights ------------------------------------------------------------------------------------------------------

/// When the campaign is won, the player has more time for other battles.
int fightsInARow(He& he) {
    return he.hasWonCampaign() ? 5 : 3;
}

void climbTower(He& he) {
    // Climbs up to three floors, or five after the campaign, and stops at the first fight that
    // isn't won. The tower is entered anew for each floor, because the fight has left its page.
    for (int floors = 0; floors < fightsInARow(he); ++floors) {
        he.enterHouse("tower");
        // At the top, a token lets the player begin again at the bottom.
        if (he.who().own("tower")["is_top"].toInt() == 1)
            he.follow({"reset", "确 定"});
        // With a value other than 0, the start button brings up a question that must be confirmed
        // before the fight begins. The label of that button contains a space, unlike 确定 in other
        // windows.
        if (he.who().own("tower")["challenge_ticket"].toInt() == 0)
            he.pressIfThere("startFight");
        else
            he.follow({"startFight", "确 定"});
        if (!he.fightOn())
            return;
    }
}

// Chooses a stage if none is under way, and then alternates between sweeping and fighting until
// the stage is finished or a fight is lost.
void climbSkyCity(He& he) {
    he.enterHouse("skyCity");
    // Asks the server's record each time, because sweeps and fights change the stage. The value 0
    // means that no stage is under way.
    const auto isInside = [&] { return he.who().own("skyCity")["stage"].toInt() != 0; };
    if (!isInside()) {
        auto* stages = he.find<kit::List>("stages");
        const auto& all = stages->dataProvider()->items();
        // The first open stage counts as the highest, so the list must run from the highest stage
        // to the lowest. At least one stage must be open, or the place would lie behind the last
        // row.
        const auto highest = std::ranges::find_if(all, [](const Value& one) { return one["open"].toBool(); });
        const int place = static_cast<int>(highest - all.begin());
        // Brings the row onto the screen and gives the list a moment, so that the cell is there to
        // be pressed.
        stages->scrollToIndex(place);
        he.pass(0.5);
        he.press(stages->cellAt(place));
        he.follow({"确 定"});
    }
    while (isInside()) {
        he.enterHouse("skyCity");
        he.follow({"sweep", "确定"});
        he.dismiss();
        // The sweep may have finished the stage. Then there is no next level to fight.
        if (!isInside())
            break;
        auto* levels = he.find<kit::List>("levels");
        // The rows run from the top level down. With ten levels, level 1 is at index 9 and level
        // 10 at index 0, so the level must be at least 1 here.
        const int next = levels->dataProvider()->size() - he.who().own("skyCity")["level"].toInt();
        levels->scrollToIndex(next);
        he.pass(0.5);
        he.press(newGuide::NewGuidePointer::locate("levels#" + std::to_string(next) + "/challenge"));
        if (he.fightOn())
            continue;
        he.enterHouse("skyCity");
        // Ends the stage after a lost fight. Otherwise it would still be under way at the next
        // visit, and the player couldn't choose a new one.
        he.follow({"end", "确 定"});
        break;
    }
}

// The player has only ten cards and one life for all of these battles.
void playDeathGame(He& he) {
    constexpr int STEPS = 15;
    for (int steps = he.hasWonCampaign() ? STEPS : 3; steps > 0; --steps) {
        he.enterHouse("deathGame");
        he.press("fight");
        // Read after the button is pressed, and again for each step, because life and deck carry
        // over from one battle to the next.
        const Value round = he.who().own("deathGame")["today"];
        // Starts with the player's usual fighter and replaces life and deck with what is left
        // today. Without this, the moves would be planned with cards that he doesn't have here.
        localserver::Fighter own = localserver::fighterOf(he.who());
        own.life = round["life"].toInt();
        own.deck.clear();
        // The record holds each card once with its number. An entry with num 3 becomes three equal
        // cards in the deck.
        for (const Value& entry : round["deck"])
            own.deck.insert(own.deck.end(), entry["num"].toInt(), entry["cid"].toInt());
        if (!he.fightOn(&own))
            return;
    }
}

// The player may die in this battle. He has used the feature anyway.
void strikeBoss(He& he) {
    he.enterHouse("bossBattle");
    he.press("fight");
    // Only watches the fight and doesn't ask for its result, so a defeat changes nothing here.
    he.watchFight();
}

void meetOpponents(He& he) {
    for (int fights = he.hasWonCampaign() ? 3 : 1; fights > 0; --fights) {
        he.enterHouse("arena");
        // Creates a room for one against one and starts the search for an opponent.
        he.follow({"创建", "1V1", "确定", "main"});
        // The search takes a while, so this waits until the server has a battle for the player,
        // but no longer than the limit of 30.
        he.hurry([&] { return localserver::Battle::of(he.who()) != nullptr; }, 30);
        he.fightOn();
    }
}

void challenge(He& he) {
    // The results are ignored, so a lost fight doesn't end the row as it does in climbTower().
    for (int fights = 0; fights < fightsInARow(he); ++fights) {
        he.enterHouse("rankArena");
        he.follow({"btnRankArena", "挑战", "确 定"});
        he.fightOn();
    }
}

// Trades and games --------------------------------------------------------------------------------------------

void shakeTree(He& he) {
    he.enterHouse("amining");
    // The gold is read once, before the first shake. With 201 he tries five shakes, even if they
    // bring him below the limit on the way, and with 200 only one.
    for (int shakes = he.who().number("gold") > 200 ? 5 : 1; shakes > 0; --shakes) {
        he.pressIfThere("摇一下");
        he.dismiss();
    }
}

void throwDice(He& he) {
    he.enterHouse("passFuns");
    for (int throws = 0; throws < 4; ++throws) {
        he.pressIfThere("btnDiceStart");
        // Lets the die and the piece come to rest, so that the board read below is already the new
        // one.
        he.pass(8);
        he.dismiss();
        const Value board = he.who().own("dice");
        // The field may have set a task. The path covers both ways out of it, the reward for a
        // finished task and giving up one that isn't, so that the next throw isn't blocked.
        if (board["task"].toInt() != 0)
            he.follow({"taskButton", "领取奖励", "giveUp", "确定"});
        he.dismiss();
    }
}

// Digs out one treasure after the other, as if the player followed the hints. Before each treasure, he digs
// once in an empty place.
void digUnderground(He& he) {
    constexpr int COLUMNS = 12;
    using Cell = DownCityBoxValue;
    he.enterHouse("downCity");
    const auto dig = [&](int cell) {
        // Turns the index into a point inside the cell. Cell 25 is in column 1 and row 2, so the
        // tap goes to 269, 331. The numbers must match the layout of the page, where the cells are
        // 62 apart and start at 180, 180.
        he.tap({180 + 62.0 * (cell % COLUMNS) + 27, 180 + 62.0 * (cell / COLUMNS) + 27});
        he.pass(1);
        he.follow({"确定"});
        he.dismiss();
    };
    // Each round digs out one treasure or goes down one floor. The limit also ends the errand when
    // the way down doesn't work.
    for (int finds = 0; finds < 20; ++finds) {
        const Value cells = he.who().own("underground")["today"]["cells"];
        int treasure = -1, miss = -1;
        // Looks at the contents in the server's record, which the screen doesn't show before the
        // digging. Dug cells and all kinds from STONE upwards are skipped, so the order of the
        // values in DownCityBoxValue matters. If there are several of a kind, the last cell is
        // used.
        for (int cell = 0; cell < static_cast<int>(cells.size()); ++cell) {
            const int what = cells[cell]["bt"].toInt();
            if (cells[cell]["dug"].toBool() || what >= Cell::STONE)
                continue;
            (what == Cell::EMPTY ? miss : treasure) = cell;
        }
        // This floor has no treasure left. Going down takes one of the 20 rounds, and the next
        // round reads the cells of the new floor.
        if (treasure < 0) {
            he.follow({"next"});
            he.dismiss();
            continue;
        }
        // A floor may have no undug empty cell left. Then he digs straight for the treasure.
        if (miss >= 0)
            dig(miss);
        dig(treasure);
    }
}

void turnLotteryCards(He& he) {
    he.enterHouse("luckyDraw");
    he.pressIfThere("startDraw");
    he.pass(4);
    he.follow({"lottery5"});
}

void sendCaravans(He& he) {
    he.enterHouse("trade");
    // Closes a window that may appear on entering, because it would cover the start button.
    he.dismiss();
    // Tries four times without asking how many caravans may still leave today.
    for (int cars = 0; cars < 4; ++cars) {
        he.follow({"btnStart", "确定"});
        he.dismiss();
    }
}

void readStars(He& he) {
    he.enterHouse("astrology");
    for (int draws = 0; draws < 5; ++draws) {
        he.pressIfThere("btnAstrology");
        he.pass(1.5);
    }
    // Cleans up once after all five draws, not after each one.
    he.follow({"btnClean"});
}

void tendFish(He& he) {
    he.enterHouse("Fish");
    // Sells before buying, so that the pond has room for the new fish.
    he.follow({"sell"});
    he.dismiss();
    he.press(newGuide::NewGuidePointer::locate("lstFishFry#0"));
    // The same label is pressed twice: first on the button for the purchase, then on the one in
    // the window that follows.
    he.follow({"购 入", "购 入"});
}

// Each wish brings more than it costs.
void makeWishes(He& he) {
    constexpr int WELL_PAGE = 28, WISHES = 5;
    he.openPage(WELL_PAGE);
    for (int wishes = 0; wishes < WISHES; ++wishes) {
        he.follow({"wish"});
        he.dismiss();
    }
}

void digGems(He& he) {
    constexpr int MINE_PAGE = 22;
    he.openPage(MINE_PAGE);
    // Fetches the yield of the mine first and then hires again.
    he.follow({"collect"});
    he.dismiss();
    he.follow({"hire"});
}

// Shops -------------------------------------------------------------------------------------------------------

constexpr int DEMON_BLOOD = 1111222, DEMON_BONE = 1111223, DEMON_HONOUR = 15000, MATERIALS = 8;

// First buys the materials that the next demonized hero needs, and then the most expensive goods.
void buyForHonour(He& he) {
    he.enterHouse("rankArena");
    he.follow({"btnRankArena", "btnShop"});
    // Buys at most 12 articles and works out again before each one what is missing, because a
    // purchase can complete a material.
    for (int articles = 0; articles < 12; ++articles) {
        std::set<int> lacking;
        for (const int material : {DEMON_BLOOD, DEMON_BONE})
            if (he.hasWonCampaign() && he.who().items(material) < MATERIALS)
                lacking.insert(material);
        // After the campaign, 15,000 honour is kept back. With 18,000 he then spends up to 3,000,
        // while before the campaign he may spend everything. The errand ends as soon as buyBest()
        // buys nothing.
        if (!he.buyBest(he.who().number("sum_score") - (he.hasWonCampaign() ? DEMON_HONOUR : 0), lacking))
            return;
    }
}

void buyForBadges(He& he) {
    he.returnToCity();
    // Opens the shop through the module directly instead of through the arena's house. The player
    // returns to the city first, so that no other page is in the way.
    ModuleManager::tell("arena", "openPoints");
    he.pass(1);
    he.buyBest(he.who().number("medal"));
}

void buyForCoins(He& he) {
    constexpr int RESET_TOKEN = 1111112;
    he.enterHouse("tower");
    he.follow({"通天塔商店"});
    const bool isAtTop = he.who().own("tower")["is_top"].toInt() == 1;
    // At the top of the tower the player wants the token with which climbTower() begins again at
    // the bottom. Otherwise the set holds only 0, which stands for no article.
    he.buyBest(he.who().own("tower")["btc_money"].toInt(), {isAtTop ? RESET_TOKEN : 0});
}

void buyForBlueDiamonds(He& he) {
    he.enterHouse("shop");
    he.follow({"钻石商城"});
    he.buyBest(he.who().number("gold_ticket"));
}

void buyForChips(He& he) {
    he.enterHouse("astrology");
    he.follow({"命魂兑换", "shopList#0/buy", "确定"});
}

void buyItem(He& he) {
    he.enterHouse("shop");
    he.follow({"道具", "shopList#0/buy", "确定"});
}

// The bag needs a free slot for the ticket that the player gets.
void exchangePoints(He& he) {
    constexpr int EXCHANGE_PAGE = 32;
    he.tidyBag();
    he.openPage(EXCHANGE_PAGE);
    he.follow({"exchange"});
}

void openSpendingBox(He& he) {
    he.returnToCity();
    he.follow({"宝箱消费", "普通打开"});
}

/// How many grades the player's best card of this hero is below the tenth. A number above nine means that he
/// has no card of this hero.
int gradesMissing(He& he, int last) {
    // The ids of a hero's grades follow one another, and the last is the tenth. If that id is 510
    // and the best card is 507, three grades are missing. Without any card, the loop ends at 10.
    int missing = 0;
    while (missing <= 9 && he.who().cards(last - missing) == 0)
        ++missing;
    return missing;
}

// Demonizes a hero, which is the greatest aim of the card features. Chooses the hero who needs the fewest
// upgrades, and upgrades him to the tenth grade first.
void makeDemon(He& he) {
    constexpr int ALTAR = 3;
    // Because missing starts at 10, a hero of whom the player has no card is never chosen. If two
    // heroes need equally many upgrades, the first in the map stays.
    int last = 0, missing = 10;
    for (const auto& [hero, recipe] : DataManager::magicCardMap)
        if (const int here = gradesMissing(he, hero); here < missing)
            std::tie(last, missing) = std::pair(hero, here);
    // With the last id 510 and three grades missing, this upgrades 507, 508 and 509 in turn. It
    // stops at the first upgrade that fails, and a later visit continues from the grade reached.
    while (last && missing > 0 && he.upgrade(last - missing))
        --missing;
    // Also covers the case that no hero was found, because missing is then still 10.
    if (missing > 0)
        return;
    he.enterHouse("alchemy");
    ModuleManager::tell("alchemy", "showTab", ALTAR);
    he.pass(0.7);
    // Fills the three places one after the other with the first card offered for each. The button
    // for the ritual comes only after that.
    for (const char* slot : {"cardSold", "cardLeft", "cardRight"})
        he.follow({slot, "offeredCards#0", "confirmCard"});
    he.follow({"btnMagic", "确 定"});
    he.pass(4);
}

void lockCard(He& he) {
    constexpr int DISSOLVING = 2;
    he.enterHouse("alchemy");
    // Goes straight to the tab for dissolving, where cards can be locked. The lock mode must be on
    // before the card is chosen.
    ModuleManager::tell("alchemy", "showTab", DISSOLVING);
    he.follow({"lock", "cardTiles#0", "btnLock"});
}

// Paying ------------------------------------------------------------------------------------------------------

void buyPack(He& he, int row) {
    he.enterHouse("pay");
    // Packs further down aren't on the screen at first, so the list is scrolled before the button
    // in this row is pressed.
    he.find<kit::List>("packs")->scrollToIndex(row);
    he.pass(0.5);
    he.follow({"packs#" + std::to_string(row) + "/buy", "nowPrice", "支付"});
    // Gives the payment time to arrive before the player takes what he has bought.
    he.pass(3);
    he.follow({"takeAward"});
    he.pass(3);
}

// Buys the month card first, and then the pack for 98.
void topUp(He& he) {
    constexpr int CARD = 0, PACK = 3;
    // Only asks whether the record has an end date, not whether that date has passed. The other
    // pack is bought at every visit.
    if (!he.who().own("monthCard").has("ends"))
        buyPack(he, CARD);
    buyPack(he, PACK);
}

}  // namespace

// Ties the name of each feature to a destination and a command, as named constants or as plain
// numbers. The names are the same as in errands(), so a renamed feature must be changed in both
// tables. A few errands that only open a page, such as "more" and "setting", have no row here.
const std::vector<Use>& uses() {
    // Built at the first call and kept until the program ends, so callers may keep the reference.
    static const std::vector<Use> USES{
        {"login", LoginCmd::DEST, LoginCmd::ENTER_GAME},
        {"createCharacter", LoginCmd::DEST, LoginCmd::CREATE_CHARACTER},
        {"NewGuide", LoginCmd::DEST, LoginCmd::SET_USER_STEP},
        {"main", CardSetCmd::DEST, CardSetCmd::INIT_CARD},
        {"battle", BattleCmd::DEST, BattleCmd::LOAD_END},
        {"map", MapCmd::DEST, MapCmd::FIGHT_NPC},
        {"copy", CopyCmd::DEST, CopyCmd::COPY_MATCH_ROOM},
        {"CardSet", CardSetCmd::DEST, CardSetCmd::AUTO_CHOOSE_CARD},
        {"shop", CardSetCmd::DEST, CardSetCmd::TEAR_PACKAGE},
        {"role", RoleCmd::DEST, RoleCmd::SET_UP_ITEM},
        {"items used", 5, 14},
        {"items sold", 5, 3},
        {"smithy", SmithyCmd::DEST, SmithyCmd::SMITHY_START_STRENGTHEN},
        {"alchemy", CardSetCmd::DEST, CardSetCmd::CARD_EVOLUTION},
        {"locked cards", 4, 43},
        {"task", TaskCmd::DEST, TaskCmd::GET_REWARD},
        {"achievement", AchievementCmd::DEST, AchievementCmd::GET_ACHIEVE_REWARD},
        {"provisions", ProvisionsCmd::DEST, ProvisionsCmd::GET_ARMY_PAY_REWARD},
        {"mealCare", MealCareCmd::DEST, MealCareCmd::EAT_FOOD},
        {"levelReward", LevelRewardCmd::DEST, LevelRewardCmd::LEVEL_AWARD_GIVE},
        {"loginRaward7Day", LoginRawardCmd::DEST, LoginRawardCmd::LOGIN_AWARD7DAY_GIVE},
        {"loginRaward30Day", LoginRawardCmd::DEST, LoginRawardCmd::LOGIN_AWARD30DAY_GIVE},
        {"activities", ActivityCmd::ACTIVITY_DEST, ActivityCmd::OPEN_ACTIVITY},
        {"activity", ActivityCmd::ACTIVENUM_DEST, ActivityCmd::EXCHANGE_ACTIVENUM},
        {"noticeBoard", NoticeBoardCmd::DEST, NoticeBoardCmd::GET_NOTICE},
        {"rank", NoticeBoardCmd::DEST, NoticeBoardCmd::GET_RANK_INFO},
        {"arenaInfo", ArenaInfoCmd::DEST, ArenaInfoCmd::ARENA_INFO_CHECK_SPORT},
        {"cardsmanual", CardSetCmd::DEST, CardSetCmd::OPEN_COLLECTION_CARD},
        {"cardSchool", CardSetCmd::DEST, CardSetCmd::NEW_CARD_SET_UP},
        {"corps", CorpsCmd::CORPS_DEST, CorpsCmd::FAMILY_DEVOTE},
        {"guild's welfare", 25, 23},
        {"guild's shop", 25, 25},
        {"friendShip", FriendShipCmd::DEST, FriendShipCmd::GIVE_ENERGY},
        {"mail", MailCmd::DEST, MailCmd::GET_MAIL_REWARD},
        {"chat", ChatCmd::DEST, ChatCmd::TALKING},
        {"invite", InviteCmd::DEST, InviteCmd::GET_DISPLAY_REWARD},
        {"bliss", BlissCmd::DEST, BlissCmd::GET_SHARE_REWARD},
        {"Report", ReportCmd::DEST, ReportCmd::SAVE},
        {"amining", SilverMinCmd::DEST, SilverMinCmd::MINE_COLLECTION},
        {"levyActivity", LevyActivityCmd::DEST, LevyActivityCmd::OPEN_COLL_PACKAGE},
        {"luckyDraw", CardSetCmd::DEST, CardSetCmd::LOTTERY_PROC},
        {"rankArena", RankArenaCmd::DEST, RankArenaCmd::ATHLETICS_FIGHT},
        {"honour shop", 14, 4},
        {"arena", ArenaCmd::DEST, ArenaCmd::ARENA_MATCH_ROOM},
        {"badge shop", 3, 25},
        {"tower", TowerCmd::DEST, TowerCmd::FIGHT_TOWER_NPC},
        {"tower's shop", 11, 6},
        {"Fish", FishCmd::DEST, FishCmd::BUY_FISH},
        {"fish sold", 24, 17},
        {"downCity", DownCityCmd::DEST, DownCityCmd::DIG_PLAZA},
        {"next floor", 34, 3},
        {"astrology", AstrologyCmd::DEST, AstrologyCmd::DIVINE_DEAL},
        {"chip shop", 4, 63},
        {"passFuns", PassFunsCmd::DEST, PassFunsCmd::THROW_PROC},
        {"trade", MotorcadeCmd::DESC, MotorcadeCmd::BEGIN_TRADE},
        {"tradeConversion", MotorcadeCmd::DESC, MotorcadeCmd::GET_POINT_AWARD},
        {"skyCity", SkyCityCmd::DEST, SkyCityCmd::OPEN_FIGHT},
        {"deathGame", DeathGameCmd::DEST, DeathGameCmd::START_FIGHT},
        {"bossBattle", BossBattleCmd::DEST, BossBattleCmd::BEGIN_FIGHT},
        {"demons", CardSetCmd::DEST, CardSetCmd::CARD_WAKE},
        {"awakening", CardSetCmd::DEST, CardSetCmd::AWAKEN},
        {"Explore", ExploreCmd::DEST, ExploreCmd::DISCOVERY_PROC},
        {"miner", AdventureCmd::DEST, AdventureCmd::HIRE_LORD},
        {"wishingWell", WishingCmd::DEST, WishingCmd::BEGIN_WISH},
        {"onlineActivity", OnlineActivityCmd::BLUE_RACE_DEST, OnlineActivityCmd::BEGAN_TO_DIG},
        {"goddessRock", GoddessRockCmd::DEST, GoddessRockCmd::OPEN_GODDESS_ROCK},
        {"flipIntegral", FlipIntegralCmd::DEST, FlipIntegralCmd::GET_FLIPINTEGRAL},
        {"Assemble", AdventureCmd::DEST, AdventureCmd::GET_QUNYING_META_LIST},
        {"buyone", BuyoneCmd::DEST, BuyoneCmd::CHANGE_TWO_FOR_ONE},
        {"boxConsume", SmithyCmd::DEST, SmithyCmd::GET_BOX_CONSUME_REWARD},
        {"undeadTearPackage", CardSetCmd::DEST, CardSetCmd::UNDEAD_TEAR_PACKAGE},
        {"fund", FundCmd::DEST, FundCmd::GET_GROW_TREASURE},
        {"items", SmithyCmd::DEST, SmithyCmd::BUY_ITEM},
        {"blue diamonds", 4, 30},
        {"pay", AwardCoupleCmd::DEST, AwardCoupleCmd::POP_PAY_AWARD_PANEL},
        {"VIP", VipCmd::DEST, VipCmd::VIP_INFO},
        {"vipReward", VipRewardCmd::DEST, VipRewardCmd::VIP_INFO},
        {"vipDayReward", VipCmd::DEST, VipCmd::GET_DAY_REWARD},
        {"payReward", VipCmd::DEST, VipCmd::GET_FIRST_PAY},
        {"month", SceneCmd::MONTH_DEST, SceneCmd::GET_MONTH_REWARD},
        {"reStoreValue", AdventureCmd::DEST, AdventureCmd::GET_CONTINUOUS_PAY},
        {"awardCouple", AwardCoupleCmd::DEST, AwardCoupleCmd::GET_PAY_AWARD},
        {"loveLetter", AdventureCmd::DEST, AdventureCmd::GIVE_LOVE_LETTER_GIRL},
        {"midasTouch", MidasTouchCmd::MIDAS_TOUCH_DESC, MidasTouchCmd::OPEN_MIDAS_TOUCH},
        {"yiZheGod", LevyActivityCmd::DEST, LevyActivityCmd::GET_ONE_PACKAGE_REWARD},
    };
    return USES;
}

// An entry with a function in go leaves the whole visit to it. The others give the buttons to
// press in taps and, where needed, the number of a page. Entries with neither just open the
// feature. The paying entries set no level, and those for goods of one day close at TODAY.
const std::vector<Errand>& errands() {
    // Designated initializers must follow the order in which Errand declares its fields, so a new
    // entry has to keep the order used here: level before page, page before taps, and closes at
    // the end.
    static const std::vector<Errand> ERRANDS{
        {.what = "onlineActivity", .pace = Weekly, .level = 15, .taps = {"dig"}, .closes = RACE_ENDS},
        {.what = "bossBattle",
         .pace = Weekly,
         .level = 15,
         .go = strikeBoss,
         .opens = BOSS_COMES,
         .closes = BOSS_GOES},
        {.what = "mealCare", .pace = Daily, .level = 12, .page = 27, .taps = {"plate"}, .closes = 20 * 60},
        {.what = "items used", .pace = Daily, .level = 5, .go = [](He& he) { he.tidyBag(); }},
        {.what = "mail", .pace = Daily, .level = 3, .go = readMail},
        {.what = "amining", .pace = Daily, .level = 2, .go = shakeTree},
        {.what = "luckyDraw", .pace = Daily, .level = 11, .go = turnLotteryCards},
        {.what = "rankArena", .pace = Daily, .level = 11, .go = challenge},
        {.what = "tower", .pace = Daily, .level = 16, .go = climbTower},
        {.what = "Fish", .pace = Daily, .level = 16, .go = tendFish},
        {.what = "downCity", .pace = Daily, .level = 18, .go = digUnderground},
        {.what = "corps", .pace = Daily, .level = 20, .go = joinGuild},
        {.what = "guild's welfare", .pace = Daily, .level = 20, .go = helpGuild},
        {.what = "arena", .pace = Daily, .level = 20, .go = meetOpponents},
        {.what = "astrology", .pace = Daily, .level = 25, .go = readStars},
        {.what = "passFuns", .pace = Daily, .level = 30, .go = throwDice},
        {.what = "trade", .pace = Daily, .level = 32, .go = sendCaravans},
        {.what = "skyCity", .pace = Daily, .level = 35, .go = climbSkyCity},
        {.what = "deathGame", .pace = Daily, .level = 38, .go = playDeathGame},

        {.what = "demons", .pace = Daily, .level = 45, .go = makeDemon},

        {.what = "friendShip", .pace = Daily, .level = 8, .go = seeFriends},
        {.what = "chat", .pace = Once, .level = 3, .go = speak},
        {.what = "noticeBoard", .pace = Once, .level = 5},
        {.what = "activity", .pace = Once, .level = 5, .go = enterGiftCode},
        {.what = "invite", .pace = Once, .level = 5, .go = nameWhoInvitedHim},
        {.what = "rank", .pace = Once, .level = 8},
        {.what = "cardsmanual", .pace = Once, .level = 8},
        {.what = "adventure", .pace = Once, .level = 8},
        {.what = "more", .pace = Once, .level = 8},
        {.what = "setting", .pace = Once, .level = 8},
        {.what = "award", .pace = Once, .level = 20},
        {.what = "bliss", .pace = Weekly, .level = 20, .taps = {"claim"}},
        {.what = "arenaInfo", .pace = Once, .level = 20},
        {.what = "cardSchool", .pace = Once, .level = 20, .taps = {"稳扎稳打", "生成卡套"}},
        {.what = "cardProtect", .pace = Once, .level = 20},
        {.what = "locked cards", .pace = Once, .level = 20, .go = lockCard},
        {.what = "Report", .pace = Once, .level = 15, .taps = {"保存"}},
        {.what = "fund", .pace = Weekly, .level = 20, .taps = {"buy", "claim"}},

        {.what = "Explore", .pace = Daily, .level = 15, .page = 6, .taps = {"exploreOnce"}},
        {.what = "wishingWell", .pace = Daily, .level = 15, .go = makeWishes},
        {.what = "miner", .pace = Daily, .level = 15, .go = digGems},
        {.what = "levyActivity", .pace = Daily, .level = 15, .page = 20, .taps = {"打开礼包"}},
        {.what = "tradeConversion", .pace = Daily, .level = 32, .page = 24, .taps = {"兑换"}},
        {.what = "flipIntegral", .pace = Daily, .level = 15, .page = 36, .taps = {"articles#4/exchange"}},
        {.what = "Assemble", .pace = Weekly, .level = 15, .page = 37, .taps = {"claim"}},
        {.what = "goddessRock", .pace = Weekly, .level = 15, .page = 25},
        {.what = "undeadTearPackage", .pace = Weekly, .level = 20, .page = 38, .taps = {"silver6"}},
        {.what = "buyone", .pace = Daily, .level = 20, .go = exchangePoints, .closes = TODAY},

        {.what = "boxConsume", .pace = Daily, .level = 10, .go = openSpendingBox},
        {.what = "items", .pace = Once, .level = 12, .go = buyItem},
        {.what = "honour shop", .pace = Weekly, .level = 11, .go = buyForHonour},
        {.what = "badge shop", .pace = Weekly, .level = 20, .go = buyForBadges},
        {.what = "tower's shop", .pace = Weekly, .level = 16, .go = buyForCoins},
        {.what = "blue diamonds", .pace = Weekly, .level = 10, .go = buyForBlueDiamonds},
        {.what = "chip shop", .pace = Weekly, .level = 26, .go = buyForChips},

        {.what = "pay", .pace = Daily, .go = topUp, .account = Paying, .closes = TODAY},
        {.what = "month", .pace = Daily, .taps = {"claim", "立即前往"}, .account = Paying, .closes = TODAY},
        {.what = "payReward", .pace = Once, .taps = {"claim"}, .account = Paying},
        {.what = "VIP", .pace = Once, .page = 2, .account = Paying},
        {.what = "vipReward", .pace = Once, .account = Paying},
        {.what = "vipDayReward", .pace = Daily, .page = 5, .taps = {"chest"}, .account = Paying},
        {.what = "reStoreValue", .pace = Once, .page = 35, .taps = {"days#0/claim"}, .account = Paying},
        {.what = "awardCouple",
         .pace = Once,
         .page = 34,
         .taps = {"claimAward"},
         .account = Paying,
         .closes = TODAY},
        {.what = "loveLetter",
         .pace = Once,
         .page = 4,
         .taps = {"open1"},
         .account = Paying,
         .closes = TODAY},
        {.what = "midasTouch", .pace = Once, .page = 7, .account = Paying},
        {.what = "yiZheGod",
         .pace = Once,
         .page = 33,
         .taps = {"buyHeroes"},
         .account = Paying,
         .closes = TODAY},
    };
    return ERRANDS;
}
