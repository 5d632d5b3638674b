#include "engine/Statistics.h"

#include <unistd.h>

#include <fstream>

#include "engine/display/Image.h"
#include "engine/display/Stage.h"
#include "engine/text/Text.h"
#include "engine/time/Clock.h"
#include "engine/time/Timer.h"

namespace engine {

namespace {

constexpr double WIDTH = 130, HEIGHT = 24;

// The memory that the program uses, or 0 if the system does not provide this number.
long usedMegabytes() {
    std::ifstream file("/proc/self/statm");
    double total = 0, resident = 0;
    file >> total >> resident;
    return std::lround(resident * double(sysconf(_SC_PAGESIZE)) / (1 << 20));
}

}  // namespace

Statistics::Statistics() : countStartTime(RealTime::now()) {
    setTouchable(false);
    add(make<Quad>(WIDTH, HEIGHT, 0, 0.6));
    label = add(make<Text>("", format({.size = 16, .colour = 0xFFFFFF})), 6, 2);
    every(0, this, &Statistics::countFrame);
}

void Statistics::countFrame() {
    ++frameCount;
    const double passedMilliseconds = RealTime::now() - countStartTime;
    if (passedMilliseconds < 1000)
        return;
    label->setText(std::to_string(std::lround(frameCount * 1000 / passedMilliseconds)) + " fps  " +
                   std::to_string(usedMegabytes()) + " MB");
    frameCount = 0;
    countStartTime = RealTime::now();
    // Stay in front of everything that was added to the stage meanwhile.
    if (Stage* stage = this->stage()) {
        stage->bringToFront(this);
        place(0, stage->height() - HEIGHT);
    }
}

}  // namespace engine
