/*
 * Derives the welfare buttons from the player's level and the flags in activity_reward.
 * changeBtn() refills the collection that the list displays; it runs at initialization, when the
 * window is added to the stage, and on the module's request. Each row draws one Welfare record,
 * and a tap sends the record's name to the scene module.
 */
#include "game/modules/award/AwardView.h"

#include "game/controls/Backdrop.h"
#include "game/controls/Create.h"
#include "game/manager/DataManager.h"
#include "game/manager/ModuleManager.h"
#include "game/records/common/UserData.h"

namespace game::award {

namespace {

constexpr int MIN_SHARING_LEVEL = 20, HAS_SOMETHING_NEW = 1;

Ref<Welfare> makeWelfare(const char* name, const char* image, int flag) {
    const auto entry = make<Welfare>();
    entry->name = name;
    entry->image = image;
    entry->flag = flag;
    return entry;
}

}  // namespace

void AwardView::initialize() {
    addBackdrop(*this, {"award", "award/nook"}, {11, 9, 566, 478}, 0xFFFFFF);
    Window::initialize();
    setSize(588, 496);
    const auto list =
        add(make<List>(cells<AwardBtnItemRenderer>(), Row{.gap = 15, .horizontal = EntryAlign::Centre}), 54,
            352, 480, 120);
    list->setName("welfare");
    list->setSelectable(false);
    list->setDataProvider(buttons);
    // The level and the flags can change while the window is off the stage, so the buttons are
    // rebuilt when it returns.
    on("addedToStage", this, &AwardView::changeBtn);
    changeBtn();
}

void AwardView::changeBtn() {
    const UserData& player = *DataManager::userData;
    // The position in the list decides the meaning: entry 0 belongs to the shared rewards, entry 1
    // to the growth fund.
    const int sharingFlag = player.activity_reward["list"][0].toInt(),
              fundFlag = player.activity_reward["list"][1].toInt();
    std::vector<Ref<Welfare>> entries;
    if (player.level >= MIN_SHARING_LEVEL && sharingFlag > 0)
        entries.push_back(makeWelfare("有福同享", "share-icon", sharingFlag));
    // The growth fund has a button only if its flag is HAS_SOMETHING_NEW. For the shared rewards, every flag
    // above 0 is enough.
    if (fundFlag == HAS_SOMETHING_NEW)
        entries.push_back(makeWelfare("基金", "growGold", fundFlag));
    // At level 20 with the flags 2 and 1, both buttons appear, but only the fund has a badge. At
    // level 19 only the fund remains.
    buttons->replaceAll(entries);
}

void AwardBtnItemRenderer::initialize() {
    setSize(105, 115);
    btnWelfare = add(make<CustomButton>())->onTap(this, &AwardBtnItemRenderer::onTap);
}

void AwardBtnItemRenderer::commitData() {
    const auto entry = data<Welfare>();
    if (!entry)
        return;
    // The name is more than a label for the button: onTap() reads it back to say which feature to
    // open.
    btnWelfare->setName(entry->name);
    btnWelfare->setSkin(Button::State::Up, texture(entry->image, "sceneIcons"));
    btnWelfare->validate();
    // isTapped keeps the badge away when this row receives data again after a tap.
    CustomFlag::setBadge(badge, *btnWelfare, entry->flag == HAS_SOMETHING_NEW && !isTapped);
}

// Opens the feature. Its window replaces the welfare window, because only one window can be open.
void AwardBtnItemRenderer::onTap() {
    isTapped = true;
    CustomFlag::setBadge(badge, *btnWelfare, false);
    ModuleManager::tell("scene", "TapNavition", btnWelfare->name());
}

}  // namespace game::award
