#include "game/modules/cardSchool/parts/SchoolPopups.h"

#include "game/controls/Centre.h"
#include "game/controls/Ink.h"
#include "game/modules/cardSchool/CardSchoolModel.h"
#include "game/modules/cardSchool/items/SchoolCells.h"

namespace game::cardSchool {

namespace {

constexpr int CLAIMED = 3;
constexpr struct {
    int rate;
    Colour colour;
} GIFTS[] = {{75, 0xFF9C00}, {100, Ink::BAD}};

void addCloseButton(BaseAlert& popUp) {
    const auto close = popUp.add(button(CustomButton::CLOSE));
    close->setName("close");
    close->setMinTouchWidth(100);
    close->setMinTouchHeight(60);
    close->validate();
    close->place(popUp.width() - close->width() - 8, 6);
    close->onTap(&popUp, [&popUp] { popUp.removeFromParent(); });
}

FontLook heading(double size) {
    return {.size = size, .colour = 0xFFAE00, .bold = true, .align = Align::Centre};
}

}  // namespace

void CardSchoolCheckPopup::initialize() {
    setSize(900, 305);
    title = add(label(heading(32)), 0, 20, 900);
    count = add(paragraph({.size = 20, .bold = true, .align = Align::Centre}), 0, 66, 900);
    row = add(cardRow(Side::Centre), 75, 102, 750, 192);
    row->setName("seriesCards");
    addCloseButton(*this);
}

void CardSchoolCheckPopup::setData(const Value& series, Ref<ListCollection> cards) {
    title->setText(seriesOf(series)->name);
    count->setText(countOf(series, "#FFFFFF"));
    row->setDataProvider(std::move(cards));
    row->scrollToStart(0.2);
}

// Rewards ---------------------------------------------------------------------------------------------------

CardSchoolGiftsPopup::CardSchoolGiftsPopup(const CardSchoolModel& school)
    : contents{school.cardSchoolGiftsCollection75, school.cardSchoolGiftsCollection100} {
}

void CardSchoolGiftsPopup::initialize() {
    setSize(750, 400);
    title = add(label(heading(30), text("cardSchool_jikajiangli")), 0, 24, 750);
    list = add(make<List>(cells<CardSchoolGiftsItemRenderer>(), Row{.gap = 26, .along = Side::Centre}), 0, 46,
               750, 194);
    list->setScrollBarsVisible(false);
    bar = add(make<ProgressBar>(), 135, 286, 480, 25);
    percent = add(make<CustomLabel>("", true));
    percent->setBitmapTextFormat(22);
    for (std::size_t i = 0; i < chests.size(); ++i) {
        const double x = bar->x() + bar->width() * GIFTS[i].rate / 100;
        const FontLook look{.size = 18, .colour = GIFTS[i].colour, .bold = true, .align = Align::Centre};
        chests[i] = add(picture("school/chest-close", "modulesUI3"), x - 24, 216);
        add(label(look, std::to_string(GIFTS[i].rate) + "%" + text("cardSchool_jiangli")), x - 55, 261, 110);
    }
    claim = add(button("red48", text("cardSchool_linqujiangli")), 300, 322, 150, 58)->onTap(this, [this] {
        dispatch("giveGiftRequset");
    });
    claim->setName("claim");
    claim->setEnabled(false);
    addCloseButton(*this);
}

void CardSchoolGiftsPopup::setProgress(const Value& series) {
    shown = series;
    bar->setValue(series["type_rate"].toInt() / 100.0);
    percent->setText(std::to_string(series["type_rate"].toInt()) + "%");
    percent->validate();
    centreOn(percent, bar->bounds().centre());
}

void CardSchoolGiftsPopup::setCanGetData(const Value& gifts) {
    const auto isClaimed = [&](std::size_t gift) { return gifts[gift]["can_get"].toInt() == CLAIMED; };
    const int rate = shown["type_rate"].toInt();
    const std::size_t next = rate >= GIFTS[0].rate && isClaimed(0) ? 1 : 0;
    const bool isReached = rate >= GIFTS[next].rate;
    title->setText(seriesOf(shown)->name + text("cardSchool_jiangli"));
    list->setDataProvider(contents[next]);
    claim->setEnabled(isReached && !isClaimed(next));
    claim->setLabel(text(isReached && isClaimed(next) ? "cardSchool_yilingqu" : "cardSchool_linqujiangli"));
    for (std::size_t i = 0; i < chests.size(); ++i)
        chests[i]->setTexture(
            texture(isClaimed(i) ? "school/chest-open" : "school/chest-close", "modulesUI3"));
}

}  // namespace game::cardSchool
