// A window may be disposed of by its own events. For example, a purchase may close the shop.
#include "engine/core/Event.h"
#include "engine/display/DragDrop.h"
#include "kit/Check.h"
#include "kit/LabelCell.h"
#include "kit/PageIndicator.h"
#include "kit/PickerList.h"
#include "kit/TabBar.h"
#include "kit/TextInput.h"
#include "support/Screen.h"

using namespace kit;

namespace {

/// A window with one control of each kind. As soon as one of them raises the event `ending`, the window
/// disposes of itself.
struct Shop : Control {
    explicit Shop(std::string ending) : ending(std::move(ending)) { on(this->ending, this, &Shop::end); }

    void initialize() override {
        setSize(600, 600);
        entries = make<ListCollection>();
        for (int i = 0; i < 50; ++i)
            entries->append(i);
        part(make<Button>(), 0, 0, 100, 50);
        part(make<Check>("选中"), 100, 0, 100, 50);
        auto tabs = part(make<TabBar>(), 200, 0, 200, 50);
        tabs->setLabels({"一", "二", "三"});
        part(make<TextInput>(), 400, 0, 200, 50);
        auto list = part(make<List>(cells<LabelCell>()), 0, 100, 200, 200);
        list->setDataProvider(entries);
        auto picker = part(make<PickerList>(), 200, 100, 200, 50);
        picker->setDataProvider(entries);
        part(make<PageIndicator>(), 400, 100, 200, 50)->setPageCount(5);
        auto source = part(make<Control>(), 200, 200, 100, 100);
        source->on("touch", source.get(), [source = source.get()](engine::Event& event) {
            if (engine::Touch::of(event).began())
                startDrag(source, engine::Touch::of(event), {{"card", 1}});
        });
        auto target = part(make<Control>(), 300, 200, 100, 100);
        target->on("dragEnter", target.get(), [](engine::Event& event) { engine::Drag::of(event).accept(); });
    }

    template <class T>
    Ref<T> part(Ref<T> made, double x, double y, double width, double height) {
        made->on(ending, this, &Shop::end);
        return add(std::move(made), x, y, width, height);
    }

    void end() {
        ended = true;
        dispose();
    }

    std::string ending;
    Ref<ListCollection> entries;
    bool ended = false;
};

}  // namespace

TEST(Disposal, AWindowMayEndInsideAnyOfItsEvents) {
    for (const char* type : {"initialize", "addedToStage", "removedFromStage", "resize", "touch", "triggered",
                             "change", "scroll", "scrollComplete", "cellAdded", "focusIn", "focusOut",
                             "dragStart", "dragEnter", "dragDrop", "dragComplete"}) {
        SCOPED_TRACE(type);
        Screen screen;
        // Only the stage keeps the shop alive.
        engine::Weak<Shop> shop(screen.stage().add(make<Shop>(type)));
        bool ended = false;
        const auto look = [&] {
            screen.step(0.1);
            ended = ended || !shop || shop->ended;
        };
        look();
        for (const Point& place : {Point{50, 25}, {150, 25}, {350, 25}, {450, 25}, {100, 150}, {500, 125}}) {
            screen.tap(place);
            look();
        }
        screen.drag({100, 250}, {100, 120});
        look();
        screen.step(2);
        screen.drag({250, 250}, {350, 250});
        look();
        if (shop)
            shop->removeFromParent();
        look();
        EXPECT_TRUE(ended);
    }
}
