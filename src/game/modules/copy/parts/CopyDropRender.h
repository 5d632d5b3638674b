// The possible rewards of a dungeon: the best of them in a row, and a button that shows all of them in a
// window.
#pragma once

#include "engine/display/Image.h"
#include "game/controls/CustomLabel.h"
#include "game/controls/windows/Window.h"
#include "kit/List.h"

namespace game::copy {

/// The window with all rewards. A tap on a card or an item shows its tip.
class DropCanvas : public Window {
public:
    void liscollect(const std::vector<std::string>& rewards) { drops->replaceAll(rewards); }

protected:
    void initialize() override;
    void onTriggeredClose() override { removeFromParent(); }

private:
    const Ref<ListCollection> drops = make<ListCollection>();
};

class CopyDropRender : public Control {
public:
    /// Sets all rewards. The window shows them.
    void setItemData(const std::vector<std::string>& rewards) { allRewardsWindow->liscollect(rewards); }
    /// Sets the best rewards. The row shows them.
    void allRewards(const std::vector<std::string>& rewards) { bestRewards->replaceAll(rewards); }
    /// Sets the text about the reward for the first victory.
    void setFirstReward(const std::string& rewardText);
    /// Shows the text about the first victory only if `status` is 0: the player has not won in this dungeon
    /// yet.
    void setFirstRewardStatus(int status);

protected:
    void initialize() override;

private:
    const Ref<DropCanvas> allRewardsWindow = adopt(make<DropCanvas>());
    const Ref<ListCollection> bestRewards = make<ListCollection>();
    Ref<Panel> firstRewardPanel;
    Ref<CustomLabel> lblFirstReward;
};

/// Replaces a CopyDropRender if the dungeon needs a higher level. It only shows the backs of cards.
class CopyDropLockRender : public Control {
protected:
    void initialize() override;
};

}  // namespace game::copy
