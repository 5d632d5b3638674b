#include "kit/List.h"

#include <gtest/gtest.h>

#include "engine/core/Event.h"
#include "engine/core/Record.h"
#include "engine/display/Stage.h"

using namespace kit;

namespace {

int built = 0;
int drawn = 0;

struct Friend : engine::Record {
    int height = 50;
};

struct FriendCell : ListCell {
    void initialize() override {
        ++built;
        setSize(300, 50);
    }
    void draw() override {
        ++drawn;
        if (const auto shown = data<Friend>())
            setHeight(shown->height);
    }
};

struct ListTest : testing::Test {
    ListTest() {
        built = drawn = 0;
        engine::Clock::main().advance(10);
    }

    Ref<List> show(Ref<Layout> layout, double width = 300, double height = 200) {
        auto list = stage->add(make<List>(cells<FriendCell>(), layout), 0, 0, width, height);
        list->setDataProvider(friends);
        stage->validateAll();
        return list;
    }

    Ref<ListCollection> many(int count) {
        auto all = make<ListCollection>();
        for (int i = 0; i < count; ++i)
            all->append(make<Friend>());
        return all;
    }

    void frames(int count = 1) {
        for (int i = 0; i < count; ++i) {
            engine::Clock::main().advance(1.0 / 60);
            stage->validateAll();
        }
    }

    void press(Point at, int finger = 1) { stage->touchBegan(finger, at); }
    void lift(Point at, int finger = 1) { stage->touchEnded(finger, at); }
    void tap(Point at) {
        press(at);
        lift(at);
        stage->validateAll();
    }
    void swipe(Point from, Point way, int steps = 5) {
        press(from);
        for (int i = 1; i <= steps; ++i) {
            stage->touchMoved(1, from + way * (1.0 * i / steps));
            frames();
        }
        lift(from + way);
    }

    Ref<engine::Stage> stage = make<engine::Stage>(960, 640);
    Ref<ListCollection> friends = many(100);
};

}  // namespace

TEST_F(ListTest, BuildsOnlyWhatCanBeSeen) {
    auto list = show(Column{});
    EXPECT_LE(built, 5);
    EXPECT_EQ(list->maxScrollY(), 100 * 50 - 200);
    list->scrollTo(0, 2475);
    stage->validateAll();
    EXPECT_LE(built, 6);
    EXPECT_EQ(list->cellAt(49)->bounds(), (Rect{0, 49 * 50, 300, 50}));
    EXPECT_EQ(list->cellAt(49)->toStage({}).y, -25);
    EXPECT_EQ(list->cellAt(10), nullptr);
}
