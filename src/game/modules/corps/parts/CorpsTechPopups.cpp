/*
 * Fills two pop-ups: a row of goods, and a row of ways to donate. The first gets its goods through
 * setData(), the second reads them from its record in commitData(). A donation chosen in a cell
 * leaves as a request to the server.
 */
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
    Atlases::loadForWindow(this, "lights");
    add(light("glow", {640, 190}, 0xFFB040, 0.5), 375, 126);
    const auto btnClose = add(makeCloseButton());
    btnClose->setMinTouchHeight(60);
    // Puts the button's right edge at the right edge of the pop-up, which is 750 wide.
    btnClose->place(750 - btnClose->width(), 0);
    btnClose->onTap(this, [this] { removeFromParent(); });
    add(make<List>(cells<CorpsTechsCheckItemRenderer>(), Row{.gap = 5, .horizontal = EntryAlign::Centre}), 50,
        56, 650, 142)
        ->setDataProvider(goodsCollection);
}

void CorpsTechsPopup::setData(const std::vector<std::vector<std::string>>& goods) {
    Value entries = Value::array();
    // A missing second text becomes an empty one, so each entry has two. An empty pair makes at(0)
    // throw std::out_of_range.
    for (const auto& pair : goods)
        entries.append(Value::array({pair.at(0), pair.size() > 1 ? pair[1] : ""}));
    // The collection exists from construction on, so goods can be set before initialize() has made
    // the list.
    goodsCollection->replaceAll(entries);
}

void CorpsTechsDonatePopup::initialize() {
    // The cells of the list use pictures of gold from the top-up window.
    Atlases::loadForWindow(this, "pay");
    Popup::initialize();
    setSize(700, 370);
    donationList =
        add(make<List>(cells<CorpsTechsDonateItem>(), Row{.gap = 18, .horizontal = EntryAlign::Centre}), 30,
            72, 640, 252);
    donationList->setName("donations");
    donationList->setSelectable(false);
    // The cell names the kind of donation in the event's data, and the page sends it on as "type".
    donationList->on("cellAdded", this, [this](Event& event) {
        event.data.as<ListCell>()->on("donateRequest", this, [](Event& request) {
            CorpsView::raiseRequest("familyDevoteRequest", {{"type", request.data}});
        });
    });
}

void CorpsTechsDonatePopup::commitData() {
    donationList->setDataProvider(make<ListCollection>(data<CorpsTechsVO>()->spend_list));
}

}  // namespace game::corps
