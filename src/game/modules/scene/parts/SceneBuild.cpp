#include "game/modules/scene/parts/SceneBuild.h"

#include "engine/display/Filter.h"
#include "game/controls/Create.h"
#include "game/controls/windows/CustomAlert.h"
#include "kit/PopUps.h"

namespace game::scene {

namespace {

constexpr double LIGHT_WIDTH = 360;
// For a building with a higher level, a tap says only that it is not open yet.
constexpr int LAST_HOUSE_LEVEL = 50;
constexpr Colour SHADE = 0x7C84A0;

// Makes the building brighter while a finger lies on it, as buttons do.
void showPress(SceneBuild& house, const engine::Touch& touch) {
    static const Ref<engine::Filter> LIT = engine::ColourFilter::brightness(0.16);
    house.setFilter(!touch.ended() && touch.isOver(house) ? LIT : nullptr);
}

}  // namespace

SceneBuild::SceneBuild(Ref<BuildData> data) {
    image = add(make<engine::Image>());
    locked = add(make<engine::Image>());
    plate = add(make<engine::Image>());
    locked->setVisible(false);
    locked->setTint(SHADE);
    plate->setTouchable(false);
    image->on("touch", this, &SceneBuild::onTap);
    locked->on("touch", this, &SceneBuild::onTapLocked);
    setData(std::move(data));
}

void SceneBuild::setData(Ref<BuildData> data) {
    if (!update(this, row, std::move(data), Flag::Data) || !row)
        return;
    for (auto* picture : {image.get(), locked.get()}) {
        picture->setTexture(texture(row->res, "scene"));
        picture->adoptSize();
    }
    image->setName(row->name);
    plate->setTexture(texture(row->res + "_name", "scene"));
    plate->adoptSize();
    setNaturalSize(image->width(), image->height());
    plate->place(0, std::trunc((height() - plate->height()) / 2));
}

void SceneBuild::hide() {
    locked->setVisible(true);
    image->setVisible(false);
    image->setTouchable(false);
    plate->setVisible(false);
}

void SceneBuild::show() {
    if (isOpen())
        return;
    locked->setVisible(false);
    image->setVisible(true);
    image->setTouchable(true);
    plate->setVisible(true);
    plate->place(0, height() - plate->height());
    after(0, this, &SceneBuild::shine);
}

void SceneBuild::shine() {
    constexpr double GLANCE = 0.1;
    if (PopUps::isCovered(this)) {
        after(GLANCE, this, &SceneBuild::shine);
        return;
    }
    // The picture has soft edges, so it can be enlarged.
    light = add(frameClip("build-open", "effect3", 10));
    light->setScale(LIGHT_WIDTH / std::max(1.0, light->width()));
    light->place(std::trunc((width() - LIGHT_WIDTH) / 2), height() * 0.9 - light->height() * 0.88);
    light->setName("houseLight");
    light->setTouchable(false);
    light->setLooping(false);
    light->once("complete", this, &SceneBuild::onOpened);
    Clock::main().add(light->motion());
}

void SceneBuild::onOpened() {
    std::exchange(light, nullptr)->dispose();
}

void SceneBuild::onTap(Event& event) {
    showPress(*this, Touch::of(event));
    if (Touch::of(event).endedOver(*this))
        dispatch("TapBuild", row->name);
}

void SceneBuild::onTapLocked(Event& event) {
    showPress(*this, Touch::of(event));
    if (!Touch::of(event).endedOver(*this))
        return;
    CustomAlert::show(row->openLV > LAST_HOUSE_LEVEL
                          ? text("role_weikaifang")
                          : text("provision_level_error", row->openLV) + text("provision_" + row->res));
}

}  // namespace game::scene
