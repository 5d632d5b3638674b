/*
 * Draws a card under the player's finger and ends the movement when the touch is over. The picture
 * is built at once but stays hidden; a timer calls onFrame(), which first decides when to lift it
 * and then tilts it by its speed. When the source cell reports "dragComplete", onComplete() either
 * lets copies fly back or simply ends, and then disposes this object. The cell is held weakly,
 * because it may disappear while its card is being carried.
 */
#include "game/controls/cards/CarriedCard.h"

#include <cmath>

#include "engine/core/Event.h"
#include "engine/display/DragDrop.h"
#include "engine/display/Motion.h"
#include "engine/display/Stage.h"
#include "game/controls/Create.h"

namespace game {

namespace {

constexpr double FRAME_SECONDS = 1.0 / 60;
// The picture appears after HIDDEN_FRAMES, or when the finger has moved more than MAX_HIDDEN_DISTANCE pixels.
constexpr int HIDDEN_FRAMES = 5;
constexpr double MAX_HIDDEN_DISTANCE = 6;
// The lean is in degrees for a speed in pixels per second: 500 gives 5 degrees, and from 800 on it
// stays at 8.
constexpr double LEAN_FACTOR = 0.01, MAX_LEAN_DEGREES = 8;
constexpr double LIFT_SECONDS = 0.12, FLIGHT_SECONDS = 0.22;
constexpr double OPACITY = 0.7;
// sendBack() knows only the drop event, not the CarriedCard. It therefore raises this event on the
// source cell, where the constructor listens.
constexpr const char* SEND_BACK = "SendBack";

// The numbers and the name of a card, without its pictures.
class CardTexts : public BaseCardItemRenderer {
protected:
    void initialize() override {
        BaseCardItemRenderer::initialize();
        add(make<Quad>(68, 15, 0x160D07, 0.72), 5, 99);
        // At half scale, the width of 136 becomes 68, the width of the dark box behind the name.
        title = add(label({.size = 20, .bold = true, .align = Align::Centre}), 5, 99, 136);
        title->setScale(0.5);
    }

    void commitData() override {
        BaseCardItemRenderer::commitData();
        // CardDragAvatar already draws these pictures in createPicture(), so only the texts may
        // remain here.
        setAllVisible(false, imgBackground, imgCard, imgFlames, imgBox);
        title->setText(data()["name"].toText());
    }

private:
    Ref<CustomLabel> title;
};

}  // namespace

CarriedCard::CarriedCard(DisplayObject* from, Face face, Value card, Point size)
    : sourceCell(from), face(std::move(face)), card(std::move(card)) {
    setSize(size.x, size.y);
    // The origin of the body is the middle of the card, so that it grows and leans around its
    // middle.
    body = add(make<Container>(), size.x / 2, size.y / 2);
    body->setVisible(false);
    shadow =
        body->add(picture("cardset/shadow", "modulesUI"), -size.x * 0.71, 0, size.x * 1.5, size.y * 1.37);
    shadow->setAlpha(0.8);
    body->add(createPicture(OPACITY));
    every(FRAME_SECONDS, this, &CarriedCard::onFrame);
    from->once("dragComplete", this, &CarriedCard::onComplete);
    from->on(SEND_BACK, this, [this] { isSentBack = true; });
}

void CarriedCard::sendBack(const Event& drop) {
    Drag::of(drop).source()->dispatch(SEND_BACK);
}

Ref<Control> CarriedCard::createPicture(double alpha) const {
    auto cardPicture = make<Control>();
    cardPicture->setSize(width(), height());
    cardPicture->setTouchable(false);
    cardPicture->add(make<CardDragAvatar>(width(), height(), alpha))
        ->setSource(face[0], face[1], face[2], face[3]);
    const auto cardTexts = cardPicture->add(make<CardTexts>());
    cardTexts->setData(card);
    // The texts are laid out for the size in the list. If that were 100 wide and this picture 120,
    // scaleInList() would be 100/120 and the texts would grow by 1.2.
    cardTexts->setScale(1 / scaleInList());
    // The texts are opaque on the carried card, where alpha equals OPACITY. On a copy with 0.25
    // they get about 0.36.
    cardTexts->setAlpha(alpha / OPACITY);
    cardPicture->setPivot(width() / 2, height() / 2);
    return cardPicture;
}

void CarriedCard::onFrame() {
    const Point position{x(), y()};
    if (body->isVisible()) {
        const double lean = std::clamp((position.x - lastPosition.x) / FRAME_SECONDS * LEAN_FACTOR,
                                       -MAX_LEAN_DEGREES, MAX_LEAN_DEGREES);
        // Mixes the old angle with the new one to avoid jerks. With a steady lean of 5 degrees,
        // the angle goes from 0 to 2, 3.2 and 3.9.
        body->setRotation(std::round((body->rotation() * 0.6 + lean * 0.4) * 10) / 10);
        lastPosition = position;
    } else if (++frameCount == 1) {
        // While the picture is hidden, this stays the starting point, so the distance below is the
        // whole way moved and not that of one frame.
        lastPosition = position;
    } else if (frameCount >= HIDDEN_FRAMES ||
               std::hypot(position.x - lastPosition.x, position.y - lastPosition.y) > MAX_HIDDEN_DISTANCE) {
        lift();
    }
}

void CarriedCard::lift() {
    body->setVisible(true);
    // Starts at the size that the card has in the list and grows to full size, while the shadow
    // sinks by 22 pixels.
    body->setScale(scaleInList());
    scaleTo(body.get(), 1, LIFT_SECONDS, ease::outBack);
    const double centredY = -shadow->height() / 2;
    shadow->setY(centredY + 4);
    moveTo(shadow.get(), shadow->x(), centredY + 26, LIFT_SECONDS);
    if (sourceCell)
        sourceCell->bubble("CardLifted");
}

void CarriedCard::onComplete(Event& event) {
    const Ref<DisplayObject> home = sourceCell.lock();
    if (!home)
        return dispose();
    const Point middle{x() + width() / 2, y() + height() / 2};
    // A mere tap, or a card let go over its own cell, needs no flight.
    const bool isAway =
        body->isVisible() && home->isOnStage() && !home->contentBounds().contains(home->fromStage(middle));
    const bool fliesBack = isAway && (isSentBack || !event.data.toBool());
    if (fliesBack) {
        // The palest copy is added first, so that the clearest one lies on top.
        flyBack(0.12, 0.08);
        flyBack(0.25, 0.04);
        flyBack(OPACITY, 0);
    }
    // The timer belongs to the cell, because this object is disposed below. "CardSettled" comes
    // when the first copy lands; the paler ones need 0.04 and 0.08 seconds more.
    after(fliesBack ? FLIGHT_SECONDS : 0, home.get(),
          [sourceCell = home.get()] { sourceCell->bubble("CardSettled"); });
    dispose();
}

// Shows a copy of the card that flies back to its cell. onComplete() shows three copies: two paler ones
// follow the first.
void CarriedCard::flyBack(double alpha, double delay) const {
    // The copies belong to the stage, so they outlive this object. Each disposes itself at the end
    // of its flight.
    const auto copy = sourceCell->stage()->add(createPicture(alpha), x() + width() / 2, y() + height() / 2);
    const Point home =
        sourceCell->toStage({BaseCardItemRenderer::WIDTH / 2, BaseCardItemRenderer::HEIGHT / 2});
    moveTo(copy.get(), home.x, home.y, FLIGHT_SECONDS, ease::out)
        ->animate(&DisplayObject::scale, &DisplayObject::setScale, scaleInList())
        ->setDelay(delay)
        ->onComplete(copy.get(), &Object::dispose);
}

}  // namespace game
