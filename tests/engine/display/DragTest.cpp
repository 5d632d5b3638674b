/*
 * Checks which target receives a dragged object and how a drag ends. Table sets up the scene and
 * lets its listeners write each step into one string of events. A test moves a touch, through
 * Screen or directly on the stage, and compares the string, so the order of the steps is checked
 * as well.
 */
#include "engine/display/DragDrop.h"

#include "engine/core/Event.h"
#include "engine/display/Image.h"
#include "support/Screen.h"

using namespace engine;

namespace {

/// A card that can be dragged, a deck that accepts cards, and in this deck a slot that accepts only gems.
struct Table {
    Table() {
        card->on("touch", card.get(), [this](Event& event) {
            Touch& touch = Touch::of(event);
            if (touch.began())
                startDrag(card.get(), touch, {{format, 7}}, avatar, {-5, -5});
            // The card's own touch ends after a drag as well, so "tap" also appears when something
            // was dropped.
            if (touch.ended())
                events += "tap ";
        });
        card->on("dragComplete", card.get(),
                 [this](Event& event) { events += event.data.toBool() ? "dropped" : "back"; });
        acceptDrops(deck, "card", "deck");
        acceptDrops(slot, "gem", "slot");
    }

    void acceptDrops(const Ref<Quad>& target, const std::string& kind, const std::string& name) {
        // The lambdas copy kind and name, because these parameters are gone when the events
        // arrive.
        target->on("dragEnter", target.get(), [=, this](Event& event) {
            events += name + "? ";
            if (Drag::of(event).has(kind))
                Drag::of(event).accept();
        });
        target->on("dragExit", target.get(), [=, this] { events += name + "- "; });
        target->on("dragDrop", target.get(),
                   [=, this](Event& event) { events += name + "=" + Drag::of(event)[kind].toText() + " "; });
    }

    // Taking the events also clears them, so the next comparison starts from nothing.
    std::string takeEvents() { return std::exchange(events, {}); }

    // This must stay the first member, since the quads below are added to its stage while they are
    // initialised.
    Screen screen{400, 200};
    Ref<Quad> card = screen.stage().add(make<Quad>(50, 50), 10, 10);
    Ref<Quad> deck = screen.stage().add(make<Quad>(200, 200), 200, 0);
    // The slot is added to the stage after the deck and within its area, so it lies over the deck
    // without being its child.
    Ref<Quad> slot = screen.stage().add(make<Quad>(50, 50), 300, 50);
    Ref<Quad> avatar = make<Quad>(10, 10);
    std::string format = "card";
    std::string events;
};

}  // namespace

TEST(Drag, TheSmallestTargetThatAcceptsTheObjectGetsIt) {
    Table table;
    table.screen.drag(table.card, {210, 10});
    EXPECT_EQ(table.takeEvents(), "deck? tap deck=7 dropped");
    table.screen.drag(table.card, table.slot);
    // The slot is asked too but refuses a card, so the deck that accepted before keeps it.
    EXPECT_EQ(table.takeEvents(), "deck? slot? tap deck=7 dropped");
    table.format = "gem";
    table.screen.drag(table.card, table.slot);
    EXPECT_EQ(table.takeEvents(), "deck? slot? tap slot=7 dropped");
    // The avatar is taken off the display when the drag is over.
    EXPECT_FALSE(table.avatar->parent());
}

TEST(Drag, ATapDropsNothing) {
    Table table;
    table.screen.tap(table.card);
    EXPECT_EQ(table.takeEvents(), "tap back");
    // A hidden deck is not even asked, so there is no "deck?" in the events.
    table.deck->setVisible(false);
    table.screen.drag(table.card, {210, 10});
    EXPECT_EQ(table.takeEvents(), "tap back");
}

TEST(Drag, EndsWhenItsSourceOrTargetIsRemoved) {
    Table table;
    Stage& stage = table.screen.stage();
    stage.touchBegan(1, {20, 20});
    stage.touchMoved(1, {210, 10});
    // The finger is at 210, and the offset of -5 gives 205.
    EXPECT_EQ(table.avatar->x(), 205);
    table.deck->removeFromParent();
    // Removing the accepting target ends the drag at once, while the touch itself goes on until
    // its own end below.
    EXPECT_EQ(table.takeEvents(), "deck? deck- back");
    EXPECT_FALSE(Drag::current());
    stage.touchEnded(1, {210, 10});
    EXPECT_EQ(table.takeEvents(), "tap ");

    stage.add(table.deck);
    stage.touchBegan(1, {20, 20});
    stage.touchMoved(1, {210, 10});
    stage.cancelTouches();
    // A cancelled touch lets the target go with an exit instead of a drop, although the deck had
    // accepted the card.
    EXPECT_EQ(table.takeEvents(), "deck? tap deck- back");
    stage.touchBegan(1, {20, 20});
    // Here the source goes while the finger is still down, and the avatar must go with it.
    table.card->dispose();
    EXPECT_FALSE(Drag::current());
    EXPECT_FALSE(table.avatar->parent());
}
