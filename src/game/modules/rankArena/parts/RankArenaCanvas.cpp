/*
 * Shows the ladder with the player's own rank, fights and honour around it. The list is bound to
 * the model's collection, while the labels are filled by showOwnRank() from `athleticsData`, which
 * can be null until it is loaded. Most actions bubble up as events, so that the window can open
 * its pop-ups and the controller can send requests. The pop-ups for a deck and for buying a fight
 * belong to this page.
 */
#include "game/modules/rankArena/parts/RankArenaCanvas.h"

#include "engine/core/Event.h"
#include "game/controls/Centre.h"
#include "game/controls/Ink.h"
#include "game/controls/windows/CustomPopUpManager.h"
#include "game/controls/windows/RulesPopup.h"
#include "game/manager/Atlases.h"
#include "game/modules/rankArena/RankArenaModel.h"
#include "game/modules/rankArena/itemRenderer/RankArenaItemRenderer.h"
#include "game/modules/rankArena/parts/RankArenaLookCardPopup.h"

namespace game::rankArena {

namespace {

// Shared by the header bar, the headers and the list, so that the columns stay in line.
constexpr double ROWS_X = 40, ROWS_Y = 161;
constexpr int RULE_COUNT = 5;

std::string rulesText() {
    std::string lines;
    // Reads the keys from "rankArena_helpDesc0" to "rankArena_helpDesc4". A further rule needs
    // both a new text and a higher RULE_COUNT.
    for (int number = 0; number < RULE_COUNT; ++number)
        lines += text("rankArena_helpDesc" + std::to_string(number)) + "\n";
    return lines;
}

}  // namespace

RankArenaCanvas::RankArenaCanvas(RankArenaModel& arena)
    : arena(arena), deckPopup(adopt(make<RankArenaLookCardPopup>())) {
}

RankArenaCanvas::~RankArenaCanvas() = default;

void RankArenaCanvas::initialize() {
    setSize(960, 640);
    Atlases::loadForWindow(this, "arenaRank");
    addTop();
    addLadder();
    addBottom();
    // "add" is the event name that onAddChallenge() gives to the pop-up. The two must match, or
    // confirming the purchase does nothing.
    buyFightPopup->on("add", this, [this] { bubble("athleticsBuyVipNumRequest"); });
    // The deck arrives some time after the pop-up was opened, and is handed to it here.
    arena.on("athleticSeeCardResult", this,
             [this] { deckPopup->setLookCardData(arena.lookCardCollection->items()); });
    showOwnRank();
}

void RankArenaCanvas::addTop() {
    // Bubbles up to the window, which listens for this name on itself and owns the pop-up.
    btnReport = add(button("yellow48"), 31, 36, 62, 54)->onTap(this, [this] { bubble("openReports"); });
    btnReport->setName("btnReport");
    centreIn(btnReport->add(picture("arenaRank/mail")), {0, 0, 62, 50});
    add(panel(Panel::PANEL_EIGHTTEEN), 101, 40, 242, 46);
    add(label(20, Ink::PLAIN, text("rankArena_myRank")), 116, 50);
    clbNowRandValue = add(label({.size = 26, .colour = Ink::ACCENT, .bold = true}), 256, 45);
    add(panel(Panel::PANEL_EIGHTTEEN), 588, 40, 254, 46);
    add(label(20, Ink::PLAIN, text("rankArena_left")), 598, 50);
    clbNowTimesValue = add(label({.size = 20, .colour = Ink::GOOD, .bold = true}), 776, 50, 60);
    btnBuyFight = add(button(CustomButton::ADD), 848, 40)->onTap(this, &RankArenaCanvas::onAddChallenge);
    btnBuyFight->setName("btnAdd");
}

void RankArenaCanvas::addLadder() {
    add(panel(Panel::PANEL_EIGHTTEEN), ROWS_X, 126, 880, 32);
    // Uses the same table as the rows, which is what puts each header over its column.
    addHeaders(this, ladderTable(), ROWS_X, 129);
    lstRankArena = add(make<Ranking>(cells<RankArenaItemRenderer>(), Column{.gap = 3}));
    lstRankArena->place(ROWS_X, ROWS_Y, 885, 390);
    lstRankArena->setName("lstRankArena");
    lstRankArena->setDataProvider(arena.defianterInfoCollection);
    // When the model replaces the list, the page is marked as changed, and draw() then scrolls to
    // the end.
    arena.defianterInfoCollection->on("reset", this, [this] { invalidate(Flag::Data); });
    // Gives the row's event the name that the reports also use for an attack, so both arrive at
    // the window as "goChallengeClick".
    lstRankArena->on("challengeClickHandler", this,
                     [this](Event& event) { bubble("goChallengeClick", event.data); });
    lstRankArena->on("lookCardHandler", this, &RankArenaCanvas::onLookAtDeck);
}

void RankArenaCanvas::addBottom() {
    add(panel(Panel::PANEL_EIGHTTEEN), 24, 558, 912, 64);
    const auto btnHelp = add(button("blue40"), 38, 568, 46, 44)->onTap(this, [] {
        RulesPopup::show(text("rankArena_help"), rulesText());
    });
    btnHelp->setName("btnHelp");
    centreIn(btnHelp->add(picture("arenaRank/question-icon")), {0, 0, 46, 40});
    add(label(20, Ink::PLAIN, text("rankArena_myHonour")), 98, 566);
    clbSumScoreValue = add(make<StyleLabel>("normal"), 220, 564);
    clbSumScoreValue->setFormat(textFormat(22, Ink::ACCENT, true));
    // This text stands only until showOwnRank() writes the gain from the server's data.
    lblHonourGain = add(label(18, 0xB8A890, text("rank_huoderongyu")), 98, 592);
    add(button("blue48", text("rankArena_defence")), 588, 564, 156, 54)
        ->onTap(this, [this] { bubble("openDefence"); })
        ->setName("btnDefence");
    add(button("yellow48", text("rankArena_shop")), 757, 564, 156, 54)
        ->onTap(this, [this] { bubble("openRankArenaShop"); })
        ->setName("btnShop");
}

// Scrolls to the players whom the user can attack. They are at the end of the list.
void RankArenaCanvas::draw() {
    // The list must lay out its new rows first. Without this the end would be worked out from the
    // old length.
    lstRankArena->validate();
    lstRankArena->scrollToEnd(0.2);
}

void RankArenaCanvas::showOwnRank() {
    const auto athletics = arena.athleticsData;
    // Callers need not check anything: before the page is built or the data is loaded, the call
    // has no effect.
    if (!isInitialized() || !athletics)
        return;
    clbNowRandValue->setText(std::to_string(athletics->order_num));
    // With 3 challenges left out of 10 the label reads "3/10".
    clbNowTimesValue->setText(std::to_string(athletics->challengesLeft()) + "/" +
                              std::to_string(athletics->max_fight_count));
    CustomFlag::setBadge(reportBadge, *btnReport, athletics->battlefield > 0);
    lblHonourGain->setText(text("arena_rankAdd") + std::to_string(athletics->score));
    // Compares with the number that the label held until now, so it must come before fadeLabel()
    // puts in the new one. Going from 500 to 620 counts as an increase, but going from 620 to 300
    // after a purchase does not.
    const bool hasIncreased = athletics->sum_score > clbSumScoreValue->oldData().toInt();
    clbSumScoreValue->fadeLabel(athletics->sum_score, hasIncreased, "#eb9103");
}

// Opens the pop-up for the deck, and requests the deck. The event contains only the id of the deck's owner,
// so his name is taken from the list.
void RankArenaCanvas::onLookAtDeck(Event& event) {
    // Stops at the first row with this id. If the list was reloaded and the player is no longer in
    // it, no pop-up opens and no request is sent.
    for (const Value& row : arena.defianterInfoCollection->items())
        if (row["userid"].toInt() == event.data["userid"].toInt()) {
            // Opens at once with the name alone. The cards follow when "athleticSeeCardResult"
            // arrives.
            deckPopup->open(row["nickname"].toText());
            return bubble("athleticSeeCardRequest", event.data);
        }
}

// If the price is not known, requests it instead.
void RankArenaCanvas::onAddChallenge() {
    // The player has to tap again once the data is there, because the answer does not open the
    // pop-up by itself.
    if (!arena.athleticsData)
        return arena.request("openRankArena");
    CustomPopUpManager::show(buyFightPopup.get());
    // The pop-up only asks for confirmation. The purchase is requested by the "add" listener in
    // initialize().
    buyFightPopup->show(text("rankArena_addFight"),
                        text("rankArena_cost") + std::to_string(arena.athleticsData->buy_gold),
                        text("rankArena_sure"), text("rankArena_add"), "add", true);
}

}  // namespace game::rankArena
