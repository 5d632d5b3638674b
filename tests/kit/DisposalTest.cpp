// A window may be disposed of by its own events. For example, a purchase may close the shop.
#include "engine/core/Event.h"
#include "engine/display/DragDrop.h"
#include "kit/CheckBox.h"
#include "kit/LabelCell.h"
#include "kit/PageIndicator.h"
#include "kit/PickerList.h"
#include "kit/TabBar.h"
#include "kit/TextInput.h"
#include "support/Screen.h"

using namespace kit;

namespace {

/// A window with one control of each kind. As soon as one of them raises the event `endingEvent`, the window
/// disposes of itself.
struct Shop : Control {
    // The window listens to itself too, because events such as "removedFromStage" can reach it
    // directly.
    explicit Shop(std::string ending) : endingEvent(std::move(ending)) {
        on(this->endingEvent, this, &Shop::end);
    }

    // The places of the parts belong to the touches in the test below. For example, (350, 25) hits
    // the third tab, and the drag from (250, 250) to (350, 250) leads from the source to the
    // target.
    void initialize() override {
        setSize(600, 600);
        entries = make<ListCollection>();
        for (int i = 0; i < 50; ++i)
            entries->append(i);
        addPart(make<Button>(), 0, 0, 100, 50);
        addPart(make<CheckBox>("选中"), 100, 0, 100, 50);
        auto tabs = addPart(make<TabBar>(), 200, 0, 200, 50);
        tabs->setLabels({"一", "二", "三"});
        addPart(make<TextInput>(), 400, 0, 200, 50);
        auto list = addPart(make<List>(cells<LabelCell>()), 0, 100, 200, 200);
        list->setDataProvider(entries);
        auto picker = addPart(make<PickerList>(), 200, 100, 200, 50);
        picker->setDataProvider(entries);
        addPart(make<PageIndicator>(), 400, 100, 200, 50)->setPageCount(5);
        auto source = addPart(make<Control>(), 200, 200, 100, 100);
        // The listener holds a plain pointer, because a Ref to the control in its own listener
        // would keep the control alive.
        source->on("touch", source.get(), [source = source.get()](engine::Event& event) {
            if (engine::Touch::of(event).began())
                startDrag(source, engine::Touch::of(event), {{"card", 1}});
        });
        auto target = addPart(make<Control>(), 300, 200, 100, 100);
        target->on("dragEnter", target.get(), [](engine::Event& event) { engine::Drag::of(event).accept(); });
    }

    template <class T>
    Ref<T> addPart(Ref<T> newPart, double x, double y, double width, double height) {
        // The listener must be there before add(), which may already raise "initialize" or
        // "addedToStage".
        newPart->on(endingEvent, this, &Shop::end);
        return add(std::move(newPart), x, y, width, height);
    }

    // The flag is set first, so that no member is touched after dispose(). It also tells the test
    // about the end if something still holds the window.
    void end() {
        isEnded = true;
        dispose();
    }

    std::string endingEvent;
    Ref<ListCollection> entries;
    bool isEnded = false;
};

}  // namespace

TEST(Disposal, AWindowMayBeDisposedInAnyOfItsEvents) {
    for (const char* type : {"initialize", "addedToStage", "removedFromStage", "resize", "touch", "triggered",
                             "change", "scroll", "scrollComplete", "cellAdded", "focusIn", "focusOut",
                             "dragStart", "dragEnter", "dragDrop", "dragComplete"}) {
        SCOPED_TRACE(type);
        Screen screen;
        // Only the stage keeps the shop alive.
        engine::Weak<Shop> shop(screen.stage().add(make<Shop>(type)));
        // Remembers the end, because the window may be gone at the next check. An empty weak
        // reference counts as an end too.
        bool ended = false;
        const auto checkEnd = [&] {
            screen.step(0.1);
            ended = ended || !shop || shop->isEnded;
        };
        checkEnd();
        // The taps go on after the window has ended: touches that now find nothing must do no harm
        // either.
        for (const Point& position :
             {Point{50, 25}, {150, 25}, {350, 25}, {450, 25}, {100, 150}, {500, 125}}) {
            screen.tap(position);
            checkEnd();
        }
        screen.drag({100, 250}, {100, 120});
        checkEnd();
        // Gives the list time to come to rest, which "scrollComplete" needs, before the card is
        // dragged.
        screen.step(2);
        screen.drag({250, 250}, {350, 250});
        checkEnd();
        // The last chance for "removedFromStage". A window that has already ended may no longer
        // exist.
        if (shop)
            shop->removeFromParent();
        checkEnd();
        // Without this, an event that was not raised at all would pass unnoticed.
        EXPECT_TRUE(ended);
    }
}
