// Shows two numbers in the lower left corner, for developers: how many frames the program handles in a second
// (even if nothing new was drawn in them), and how much memory it uses.
#pragma once

#include "engine/display/Container.h"

namespace engine {

class Text;

class Statistics : public Container {
public:
    Statistics();

private:
    void countFrame();

    Ref<Text> label;
    int frameCount = 0;
    double countStartTime;
};

}  // namespace engine
