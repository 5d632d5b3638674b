/*
 * Lets the player browse the series and open the pop-ups about the chosen one. The page fetches
 * nothing itself: it bubbles requests, and the answers come back through its setters.
 * setSerListData() fills the lower part and keeps the series and its cards, because the pop-ups
 * need them later, when the player taps a button. The rewards pop-up reports a claim to this page,
 * which turns it into requests.
 */
#include "game/modules/cardSchool/parts/CardSchoolWin.h"

#include "game/controls/windows/CustomPopUpManager.h"
#include "game/modules/cardSchool/items/SchoolCells.h"

namespace game::cardSchool {

namespace {

constexpr int MAX_STARS = 6;
// Pairs the key of each label with the record's field, from top to bottom. The length must match
// ratingPictures, whose size controls the loops. The same holds for ADVICE and adviceLabels.
constexpr std::pair<const char*, int CardSchoolData::*> RATINGS[] = {
    {"cardSchool_baofa", &CardSchoolData::burst},
    {"cardSchool_shengming", &CardSchoolData::life},
    {"cardSchool_sudu", &CardSchoolData::speed},
    {"cardSchool_fuben", &CardSchoolData::carbon},
    {"cardSchool_jingji", &CardSchoolData::sports}};
constexpr std::pair<const char*, std::string CardSchoolData::*> ADVICE[] = {
    {"cardSchool_youdian", &CardSchoolData::advantage},
    {"cardSchool_quedian", &CardSchoolData::shortcoming},
    {"cardSchool_peihe", &CardSchoolData::cooperate}};

}  // namespace

CardSchoolWin::CardSchoolWin(const CardSchoolModel& schoolModel)
    : rewardsPopup(adopt(make<CardSchoolGiftsPopup>(schoolModel))) {
    rewardsPopup->on("giveGiftRequset", this, &CardSchoolWin::claimReward);
}

void CardSchoolWin::initialize() {
    setSize(900, 560);
    add(panel(Panel::PANEL_SEVENTEEN), 65, 20, 770, 212);
    seriesList = add(make<List>(cells<CardSchoolItemRenderer>(), Row{.gap = 60}), 90, 8, 720, 215);
    seriesList->setName("series");
    seriesList->setScrollBarsVisible(false);
    add(picture("arrow-left", "sceneIcons"), 12, 98);
    add(picture("arrow-right", "sceneIcons"), 844, 98);

    add(panel(Panel::PANEL_TWO), 0, 238, 900, 310);
    title = add(label({.size = 32, .colour = 0xFFAE00, .bold = true, .align = Align::Centre}), 0, 248, 900);
    addCentred(picture("copy/light-line", "modulesUI"), 294);
    add(panel(Panel::PANEL_SEVENTEEN), 40, 310, 235, 150);
    // The rows are 27 apart, so the fifth starts at 319 + 4 * 27 = 427, inside the panel that ends
    // at 460.
    for (std::size_t i = 0; i < ratingPictures.size(); ++i) {
        const FontOptions format{.size = 20, .colour = 0xFFF3B9, .bold = true, .align = Align::Right};
        add(label(format, text(RATINGS[i].first)), 50, 319 + 27.0 * i, 85);
        ratingPictures[i] = add(make<Image>(), 146, 318 + 27.0 * i);
    }
    for (std::size_t i = 0; i < adviceLabels.size(); ++i) {
        add(label("font24_bold", text(ADVICE[i].first)), 300, 320 + 48.0 * i);
        adviceLabels[i] = add(paragraph("font20_bold"), 378, 323 + 48.0 * i, 490);
    }
    add(pictureButton("school/check-detail", {}, {}, "modulesUI3"), 306, 462)
        ->onTap(this, &CardSchoolWin::showCards)
        ->setName("check");
    add(pictureButton("school/gifts", {}, {}, "modulesUI3"), 522, 462)
        ->onTap(this, &CardSchoolWin::showRewards)
        ->setName("gifts");
}

// Sends the same request as a tap on a series cell, for callers that have only the id.
void CardSchoolWin::setPutCardInBtnEnable(int id) {
    bubble("getSerListRequest", {{"ser_id", id}});
}

// Moves only the mark in the list. The lower part follows setSerListData(), not the selection.
void CardSchoolWin::setCollegeListScr() {
    seriesList->setSelectedIndex(0);
    seriesList->scrollToStart(0.2);
}

void CardSchoolWin::setSerListData(Ref<ListCollection> cards, const Value& series) {
    shownSeries = series;
    shownCards = std::move(cards);
    const auto record = seriesOf(series);
    title->setText(record->name);
    for (std::size_t i = 0; i < ratingPictures.size(); ++i) {
        // A rating of 8 shows "star6", and one of 0 or less shows no picture. The nullptr also
        // removes the stars of the previous series.
        const int rating = std::min((*record).*RATINGS[i].second, MAX_STARS);
        ratingPictures[i]->setTexture(rating > 0 ? texture("star" + std::to_string(rating), "cardParts")
                                                 : nullptr);
    }
    for (std::size_t i = 0; i < adviceLabels.size(); ++i)
        adviceLabels[i]->setText((*record).*ADVICE[i].second);
}

void CardSchoolWin::showCards() {
    // The pop-up must be shown before it gets data, because setData() writes to controls that are
    // created by then. If no series has arrived yet, it opens without cards.
    CustomPopUpManager::show(cardsPopup.get());
    if (shownCards)
        cardsPopup->setData(shownSeries, shownCards);
}

void CardSchoolWin::showRewards() {
    // Without a series there is no progress to show and no id to request.
    if (shownSeries.isNone())
        return;
    CustomPopUpManager::show(rewardsPopup.get());
    // The progress must be set before the answer to the request arrives, because setCanGetData()
    // combines the answer with the series that is stored here.
    rewardsPopup->setProgress(shownSeries);
    bubble("getCollegeAwardInfoRequest", seriesRequestData(shownSeries));
}

// The second request fetches the state after the claim, so it must follow the first. With its
// answer the pop-up can go on from the reward for 75 % to the one for 100 %.
void CardSchoolWin::claimReward() {
    bubble("getCollegeAwardRequest", seriesRequestData(shownSeries));
    bubble("getCollegeAwardInfoRequest", seriesRequestData(shownSeries));
}

}  // namespace game::cardSchool
