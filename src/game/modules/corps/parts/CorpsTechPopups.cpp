#include "game/modules/corps/parts/CorpsTechPopups.h"

#include "engine/core/Event.h"
#include "game/controls/Create.h"
#include "game/controls/Lights.h"
#include "game/manager/Atlases.h"
#include "game/modules/corps/CorpsView.h"
#include "game/modules/corps/items/CorpsTechItems.h"

namespace game::corps {

void CorpsTechsPopup::initialize() {
    setSize(750, 220);
    addCentred(label({.size = 24, .colour = 0x00FF00, .bold = true}, text("corps_shenjikaifang")), 14);
    Atlases::keepFor(this, "lights");
    add(light("glow", {640, 190}, 0xFFB040, 0.5), 375, 126);
    const auto close = add(makeCloseButton());
    close->setMinTouchHeight(60);
    close->place(750 - close->width(), 0);
    close->onTap(this, [this] { removeFromParent(); });
    add(make<List>(cells<CorpsTechsCheckItemRenderer>(), Row{.gap = 5, .along = Side::Centre}), 50, 56, 650,
        142)
        ->setDataProvider(shown);
}

void CorpsTechsPopup::setData(const std::vector<std::vector<std::string>>& goods) {
    Value entries = Value::array();
    for (const auto& one : goods)
        entries.append(Value::array({one.at(0), one.size() > 1 ? one[1] : ""}));
    shown->replaceAll(entries);
}

void CorpsTechsDonatePopup::initialize() {
    // The cells of the list use pictures of gold from the top-up window.
    Atlases::keepFor(this, "pay");
    Popup::initialize();
    setSize(700, 370);
    ways = add(make<List>(cells<CorpsTechsDonateItem>(), Row{.gap = 18, .along = Side::Centre}), 30, 72, 640,
               252);
    ways->setName("donations");
    ways->setSelectable(false);
    ways->on("cellAdded", this, [this](Event& event) {
        event.data.as<ListCell>()->on("donateRequest", this, [](Event& wish) {
            CorpsView::ask("familyDevoteRequest", Value::object({{"type", wish.data}}));
        });
    });
}

void CorpsTechsDonatePopup::commitData() {
    ways->setDataProvider(make<ListCollection>(data<CorpsTechsVO>()->spend_list));
}

}  // namespace game::corps
