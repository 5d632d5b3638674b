#include "game/modules/levyActivity/item/LevyRows.h"

namespace game::levyActivity {

void NumListItemRenderer::initialize() {
    setSize(230, 50);
    strip = add(make<Quad>(230, 50, 0, 0.25));
    shakes = add(make<CustomLabel>(), 0, 10, 100);
    packs = add(make<CustomLabel>(), 130, 10, 100);
}

void NumListItemRenderer::commitData() {
    strip->setVisible(data()["lv"].toInt() % 2 == 0);
    for (const auto& column : {shakes, packs})
        column->setFormat(
            textFormat(22, data()["isMyself"].toBool() ? 0x1AD435 : 0xFFFFFF, false, Align::Centre));
    shakes->setText(data()["count"].toText());
    packs->setText(data()["num"].toText());
}

}  // namespace game::levyActivity
