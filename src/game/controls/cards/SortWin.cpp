/*
 * Lets the player choose up to three keys for sorting cards, in order of priority. The lists
 * depend on each other: a choice in one replaces the choices of the later ones, so that a value
 * can't be chosen twice. When the pop-up comes onto the stage, showSaved() fills the lists from
 * the settings, and nothing is stored until confirm() runs. Since shortened lists shift their
 * indexes, choices are mostly recognised by their text.
 */
#include "game/controls/cards/SortWin.h"

#include <algorithm>

#include "game/controls/Create.h"
#include "game/manager/DataManager.h"
#include "game/manager/ModuleManager.h"
#include "game/records/common/SettingData.h"
#include "game/records/common/UserData.h"

namespace game {

namespace {

// Choice 0 is the default. The others form pairs, two directions for each value: 1 and 2 belong to
// value 1, 3 and 4 to value 2, 5 and 6 to value 3.
constexpr int CHOICE_COUNT = 7;
constexpr int QUALITY_FROM_HIGH = 3, GRADE_FROM_HIGH = 5;
/// At this level, the pop-up suggests a good order instead of the saved one.
constexpr int SUGGESTION_LEVEL = 16;

std::string choiceText(int number) {
    return text("setting_" + std::to_string(number));
}

}  // namespace

SortWin::SortWin() {
    setIsHasCloseButton(false);
    // Runs at each opening, so choices that were cancelled don't come back.
    on("addedToStage", this, &SortWin::showSaved);
}

void SortWin::initialize() {
    Popup::initialize();
    setSize(590, 405);
    addCentred(picture("paixutiaojian", "wordart"), 30);
    add(paragraph({.size = 20, .colour = 0xFFE9A8},
                  "说明：点击相应的优先级按钮可自由设置卡牌排序的优先级类型。"),
        45, 92, 500);
    for (int i = 0; i < 3; ++i) {
        const double x = 35 + i * 178;
        add(label({.size = 22, .colour = 0xFFD700, .bold = true}, std::to_string(i + 1)), x + 76, 170);
        pickers[i] = add(make<PickerList>(), x, 204, 164, 52);
        pickers[i]->setName("key" + std::to_string(i + 1));
    }
    // No list depends on the third one, so it needs no listener.
    pickers[0]->on("change", this, &SortWin::onFirst);
    pickers[1]->on("change", this, &SortWin::onSecond);

    add(button(CustomButton::YELLOW40, "恢复默认"), 45, 310, 150, 54)->onTap(this, &SortWin::restoreDefaults);
    add(button(CustomButton::BLUE40, "取消"), 220, 310, 150, 54)->onTap(this, &SortWin::onTapClose);
    add(button(CustomButton::RED40, "确认"), 395, 310, 150, 54)->onTap(this, &SortWin::confirm);
}

// Choices -------------------------------------------------------------------------------------------------

SortWin::SortValue SortWin::sortValueOf(const PickerList& picker) {
    // Compares texts, because an index has no fixed meaning. In a list without value 1, choice 3
    // stands at index 1. The default isn't tested and gives NONE.
    for (int number = 1; number < CHOICE_COUNT; ++number)
        if (picker.selectedItem() == Value(choiceText(number)))
            return static_cast<SortValue>((number + 1) / 2);
    return NONE;
}

Ref<ListCollection> SortWin::choicesWithout(std::initializer_list<SortValue> used) {
    Value texts = Value::array();
    // Choice 0 is kept in any case. Without value 2, the choices 0, 1, 2, 5 and 6 remain.
    for (int number = 0; number < CHOICE_COUNT; ++number)
        if (number == 0 || std::find(used.begin(), used.end(), (number + 1) / 2) == used.end())
            texts.append(choiceText(number));
    return make<ListCollection>(texts);
}

Ref<ListCollection> SortWin::onlyDefaultChoice() {
    return choicesWithout({ROUNDS, QUALITY, GRADE});
}

void SortWin::showSaved() {
    const SettingData& saved = *DataManager::settingData;
    firstValue = NONE;
    // Keeps onFirst() and onSecond() from replacing the lists while they are being filled.
    isFilling = true;
    for (const auto& picker : pickers)
        picker->setDataProvider(choicesWithout({}));
    // The first list is never shortened, so its saved index equals the number of the choice.
    if (!saved.sortCardStr1.empty())
        pickers[0]->setSelectedIndex(std::clamp(saved.sortCard1, 0, CHOICE_COUNT - 1));
    // The saved index of a later list may come from a shortened one, so the text decides. A text
    // that the list doesn't contain is ignored.
    const auto select = [](PickerList& picker, int savedIndex, const std::string& savedText) {
        if (savedIndex != 0 && picker.dataProvider()->contains(savedText))
            picker.setSelectedItem(savedText);
    };
    select(*pickers[1], saved.sortCard2, saved.sortCardStr2);
    select(*pickers[2], saved.sortCard3, saved.sortCardStr3);
    isFilling = false;
    // The listeners are active again here, so the first choice can shorten the second list. Grade
    // is then at index 3 instead of 5, which is why it is selected by its text.
    if (DataManager::userData->level == SUGGESTION_LEVEL) {
        pickers[0]->setSelectedIndex(QUALITY_FROM_HIGH);
        pickers[1]->setSelectedItem(choiceText(GRADE_FROM_HIGH));
    }
}

// After a choice in the first drop-down list, the second one no longer offers the same value. The third one
// leaves out the values of the first two.
void SortWin::onFirst() {
    if (isFilling)
        return;
    if (const SortValue value = sortValueOf(*pickers[0])) {
        firstValue = value;
        pickers[1]->setDataProvider(choicesWithout({value}));
    } else {
        // Without a first key there can be no second or third, so both offer only the default.
        pickers[1]->setDataProvider(onlyDefaultChoice());
        pickers[2]->setDataProvider(onlyDefaultChoice());
    }
}

void SortWin::onSecond() {
    if (isFilling)
        return;
    const SortValue value = sortValueOf(*pickers[1]);
    if (!value)
        pickers[2]->setDataProvider(onlyDefaultChoice());
    else if (firstValue)
        pickers[2]->setDataProvider(choicesWithout({firstValue, value}));
}

void SortWin::restoreDefaults() {
    pickers[0]->setSelectedIndex(0);
    // Sets the later lists directly, because the first one may already be at the default and
    // report no change. The settings stay as they are until the player confirms.
    pickers[1]->setDataProvider(onlyDefaultChoice());
    pickers[2]->setDataProvider(onlyDefaultChoice());
}

// Saving --------------------------------------------------------------------------------------------------

void SortWin::confirm() {
    for (int i = 0; i < 3; ++i) {
        const std::string number = std::to_string(i + 1);
        // Both forms are needed: showSaved() selects by index in the first list and by text in the
        // others.
        DataManager::changeSetting("sortCard" + number, pickers[i]->selectedIndex());
        DataManager::changeSetting("sortCardStr" + number, pickers[i]->selectedItem().toText());
    }
    // Sent after the settings are changed, so that the receiver can already read the new order.
    ModuleManager::tell("main", "CardOrderChanged");
    onTapClose();
}

}  // namespace game
