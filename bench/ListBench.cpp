/*
 * Times one scrolling step in a list of ten thousand rows against the same step in a list of
 * fifty. Nothing is drawn: validateAll() brings the stage up to date without a window. Both lists
 * move through the same fifty rows, so "times_faster" stays near 1 if the cost does not depend on
 * the length.
 */
#include "bench/Compare.h"
#include "engine/core/Record.h"
#include "engine/display/Image.h"
#include "engine/display/Stage.h"
#include "kit/List.h"

using namespace kit;

namespace {

struct Row : engine::Record {};

struct RowCell : ListCell {
    void initialize() override {
        setSize(400, 60);
        for (int i = 0; i < 8; ++i)
            add(make<engine::Quad>(40, 40), i * 50, 10);
    }
};

struct ScrolledList {
    explicit ScrolledList(int rows) {
        auto data = make<ListCollection>();
        for (int i = 0; i < rows; ++i)
            data->append(make<Row>());
        list = stage->add(make<List>(cells<RowCell>(), Column{.gap = 5}), 0, 0, 400, 600);
        list->setDataProvider(data);
        stage->validateAll();
    }

    // Scrolls one step further, as fast as after a quick swipe. The direction changes at the start of the
    // list and after fifty rows.
    void scrollFrame() {
        const double next = list->scrollY() + step;
        // A row takes 60 pixels and a gap of 5. Fifty rows without the last gap are 3245 high, and
        // less the visible 600 this leaves 2645 = 50 * 65 - 605.
        if (next < 0 || next > 50 * 65 - 605)
            step = -step;
        list->scrollTo(0, list->scrollY() + step);
        stage->validateAll();
    }

    Ref<engine::Stage> stage = make<engine::Stage>(960, 640);
    Ref<List> list;
    double step = 23;
};

void scrollTenThousandRows(benchmark::State& state) {
    ScrolledList longList(10000), shortList(50);
    compare(
        state, [&] { longList.scrollFrame(); }, [&] { shortList.scrollFrame(); });
}

}  // namespace

BENCHMARK(scrollTenThousandRows)
    ->Name("a frame of a list of ten thousand rows, against fifty")
    ->UseManualTime();
