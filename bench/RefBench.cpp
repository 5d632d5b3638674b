#include "bench/Compare.h"
#include "engine/display/Image.h"
#include "engine/display/Stage.h"

using namespace engine;

namespace {

// The operator -> of a Ref checks for null, but get() does not. This measures the cost of the check.
void moveThroughRefs(benchmark::State& state) {
    std::vector<Ref<Quad>> quads;
    for (int i = 0; i < 10000; ++i)
        quads.push_back(make<Quad>(10, 10));
    const auto stage = make<Stage>(960, 640);
    for (const auto& quad : quads)
        stage->add(quad);
    compare(
        state,
        [&] {
            for (const auto& quad : quads)
                quad->place(quad->x() + 1, quad->y() + 1);
        },
        [&] {
            for (const auto& quad : quads)
                quad.get()->place(quad.get()->x() + 1, quad.get()->y() + 1);
        });
}

}  // namespace

BENCHMARK(moveThroughRefs)->Name("moving through checked references, against raw pointers")->UseManualTime();
