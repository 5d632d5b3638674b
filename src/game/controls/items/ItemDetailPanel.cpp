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

constexpr const char* TYPE[] = {"item_1", "item_2", "item_3", "item_4", "item_5",
                                "item_6", "item_7", "item_8", "item_9"};
constexpr const char* QUALITY[] = {"",          "quality_1", "quality_2", "quality_3",
                                   "quality_4", "quality_5", "quality_6"};
constexpr const char* EQUIP_TYPE[] = {"",       "toukui", "hujia",  "pijian",    "wuqi",   "tuijia",
                                      "hushou", "xiezi",  "jiezhi", "xianglian", "chibang"};
/// The language keys of the attributes. The index is the attribute's code in the table for strengthening.
constexpr const char* ATTRIBUTE[] = {"", "hp", "gongji", "baoji", "gedang", "mingzhong", "renxing"};
constexpr int WINGS = 10;

/// Returns an element of the list, or "" if the index is too large or negative. The server's tables may
/// contain numbers that the client does not know.
template <std::size_t SIZE>
std::string_view pick(const char* const (&list)[SIZE], int index) {
    return index >= 0 && index < static_cast<int>(SIZE) ? list[index] : "";
}

Colour nameColour(int quality) {
    const char* const web = BaseItemDetailPanel::QUALITY_COLOR[std::clamp(quality, 0, 6)];
    return onLeather(static_cast<Colour>(std::strtoul(web + 1, nullptr, 16)));
}

std::string words(std::string_view key) {
    return key.empty() ? "" : text(key);
}

// The positions of the texts. They stand in three blocks on the inner panel.
constexpr double LEFT = 40, RIGHT = 290, TOP = 45;
constexpr double FIRST_ROW = TOP + 113, SECOND_ROW = FIRST_ROW + 35, LOWER_BLOCK = TOP + 197;

}  // namespace

BaseItemDetailPanel::BaseItemDetailPanel() : Popup(POPUP_TWO) {
}

void BaseItemDetailPanel::initialize() {
    Popup::initialize();
    setSize(540, 490);
    bgPanel = add(panel("panel_three"), 25, TOP, 490, 330);
    add(picture("unlock-bg", "sceneIcons"), LEFT, TOP + 12);
    imgIcon = add(make<Image>(), LEFT + 7, TOP + 19);
    lblName = line(LEFT + 95, TOP + 15);
    lblQuality = line(LEFT + 330, TOP + 15);
    btnWarn = add(make<SourceButton>(), LEFT + 95, TOP + 54);
    add(label(18, HINT_COLOUR, text("tower_doubleClickTip")), LEFT + 132, TOP + 62);
    imgLight = add(picture("copy/light-line", "modulesUI"), 25, FIRST_ROW - 10, 490, 5);
    lblType = line(LEFT, FIRST_ROW);
    lblUseLevel = line(RIGHT, FIRST_ROW);
    lblSellPrice = line(LEFT, SECOND_ROW);
    lblNum = line(RIGHT, SECOND_ROW);
    imgLight2 = add(picture("copy/light-line", "modulesUI"), 25, LOWER_BLOCK - 10, 490, 5);
    bringToFront(closeButton());
}

Ref<CustomLabel> BaseItemDetailPanel::line(double x, double y) {
    auto words = add(label(24, TEXT_COLOUR), x, y);
    words->setMarkup(true);
    return words;
}

std::string BaseItemDetailPanel::titled(std::string_view key, std::string_view words) {
    return text(key) + "：" + std::string(words);
}

Value BaseItemDetailPanel::optional(std::string_view field) const {
    return shown[field];
}

void BaseItemDetailPanel::draw() {
    Popup::draw();
    if (isInvalid(Flag::Data) && item())
        commitData();
}

void BaseItemDetailPanel::commitData() {
    const auto shown = item();
    imgIcon->setTexture(texture(shown->item_img, "items"));
    lblName->setText(coloured(nameColour(shown->quality), shown->item_name));
    btnWarn->setWays(shown->source);
    lblQuality->setText(titled("pinzhi", words(pick(QUALITY, shown->quality))));
    lblSellPrice->setText(titled("chushoujiage", std::to_string(shown->sell_price)));
    const std::string level = std::to_string(shown->use_level);
    const bool isTooHigh = shown->use_level > DataManager::userData->level;
    lblUseLevel->setText(titled("shiyongdengji", isTooHigh ? coloured(Ink::BAD, level) : level));
}

// Items --------------------------------------------------------------------------------------------------

void ItemDetailPanel::initialize() {
    BaseItemDetailPanel::initialize();
    lblDescTitle = line(LEFT, LOWER_BLOCK);
    lblDescTitle->setText(titled("shuoming", ""));
    lblDescTitle->validate();
    lblDesc = line(LEFT + lblDescTitle->width(), LOWER_BLOCK);
    lblDesc->setWrap(true);
    lblDesc->setWidth(450 - lblDescTitle->width());
}

void ItemDetailPanel::commitData() {
    BaseItemDetailPanel::commitData();
    lblType->setText(titled("leixing", words(pick(TYPE, item()->item_type))));
    // A reward with a random quantity has no number yet.
    const int count = optional("num").toInt();
    lblNum->setText(count > 0 ? titled("shuliang", std::to_string(count)) : "");
    lblDesc->setText(item()->desc);
}

// Equipment ----------------------------------------------------------------------------------------------

void EquipDetailPanel::initialize() {
    BaseItemDetailPanel::initialize();
    lblDurable = line(LEFT, LOWER_BLOCK);
    lblAttribute = line(LEFT, LOWER_BLOCK);
    lblAttribute->setText(titled("shuxing", ""));
    lblAttribute->validate();
    lblAttributeDesc = line(LEFT + lblAttribute->width(), LOWER_BLOCK);
    lblAttributeDesc->setWrap(true);
    lblAttributeDesc->setWidth(220);
}

void EquipDetailPanel::commitData() {
    BaseItemDetailPanel::commitData();
    lblType->setText(titled("leixing", typeText()));
    lblNum->setText(strengthText());
    lblAttributeDesc->setText(attributeText());

    const Value durable = item()->equip_type == WINGS ? optional("durable") : Value();
    lblDurable->setText(durable.isNone() ? "" : titled("naijiudu", durable.toText()));
    const double below = durable.isNone() ? LOWER_BLOCK : LOWER_BLOCK + 35;
    lblAttribute->setY(below);
    lblAttributeDesc->setY(below);
}

std::string EquipDetailPanel::typeText() const {
    const int slot = item()->equip_type;
    return words(slot <= WINGS ? pick(EQUIP_TYPE, slot) : pick(TYPE, item()->item_type));
}

std::string EquipDetailPanel::strengthText() const {
    if (item()->max_lv <= 0)
        return "不可强化";
    const Value level = optional("intensifyLv");
    return level.isNone() ? "" : titled("qianghua", level.toText() + "/" + std::to_string(item()->max_lv));
}

std::string EquipDetailPanel::attributeText() const {
    const int id = item()->item_id;
    const std::string codes = DataManager::getItemStrengthDesc(id);
    const std::string increase =
        DataManager::getItemStrengthDescIncrease(id, optional("intensifyLv").toInt());
    const auto nameOf = [](const std::string& code) { return words(pick(ATTRIBUTE, Value(code).toInt())); };
    if (codes.empty())
        return {};
    if (codes.size() <= 2) {
        const std::string name = nameOf(codes);
        return (name.empty() ? " " : name) + "+" + increase;
    }
    const auto kinds = split(codes, ','), values = split(increase, ',');
    std::string all = " ";
    for (std::size_t i = 0; i < kinds.size() && i < values.size(); ++i)
        if (const std::string name = nameOf(kinds[i]); !name.empty())
            all += name + "+" + values[i] + "   ";
    return all;
}

}  // namespace game
