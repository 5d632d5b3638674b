#include "game/modules/corps/parts/CorpsNewDiscWin.h"

#include "engine/display/Additive.h"
#include "game/controls/items/RewardListTip.h"
#include "game/manager/Atlases.h"
#include "game/manager/DataManager.h"
#include "game/modules/corps/CorpsView.h"
#include "game/records/common/ItemData.h"

namespace game::corps {

namespace {

constexpr double STEPS_A_SECOND = 12;
constexpr double STRIP_SECONDS = 2;
constexpr int STAMINA_ITEM = 2222221, SILVER_ITEM = 1111066;

constexpr Rect PETAL_FALL{530, 90, 400, 530};
constexpr int PETALS = 8;
constexpr double SINKING = 20, SWAYING = 9;

}  // namespace

// Rewards -------------------------------------------------------------------------------------------------

void CorpsDiscPanel::initialize() {
    setSize(435, 50);
    add(panel(Panel::PANEL_TWO), 0, 0, 435, 50);
    const FontLook look{.size = 22, .bold = true};
    stamina = add(paragraph(look, UNKNOWN), 42, 11, 190);
    silver = add(paragraph(look, UNKNOWN), 236, 11, 190);
}

void CorpsDiscPanel::setData(const std::vector<Ref<CorpsRewardVO>>& rewards) {
    validate();
    stamina->setText("");
    silver->setText("");
    for (const auto& reward : rewards) {
        const std::string amount = coloured("#FF9900", std::to_string(reward->num));
        if (reward->type == "order")
            stamina->setText(text("jingli") + amount);
        else if (reward->type == "silver")
            silver->setText(text("hang_checkReward_silver") + amount);
    }
}

// The page ------------------------------------------------------------------------------------------------

CorpsNewDiscWin::CorpsNewDiscWin(CorpsModel& guild) : CorpsPage(guild) {
}

void CorpsNewDiscWin::initialize() {
    Atlases::keepFor(this, "lights");
    scenery = make<SceneryClock>(this, STEPS_A_SECOND);
    addPetals();
    addBoard();
    addChest();
    guild.on("familyGetDaysResult", this, [this](Event& event) { setData(event.data.as<CorpsWelfareVO>()); });
    guild.on("familyDayChooseResult", this, &CorpsNewDiscWin::onClaimed);
}

void CorpsNewDiscWin::addBoard() {
    add(picture("ArmyGroup/board", "guild"), 22, 130);
    add(paragraph({.size = 20, .colour = 0x4C241F, .bold = true, .align = Align::Centre},
                  text("corps_welfareHours")),
        54, 204, 435);
    const FontLook caption{.size = 22, .colour = 0x9A1F16, .bold = true, .align = Align::Centre};
    add(label(caption, text("corps_newDiscNow")), 54, 256, 435);
    today = add(make<CorpsDiscPanel>(), 54, 290);
    add(label(caption, text("corps_newDiscAfter")), 54, 354, 435);
    later = add(make<CorpsDiscPanel>(), 54, 388);
    add(picture("ArmyGroup/steward", "guild"), 200, 456);
}

void CorpsNewDiscWin::addChest() {
    glow = add(make<Additive<Image>>(texture("light/glow", "lights")), 475, 288, 460, 380);
    static_cast<Image&>(*glow).setTint(0xFFB040);
    glow->setAlpha(0.3);
    scenery->tween(glow.get(), 1)
        ->animate(&DisplayObject::alpha, &DisplayObject::setAlpha, 0.5)
        ->setRepeat(0)
        ->setReverse();
    chest = add(pictureButton("ArmyGroup/chest-closed", {}, "ArmyGroup/chest-open", "guild"), 560, 346);
    chest->setName("chest");
    chest->onTap(this, [] { CorpsView::ask("familyDayChooseRequest", Value::object({{"choose_type", 1}})); });
    claimed = add(picture("ArmyGroup/claimed", "guild"), 606, 500);
    claimed->setTouchable(false);
    effect = add(frameClip("release", "effect", 8), 595, 368);
    effect->setTouchable(false);
    effect->setLooping(false);
    effect->on("complete", this, &CorpsNewDiscWin::showRewards);
    effect->stop();
    setAllVisible(false, claimed, effect, glow);
    chest->setEnabled(false);
}

void CorpsNewDiscWin::setData(const Ref<CorpsWelfareVO>& welfare) {
    today->setData(welfare->dayChooseVO);
    later->setData(welfare->next);
    rewards = welfare->dayChooseVO;
    if (welfare->status >= CorpsWelfareVO::CLAIMABLE && welfare->status <= CorpsWelfareVO::OPEN)
        showClaimed(welfare->status == CorpsWelfareVO::CLAIMED);
}

void CorpsNewDiscWin::showClaimed(bool isClaimed) {
    claimed->setVisible(isClaimed);
    chest->setEnabled(!isClaimed);
    glow->setVisible(!isClaimed);
}

void CorpsNewDiscWin::onClaimed() {
    showClaimed(true);
    effect->setVisible(true);
    effect->play();
    Clock::main().add(effect->motion());
}

void CorpsNewDiscWin::showRewards() {
    if (!effect->isVisible())
        return;
    effect->setVisible(false);
    Clock::main().remove(effect->motion());
    std::vector<Ref<ItemData>> items;
    for (const auto& reward : rewards) {
        const int id = reward->type == "order" ? STAMINA_ITEM : reward->type == "silver" ? SILVER_ITEM : 0;
        if (id == 0)
            continue;
        items.push_back(DataManager::getItemByID(id)->clone());
        items.back()->item_num = reward->num;
    }
    if (items.empty())
        return;
    RewardListTip::show(items);
    if (closing)
        closing->cancel();
    closing = after(STRIP_SECONDS, this, [] { RewardListTip::close(); });
}

// Petals --------------------------------------------------------------------------------------------------

void CorpsNewDiscWin::addPetals() {
    for (int i = 0; i < PETALS; ++i) {
        const double column = PETAL_FALL.width / PETALS;
        petals.push_back(add(picture("ArmyGroup/petal", "guild"), PETAL_FALL.x + column * i,
                             PETAL_FALL.y + PETAL_FALL.height * (i * 5 % PETALS) / PETALS));
        petals.back()->setTouchable(false);
    }
    scenery->onStep(this, &CorpsNewDiscWin::fall);
}

void CorpsNewDiscWin::fall(double seconds) {
    for (const auto& petal : petals) {
        petal->setX(petal->x() + SWAYING * seconds * std::sin(petal->y() / 40));
        petal->setY(petal->y() + SINKING * seconds);
        if (petal->y() > PETAL_FALL.bottom())
            petal->setY(PETAL_FALL.y);
    }
}

}  // namespace game::corps
