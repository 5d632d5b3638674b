/*
 * Checks how an Animation is placed, switched and moved, using small pictures built in memory. The
 * fixture adds actors to a Screen and lets their handlers append a word for each event to one
 * string, so a test sees which events came and in what order. Tests step the screen by chosen
 * times, and the expected events follow from the 10 frames per second given to the actors.
 */
#include "game/controls/Animation.h"

#include "engine/render/TexturePage.h"
#include "game/manager/DataManager.h"
#include "game/records/common/AssetConfig.h"
#include "support/Screen.h"

using namespace game;

namespace {

/// Creates an animation. Its pictures are 40 by 60, but the atlas contains only a part of each: 20 by 30, at
/// (10, 20).
KeyFrame frames(std::string name, int count) {
    static const auto page = make<TexturePage>(Picture(64, 64));
    KeyFrame keyFrame{std::move(name), {}};
    for (int i = 0; i < count; ++i)
        keyFrame.textures.push_back(make<Texture>(page, Rect{double(i), 0, 20, 30}, Rect{10, 20, 40, 60}));
    return keyFrame;
}

struct Actor : testing::Test {
    Actor() {
        auto config = make<AssetConfig>();
        config->offsetX = 10;
        config->offsetY = -10;
        DataManager::battleAssetConfig["offset"] = config;
    }
    // The table is static, so an entry left behind would also be there for later tests.
    ~Actor() override { DataManager::battleAssetConfig.erase("offset"); }

    Ref<Animation> addActor(std::string_view resource = "", int dir = 1, double scale = 1) {
        auto actor = make<Animation>(resource, frames("stand", 4), 10, dir, scale);
        actor->addKeyFrame(frames("attack", 2));
        actor->on("complete", actor.get(), [this] { events += "complete "; });
        actor->on(Animation::MOVE_COMPLETE, actor.get(), [this] { events += "arrived "; });
        return screen.stage().add(actor, 100, 300);
    }

    Screen screen;
    std::string events;
};

}  // namespace

TEST_F(Actor, AnActorStandsInTheMiddleOrAtTheOffsetFromTheTable) {
    EXPECT_EQ(addActor()->mc()->bounds(), (Rect{-20, -30, 40, 60}));
    // The middle of a 40 by 60 picture gives (-20, -30), and the offset (10, -10) moves that to
    // (-10, -40). Direction -1 mirrors the x offset: -20 - 10 = -30. Scale 2 halves both offsets:
    // -20 + 5 = -15 and -30 - 5 = -35.
    EXPECT_EQ(addActor("offset")->mc()->bounds(), (Rect{-10, -40, 40, 60}));
    EXPECT_EQ(addActor("offset", -1)->mc()->bounds(), (Rect{-30, -40, 40, 60}));
    EXPECT_EQ(addActor("offset", 1, 2)->mc()->bounds(), (Rect{-15, -35, 40, 60}));

    auto actor = addActor();
    actor->setTouchable(true);
    // With the actor at (100, 300), the filled part covers x 90 to 110 and y 290 to 320. So y 325
    // is still inside the picture, but below that part.
    EXPECT_EQ(screen.stage().hitTest({100, 295}), actor.get());
    EXPECT_NE(screen.stage().hitTest({100, 325}), actor.get())
        << "a transparent part of the actor must not be touchable";
}

TEST_F(Actor, AnUnknownAnimationDoesNotReplaceTheCurrentOne) {
    auto actor = addActor();
    actor->playFrame("attack");
    EXPECT_EQ(actor->mc()->frames().size(), 2);
    screen.step(0.21);
    EXPECT_EQ(events, "complete ");
    actor->playFrame("dance");
    EXPECT_EQ(actor->mc()->frames().size(), 2);
    // This makes 0.41 seconds in all. Two frames last 0.2 seconds, so the second pass ends at 0.4.
    screen.step(0.2);
    EXPECT_EQ(events, "complete complete ");
}

TEST_F(Actor, AnActorWalksAndFliesToItsTarget) {
    auto actor = addActor();
    actor->setLoop(false);
    screen.step(1);
    events.clear();
    actor->move({900, 300});
    screen.step(0.5);
    // The new move replaces the first one, which must then never report an arrival.
    actor->move({100, 300});
    screen.step(0.6);
    EXPECT_EQ(events, "arrived ");
    EXPECT_EQ(actor->currPos(), (Point{100, 300}));

    double highest = 300;
    // The third target equals the second: a flight over no distance must also end and report its
    // arrival once.
    for (const Point target : {Point{196, 300}, Point{156, 300}, Point{156, 300}, Point{156, 420}}) {
        events.clear();
        actor->fly(target);
        while (actor->isWalking()) {
            screen.step();
            highest = std::min(highest, actor->y());
            ASSERT_LE(actor->y(), 420) << "a flying actor must never be below its target";
        }
        EXPECT_EQ(actor->currPos(), target);
        EXPECT_EQ(events, "arrived ");
    }
    EXPECT_NEAR(highest, 293.5, 0.6);
}
