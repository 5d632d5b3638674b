#include "game/modules/goddessRock/parts/GoddessRockWin.h"

#include "engine/core/Event.h"
#include "game/controls/ControlsEvent.h"
#include "game/controls/EventPage.h"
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
constexpr int DUSK = 17, NIGHT = 20;
constexpr double SMALL = 0.92;

}  // namespace

void GoddessRockWin::initialize() {
    Atlases::keepFor(this, ATLAS);
    Atlases::keepFor(this, "lights");
    setSize(EventPage::WIDTH, EventPage::HEIGHT);
    add(picture("goddess/gorge", ATLAS), 11, -9);
    add(picture("goddess/man", ATLAS), 16, -5);
    const auto pearl = add(light("glow", {110, 110}, 0x9CD8FF, 0.2), 191, 191);
    pearl->setTouchable(false);
    scenery = make<SceneryClock>(this, 6);
    scenery->tween(pearl.get(), 2)
        ->animate(&DisplayObject::alpha, &DisplayObject::setAlpha, 0.6)
        ->setRepeat(0)
        ->setReverse();

    add(panel(Panel::PANEL_EIGHTTEEN), 366, -1, 572, 34);
    period = add(label({.size = 22, .colour = Ink::ACCENT, .align = Align::Centre}), 366, 3, 572);
    period->setMarkup(true);
    const auto shrines =
        add(make<List>(cells<GodRockGetAwardItemRenderer>(), Row{.gap = 2}), 362, 35, 578, 424);
    shrines->setScrollBarsVisible(false);
    shrines->setDataProvider(hours);
    shrines->on("clickGetAward", this, [this](Event& event) { dispatch("clickRule", event.data); });
    add(button("blue40", text("goddessRock_rule")), 70, 409, 110, 40)->onTap(this, [this] {
        dispatch("clickRule");
    });
    add(button("blue40", text("goddessRock_ranking")), 203, 409, 110, 40)->onTap(this, [this] {
        dispatch("openRanking");
    });
}

void GoddessRockWin::setData(const Value& reply) {
    validate();
    period->setText(text("activity_time") + coloured("#8FC8FF", reply["nvShenDescVO"]["time_str"].toText()));
    hours->replaceAll(reply["nvShenAwardListVO"].records<NvShenAwardListVO>());
}

void GodRockGetAwardItemRenderer::initialize() {
    setSize(191, 424);
    shrine = add(make<Image>());
    hour = add(label({.size = 26, .colour = 0xEEEE00, .bold = true, .align = Align::Centre}), 0, 42, 191);
    large = add(make<GoodsCardItremRenderer>(), 43, 106);
    large->on(ControlsEvent::TAP, this, [](Event& event) {
        if (rewardKind(event.data["type"].text()) == RewardKind::Card)
            CardTip::show(DataManager::getCardByID(event.data["id"].toInt()));
        else
            ItemTip::show(DataManager::getItemByID(event.data["id"].toInt()), {}, ItemTip::NO_BUTTONS);
    });
    small = add(make<List>(cells<GodRockGetAwardbotItemRenderer>(), Row{.gap = 5, .along = Side::Centre}));
    small->place(10, 312 - 89 * SMALL / 2, 186, 89);
    small->setScale(SMALL);
    small->setScrollBarsVisible(false);
    claim = add(button("red48", text("goddessRock_lingqu")), 29, 356, 133, 50)->onTap(this, [this] {
        bubble("clickGetAward", data());
    });
}

void GodRockGetAwardItemRenderer::commitData() {
    const auto slot = data<NvShenAwardListVO>();
    if (!slot)
        return;
    const char* light = slot->curTime < DUSK ? "day" : slot->curTime < NIGHT ? "dusk" : "night";
    shrine->setTexture(texture("goddess/shrine-" + std::string(light), ATLAS));
    hour->setText(std::to_string(slot->curTime) + text("goddessRock_dian"));
    claim->setEnabled(slot->flag == NvShenAwardListVO::CLAIMABLE);

    // The large picture shows the first card or, if there is no card, the first item.
    const auto rewards = rewardsOf(slot->reward_data);
    auto best = rewards.end();
    for (const RewardKind kind : {RewardKind::Card, RewardKind::Item})
        if (best == rewards.end())
            best =
                std::ranges::find(rewards, kind, [](const auto& reward) { return rewardKind(reward->type); });
    large->setVisible(best != rewards.end());
    if (best != rewards.end())
        large->setData(*best);
    Value others = Value::array();
    for (auto reward = rewards.begin(); reward != rewards.end(); ++reward)
        if (reward != best)
            others.append(*reward);
    small->setDataProvider(make<ListCollection>(others));
}

void GodRockGetAwardbotItemRenderer::commitData() {
    BaseAwardItemRenderer::commitData();
    lblTips->setVisible(false);
}

}  // namespace game::goddessRock
