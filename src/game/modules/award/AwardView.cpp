#include "game/modules/award/AwardView.h"

#include "game/controls/Backdrop.h"
#include "game/controls/Create.h"
#include "game/manager/DataManager.h"
#include "game/manager/ModuleManager.h"
#include "game/records/common/UserData.h"

namespace game::award {

namespace {

constexpr int SHARING_LEVEL = 20, NEWS = 1;

Ref<Welfare> welfare(const char* name, const char* image, int flag) {
    const auto made = make<Welfare>();
    made->name = name;
    made->image = image;
    made->flag = flag;
    return made;
}

}  // namespace

void AwardView::initialize() {
    addBackdrop(*this, {"award", "award/nook"}, {11, 9, 566, 478}, 0xFFFFFF);
    Window::initialize();
    setSize(588, 496);
    const auto list = add(make<List>(cells<AwardBtnItemRenderer>(), Row{.gap = 15, .along = Side::Centre}),
                          54, 352, 480, 120);
    list->setName("welfare");
    list->setSelectable(false);
    list->setDataProvider(buttons);
    on("addedToStage", this, &AwardView::changeBtn);
    changeBtn();
}

void AwardView::changeBtn() {
    const UserData& player = *DataManager::userData;
    const int sharing = player.activity_reward["list"][0].toInt(),
              fund = player.activity_reward["list"][1].toInt();
    std::vector<Ref<Welfare>> offers;
    if (player.level >= SHARING_LEVEL && sharing > 0)
        offers.push_back(welfare("有福同享", "share-icon", sharing));
    if (fund == NEWS)
        offers.push_back(welfare("基金", "growGold", fund));
    buttons->replaceAll(offers);
}

void AwardBtnItemRenderer::initialize() {
    setSize(105, 115);
    button = add(make<CustomButton>())->onTap(this, &AwardBtnItemRenderer::onTap);
}

void AwardBtnItemRenderer::commitData() {
    const auto offer = data<Welfare>();
    if (!offer)
        return;
    button->setName(offer->name);
    button->setSkin(Button::State::Up, texture(offer->image, "sceneIcons"));
    button->validate();
    CustomFlag::mark(dot, *button, offer->flag == NEWS && !isSeen);
}

// Opens the feature. Its window replaces the welfare window, because only one window can be open.
void AwardBtnItemRenderer::onTap() {
    isSeen = true;
    CustomFlag::mark(dot, *button, false);
    ModuleManager::tell("scene", "TapNavition", button->name());
}

}  // namespace game::award
