/*
 * Times parsing one AMF3 buffer against Boost.JSON parsing the same list as text, with both inputs
 * made before the timing so that only parsing counts.
 */
#include <boost/json.hpp>

#include "bench/Compare.h"
#include "engine/io/Amf3.h"
#include "engine/io/Json.h"

using namespace engine;

namespace {

Value cardList() {
    Value cards = Value::array();
    // Each tid is unique, 500000 to 501999, while cid repeats after 300 entries, so entry 300 has
    // cid 10000 again.
    for (int i = 0; i < 2000; ++i)
        cards.append({{"tid", 500000 + i},
                      {"cid", 10000 + i % 300},
                      {"num", i % 9},
                      {"locked", 0},
                      {"status", i % 2}});
    return {{"cardInfoListVO", {{"listVO", cards}}}};
}

void readCardList(benchmark::State& state) {
    const Value cards = cardList();
    Bytes bytes;
    writeAmf3(cards, bytes);
    const std::string text = toJson(cards);
    compare(
        state, [&] { benchmark::DoNotOptimize(parseAmf3(bytes.data(), bytes.size())); },
        [&] { benchmark::DoNotOptimize(boost::json::parse(text)); });
}

}  // namespace

BENCHMARK(readCardList)->Name("read a card list, against Boost.JSON")->UseManualTime();
