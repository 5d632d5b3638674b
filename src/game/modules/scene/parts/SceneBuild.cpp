/*
 * Draws a building with two pictures of the same texture, a normal one and a dark one, and shows
 * one of them at a time. hide and show swap them, and the touchability of the normal picture
 * serves as the record of being open. Each picture has its own touch handler, so an open building
 * raises its event and a closed one explains itself. Opening also starts a light, which waits for
 * pop-ups to go, plays once and is then disposed of.
 */
#include "game/modules/scene/parts/SceneBuild.h"

#include "engine/display/Filter.h"
#include "game/controls/Create.h"
#include "game/controls/Ink.h"
#include "game/controls/windows/CustomAlert.h"
#include "kit/PopUps.h"

namespace game::scene {

namespace {

constexpr double LIGHT_WIDTH = 360;
// A closed building names the level at which it opens, but only up to this level.
constexpr int MAX_ANNOUNCED_OPEN_LEVEL = 50;
constexpr Colour CLOSED_TINT = 0x7C84A0;
constexpr Point SIGN_SIZE{124, 50};

// Makes the building brighter while a finger lies on it, as buttons do.
void showPress(SceneBuild& building, const engine::Touch& touch) {
    // One filter serves all buildings. It is made at the first touch.
    static const Ref<engine::Filter> LIT = engine::ColourFilter::brightness(0.16);
    building.setFilter(!touch.ended() && touch.isOver(building) ? LIT : nullptr);
}

}  // namespace

SceneBuild::SceneBuild(Ref<BuildData> data) {
    image = add(make<engine::Image>());
    closedImage = add(make<engine::Image>());
    namePlate = add(make<engine::Image>());
    closedImage->setVisible(false);
    closedImage->setTint(CLOSED_TINT);
    namePlate->setTouchable(false);
    image->on("touch", this, &SceneBuild::onTap);
    closedImage->on("touch", this, &SceneBuild::onTapLocked);
    setData(std::move(data));
}

void SceneBuild::setData(Ref<BuildData> data) {
    // A null record leaves the pictures as they are. The constructor may pass null, so the record
    // can also come later.
    if (!update(this, data_, std::move(data), Flag::Data) || !data_)
        return;
    for (auto* picture : {image.get(), closedImage.get()}) {
        picture->setTexture(texture(data_->res, "scene"));
        picture->adoptTextureSize();
    }
    image->setName(data_->name);
    namePlate->setTexture(texture(data_->res + "_name", "scene"));
    namePlate->adoptTextureSize();
    // The building takes its size from the picture. The name plate, the closed sign and the light
    // are placed by this size.
    setNaturalSize(image->width(), image->height());
    namePlate->place(0, std::trunc((height() - namePlate->height()) / 2));
}

// Adds a sign with a lock, the name of the building, and the level at which it opens.
void SceneBuild::addClosedSign() {
    // Centres the sign: in a building 300 wide it starts at (300 - 124) / 2 = 88.
    closedSign = add(make<Container>(), std::trunc((width() - SIGN_SIZE.x) / 2), std::trunc(height() * 0.5));
    // The sign covers part of the closed picture, which is the one that answers taps.
    closedSign->setTouchable(false);
    closedSign->add(make<engine::Quad>(SIGN_SIZE.x, SIGN_SIZE.y, 0x140C08, 0.7));
    closedSign->add(picture("jinhua/lock-icon"), 6, 9)->setScale(0.64);
    closedSign->add(label({.size = 18, .colour = Ink::ACCENT, .bold = true}, text("provision_" + data_->res)),
                    38, 3);
    closedSign->add(label({.size = 16, .colour = Ink::PLAIN},
                          isAnnounced() ? text("battle-opens", data_->openLV) : text("provision_later")),
                    38, 26);
}

bool SceneBuild::isAnnounced() const {
    // The limit itself is included: level 50 is named, level 51 is not.
    return data_->openLV <= MAX_ANNOUNCED_OPEN_LEVEL;
}

void SceneBuild::hide() {
    // Repeated calls keep the same sign. Building it reads the record, so the data must be set
    // before the first call.
    if (!closedSign)
        addClosedSign();
    closedImage->setVisible(true);
    image->setVisible(false);
    // This is what makes isOpen return false. Without it, show would return early and the building
    // would stay closed.
    image->setTouchable(false);
    namePlate->setVisible(false);
}

void SceneBuild::show() {
    if (isOpen())
        return;
    closedImage->setVisible(false);
    // Clears the member as well, so that a later hide builds a new sign instead of using the
    // disposed one.
    if (closedSign)
        std::exchange(closedSign, nullptr)->dispose();
    image->setVisible(true);
    image->setTouchable(true);
    namePlate->setVisible(true);
    namePlate->place(0, height() - namePlate->height());
    after(0, this, &SceneBuild::showLight);
}

void SceneBuild::showLight() {
    constexpr double CHECK_SECONDS = 0.1;
    // Looks again every 0.1 seconds until the building is uncovered, so that the player doesn't
    // miss the light.
    if (PopUps::isCovered(this)) {
        after(CHECK_SECONDS, this, &SceneBuild::showLight);
        return;
    }
    // The picture has soft edges, so it can be enlarged.
    light = add(frameClip("build-open", "effect3", 10));
    // Scales the light to 360 pixels: a picture 180 wide is doubled. The lower limit of 1 prevents
    // a division by zero if the width is 0.
    light->setScale(LIGHT_WIDTH / std::max(1.0, light->width()));
    light->place(std::trunc((width() - LIGHT_WIDTH) / 2), height() * 0.9 - light->height() * 0.88);
    light->setName("houseLight");
    light->setTouchable(false);
    // The clip must end, because removeLight waits for its "complete" event.
    light->setLooping(false);
    light->once("complete", this, &SceneBuild::removeLight);
    Clock::main().add(light->motion());
}

void SceneBuild::removeLight() {
    std::exchange(light, nullptr)->dispose();
}

void SceneBuild::onTap(Event& event) {
    showPress(*this, Touch::of(event));
    // A finger that slides off before it lifts opens nothing.
    if (Touch::of(event).endedOver(*this))
        dispatch("TapBuild", data_->name);
}

void SceneBuild::onTapLocked(Event& event) {
    showPress(*this, Touch::of(event));
    if (!Touch::of(event).endedOver(*this))
        return;
    CustomAlert::show(isAnnounced()
                          ? text("provision_level_error", data_->openLV) + text("provision_" + data_->res)
                          : text("role_weikaifang"));
}

}  // namespace game::scene
