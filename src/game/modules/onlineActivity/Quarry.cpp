/*
 * Builds the picture of the quarry once and then animates single blows. During a blow, the spark
 * lights up at one of the picks while the diamond grows and shrinks within the same 0.3 seconds.
 */
#include "game/modules/onlineActivity/Quarry.h"

#include "engine/display/Motion.h"
#include "game/controls/Centre.h"
#include "game/controls/Create.h"
#include "game/controls/Lights.h"

namespace game::onlineActivity {

namespace {

// Positions in the picture of the quarry, measured from its upper left corner.
constexpr Point DIAMOND{226, 191}, PICKS[] = {{139, 253}, {317, 253}};
constexpr double SPARK_SECONDS = 0.3;

}  // namespace

Quarry::Quarry() {
    setTouchable(false);
    add(picture("lanzuan/quarry", "blueRace"));
    add(light("glow", {260, 240}, 0x58B0FF, 0.6), DIAMOND.x, DIAMOND.y);
    diamond = add(picture("lanzuan/lanzuan", "scene"));
    // With the pivot in its centre, the diamond grows around its middle and not from a corner.
    diamond->centrePivot();
    diamond->place(DIAMOND.x, DIAMOND.y);
    spark = add(light("spark", {90, 90}, 0xE0F4FF));
    spark->setVisible(false);
}

void Quarry::showBlow() {
    // The blows alternate between the picks: the first flashes at x 139, the second at x 317, the
    // third at 139 again.
    const Point pick = PICKS[blowCount++ % 2];
    spark->place(pick.x, pick.y);
    spark->setVisible(true);
    after(SPARK_SECONDS, this, [this] { spark->setVisible(false); });
    scaleTo(diamond.get(), 1.08, SPARK_SECONDS / 2, ease::inOut)->onComplete(this, [this] {
        scaleTo(diamond.get(), 1, SPARK_SECONDS / 2, ease::inOut);
    });
}

}  // namespace game::onlineActivity
