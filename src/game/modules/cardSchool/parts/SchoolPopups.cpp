/*
 * Fills the pop-ups for the cards and for the rewards of a series. The first gets all its data in
 * one call. The second needs two calls in a fixed order: setProgress() stores the series with its
 * rate, then setCanGetData() compares this rate with the claimed rewards and picks the reward to
 * show. A tap on the claim button only dispatches an event; the pop-up changes with the next
 * setCanGetData().
 */
#include "game/modules/cardSchool/parts/SchoolPopups.h"

#include "game/controls/Centre.h"
#include "game/controls/Ink.h"
#include "game/modules/cardSchool/CardSchoolModel.h"
#include "game/modules/cardSchool/items/SchoolCells.h"
#include "game/net/cmd/CardSetCmd.h"

namespace game::cardSchool {

namespace {

// In ascending order of rate. The index is shared with rewardContents, with chests and with the
// entries that setCanGetData() receives.
constexpr struct {
    int rate;
    Colour colour;
} REWARDS[] = {{75, 0xFF9C00}, {100, Ink::BAD}};

// The pop-up must have its size before this call, because the button is placed 8 from its right
// edge.
void addCloseButton(BaseAlert& popUp) {
    const auto btnClose = popUp.add(button(CustomButton::CLOSE));
    btnClose->setName("close");
    btnClose->setMinTouchWidth(100);
    btnClose->setMinTouchHeight(60);
    // Settles the button's size, because the next line needs its width.
    btnClose->validate();
    btnClose->place(popUp.width() - btnClose->width() - 8, 6);
    // Closing only takes the pop-up off the screen. CardSchoolWin keeps the object and can show it
    // again.
    btnClose->onTap(&popUp, [&popUp] { popUp.removeFromParent(); });
}

FontOptions headingFormat(double size) {
    return {.size = size, .colour = 0xFFAE00, .bold = true, .align = Align::Centre};
}

}  // namespace

void CardSchoolCheckPopup::initialize() {
    setSize(900, 305);
    title = add(label(headingFormat(32)), 0, 20, 900);
    countLabel = add(paragraph({.size = 20, .bold = true, .align = Align::Centre}), 0, 66, 900);
    cardList = add(createCardRow(EntryAlign::Centre), 75, 102, 750, 192);
    cardList->setName("seriesCards");
    addCloseButton(*this);
}

void CardSchoolCheckPopup::setData(const Value& series, Ref<ListCollection> cards) {
    title->setText(seriesOf(series)->name);
    countLabel->setText(cardCountText(series, "#FFFFFF"));
    // Replaces the empty collection from createCardRow() with the one that the page holds.
    cardList->setDataProvider(std::move(cards));
    cardList->scrollToStart(0.2);
}

// Rewards ---------------------------------------------------------------------------------------------------

CardSchoolGiftsPopup::CardSchoolGiftsPopup(const CardSchoolModel& schoolModel)
    : rewardContents{schoolModel.cardSchoolGiftsCollection75, schoolModel.cardSchoolGiftsCollection100} {
}

void CardSchoolGiftsPopup::initialize() {
    setSize(750, 400);
    title = add(label(headingFormat(30), text("cardSchool_jikajiangli")), 0, 24, 750);
    rewardList = add(
        make<List>(cells<CardSchoolGiftsItemRenderer>(), Row{.gap = 26, .horizontal = EntryAlign::Centre}), 0,
        46, 750, 194);
    rewardList->setScrollBarsVisible(false);
    progressBar = add(make<ProgressBar>(), 135, 286, 480, 25);
    percentLabel = add(make<CustomLabel>("", true));
    percentLabel->setBitmapTextFormat(22);
    for (std::size_t i = 0; i < chests.size(); ++i) {
        // Places each chest where the bar ends at its rate. The bar starts at 135 and is 480 wide,
        // so 75 % lies at 135 + 360 = 495 and 100 % at 615. The label is 110 wide and starts 55
        // further left, which centres it on this point.
        const double x = progressBar->x() + progressBar->width() * REWARDS[i].rate / 100;
        const FontOptions format{
            .size = 18, .colour = REWARDS[i].colour, .bold = true, .align = Align::Centre};
        chests[i] = add(picture("school/chest-close", "modulesUI3"), x - 24, 216);
        add(label(format, std::to_string(REWARDS[i].rate) + "%" + text("cardSchool_jiangli")), x - 55, 261,
            110);
    }
    btnClaim = add(button("red48", text("cardSchool_linqujiangli")), 300, 322, 150, 58)->onTap(this, [this] {
        dispatch("giveGiftRequset");
    });
    btnClaim->setName("claim");
    // Stays disabled until setCanGetData() finds a reward that can be claimed.
    btnClaim->setEnabled(false);
    addCloseButton(*this);
}

void CardSchoolGiftsPopup::setProgress(const Value& series) {
    shownSeries = series;
    progressBar->setValue(series["type_rate"].toInt() / 100.0);
    percentLabel->setText(std::to_string(series["type_rate"].toInt()) + "%");
    // The new text can have another width, so the label must settle its size before it is centred
    // on the bar.
    percentLabel->validate();
    centreOn(percentLabel, progressBar->bounds().centre());
}

void CardSchoolGiftsPopup::setCanGetData(const Value& rewards) {
    const auto isClaimed = [&](std::size_t reward) {
        return rewards[reward]["can_get"].toInt() == CardSetCmd::SCHOOL_REWARD_CLAIMED;
    };
    const int rate = shownSeries["type_rate"].toInt();
    // Goes on to the second reward only when the first is both reached and claimed. At a rate of
    // 80 with the first one unclaimed, this gives 0 and the button is enabled. Once it is claimed,
    // this gives 1, and the button is disabled because 80 is below 100.
    const std::size_t nextReward = rate >= REWARDS[0].rate && isClaimed(0) ? 1 : 0;
    const bool isReached = rate >= REWARDS[nextReward].rate;
    title->setText(seriesOf(shownSeries)->name + text("cardSchool_jiangli"));
    rewardList->setDataProvider(rewardContents[nextReward]);
    btnClaim->setEnabled(isReached && !isClaimed(nextReward));
    // The label for a claimed reward appears only when the shown reward is reached and claimed,
    // for example at 100 with both claimed. A reward that is not reached keeps the normal label on
    // a disabled button.
    btnClaim->setLabel(
        text(isReached && isClaimed(nextReward) ? "cardSchool_yilingqu" : "cardSchool_linqujiangli"));
    // The chests show the state of both rewards, whichever of them is listed above.
    for (std::size_t i = 0; i < chests.size(); ++i)
        chests[i]->setTexture(
            texture(isClaimed(i) ? "school/chest-open" : "school/chest-close", "modulesUI3"));
}

}  // namespace game::cardSchool
