/*
 * Builds the level-up panel and lets it run by itself. setData keeps the record and marks the data
 * as invalid, and draw later turns it into texts and a layout. Entering the stage starts the light
 * animation from its first picture. The end of that animation, or a tap elsewhere, removes the
 * panel, and leaving the stage takes the animation off the main clock. The stage handlers use the
 * light, so initialize must have run before them.
 */
#include "game/modules/scene/parts/LevelUpPanel.h"

#include "engine/display/Motion.h"
#include "game/controls/Ink.h"
#include "game/controls/Lights.h"
#include "game/manager/Atlases.h"
#include "game/manager/ResourceManager.h"
#include "kit/TapElsewhere.h"

namespace game::scene {

namespace {

constexpr double TOTAL_WIDTH = 450, TOTAL_HEIGHT = 350;
constexpr double PANEL_WIDTH = 250, PANEL_TOP = 100, LINE_HEIGHT = 28;

// The last picture of the animation is repeated so often that the player can read the panel.
constexpr std::size_t READING_FRAMES = 16;

std::vector<Ref<Texture>> lightFrames() {
    auto frames = textures("level-up", "effect");
    // An empty list has no last picture to repeat. With 10 loaded pictures, the list grows to 26,
    // and entries 10 to 26 look the same.
    if (!frames.empty())
        frames.resize(frames.size() + READING_FRAMES, frames.back());
    return frames;
}

std::string gainText(std::string_view key, int plus) {
    return text(key) + "：+ " + std::to_string(plus);
}

}  // namespace

LevelUpPanel::LevelUpPanel() {
    setName("levelUpPanel");
    setSize(TOTAL_WIDTH, TOTAL_HEIGHT);
    on("addedToStage", this, &LevelUpPanel::onShown);
    on("removedFromStage", this, &LevelUpPanel::onHidden);
    onTapElsewhere(this, this, &LevelUpPanel::removeFromParent);
}

void LevelUpPanel::setData(Ref<LevelUpData> data) {
    levelGains = std::move(data);
    // Invalidates even if the same object comes again, because SceneUserInfoPanel refills one
    // record and passes it for each new level.
    invalidate(Flag::Data);
}

void LevelUpPanel::initialize() {
    Atlases::loadForWindow(this, "lights");
    const Point middle{TOTAL_WIDTH / 2, PANEL_TOP + 60};
    add(game::light("glow", {620, 460}, 0xFFA030, 0.8), middle.x, middle.y);
    // The two pictures turn in opposite directions. A repeat count of 0 means without end.
    for (const int direction : {1, -1}) {
        const auto rays = add(game::light("rays", {600, 600}, direction > 0 ? 0xFFC850 : 0xFF8A30, 0.8),
                              middle.x, middle.y);
        rotateTo(rays.get(), 360 * direction, 50)->setRepeat(0);
    }
    background = add(panel(Panel::PANEL_SEVENTEEN));
    light = add(make<engine::FrameClip>(lightFrames(), 8));
    light->setScale(ResourceManager::TEXTURE_SCALE);
    // The animation must reach an end, because its "complete" event closes the panel.
    light->setLooping(false);
    light->place((TOTAL_WIDTH - light->width()) / 2, -55);
    light->on("complete", this, &LevelUpPanel::removeFromParent);
    const auto title = add(picture("levelup-big", "wordart"));
    title->place((TOTAL_WIDTH - title->width()) / 2, PANEL_TOP - title->height());
    levelLabel = add(label({.size = 30, .colour = Ink::ACCENT, .bold = true}));
    for (Ref<CustomLabel>* line : {&hpGainLabel, &cardGainLabel})
        *line = add(label({.size = 20, .colour = Ink::PLAIN, .bold = true}));
}

void LevelUpPanel::draw() {
    if (!levelGains || !isInvalid(Flag::Data))
        return;
    const bool hasHp = levelGains->hpPlus > 0, hasCards = levelGains->cardPlus > 0;
    // The background shrinks with the number of gain lines: 180 for two, 150 for one, 130 for
    // none.
    const double height = hasHp && hasCards ? 180 : hasHp || hasCards ? 150 : 130;
    background->place((TOTAL_WIDTH - PANEL_WIDTH) / 2, PANEL_TOP, PANEL_WIDTH, height);
    levelLabel->setText(text("dengji") + "：" + std::to_string(levelGains->oriLevel) + " → " +
                        std::to_string(levelGains->level));
    hpGainLabel->setText(gainText("shengmingshangxian", levelGains->hpPlus));
    cardGainLabel->setText(gainText("kapaishangxian", levelGains->cardPlus));
    hpGainLabel->setVisible(hasHp);
    cardGainLabel->setVisible(hasCards);

    const auto placeLabel = [&](CustomLabel& line, double y) {
        // The width must belong to the text that was just set, or the line would be centred by its
        // old width.
        line.validate();
        line.place(background->x() + std::trunc((PANEL_WIDTH - line.width()) / 2), y);
    };
    const double linesHeight = (hasHp ? LINE_HEIGHT : 0) + (hasCards ? LINE_HEIGHT : 0);
    // Centres the text block in the panel. With both gains the top is 100 + (180 - 42 - 56) / 2 =
    // 141, so the lines lie at 141, 187 and 215.
    const double top = PANEL_TOP + std::trunc((height - 42 - linesHeight) / 2);
    placeLabel(*levelLabel, top);
    placeLabel(*hpGainLabel, top + 46);
    // Without a life gain, the card line moves up into its place, so no gap remains.
    placeLabel(*cardGainLabel, top + 46 + (hasHp ? LINE_HEIGHT : 0));
}

void LevelUpPanel::onShown() {
    light->setFrame(0);
    light->play();
    Clock::main().add(light->motion());
}

void LevelUpPanel::onHidden() {
    Clock::main().remove(light->motion());
}

}  // namespace game::scene
