#include "engine/Statistics.h"

#include <fstream>

#include "engine/display/Image.h"
#include "engine/display/Stage.h"
#include "engine/text/Text.h"
#include "engine/time/Clock.h"
#include "engine/time/Timer.h"

namespace engine {

namespace {

constexpr double WIDTH = 130, HEIGHT = 24;
constexpr double PAGE = 4096.0 / (1 << 20);

// The memory that the program uses, or 0 if the system does not provide this number.
long megabytes() {
    std::ifstream file("/proc/self/statm");
    double all = 0, resident = 0;
    file >> all >> resident;
    return std::lround(resident * PAGE);
}

}  // namespace

Statistics::Statistics() : since(RealTime::now()) {
    setTouchable(false);
    add(make<Quad>(WIDTH, HEIGHT, 0, 0.6));
    shown = add(make<Text>("", format({.size = 16, .colour = 0xFFFFFF})), 6, 2);
    every(0, this, &Statistics::countFrame);
}

void Statistics::countFrame() {
    ++frames;
    const double passed = RealTime::now() - since;
    if (passed < 1000)
        return;
    shown->setText(std::to_string(std::lround(frames * 1000 / passed)) + " fps  " +
                   std::to_string(megabytes()) + " MB");
    frames = 0;
    since = RealTime::now();
    // Stay above everything that was added to the stage meanwhile.
    if (Stage* stage = this->stage()) {
        stage->bringToFront(this);
        place(0, stage->height() - HEIGHT);
    }
}

}  // namespace engine
