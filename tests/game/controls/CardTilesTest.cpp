// Tests of cards in lists. The player taps them, holds them, and drags them from one list to another.
#include "engine/core/Event.h"
#include "game/controls/ControlsEvent.h"
#include "game/controls/Create.h"
#include "game/controls/DropTargets.h"
#include "game/controls/cards/CardTiles.h"
#include "game/controls/cards/CardTip.h"
#include "game/controls/cards/CarriedCard.h"
#include "game/manager/DataManager.h"
#include "game/manager/LayerManager.h"
#include "game/records/generated/CardsAndItems.h"
#include "game/support/GameScreen.h"

using namespace game;

namespace {

// The centre of the deck, which is 320 by 400 and starts at 600, 100: 600 + 160 and 100 + 200.
constexpr Point DECK_POSITION{760, 300};

/// A list with one card, and a deck beside it. The deck accepts cards that are dragged as "PickDragCard" or
/// as "RankArenaCard".
struct CardTiles : testing::Test {
    // Loads the tables first, because the card is copied from one of their records.
    CardTiles() {
        screen.loadTables();
        page().add(panel(Panel::PANEL_FIVE), 0, 0, 960, 640);
        // The fixture sets the name and number on its own copy, so the record that getCardByID
        // returns keeps its values.
        card->copy(DataManager::getCardByID(atGrade(Card::FLYING_SOLDIER, 10)).get());
        card->name = "常山赵子龙";
        card->num = 12;
        deck = page().add(make<DropList>(cells<CardItemRenderer>(), TiledRows{}), 600, 100, 320, 400);
        deck->setDataProvider(make<ListCollection>());
        for (const char* format : {"PickDragCard", "RankArenaCard"}) {
            deck->accept(format);
            // Both handlers run on a drop, as they listen to the same event. The one whose format
            // the drag doesn't carry gets none and adds nothing, so a drop adds one card, not two.
            deck->on("dragDrop", deck.get(), [this, format](Event& event) {
                if (const Value dropped = Drag::of(event)[format]; !dropped.isNone())
                    deck->dataProvider()->append(dropped);
            });
        }
    }
    ~CardTiles() override { CardTip::close(); }

    Container& page() { return *LayerManager::scene(); }

    // Replaces the list by one whose cells come from the factory. The deck and the card stay the
    // same, so a test can compare several kinds of cells.
    Ref<List> showCard(CellFactory factory) {
        if (list)
            list->dispose();
        list = page().add(make<List>(std::move(factory), TiledRows{}), 100, 100, 320, 400);
        list->setDataProvider(make<ListCollection>(Value::array({card})));
        for (const char* type : {ControlsEvent::START_HOLD, ControlsEvent::END_HOLD, "change"})
            list->on(type, list.get(), [this, type] { events += std::string(type) + " "; });
        screen.step();
        tile = static_cast<BaseListItemRenderer*>(list->cellAt(0));
        // The cell raises this event itself, so the listener is on the cell. The other events are
        // raised on the list.
        tile->on("ShowCardTip", list.get(), [this] { events += "ShowCardTip "; });
        return list;
    }

    // Touches the card for the given time and returns what happened in order. The events end with
    // a space and "tip" doesn't, so a tap that raises an event and opens a tip gives "ShowCardTip
    // tip".
    std::string tapCard(double seconds = 0) {
        events = "";
        screen.hold(tile, seconds);
        if (const auto* tip = CardTip::popUpContentManager(); tip && tip->isOpen())
            events += "tip";
        CardTip::close();
        screen.step();
        return events;
    }

    GameScreen screen;
    Ref<CardItemData> card = make<CardItemData>();
    Ref<DropList> deck;
    Ref<List> list;
    // Belongs to the list. It is valid until showCard disposes that list, and is then set to the
    // new cell.
    BaseListItemRenderer* tile = nullptr;
    std::string events;
};

}  // namespace

TEST_F(CardTiles, ACardFollowsTheFingerToADeckThatAcceptsIt) {
    struct Case {
        const char* name;
        CellFactory factory;
        Point carriedSize;
        int droppedCount;
        const char* eventsOfTap;
    };
    // The last case names no format, so the deck doesn't accept its card and stays empty, although
    // the card is still carried along.
    const Case cases[] = {
        {"pick", [] { return make<DragCardItemRenderer>("PickDragCard"); }, {200, 272}, 1, "ShowCardTip tip"},
        {"arena", [] { return make<DragBaseCardItemRenderer>("RankArenaCard"); }, {104, 142}, 1, "tip"},
        {"default", [] { return make<DragCardItemRenderer>(); }, {200, 272}, 0, "ShowCardTip tip"},
    };
    for (const Case& c : cases) {
        SCOPED_TRACE(c.name);
        showCard(c.factory);
        deck->dataProvider()->removeAll();
        EXPECT_EQ(tapCard(), c.eventsOfTap);
        EXPECT_FALSE(Drag::current());

        screen.awaitPopUps();
        screen.stage().touchBegan(1, tile->toStage({50, 70}));
        screen.stage().touchMoved(1, DECK_POSITION);
        screen.step();
        // The carried card is the last child of the stage, so it is drawn above the lists.
        const auto carriedCard = screen.stage().children().back();
        ASSERT_TRUE(dynamic_cast<CarriedCard*>(carriedCard.get()));
        EXPECT_EQ(carriedCard->bounds().centre(), DECK_POSITION);
        EXPECT_EQ((Point{carriedCard->width(), carriedCard->height()}), c.carriedSize);
        screen.save(std::string("carried-") + c.name);
        screen.stage().touchEnded(1, DECK_POSITION);
        screen.step();
        EXPECT_EQ(deck->dataProvider()->size(), c.droppedCount);

        // With a full deck, the game does not let the player drag the card. But a tap still shows its tip.
        tile->setTapEnabled(false);
        screen.drag(tile, deck.get());
        EXPECT_EQ(deck->dataProvider()->size(), c.droppedCount);
        EXPECT_EQ(tapCard(), c.eventsOfTap);
    }
}

// The hold comes before the tap to show that it selects nothing: the tap after it still raises
// "change".
TEST_F(CardTiles, ADisabledCardCanBeHeldButNotTapped) {
    showCard(cells<EnabledCardItemRenderer>());
    EXPECT_EQ(tapCard(0.8), "StartHold EndHold ");
    EXPECT_EQ(tapCard(), "change ");
    card->enabled = false;
    // Builds a new list, so that a new cell is made after the flag has changed.
    showCard(cells<EnabledCardItemRenderer>());
    screen.save("card-greyed");
    EXPECT_EQ(tapCard(), "");
    EXPECT_EQ(tapCard(0.8), "StartHold EndHold ");
}
