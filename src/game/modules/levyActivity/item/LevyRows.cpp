#include "game/modules/levyActivity/item/LevyRows.h"

namespace game::levyActivity {

void LevyActRankListItemRenderer::initialize() {
    setSize(440, 36);
    strip = add(make<Quad>(440, 36, 0x8A5A1E, 0.16));
    strip->setVisible(false);
    rank = add(label({.size = 20, .colour = ink, .bold = true, .align = Align::Centre}), 0, 4, 40);
    nickname = add(label(20, ink), 44, 4);
    shakes = add(label({.size = 20, .colour = ink, .align = Align::Right}), 190, 4, 90);
    bonus = add(label({.size = 20, .colour = ink, .align = Align::Right}), 280, 4, 144);
}

void LevyActRankListItemRenderer::commitData() {
    if (data().isNone())
        return;
    strip->setVisible(data()["rank"].toInt() % 2 == 1);
    rank->setText(data()["rank"].toText());
    nickname->setText(data()["nickname"].toText());
    shakes->setText(text("levyActivity_levyNum", data()["col_pro"].toInt()));
    bonus->setText(text("levyActivity_add", data()["add"].toInt()));
}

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
