// The common part of the two result screens: the title, the rounds and the time, the rewards, and two
// buttons.
//
//     finishPanel = FinishScreen::create(result, model->reward);
//     finishPanel->settle(model, assets);
//     CustomPopUpManager::addPopUp(finishPanel.get(), this, true);
#pragma once

#include "engine/display/Image.h"
#include "game/controls/CustomButton.h"
#include "game/controls/CustomLabel.h"
#include "game/modules/battle/BattleModel.h"
#include "game/records/battle/BattleResultData.h"

namespace game::battle {

class RewardRow;

/// Covers the whole screen. Bubbles "SaveReport", and "BattleFinish" with "win" or "lose", each at most once.
class FinishScreen : public ViewOf<BattleModel> {
public:
    /// Creates the result screen that shows this kind of reward. `reward` may be none.
    static Ref<FinishScreen> create(Ref<BattleResultData> result, const Value& reward);
    static std::string getTimeString(int seconds);

    ~FinishScreen() override;

    void closeBattle();
    /// Returns "win" or "lose". Only valid after the screen has been shown.
    std::string status() const { return isWin_ ? "win" : "lose"; }

    Ref<CustomButton> exitButton;

protected:
    /// The width of the column beside the title. The column contains all other parts.
    static constexpr double COLUMN_WIDTH = 530;

    FinishScreen(Ref<BattleResultData> result, Value reward);
    void initialize() override;

    /// Adds the parts below the rounds, the time and the rewards, from top to bottom. Must call addButtons().
    virtual void addDetails() = 0;
    /// Adds a part below the last one, with a gap between them.
    template <class T>
    Ref<T> addRow(Ref<T> part, double gap, double x = 0) {
        column->add(part, x, columnHeight + gap)->validate();
        columnHeight = part->y() + part->height();
        return part;
    }
    /// Adds a message in red.
    void addNotice(const std::string& message);
    void addButtons();

    bool isWin() const { return isWin_; }

    const Value reward;
    Ref<CustomButton> btnSaveReport;

private:
    void addRoundsAndTime();
    void addRewards();
    void addBackdrop();
    void addTitle();
    void playOverTitle(std::string_view frames, double fps, bool isLooping);
    void showContent();
    void onSaveReport();

    const Ref<BattleResultData> result;
    bool isWin_ = false;
    bool isClosed = false;
    Ref<Container> content;
    Ref<Container> column;
    Ref<Container> titleLayer;
    Ref<RewardRow> rewardRow;
    double columnHeight = 0;
};

}  // namespace game::battle
