/*
 * Fills the pop-up that offers one pack or ten for the gold and the ten-pack rows. Each new row
 * rebuilds `content` from nothing, and a tap on a choice raises "OnClickOne" or "OnClickTen",
 * which the owner turns into a request.
 */
#include "game/modules/shop/tearPackage/parts/TearPackageTips.h"

#include "game/controls/Centre.h"
#include "game/controls/Create.h"
#include "game/controls/IconText.h"
#include "game/manager/Atlases.h"
#include "game/modules/shop/parts/CardLight.h"
#include "game/modules/shop/tearPackage/TearPackageModel.h"

namespace game::shop {

void TearPackageTips::initialize() {
    Popup::initialize();
    Atlases::loadForWindow(this, PICTURE_ATLAS);
    setSize(440, 460);
    content = add(make<Container>());
}

void TearPackageTips::commitData() {
    const auto pack = data<TearPackageData>();
    const bool isTen = pack->id == PackRow::TEN;
    // This comes before the check below, so a row without choices leaves the pop-up empty instead
    // of showing the last row.
    content->disposeChildren();
    if (!isTen && pack->id != PackRow::GOLD)
        return;
    // Ten packs need more room above the panel for the lines of addRemainingPacks().
    const double top = isTen ? 140 : 108;
    content->add(panel(Panel::PANEL_TWO), 40, top, 360, 240);
    centreOn(content->add(picture(isTen ? "shenjiang" : "wujiang", "wordart")), {220, isTen ? 46. : 62.});
    if (isTen)
        addRemainingPacks(pack->next_count);
    const auto price = [](int gold) { return "#!g# " + std::to_string(gold); };
    addChoice(isTen ? "shop/once" : "shop/once2", pack->fcount > 0 ? "本次抽卡免费" : price(pack->price),
              "OnClickOne", {130, top + 100});
    addChoice(isTen ? "shop/ten" : "shop/ten2", price(pack->tenprice), "OnClickTen", {310, top + 100});
}

void TearPackageTips::addRemainingPacks(int purchasesLeft) {
    centreOn(content->add(picture("shilianchou", PICTURE_ATLAS)), {220, 88});
    centreOn(
        content->add(picture(purchasesLeft > 0 ? "zaicishilianchou" : "xiacishilianchou", PICTURE_ATLAS)),
        {220, 120});
    // Numbers above 10 use the picture for 10. At 0 the other sentence is shown, without a number.
    if (purchasesLeft > 0)
        centreOn(content->add(picture("shop/" + std::to_string(std::min(purchasesLeft, 10)))), {142, 120});
}

void TearPackageTips::addChoice(const std::string& skin, const std::string& price, const char* event,
                                Point centre) {
    const auto choice = centreOn(content->add(pictureButton(skin, {}, {}, PICTURE_ATLAS)), centre);
    // The handler keeps only the pointer, so `event` must live as long as the button. String
    // literals do.
    choice->onTap(this, [this, event] { dispatch(event); })->setName(event);
    centreOn(content->add(iconText({.size = 22}, price)), centre + Point{0, 70});
}

}  // namespace game::shop
