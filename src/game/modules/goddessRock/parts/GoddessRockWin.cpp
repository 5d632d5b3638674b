/*
 * Builds the scenery of the page, and fills a row of shrines from the hours in the server's reply.
 * The list is bound once to `hours`, and setData() only replaces the content of this collection.
 * Each cell then derives its picture, its rewards and the state of its button from its record. The
 * button of a shrine claims nothing itself: its event becomes "clickRule", which opens the rules
 * at that hour.
 */
#include "game/modules/goddessRock/parts/GoddessRockWin.h"

#include "engine/core/Event.h"
#include "game/controls/ActivityPage.h"
#include "game/controls/ControlsEvent.h"
#include "game/controls/Ink.h"
#include "game/controls/Lights.h"
#include "game/controls/cards/CardTip.h"
#include "game/controls/items/ItemTip.h"
#include "game/controls/items/Rewards.h"
#include "game/manager/Atlases.h"
#include "game/manager/DataManager.h"

namespace game::goddessRock {

namespace {

// From these hours on, a shrine is shown at dusk or at night. The shrines of earlier hours are shown by day.
constexpr int DUSK_HOUR = 17, NIGHT_HOUR = 20;
constexpr double OTHER_REWARDS_SCALE = 0.92;

}  // namespace

void GoddessRockWin::initialize() {
    Atlases::loadForWindow(this, ATLAS);
    Atlases::loadForWindow(this, "lights");
    setSize(ActivityPage::WIDTH, ActivityPage::HEIGHT);
    add(picture("goddess/gorge", ATLAS), 11, -9);
    add(picture("goddess/man", ATLAS), 16, -5);
    const auto pearl = add(light("glow", {110, 110}, 0x9CD8FF, 0.2), 191, 191);
    pearl->setTouchable(false);
    sceneryClock = make<SceneryClock>(this, 6);
    sceneryClock->tween(pearl.get(), 2)
        ->animate(&DisplayObject::alpha, &DisplayObject::setAlpha, 0.6)
        ->setRepeat(0)
        ->setReverse();

    add(panel(Panel::PANEL_EIGHTTEEN), 366, -1, 572, 34);
    periodLabel = add(label({.size = 22, .colour = Ink::ACCENT, .align = Align::Centre}), 366, 3, 572);
    periodLabel->setMarkup(true);
    const auto shrines =
        add(make<List>(cells<GodRockGetAwardItemRenderer>(), Row{.gap = 2}), 362, 35, 578, 424);
    shrines->setScrollBarsVisible(false);
    shrines->setDataProvider(hours);
    // GoddessRockView::openRules() selects the hour from this record. The button for the rules
    // below raises the same event without data.
    shrines->on("clickGetAward", this, [this](Event& event) { dispatch("clickRule", event.data); });
    add(button("blue40", text("goddessRock_rule")), 70, 409, 110, 40)->onTap(this, [this] {
        dispatch("clickRule");
    });
    add(button("blue40", text("goddessRock_ranking")), 203, 409, 110, 40)->onTap(this, [this] {
        dispatch("openRanking");
    });
}

void GoddessRockWin::setData(const Value& reply) {
    // periodLabel is made in initialize(), so the control must be initialized before the text is
    // set.
    validate();
    periodLabel->setText(text("activity_time") +
                         coloured("#8FC8FF", reply["nvShenDescVO"]["time_str"].toText()));
    hours->replaceAll(reply["nvShenAwardListVO"].records<NvShenAwardListVO>());
}

void GodRockGetAwardItemRenderer::initialize() {
    setSize(191, 424);
    shrine = add(make<Image>());
    hourLabel =
        add(label({.size = 26, .colour = 0xEEEE00, .bold = true, .align = Align::Centre}), 0, 42, 191);
    mainReward = add(make<GoodsCardItremRenderer>(), 43, 106);
    // The id alone does not tell whether it belongs to a card or an item, so the type of the
    // reward decides where to look it up.
    mainReward->on(ControlsEvent::TAP, this, [](Event& event) {
        if (rewardKind(event.data["type"].text()) == RewardKind::Card)
            CardTip::show(DataManager::getCardByID(event.data["id"].toInt()));
        else
            ItemTip::show(DataManager::getItemByID(event.data["id"].toInt()), {}, ItemTip::NO_BUTTONS);
    });
    otherRewards = add(
        make<List>(cells<GodRockGetAwardbotItemRenderer>(), Row{.gap = 5, .horizontal = EntryAlign::Centre}));
    // Scaled by 0.92, the list is 89 * 0.92 = 81.88 high. Half of this, 40.94, is subtracted to
    // keep its middle at y = 312, so its top is at 271.06.
    otherRewards->place(10, 312 - 89 * OTHER_REWARDS_SCALE / 2, 186, 89);
    otherRewards->setScale(OTHER_REWARDS_SCALE);
    otherRewards->setScrollBarsVisible(false);
    btnClaim = add(button("red48", text("goddessRock_lingqu")), 29, 356, 133, 50)->onTap(this, [this] {
        bubble("clickGetAward", data());
    });
}

void GodRockGetAwardItemRenderer::commitData() {
    const auto hourRecord = data<NvShenAwardListVO>();
    // Without a record, the cell keeps what it has shown before.
    if (!hourRecord)
        return;
    // Hours up to 16 give "day", 17 to 19 "dusk", and 20 or later "night". The atlas needs a
    // shrine picture for each of these names.
    const char* timeOfDay = hourRecord->curTime < DUSK_HOUR    ? "day"
                            : hourRecord->curTime < NIGHT_HOUR ? "dusk"
                                                               : "night";
    shrine->setTexture(texture("goddess/shrine-" + std::string(timeOfDay), ATLAS));
    hourLabel->setText(std::to_string(hourRecord->curTime) + text("goddessRock_dian"));
    btnClaim->setEnabled(hourRecord->flag == NvShenAwardListVO::CLAIMABLE);

    // The large picture shows the first card or, if there is no card, the first item.
    const auto rewards = rewardsOf(hourRecord->reward_data);
    // Here end() means that nothing was found yet, so items are searched only if there is no card.
    // With an item, a card and another item, the card at index 1 becomes the large picture, and
    // both items go to the small cells.
    auto mainEntry = rewards.end();
    for (const RewardKind kind : {RewardKind::Card, RewardKind::Item})
        if (mainEntry == rewards.end())
            mainEntry =
                std::ranges::find(rewards, kind, [](const auto& reward) { return rewardKind(reward->type); });
    // If there is neither a card nor an item, the large picture is hidden. Since no entry equals
    // end(), all rewards then go to the small cells.
    mainReward->setVisible(mainEntry != rewards.end());
    if (mainEntry != rewards.end())
        mainReward->setData(*mainEntry);
    Value otherEntries = Value::array();
    // The entries are compared by position, not by content. So a second reward equal to the large
    // one is still shown.
    for (auto reward = rewards.begin(); reward != rewards.end(); ++reward)
        if (reward != mainEntry)
            otherEntries.append(*reward);
    otherRewards->setDataProvider(make<ListCollection>(otherEntries));
}

void GodRockGetAwardbotItemRenderer::commitData() {
    BaseAwardItemRenderer::commitData();
    // Done after the base class has filled the cell, and again for each new reward.
    lblCaption->setVisible(false);
}

}  // namespace game::goddessRock
