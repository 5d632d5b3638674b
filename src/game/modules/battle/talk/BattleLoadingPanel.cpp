/*
 * Covers the screen with one shared panel that shows a picture, a tip, a bar and a running figure.
 * show chooses the tip, resets the progress and opens the panel; setProgress then moves bar,
 * percentage and figure together. The picture and the animation exist for the panel only while it
 * is on the stage.
 */
#include "game/modules/battle/talk/BattleLoadingPanel.h"

#include "engine/core/RandomGenerator.h"
#include "game/controls/CoverImage.h"
#include "game/controls/Create.h"
#include "game/controls/SharedInstance.h"
#include "game/controls/windows/CustomPopUpManager.h"
#include "game/manager/DataManager.h"
#include "game/manager/GameConfig.h"

namespace game::battle {

namespace {

constexpr int FIRST_CHAPTER_ID = 160001;

std::string tipFor(int mapID) {
    // 160001 uses the first list of tips and 160002 the second; higher ids get a random general
    // tip.
    if (mapID > FIRST_CHAPTER_ID + 1)
        return DataManager::randomTip();
    const auto& tips = DataManager::newerTips[mapID == FIRST_CHAPTER_ID ? 0 : 1];
    // The check for an empty list also prevents a remainder by zero.
    return tips.empty() ? "" : tips[randomGenerator()() % tips.size()];
}

}  // namespace

BattleLoadingPanel& BattleLoadingPanel::instance() {
    return sharedInstance<BattleLoadingPanel>();
}

void BattleLoadingPanel::show(int mapID) {
    BattleLoadingPanel& panel = instance();
    panel.tip->setText(tipFor(mapID));
    // The panel is reused, so it would otherwise open with the progress of the previous battle.
    panel.setProgress(0);
    CustomPopUpManager::addPopUp(&panel);
    CustomPopUpManager::setOwner(&panel, nullptr);
}

void BattleLoadingPanel::close() {
    // Searches the open pop-ups instead of calling instance(), so nothing happens if no such panel
    // is open.
    for (const auto& popUp : PopUps::all())
        if (dynamic_cast<BattleLoadingPanel*>(popUp.get()))
            popUp->removeFromParent();
}

BattleLoadingPanel::BattleLoadingPanel() {
    setSize(GameConfig::gameWidth, GameConfig::gameHeight);
    const double middle = height() / 2;
    add(make<Quad>(width(), height(), 0x000000));
    // Stays empty until the panel is shown. It is added between the two quads, so the second one
    // darkens the picture.
    const auto background = add(make<Container>());
    add(make<Quad>(width(), height(), 0x000000, 0.35));
    bar = addCentred(make<LoadingAlert>(), middle - 30);
    runner = add(frameClip("loading/move_", "sceneIcons", 6));
    runner->setY(bar->y() - runner->height() + 8);
    tip = add(paragraph({.size = 24, .align = Align::Centre}), 80, middle + 100, width() - 160);
    on("addedToStage", this, [this, background] {
        Clock::main().add(runner->motion());
        background->add(
            make<CoverImage>(GameConfig::getResourceUrl("loading-resource-bg.jpg"), width(), height()));
    });
    on("removedFromStage", this, [this, background] {
        Clock::main().remove(runner->motion());
        background->disposeChildren();
    });
}

void BattleLoadingPanel::setProgress(double ratio) {
    ratio = std::clamp(ratio, 0.0, 1.0);
    bar->setRatio(ratio);
    // The cast cuts off decimals, so 0.999 shows 99 and 100 appears only at the very end.
    bar->setTips(text("battle-jiazai", static_cast<int>(ratio * 100)));
    // The figure runs from 100 pixels left of the bar's x to 450 right of it; at 0.4 it is at
    // +120.
    runner->setX(bar->x() - 100 + 550 * ratio);
}

}  // namespace game::battle
