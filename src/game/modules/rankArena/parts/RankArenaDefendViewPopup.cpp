/*
 * Shows how long the two blessings of the defence still last, sells more days, and leads to the
 * defence deck and to the soldiers. The blessings run on local countdowns, but the server's times
 * decide: they are requested on opening, when a countdown ends and when the deck editor closes.
 * setBuffData passes the reply to showBlessing, which restarts the countdowns and lets the amount
 * pulse if time was bought. `hasBlessingTimes` keeps the first reply after opening from looking
 * like a purchase.
 */
#include "game/modules/rankArena/parts/RankArenaDefendViewPopup.h"

#include "engine/core/Event.h"
#include "engine/display/Motion.h"
#include "game/controls/Centre.h"
#include "game/controls/Ink.h"
#include "game/controls/Lights.h"
#include "game/controls/decks/CardSetModel.h"
#include "game/controls/decks/PurposeDeckView.h"
#include "game/controls/windows/CustomPopUpManager.h"
#include "game/manager/Atlases.h"
#include "game/manager/DataManager.h"
#include "game/modules/rankArena/RankArenaModel.h"
#include "game/modules/rankArena/parts/RankArenaDefendSetPopup.h"
#include "game/net/cmd/CardSetCmd.h"
#include "game/records/common/UserData.h"

namespace game::rankArena {

namespace {

/// The price of one day of a blessing, in gold.
constexpr int BLESSING_DAY_PRICE = 50;
constexpr Colour INACTIVE_TINT = 0x8A8680;

}  // namespace

std::string remainingTimeText(int seconds) {
    // Only the two largest units are shown. 93784 seconds are 1563 minutes, 26 hours and 1 day,
    // which gives 1 day and 2 hours; 5400 seconds give 1 hour and 30 minutes. Less than a minute
    // shows as 0 hours and 0 minutes.
    const int minutes = seconds / 60, hours = minutes / 60, days = hours / 24;
    if (days == 0)
        return std::to_string(hours) + text("wishingWell_shi") + std::to_string(minutes % 60) +
               text("wishingWell_fen");
    return std::to_string(days) + text("wishingWell_tian") + std::to_string(hours % 24) +
           text("wishingWell_shi");
}

RankArenaDefendViewPopup::RankArenaDefendViewPopup(View& arenaView, RankArenaModel& arena)
    : arenaView(arenaView),
      arena(arena),
      deckEditor(adopt(make<PurposeDeckView>("rankArena_fangshoukazhu"))),
      soldiersPopup(adopt(make<RankArenaDefendSetPopup>(arenaView, arena))) {
}

RankArenaDefendViewPopup::~RankArenaDefendViewPopup() = default;

void RankArenaDefendViewPopup::open() {
    // Closing has stopped the countdowns, so they are no measure for the first reply. Without this
    // reset, a running blessing could pulse as if it had just been bought.
    hasBlessingTimes = false;
    CustomPopUpManager::show(this);
    // This must follow show, because requestBlessings sends nothing while the window is off stage.
    requestBlessings();
}

void RankArenaDefendViewPopup::initialize() {
    // The scene is added first, so that it lies beneath whatever the base class and the lines
    // below add.
    addScene();
    Window::initialize();
    add(picture("border-middle", "windows", {5, 6, 2, 2}), 449, 12)->setHeight(616);
    add(panel(Panel::PANEL_TWO), 476, 57, 454, 208);
    centreOn(add(picture("arenaRank/txt-buff", "arenaDefence")), {703, 58});
    blessingPanel = add(make<Container>());
    addBlessing(CardSetCmd::ATTACK_BLESSING, "txt-attack", "red-1", "attack-up");
    addBlessing(CardSetCmd::LIFE_BLESSING, "txt-hp", "gre-3", "hp-up");
    lblNoBlessing =
        add(label({.size = 22, .colour = Ink::PLAIN, .align = Align::Centre}, text("rankArena_weigoumai")),
            486, 158, 434);
    lblNoBlessing->setVisible(false);
    // Neither the panel nor the hint is shown until the first reply tells which one is right.
    blessingPanel->setVisible(false);
    add(paragraph({.size = 18, .colour = Ink::PLAIN, .align = Align::Centre}, text("rankArena_fangyuDesc")),
        484, 378, 440);
    add(picture("rank/line", "modulesUI3"), 490, 448, 430, 5);
    addButtons();
    // The event carries the {type} that onBuy has given to the pop-up.
    buyBlessingPopup->on("buffUp", this,
                         [this](Event& event) { arenaView.dispatch("addBuffTimeRequest", event.data); });
}

void RankArenaDefendViewPopup::addScene() {
    Atlases::loadForWindow(this, "arenaDefence");
    Atlases::loadForWindow(this, "lights");
    add(picture("arenaRank/defend-bg", "arenaDefence"), 11, 9);
    sceneryClock = make<SceneryClock>(this, 4);
    for (const double x : {67, 395})
        sceneryClock->tween(add(light("glow", {170, 150}, 0xFFA040, 0.7), x, 390).get(), 0.9)
            ->animate(&Image::alpha, &Image::setAlpha, 0.35)
            ->setRepeat(0)
            ->setReverse();
}

void RankArenaDefendViewPopup::addBlessing(int type, const char* namePicture, const char* amountPicture,
                                           const char* buyPicture) {
    const double y = type == CardSetCmd::ATTACK_BLESSING ? 98 : 176;
    // Types count from 1 and the array from 0, so type 1 uses blessings[0]. A new type needs a
    // place in the array.
    Blessing& blessing = blessings[type - 1];
    blessingPanel->add(panel(Panel::PANEL_EIGHTTEEN), 490, y, 426, 68);
    blessing.imgName =
        blessingPanel->add(picture(std::string("arenaRank/") + namePicture, "arenaDefence"), 514, y + 13);
    blessing.imgAmount =
        blessingPanel->add(picture(std::string("arenaRank/") + amountPicture, "arenaDefence"), 682, y + 34);
    // With the pivot in the middle, the picture grows evenly to all sides when showBlessing scales
    // it. Its position above is therefore that of its centre.
    blessing.imgAmount->setPivot(blessing.imgAmount->width() / 2, blessing.imgAmount->height() / 2);
    blessing.lblTime = blessingPanel->add(label(18, 0xFFFFFF, text("rankArena_timeLeft")), 722, y + 22);
    // The handler keeps a reference to the entry, so the entries of `blessings` must not move
    // while the countdown lives.
    adopt(blessing.countdown)->on("change", this, [&blessing] {
        blessing.lblTime->setText(text("rankArena_timeLeft") +
                                  remainingTimeText(blessing.countdown->secondsLeft()));
    });
    // The player's clock may be slightly ahead of the server's, so ask the server whether the blessing has
    // ended.
    blessing.countdown->on("over", this, &RankArenaDefendViewPopup::requestBlessings);
    // The button belongs to the window and not to `blessingPanel`, so the player can still buy
    // when no blessing is active and the panel is hidden.
    const auto btnBuy = add(pictureButton(std::string("arenaRank/") + buyPicture, "", "", "arenaDefence"),
                            type == 1 ? 484 : 712, 284);
    btnBuy->onTap(this, [this, type] { onBuy(type); })->setName(buyPicture);
}

void RankArenaDefendViewPopup::addButtons() {
    const auto addButton = [this](double x, const char* style, const char* pictureName, const char* textKey) {
        const auto newButton = add(button(style), x, 486, 206, 80);
        centreIn(newButton->add(game::picture(pictureName, "arenaDefence")), {0, 0, 206, 76});
        add(label({.size = 18, .colour = 0xB8A890, .align = Align::Centre}, text(textKey)), x - 10, 576, 226);
        newButton->setName(pictureName);
        return newButton;
    };
    addButton(486, "red80", "fangshouzhuanyong", "rankArena_fangsoukazuDesc")->onTap(this, [this] {
        arenaView.dispatch("openDefendKitRequest");
    });
    // The reply may come after the player has closed this window, and then the editor must not
    // open.
    arena.on("openDefendKitResult", this, [this](Event& event) {
        if (isOnStage())
            deckEditor->open(event.data["kid"].toInt());
    });
    // Editing the defence deck may have changed which deck the player uses, so load his decks again.
    deckEditor->on("Close", this, [this] {
        requestBlessings();
        CardSetModel::instance().reload();
    });
    btnSoldiers = addButton(716, "blue80", "xianzhishibing", "rankArena_fangsoushibinpeizhiDesc");
    btnSoldiers->onTap(this, [this] { soldiersPopup->open(); });
    // It stays disabled until setBuffData has compared the player's level with the required one.
    btnSoldiers->setEnabled(false);
    lblSoldiersLevel = add(label({.size = 18, .colour = Ink::BAD, .align = Align::Centre}), 706, 458, 226);
}

void RankArenaDefendViewPopup::setBuffData(const Value& seconds) {
    // The labels and countdowns are made during initialization, so earlier data has nowhere to go.
    // It is dropped, and open asks for it again.
    if (!isInitialized())
        return;
    bool isAnyActive = false;
    for (Blessing& blessing : blessings) {
        const int secondsLeft = seconds[blessing.field].toInt();
        showBlessing(blessing, secondsLeft);
        isAnyActive |= secondsLeft > 0;
    }
    // Set this only after the loop, because showBlessing must still see false while it handles the
    // first reply.
    hasBlessingTimes = true;
    blessingPanel->setVisible(isAnyActive);
    lblNoBlessing->setVisible(!isAnyActive);
    // If level 35 is required and the player has 30, the button stays disabled and the label above
    // it starts with 35.
    const bool hasRequiredLevel = DataManager::userData->level >= arena.defendLevel;
    if (hasRequiredLevel)
        btnSoldiers->setEnabled(true);
    lblSoldiersLevel->setText(hasRequiredLevel ? ""
                                               : std::to_string(arena.defendLevel) + text("rank_jijinru"));
}

void RankArenaDefendViewPopup::showBlessing(Blessing& blessing, int seconds) {
    // Compare before the countdown is started again below. With 3600 seconds left, a reply of
    // 90000 is more than 3660 and counts as bought, while 3610 is only a difference between the
    // clocks.
    const bool isBought = hasBlessingTimes && seconds > blessing.countdown->secondsLeft() + 60;
    for (const auto& part : {blessing.imgName, blessing.imgAmount})
        part->setTint(seconds > 0 ? 0xFFFFFF : INACTIVE_TINT);
    // An ended blessing must not go on counting, as its "change" handler would overwrite the text.
    if (seconds <= 0) {
        blessing.countdown->stop();
        return blessing.lblTime->setText(text("rankArena_inactive"));
    }
    blessing.countdown->start(seconds);
    // Two runs with reverse make one pulse: up to 1.2 in a quarter of a second, and back in
    // another.
    if (isBought)
        tween(blessing.imgAmount.get(), 0.25)
            ->animate(&Image::scale, &Image::setScale, 1.2)
            ->setRepeat(2)
            ->setReverse();
}

void RankArenaDefendViewPopup::onBuy(int type) {
    CustomPopUpManager::show(buyBlessingPopup.get());
    buyBlessingPopup->show(text("rankArena_addDay"),
                           text("rankArena_cost") + std::to_string(BLESSING_DAY_PRICE),
                           text("rankArena_sure"), text("rankArena_add"), "buffUp", true, {{"type", type}});
}

void RankArenaDefendViewPopup::requestBlessings() {
    // A countdown or the deck editor can call this when the window is already closed, and then no
    // request is needed.
    if (isOnStage())
        arenaView.dispatch("openDefendListRequest");
}

void RankArenaDefendViewPopup::onTriggeredClose() {
    removeFromParent();
    // Otherwise the countdowns would go on updating the labels of a closed window.
    for (Blessing& blessing : blessings)
        blessing.countdown->stop();
    arenaView.dispatch("openRankArenaRequest");
}

}  // namespace game::rankArena
