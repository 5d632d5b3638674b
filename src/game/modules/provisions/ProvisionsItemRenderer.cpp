/*
 * Shows one task and sends the player either to its reward or to the place where he can do it. The
 * status of the row decides both which of the two buttons is visible and what a tap does. The
 * navigation is a free function that needs only the row, so it also works without a renderer.
 */
#include "game/modules/provisions/ProvisionsItemRenderer.h"

#include "game/controls/Create.h"
#include "game/controls/Doors.h"
#include "game/controls/TaskGoto.h"
#include "game/controls/items/RewardRow.h"
#include "game/controls/items/RewardTile.h"
#include "game/manager/DataManager.h"
#include "game/manager/ModuleManager.h"
#include "game/records/provision/ProvisionVO.h"

namespace game::provisions {

namespace {

constexpr int UPGRADE_TAB = 1, STRENGTHEN_TAB = 0;

}  // namespace

void ProvisionsItemRenderer::initialize() {
    setSize(650, 130);
    add(panel(Panel::PANEL_SEVENTEEN), 0, 0, 650, 128);
    add(picture("flag", "sceneIcons"), 0, 2);
    title = add(label({.size = 24, .bold = true}), 16, 8);
    condition = add(paragraph(CustomLabel::FONT20), 20, 62, 330);
    rewards = add(rewardRow(cells<RewardTile>(84., 84.), 6), 340, 4, 184, 122);
    // Both buttons get the same place and the same handler; commitData() shows one of them at a
    // time.
    const auto addButton = [this](const char* style, const char* textKey) {
        return add(button(style, text(textKey)), 532, 40, 104, 52)
            ->onTap(this, &ProvisionsItemRenderer::onTap);
    };
    btnClaim = addButton(CustomButton::RED48, "provisions_state2");
    btnClaim->setName("claim");
    btnGo = addButton(CustomButton::BLUE48, "provisions_state1");
    btnGo->setName("go");
}

void ProvisionsItemRenderer::commitData() {
    const auto row = data<ArmyPayRow>();
    if (!row)
        return;
    const auto task = DataManager::getTaskInfo(row->ptask_id);
    title->setText(text("provisions_title" + std::to_string(row->kind())));
    // The row holds only the id of the task. If no task is found for it, the condition is written
    // with an empty text.
    condition->setText(text("provisions_condition", task ? task->task : ""));
    rewards->setDataProvider(make<ListCollection>(row->reward));
    // Every status other than UNDER_WAY shows the claim button, so it is not limited to CLAIMABLE.
    btnClaim->setVisible(row->status != ArmyPayRow::UNDER_WAY);
    btnGo->setVisible(row->status == ArmyPayRow::UNDER_WAY);
}

void ProvisionsItemRenderer::onTap() {
    const auto row = data<ArmyPayRow>();
    if (row->status == ArmyPayRow::UNDER_WAY)
        return openTaskFeature(*row);
    bubble("claimPay", row->ptask_id);
}

void openTaskFeature(const ArmyPayRow& row) {
    const bool isAboutCards = row.kind() == ArmyPayRow::CARDS;
    if (isAboutCards || row.kind() == ArmyPayRow::FORGING) {
        const char* feature = isAboutCards ? "alchemy" : "smithy";
        // Checked before anything closes, so a player whose level is too low keeps his open
        // windows.
        if (!TaskGoto::isOpenOrShowLevel(feature))
            return;
        // The order matters: closing after openFeature() would close the new window too, and the
        // tab can only be chosen once the feature has been opened.
        ModuleManager::closeAllModule();
        openFeature(feature);
        ModuleManager::tell(feature, "showTab", isAboutCards ? UPGRADE_TAB : STRENGTHEN_TAB);
        return;
    }
    const auto task = DataManager::getTaskInfo(row.ptask_id);
    ModuleManager::closeAllModule();
    if (task)
        TaskGoto::go(task->dest);
}

}  // namespace game::provisions
