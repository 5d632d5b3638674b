// What a dungeon can give: its best drops in a row, and all of them behind the magnifier.
#pragma once

#include "engine/display/Image.h"
#include "game/controls/CustomLabel.h"
#include "game/controls/windows/Window.h"
#include "kit/List.h"

namespace game::copy {

/// All drops, each with its tip.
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
    /// All drops.
    void setItemData(const std::vector<std::string>& rewards) { preview->liscollect(rewards); }
    /// Those of the row.
    void allRewards(const std::vector<std::string>& rewards) { showcase->replaceAll(rewards); }
    void setFirstReward(const std::string& words);
    /// 0 while the first clear is still to come.
    void setFirstRewardStatus(int status);

protected:
    void initialize() override;
    void onDispose() override;

private:
    const Ref<DropCanvas> preview = make<DropCanvas>();
    const Ref<ListCollection> showcase = make<ListCollection>();
    Ref<Panel> strip;
    Ref<CustomLabel> lblFirst;
};

/// Stands in its place for a dungeon above the player's level.
class CopyDropLockRender : public Control {
protected:
    void initialize() override;
};

}  // namespace game::copy
