// Shows the frames per second and the used memory in the lower left corner. For developers.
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
