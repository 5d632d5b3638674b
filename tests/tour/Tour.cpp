// Plays through the main screens as a new player sees them, and leaves a picture of each in build/tour/.
//
// A feature adds itself with a line in one of the tables, or with a few taps of its own.
#include "game/Played.h"

namespace {

class Tour : public Played {
public:
    Tour() : Played(1136, 640, true) { pictures = "build/tour/"; }

    /// Once everything has come to rest.
    void look(const std::string& name, double seconds = 1) {
        step(seconds);
        const std::string number = std::to_string(100 + ++looks).substr(1);
        save(number + "-" + name);
    }

private:
    int looks = 0;
};

/// A button of the city, and the window that it opens.
struct Way {
    const char* button;
    const char* window;
};
constexpr Way WINDOWS[] = {{"历练", "adventure"}, {"更多", "more"}, {"活动", "activities"}};

}  // namespace

TEST(Tour, FromTheFirstStartIntoTheCity) {
    Tour tour;
    tour.look("logo", 1.5);
    ASSERT_TRUE(tour.sees("sdkInput"));
    tour.look("channel");
    tour.signIn("刘备");
    tour.look("servers");
    tour.pickServer();
    ASSERT_TRUE(tour.sees("join"));
    tour.look("character");
    tour.tap("join");
    ASSERT_TRUE(tour.reads("%"));
    tour.look("loading", 0);
    ASSERT_TRUE(tour.reads("各位主公"));
    tour.look("notices");
    tour.closeWindow();
    tour.look("city", 3);
    for (const Way& way : WINDOWS) {
        tour.tap(way.button);
        tour.look(way.window);
        tour.closeWindow();
    }
    tour.tap("chatIcon");
    tour.look("chat", 60);
    tour.closeWindow();
    tour.tap("chatHandle");
    tour.look("chat-board");
    tour.tap("chatHandle");
    tour.step(1);
    tour.tap("更多");
    tour.step(0.5);
    tour.tap("设置");
    tour.look("settings");
    tour.closeWindow();
    tour.tap("缩放");
    tour.look("city-without-bars");
}
