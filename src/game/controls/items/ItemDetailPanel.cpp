/*
 * Lays out and fills the panels that describe an item or a piece of equipment. The base class
 * builds and fills the shared rows; each subclass calls the base method first and then adds its
 * own lower block. New data only marks the panel as invalid, and the next draw calls commitData,
 * which can therefore rely on an item being present. Numbers from the item become language keys
 * through the tables here, and unknown numbers become empty text.
 */
#include "game/controls/items/ItemDetailPanel.h"

#include "engine/text/Characters.h"
#include "game/controls/Create.h"
#include "game/controls/Ink.h"
#include "game/manager/DataManager.h"
#include "game/records/common/UserData.h"

namespace game {

namespace {

constexpr Colour TEXT_COLOUR = 0xF2D7AC;

// The colour of the hint that is the same for all items. It is darker than the texts about the item.
constexpr Colour HINT_COLOUR = 0xC7A87C;

// The index is item_type, so type 0 gives "item_1". The tables below differ: there, index 0 is an
// empty key.
constexpr const char* TYPE_KEYS[] = {"item_1", "item_2", "item_3", "item_4", "item_5",
                                     "item_6", "item_7", "item_8", "item_9"};
constexpr const char* QUALITY_KEYS[] = {"",          "quality_1", "quality_2", "quality_3",
                                        "quality_4", "quality_5", "quality_6"};
constexpr const char* EQUIP_TYPE[] = {"",       "toukui", "hujia",  "pijian",    "wuqi",   "tuijia",
                                      "hushou", "xiezi",  "jiezhi", "xianglian", "chibang"};
/// The language keys of the attributes. The index is the attribute's code in the table for strengthening.
constexpr const char* ATTRIBUTE_KEYS[] = {"", "hp", "gongji", "baoji", "gedang", "mingzhong", "renxing"};
// The index of "chibang", the last entry of EQUIP_TYPE. typeText also uses it as the upper limit
// for slots.
constexpr int WINGS = 10;

/// Returns an element of the list, or "" if the index is too large or negative. The server's tables may
/// contain numbers that the client does not know.
template <std::size_t SIZE>
std::string_view elementAt(const char* const (&list)[SIZE], int index) {
    return index >= 0 && index < static_cast<int>(SIZE) ? list[index] : "";
}

// A quality outside 0 to 6 takes the nearest colour, so 9 counts as 6. The parse starts after the
// "#": "#FF0000" becomes 0xFF0000.
Colour nameColour(int quality) {
    const char* const htmlColour = BaseItemDetailPanel::QUALITY_COLOR[std::clamp(quality, 0, 6)];
    return readableOnLeather(static_cast<Colour>(std::strtoul(htmlColour + 1, nullptr, 16)));
}

std::string textOrEmpty(std::string_view key) {
    return key.empty() ? "" : text(key);
}

// The positions of the texts. They stand in three blocks on the inner panel.
constexpr double LEFT_COLUMN = 40, RIGHT_COLUMN = 290, PANEL_TOP = 45;
// With PANEL_TOP at 45, these are 158, 193 and 242.
constexpr double FIRST_ROW = PANEL_TOP + 113, SECOND_ROW = FIRST_ROW + 35, LOWER_BLOCK = PANEL_TOP + 197;

}  // namespace

BaseItemDetailPanel::BaseItemDetailPanel() : Popup(POPUP_TWO) {
}

void BaseItemDetailPanel::initialize() {
    Popup::initialize();
    setSize(540, 490);
    bgPanel = add(panel("panel_three"), 25, PANEL_TOP, 490, 330);
    add(picture("unlock-bg", "sceneIcons"), LEFT_COLUMN, PANEL_TOP + 12);
    imgIcon = add(make<Image>(), LEFT_COLUMN + 7, PANEL_TOP + 19);
    lblName = addLine(LEFT_COLUMN + 95, PANEL_TOP + 15);
    lblName->setWidth(227);
    lblQuality = addLine(LEFT_COLUMN + 330, PANEL_TOP + 15);
    btnSource = add(make<SourceButton>(), LEFT_COLUMN + 95, PANEL_TOP + 54);
    add(label(18, HINT_COLOUR, text("tower_doubleClickTip")), LEFT_COLUMN + 132, PANEL_TOP + 62);
    upperSeparator = add(picture("copy/light-line", "modulesUI"), 25, FIRST_ROW - 10, 490, 5);
    lblType = addLine(LEFT_COLUMN, FIRST_ROW);
    lblUseLevel = addLine(RIGHT_COLUMN, FIRST_ROW);
    lblSellPrice = addLine(LEFT_COLUMN, SECOND_ROW);
    lblCountOrLevel = addLine(RIGHT_COLUMN, SECOND_ROW);
    lowerSeparator = add(picture("copy/light-line", "modulesUI"), 25, LOWER_BLOCK - 10, 490, 5);
    // Children added later lie above earlier ones, so the close button is raised after all the
    // content is in place.
    bringToFront(closeButton());
}

Ref<CustomLabel> BaseItemDetailPanel::addLine(double x, double y) {
    auto lineLabel = add(label(24, TEXT_COLOUR), x, y);
    lineLabel->setMarkup(true);
    return lineLabel;
}

std::string BaseItemDetailPanel::withTitle(std::string_view key, std::string_view valueText) {
    return text(key) + "：" + std::string(valueText);
}

Value BaseItemDetailPanel::optionalField(std::string_view field) const {
    return data_[field];
}

void BaseItemDetailPanel::draw() {
    Popup::draw();
    // The data may be none, for example after ItemTip::close(). Then the old texts stay and
    // commitData is not called.
    if (isInvalid(Flag::Data) && item())
        commitData();
}

void BaseItemDetailPanel::commitData() {
    const auto itemData = item();
    imgIcon->setTexture(texture(itemData->item_img, "items"));
    lblName->setText(coloured(nameColour(itemData->quality), itemData->item_name));
    btnSource->setSources(itemData->source);
    lblQuality->setText(withTitle("pinzhi", textOrEmpty(elementAt(QUALITY_KEYS, itemData->quality))));
    lblSellPrice->setText(withTitle("chushoujiage", std::to_string(itemData->sell_price)));
    const std::string level = std::to_string(itemData->use_level);
    // A required level above the player's own is coloured with Ink::BAD; an equal level is not.
    const bool isTooHigh = itemData->use_level > DataManager::userData->level;
    lblUseLevel->setText(withTitle("shiyongdengji", isTooHigh ? coloured(Ink::BAD, level) : level));
}

// Items --------------------------------------------------------------------------------------------------

void ItemDetailPanel::initialize() {
    BaseItemDetailPanel::initialize();
    lblDescTitle = addLine(LEFT_COLUMN, LOWER_BLOCK);
    lblDescTitle->setText(withTitle("shuoming", ""));
    // The title's width is needed on the next line, and it is only up to date once the label is
    // validated. The description starts right after the title, and both together are 450 wide.
    lblDescTitle->validate();
    lblDesc = addLine(LEFT_COLUMN + lblDescTitle->width(), LOWER_BLOCK);
    lblDesc->setWrap(true);
    lblDesc->setWidth(450 - lblDescTitle->width());
}

void ItemDetailPanel::commitData() {
    BaseItemDetailPanel::commitData();
    lblType->setText(withTitle("leixing", textOrEmpty(elementAt(TYPE_KEYS, item()->item_type))));
    // A reward with a random quantity has no number yet.
    const int count = optionalField("num").toInt();
    lblCountOrLevel->setText(count > 0 ? withTitle("shuliang", std::to_string(count)) : "");
    lblDesc->setText(item()->desc);
}

// Equipment ----------------------------------------------------------------------------------------------

void EquipDetailPanel::initialize() {
    BaseItemDetailPanel::initialize();
    lblDurable = addLine(LEFT_COLUMN, LOWER_BLOCK);
    lblAttribute = addLine(LEFT_COLUMN, LOWER_BLOCK);
    lblAttribute->setText(withTitle("shuxing", ""));
    // The width must be up to date before the next label is placed beside this one.
    lblAttribute->validate();
    lblAttributeDesc = addLine(LEFT_COLUMN + lblAttribute->width(), LOWER_BLOCK);
    lblAttributeDesc->setWrap(true);
    lblAttributeDesc->setWidth(220);
}

void EquipDetailPanel::commitData() {
    BaseItemDetailPanel::commitData();
    lblType->setText(withTitle("leixing", typeText()));
    lblCountOrLevel->setText(strengthText());
    lblAttributeDesc->setText(attributeText());

    // Only wings show their durability, and only if the item has the field. That line then takes
    // the top of the block and moves the attributes 35 down, from 242 to 277.
    const Value durable = item()->equip_type == WINGS ? optionalField("durable") : Value();
    lblDurable->setText(durable.isNone() ? "" : withTitle("naijiudu", durable.toText()));
    const double attributeY = durable.isNone() ? LOWER_BLOCK : LOWER_BLOCK + 35;
    lblAttribute->setY(attributeY);
    lblAttributeDesc->setY(attributeY);
}

std::string EquipDetailPanel::typeText() const {
    const int slot = item()->equip_type;
    // Slots up to 10 are named by EQUIP_TYPE, where 0 or a negative slot gives an empty text. A
    // higher slot falls back to the item type.
    return textOrEmpty(slot <= WINGS ? elementAt(EQUIP_TYPE, slot) : elementAt(TYPE_KEYS, item()->item_type));
}

std::string EquipDetailPanel::strengthText() const {
    if (item()->max_lv <= 0)
        return "不可强化";
    const Value level = optionalField("intensifyLv");
    // Level 3 with a maximum of 10 gives "3/10" after the title. Without the field, the line stays
    // empty.
    return level.isNone() ? "" : withTitle("qianghua", level.toText() + "/" + std::to_string(item()->max_lv));
}

std::string EquipDetailPanel::attributeText() const {
    const int id = item()->item_id;
    const std::string codes = DataManager::getItemStrengthDesc(id);
    const std::string increase =
        DataManager::getItemStrengthDescIncrease(id, optionalField("intensifyLv").toInt());
    const auto nameOf = [](const std::string& code) {
        return textOrEmpty(elementAt(ATTRIBUTE_KEYS, Value(code).toInt()));
    };
    if (codes.empty())
        return {};
    // One or two characters are taken as a single code, and its increase is used as it stands.
    // Code "3" with the increase "5" gives the text for "baoji" followed by "+5".
    if (codes.size() <= 2) {
        const std::string name = nameOf(codes);
        return (name.empty() ? " " : name) + "+" + increase;
    }
    const auto kinds = split(codes, ','), values = split(increase, ',');
    std::string result = " ";
    // Pairs each code with the increase at the same position and stops at the end of the shorter
    // list. An unknown code is skipped together with its value, so "1,9,2" with "10,20,30" shows
    // +10 for "hp" and +30 for "gongji".
    for (std::size_t i = 0; i < kinds.size() && i < values.size(); ++i)
        if (const std::string name = nameOf(kinds[i]); !name.empty())
            result += name + "+" + values[i] + "   ";
    return result;
}

}  // namespace game
