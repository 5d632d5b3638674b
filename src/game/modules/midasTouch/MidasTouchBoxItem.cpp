/*
 * Draws one reward box beside the jar and carries a claim from the box's popup towards the page.
 * show() stores the flag and picks the pictures, and a tap hands the tier and that stored flag to
 * the popup. The popup answers with "midasTouchCard", which claim() closes it for and bubbles on,
 * data unchanged, as "midasTouchCardRequest".
 */
#include "game/modules/midasTouch/MidasTouchBoxItem.h"

#include "engine/core/Event.h"
#include "engine/display/Filter.h"
#include "game/controls/Create.h"
#include "game/net/cmd/MidasTouchCmd.h"

namespace game::midasTouch {

namespace {

// A flag that is neither TAKEN nor DUE gets the disabled picture. That includes the -1 which the
// box holds until show() has set a flag.
const char* pictureOf(int flag) {
    switch (flag) {
        case MidasTouchCmd::TAKEN:
            return "midasTouch/box-open";
        case MidasTouchCmd::DUE:
            return "midasTouch/box-close";
        default:
            return "midasTouch/box-close_disable";
    }
}

}  // namespace

MidasTouchBoxItem::MidasTouchBoxItem(Ref<MidasTouchData> data) : tier(std::move(data)) {
    setSize(150, 64);
    setName("gift" + std::to_string(tier->id));
    popup->on("midasTouchCard", this, &MidasTouchBoxItem::claim);
    on("touch", this, &MidasTouchBoxItem::onTouch);
}

void MidasTouchBoxItem::initialize() {
    const std::string number = "midasTouch/" + std::to_string(tier->gold_num);
    box = add(picture(pictureOf(flag), "midasTouch"));
    reachedNumber = add(picture(number, "midasTouch"), 72, 18);
    unreachedNumber = add(picture(number + "B", "midasTouch"), 72, 18);
    reachedNumber->setVisible(false);
}

void MidasTouchBoxItem::show(int wine, int newFlag) {
    // The box and number pictures are created in initialize(), so validate() has to come before
    // the lines that use them.
    validate();
    flag = newFlag;
    box->setTexture(texture(pictureOf(flag), "midasTouch"));
    box->setFilter(flag == MidasTouchCmd::NOT_REACHED ? ColourFilter::saturation(-0.8) : nullptr);
    // The numbers follow the wine, not the flag: for a tier of 500, wine 500 shows the reached
    // picture and wine 499 the one with the suffix "B".
    reachedNumber->setVisible(wine >= tier->gold_num);
    unreachedNumber->setVisible(wine < tier->gold_num);
}

void MidasTouchBoxItem::onTouch(const Event& event) {
    if (Touch::of(event).began())
        popup->showWith({{"tier", tier}, {"flag", flag}});
}

void MidasTouchBoxItem::claim(const Event& event) {
    popup->removeFromParent();
    bubble("midasTouchCardRequest", event.data);
}

}  // namespace game::midasTouch
