#include "game/modules/cardSchool/items/SchoolCells.h"

#include "engine/core/Event.h"
#include "game/controls/ControlsEvent.h"
#include "game/controls/cards/CardTip.h"
#include "game/manager/DataManager.h"

namespace game::cardSchool {

namespace {

constexpr const char* GREEN = "#60FF00";

const char* colourOfRate(int rate) {
    return rate < 50     ? "#00A2FF"
           : rate < 80   ? "#F842FF"
           : rate < 100  ? "#FF9C00"
           : rate == 100 ? "#FF0000"
                         : GREEN;
}

std::string emblemOf(int series) {
    static const std::map<int, int> BORROWED{{102, 11}, {106, 1}, {107, 2}, {108, 10}};
    const auto other = BORROWED.find(series);
    return "school/type_" + std::to_string(other == BORROWED.end() ? series : other->second);
}

}  // namespace

Ref<CardSchoolData> seriesOf(const Value& entry) {
    const auto row = DataManager::cardSchoolMap.find(entry["type_id"].toInt());
    return row == DataManager::cardSchoolMap.end() ? make<CardSchoolData>() : row->second;
}

Value aboutSeries(const Value& entry) {
    return Value::object({{"ser_id", entry["type_id"]}});
}

std::string countOf(const Value& entry, std::string_view enough) {
    const int owned = entry["my_num"].toInt(), needed = entry["ser_num"].toInt();
    return coloured(owned < needed ? "#FF0000" : enough, std::to_string(owned)) + "/" +
           coloured(enough, std::to_string(needed));
}

// A series --------------------------------------------------------------------------------------------------

void CardSchoolItemRenderer::initialize() {
    setSize(135, 215);
    add(panel(Panel::PANEL_EIGHTTEEN), 0, 22, 135, 193);
    frame = add(panel(Panel::PANEL_TWENTYTWO), 0, 22, 135, 193);
    shine = add(picture("pay/pay_item_shine", "modulesUI2"), -5, 40, 145, 145);
    title = add(label({.size = 20, .bold = true, .align = Align::Centre}), 0, 34, 135);
    emblem = add(make<Image>(), 22, 66);
    bar = add(make<ProgressBar>(), 5, 160, 125, 20);
    completion = add(paragraph({.size = 18, .bold = true, .align = Align::Centre}), 0, 183, 135);
    on("touch", this, [this](Event& event) {
        if (const Touch& touch = Touch::of(event); touch.endedOver(*this) && !touch.isLostTo(this))
            bubble("getSerListRequest", aboutSeries(data()));
    });
}

void CardSchoolItemRenderer::commitData() {
    const auto series = seriesOf(data());
    const int rate = data()["type_rate"].toInt();
    title->setText(series->name);
    emblem->setTexture(series->id ? texture(emblemOf(series->id), "modulesUI3") : nullptr);
    bar->setValue(rate / 100.0);
    completion->setText(
        text("cardSchool_wancheng", coloured(colourOfRate(rate), std::to_string(rate) + "%")));
}

void CardSchoolItemRenderer::draw() {
    BaseListItemRenderer::draw();
    setAllVisible(isSelected(), frame, shine);
}

// A card ----------------------------------------------------------------------------------------------------

void CardSchoolCardRenderer::initialize() {
    setSize(104, 170);
    tile = add(make<TapCardItemRenderer>());
    tile->on(ControlsEvent::TAP, this, [](Event& event) { CardTip::show(event.data); });
    count = add(paragraph({.size = 18, .bold = true, .align = Align::Centre}), 0, 145, 104);
}

void CardSchoolCardRenderer::commitData() {
    tile->setData(DataManager::getCardByID(data()["cid"].toInt()));
    count->setText(countOf(data(), GREEN));
}

Ref<List> cardRow(Side along) {
    auto row = make<List>(cells<CardSchoolCardRenderer>(), Row{.gap = 20, .along = along});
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

void CardSchoolGiftsItemRenderer::commitData() {
    BaseAwardItemRenderer::commitData();
    if (lblTips->text().empty())
        return;
    lblTips->setText("×" + std::to_string(dataVO()->num));
    centre(lblTips.get());
}

Ref<BaseAwardData> CardSchoolGiftsItemRenderer::dataVO() const {
    static const std::map<int, const char*> CODES{{1, "S"}, {2, "card"}, {3, "item"}, {4, "G"}};
    const auto code = CODES.find(data()["award_type"].toInt());
    const auto award = make<BaseAwardData>();
    award->type = code == CODES.end() ? "" : code->second;
    award->id = data()["award_id"].toInt();
    award->num = award->type == "S" || award->type == "G" ? award->id : 1;
    return award;
}

}  // namespace game::cardSchool
