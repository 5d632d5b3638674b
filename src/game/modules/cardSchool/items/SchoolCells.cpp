/*
 * Draws the cells for series, cards, decks and rewards, and turns a raw entry into the record,
 * request data or count text that the pages use too. Entries hold ids and numbers, while names and
 * pictures are looked up in the tables of DataManager. The series cell and the card cell build
 * their controls in initialize() and refill them in commitData() for each new entry. A tap on a
 * series changes nothing in the cell itself: it bubbles a request for that series.
 */
#include "game/modules/cardSchool/items/SchoolCells.h"

#include "engine/core/Event.h"
#include "game/controls/ControlsEvent.h"
#include "game/controls/cards/CardTip.h"
#include "game/manager/DataManager.h"
#include "game/net/cmd/CardSetCmd.h"

namespace game::cardSchool {

namespace {

constexpr const char* GREEN = "#60FF00";

// Each bound belongs to the next colour: 49 is blue, 50 is purple, 80 is orange, and only exactly
// 100 is red. GREEN is left for rates above 100.
const char* colourOfRate(int rate) {
    return rate < 50     ? "#00A2FF"
           : rate < 80   ? "#F842FF"
           : rate < 100  ? "#FF9C00"
           : rate == 100 ? "#FF0000"
                         : GREEN;
}

// Emblems are numbered by series id, except for the four series in the map: 106 gives
// "school/type_1", but 103 gives "school/type_103".
std::string emblemOf(int series) {
    static const std::map<int, int> EMBLEM_OF_SERIES{{102, 11}, {106, 1}, {107, 2}, {108, 10}};
    const auto emblem = EMBLEM_OF_SERIES.find(series);
    return "school/type_" + std::to_string(emblem == EMBLEM_OF_SERIES.end() ? series : emblem->second);
}

}  // namespace

// An unknown id gives a new empty record and not null, so callers read its fields without a check.
Ref<CardSchoolData> seriesOf(const Value& entry) {
    const auto row = DataManager::cardSchoolMap.find(entry["type_id"].toInt());
    return row == DataManager::cardSchoolMap.end() ? make<CardSchoolData>() : row->second;
}

Value seriesRequestData(const Value& entry) {
    return {{"ser_id", entry["type_id"]}};
}

// Owning exactly the needed number counts as enough: 2 of 2 shows both numbers in enoughColour, 1
// of 2 shows a red 1.
std::string cardCountText(const Value& entry, std::string_view enoughColour) {
    const int owned = entry["my_num"].toInt(), needed = entry["ser_num"].toInt();
    return coloured(owned < needed ? "#FF0000" : enoughColour, std::to_string(owned)) + "/" +
           coloured(enoughColour, std::to_string(needed));
}

// A series --------------------------------------------------------------------------------------------------

void CardSchoolItemRenderer::initialize() {
    setSize(135, 215);
    add(panel(Panel::PANEL_EIGHTTEEN), 0, 22, 135, 193);
    selectionFrame = add(panel(Panel::PANEL_TWENTYTWO), 0, 22, 135, 193);
    selectionLight = add(picture("pay/pay_item_shine", "modulesUI2"), -5, 40, 145, 145);
    title = add(label({.size = 20, .bold = true, .align = Align::Centre}), 0, 34, 135);
    emblem = add(make<Image>(), 22, 66);
    progressBar = add(make<ProgressBar>(), 5, 160, 125, 20);
    completion = add(paragraph({.size = 18, .bold = true, .align = Align::Centre}), 0, 183, 135);
    // Listens to the touch and not to the list's selection, so a tap on the series that is already
    // selected requests it again. A touch that another object has claimed is ignored.
    on("touch", this, [this](Event& event) {
        if (const Touch& touch = Touch::of(event);
            touch.endedOver(*this) && !touch.isClaimedByOtherThan(this))
            bubble("getSerListRequest", seriesRequestData(data()));
    });
}

void CardSchoolItemRenderer::commitData() {
    const auto series = seriesOf(data());
    const int rate = data()["type_rate"].toInt();
    title->setText(series->name);
    // A record with id 0 has no emblem. The nullptr also removes the picture of the entry that the
    // cell showed before.
    emblem->setTexture(series->id ? texture(emblemOf(series->id), "modulesUI3") : nullptr);
    // The bar takes a fraction, so 45 becomes 0.45. With a plain 100, integer division would give
    // 0 for every rate below 100.
    progressBar->setValue(rate / 100.0);
    completion->setText(
        text("cardSchool_wancheng", coloured(colourOfRate(rate), std::to_string(rate) + "%")));
}

// The selection can change while the data stays the same, so the frame and the light are updated
// here and not in commitData().
void CardSchoolItemRenderer::draw() {
    BaseListItemRenderer::draw();
    setAllVisible(isSelected(), selectionFrame, selectionLight);
}

// A card ----------------------------------------------------------------------------------------------------

void CardSchoolCardRenderer::initialize() {
    setSize(104, 170);
    cardFace = add(make<TapCardItemRenderer>());
    cardFace->on(ControlsEvent::TAP, this, [](Event& event) { CardTip::show(event.data); });
    countLabel = add(paragraph({.size = 18, .bold = true, .align = Align::Centre}), 0, 145, 104);
}

void CardSchoolCardRenderer::commitData() {
    cardFace->setData(DataManager::getCardByID(data()["cid"].toInt()));
    countLabel->setText(cardCountText(data(), GREEN));
}

// The row starts with an empty collection of its own, because CardSchoolActionWin::setData() fills
// the existing collection instead of setting a new one.
Ref<List> createCardRow(EntryAlign alignment) {
    auto row = make<List>(cells<CardSchoolCardRenderer>(), Row{.gap = 20, .horizontal = alignment});
    row->setSelectable(false);
    row->setScrollBarsVisible(false);
    row->setDataProvider(make<ListCollection>());
    return row;
}

// Decks and rewards -----------------------------------------------------------------------------------------

void CardSchoolActionItemRenderer::createCustomLabel() {
    TaskListItemRenderer::createCustomLabel();
    lblTaskName->validate();
    lblTaskName->setFormat(textFormat(24, 0xFFE4AB, true));
}

// The base class fills the cell first. A caption that it leaves empty stays empty; any other is
// replaced by the amount, such as "×500", and centred again because its width has changed.
void CardSchoolGiftsItemRenderer::commitData() {
    BaseAwardItemRenderer::commitData();
    if (lblCaption->text().empty())
        return;
    lblCaption->setText("×" + std::to_string(dataVO()->num));
    centreHorizontally(lblCaption.get());
}

Ref<BaseAwardData> CardSchoolGiftsItemRenderer::dataVO() const {
    static const std::map<int, const char*> REWARD_TYPES{{CardSetCmd::SILVER_REWARD, "S"},
                                                         {CardSetCmd::CARD_REWARD, "card"},
                                                         {CardSetCmd::ITEM_REWARD, "item"},
                                                         {CardSetCmd::GOLD_REWARD, "G"}};
    // A reward type that is not in the map gets an empty type and the number 1.
    const auto rewardType = REWARD_TYPES.find(data()["award_type"].toInt());
    const auto award = make<BaseAwardData>();
    award->type = rewardType == REWARD_TYPES.end() ? "" : rewardType->second;
    award->id = data()["award_id"].toInt();
    // For silver with `award_id` 500 the number is 500. For a card with `award_id` 500, this is
    // the card's id and the number is 1.
    award->num = award->type == "S" || award->type == "G" ? award->id : 1;
    return award;
}

}  // namespace game::cardSchool
