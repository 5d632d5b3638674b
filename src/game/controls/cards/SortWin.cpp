#include "game/controls/cards/SortWin.h"

#include <algorithm>

#include "game/controls/Create.h"
#include "game/manager/DataManager.h"
#include "game/manager/ModuleManager.h"
#include "game/records/common/SettingData.h"
#include "game/records/common/UserData.h"

namespace game {

namespace {

constexpr int CHOICES = 7;
constexpr int QUALITY_FROM_HIGH = 3, LEVEL_FROM_HIGH = 5;
/// At this level, the window suggests a good order.
constexpr int LEVEL_OF_PROPOSAL = 16;

std::string choice(int number) {
    return text("setting_" + std::to_string(number));
}

}  // namespace

SortWin::SortWin() {
    setIsHasCloseButton(false);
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
        keys[i] = add(make<PickerList>(), x, 204, 164, 52);
        keys[i]->setName("key" + std::to_string(i + 1));
    }
    keys[0]->on("change", this, &SortWin::onFirst);
    keys[1]->on("change", this, &SortWin::onSecond);

    add(button(CustomButton::YELLOW40, "恢复默认"), 45, 310, 150, 54)->onTap(this, &SortWin::restoreDefaults);
    add(button(CustomButton::BLUE40, "取消"), 220, 310, 150, 54)->onTap(this, &SortWin::onTapClose);
    add(button(CustomButton::RED40, "确认"), 395, 310, 150, 54)->onTap(this, &SortWin::confirm);
}

// Choices -------------------------------------------------------------------------------------------------

SortWin::Criterion SortWin::criterionOf(const PickerList& picker) {
    for (int number = 1; number < CHOICES; ++number)
        if (picker.selectedItem() == Value(choice(number)))
            return static_cast<Criterion>((number + 1) / 2);
    return NONE;
}

Ref<ListCollection> SortWin::choicesWithout(std::initializer_list<Criterion> used) {
    Value texts = Value::array();
    for (int number = 0; number < CHOICES; ++number)
        if (number == 0 || std::find(used.begin(), used.end(), (number + 1) / 2) == used.end())
            texts.append(choice(number));
    return make<ListCollection>(texts);
}

Ref<ListCollection> SortWin::defaultAlone() {
    return choicesWithout({READY, QUALITY, LEVEL});
}

void SortWin::showSaved() {
    const SettingData& saved = *DataManager::settingData;
    firstCriterion = NONE;
    isFilling = true;
    for (const auto& key : keys)
        key->setDataProvider(choicesWithout({}));
    if (!saved.sortCardStr1.empty())
        keys[0]->setSelectedIndex(std::clamp(saved.sortCard1, 0, CHOICES - 1));
    const auto select = [](PickerList& key, int place, const std::string& words) {
        if (place != 0 && key.dataProvider()->contains(words))
            key.setSelectedItem(words);
    };
    select(*keys[1], saved.sortCard2, saved.sortCardStr2);
    select(*keys[2], saved.sortCard3, saved.sortCardStr3);
    isFilling = false;
    if (DataManager::userData->level == LEVEL_OF_PROPOSAL) {
        keys[0]->setSelectedIndex(QUALITY_FROM_HIGH);
        keys[1]->setSelectedItem(choice(LEVEL_FROM_HIGH));
    }
}

// Each drop-down list offers only the criteria that the lists before it don't use.
void SortWin::onFirst() {
    if (isFilling)
        return;
    if (const Criterion criterion = criterionOf(*keys[0])) {
        firstCriterion = criterion;
        keys[1]->setDataProvider(choicesWithout({criterion}));
    } else {
        keys[1]->setDataProvider(defaultAlone());
        keys[2]->setDataProvider(defaultAlone());
    }
}

void SortWin::onSecond() {
    if (isFilling)
        return;
    const Criterion criterion = criterionOf(*keys[1]);
    if (!criterion)
        keys[2]->setDataProvider(defaultAlone());
    else if (firstCriterion)
        keys[2]->setDataProvider(choicesWithout({firstCriterion, criterion}));
}

void SortWin::restoreDefaults() {
    keys[0]->setSelectedIndex(0);
    keys[1]->setDataProvider(defaultAlone());
    keys[2]->setDataProvider(defaultAlone());
}

// Saving --------------------------------------------------------------------------------------------------

void SortWin::confirm() {
    for (int i = 0; i < 3; ++i) {
        const std::string number = std::to_string(i + 1);
        DataManager::changeSetting("sortCard" + number, keys[i]->selectedIndex());
        DataManager::changeSetting("sortCardStr" + number, keys[i]->selectedItem().toText());
    }
    ModuleManager::tell("main", "CardOrderChanged");
    onTapClose();
}

}  // namespace game
