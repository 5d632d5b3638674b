// What both screens at the end of a battle have: the title, rounds and time, rewards, and two buttons.
//
//     finishPanel = FinishScreen::of(result, model->reward);
//     finishPanel->settle(model, assets);
//     CustomPopUpManager::addPopUp(finishPanel.get(), this, true);
#pragma once

#include "engine/display/Image.h"
#include "game/controls/CustomButton.h"
#include "game/controls/CustomLabel.h"
#include "game/records/battle/BattleResultData.h"

namespace game::battle {

class RewardRow;

/// As large as the game. Bubbles "SaveReport", and "BattleFinish" with "win" or "lose"; each at most once.
class FinishScreen : public View {
public:
    /// The screen that belongs to this reward, which may be none.
    static Ref<FinishScreen> of(Ref<BattleResultData> result, const Value& reward);
    static std::string getTimeString(int seconds);

    ~FinishScreen() override;

    void closeBattle();
    /// Known once it is shown.
    std::string status() const { return won ? "win" : "lose"; }

    Ref<CustomButton> exitButton;

protected:
    /// Right of the title stands everything else, in a column of this width.
    static constexpr double COLUMN = 530;

    FinishScreen(Ref<BattleResultData> result, Value reward);
    void initialize() override;

    /// Fills the column below rounds, time and rewards, from the top down.
    virtual void addDetails() = 0;
    /// Puts a part under what the column holds so far.
    template <class T>
    Ref<T> addRow(Ref<T> part, double gap, double x = 0) {
        column->add(part, x, bottom + gap)->validate();
        bottom = part->y() + part->height();
        return part;
    }
    /// What the server has to say, in red.
    void addNotice(const std::string& words);
    void addButtons();

    bool isWin() const { return won; }

    const Value reward;
    Ref<CustomButton> reportButton;

private:
    void addFigures();
    void addRewards();
    void addBackdrop();
    void addTitle();
    void playOverTitle(std::string_view frames, double fps, bool isLooping);
    void land();
    void onSaveReport();

    const Ref<BattleResultData> result;
    bool won = false;
    bool closed = false;
    Ref<Container> board;
    Ref<Container> column;
    Ref<Container> crest;
    Ref<RewardRow> rewardRow;
    double bottom = 0;
};

}  // namespace game::battle
