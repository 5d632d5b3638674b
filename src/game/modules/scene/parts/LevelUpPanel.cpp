#include "game/modules/scene/parts/LevelUpPanel.h"

#include "engine/display/Motion.h"
#include "game/controls/Ink.h"
#include "game/controls/Lights.h"
#include "game/manager/Atlases.h"
#include "game/manager/ResourceManager.h"
#include "kit/TapElsewhere.h"

namespace game::scene {

namespace {

constexpr double SCENE_WIDTH = 450, SCENE_HEIGHT = 350;
constexpr double PANEL_WIDTH = 250, PANEL_TOP = 100, LINE = 28;

// The last picture of the animation is repeated so often that the player can read the panel.
constexpr std::size_t READING_FRAMES = 16;

std::vector<Ref<Texture>> lightFrames() {
    auto frames = textures("level-up", "effect");
    if (!frames.empty())
        frames.resize(frames.size() + READING_FRAMES, frames.back());
    return frames;
}

std::string gain(std::string_view key, int plus) {
    return text(key) + "：+ " + std::to_string(plus);
}

}  // namespace

LevelUpPanel::LevelUpPanel() {
    setName("levelUpPanel");
    setSize(SCENE_WIDTH, SCENE_HEIGHT);
    on("addedToStage", this, &LevelUpPanel::onShown);
    on("removedFromStage", this, &LevelUpPanel::onHidden);
    onTapElsewhere(this, this, &LevelUpPanel::removeFromParent);
}

void LevelUpPanel::setData(Ref<LevelUpData> data) {
    gains = std::move(data);
    invalidate(Flag::Data);
}

void LevelUpPanel::initialize() {
    Atlases::keepFor(this, "lights");
    const Point middle{SCENE_WIDTH / 2, PANEL_TOP + 60};
    add(game::light("glow", {620, 460}, 0xFFA030, 0.8), middle.x, middle.y);
    for (const int way : {1, -1}) {
        const auto rays =
            add(game::light("rays", {600, 600}, way > 0 ? 0xFFC850 : 0xFF8A30, 0.8), middle.x, middle.y);
        rotateTo(rays.get(), 360 * way, 50)->setRepeat(0);
    }
    background = add(panel(Panel::PANEL_SEVENTEEN));
    light = add(make<engine::FrameClip>(lightFrames(), 8));
    light->setScale(ResourceManager::TEXTURE_SCALE);
    light->setLooping(false);
    light->place((SCENE_WIDTH - light->width()) / 2, -55);
    light->on("complete", this, &LevelUpPanel::removeFromParent);
    const auto title = add(picture("levelup-big", "wordart"));
    title->place((SCENE_WIDTH - title->width()) / 2, PANEL_TOP - title->height());
    level = add(label({.size = 30, .colour = Ink::ACCENT, .bold = true}));
    for (Ref<CustomLabel>* line : {&hp, &cards})
        *line = add(label({.size = 20, .colour = Ink::PLAIN, .bold = true}));
}

void LevelUpPanel::draw() {
    if (!gains || !isInvalid(Flag::Data))
        return;
    const bool hasHp = gains->hpPlus > 0, hasCards = gains->cardPlus > 0;
    const double height = hasHp && hasCards ? 180 : hasHp || hasCards ? 150 : 130;
    background->place((SCENE_WIDTH - PANEL_WIDTH) / 2, PANEL_TOP, PANEL_WIDTH, height);
    level->setText(text("dengji") + "：" + std::to_string(gains->oriLevel) + " → " +
                   std::to_string(gains->level));
    hp->setText(gain("shengmingshangxian", gains->hpPlus));
    cards->setText(gain("kapaishangxian", gains->cardPlus));
    hp->setVisible(hasHp);
    cards->setVisible(hasCards);

    const auto write = [&](CustomLabel& line, double y) {
        line.validate();
        line.place(background->x() + std::trunc((PANEL_WIDTH - line.width()) / 2), y);
    };
    const double lines = (hasHp ? LINE : 0) + (hasCards ? LINE : 0);
    const double top = PANEL_TOP + std::trunc((height - 42 - lines) / 2);
    write(*level, top);
    write(*hp, top + 46);
    write(*cards, top + 46 + (hasHp ? LINE : 0));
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
