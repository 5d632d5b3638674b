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

/// As large as the game. Bubbles "SaveReport", and "BattleFinish" with "win" or "lose"; each at most once.
class FinishScreen : public View {
public:
    /// The screen that belongs to this reward, which may be none.
    static Ref<FinishScreen> of(Ref<BattleResultData> result, const Value& reward);
    static std::string getTimeString(int seconds);

    void closeBattle();
    /// Known once it is shown.
    std::string status() const { return won ? "win" : "lose"; }

    Ref<CustomButton> exitButton;

protected:
    /// Right of the title stands everything else, in a column of this width.
    static constexpr double COLUMN = 560;

    explicit FinishScreen(Ref<BattleResultData> result);
    void initialize() override;

    /// Fills the column below rounds and time, from the top down.
    virtual void addDetails() = 0;
    /// Puts a part under what the column holds so far.
    template <class T>
    Ref<T> addRow(Ref<T> part, double gap, double x = 0) {
        column->add(part, x, bottom + gap)->validate();
        bottom = part->y() + part->height();
        return part;
    }
    /// CardData and ItemData under their heading; nothing for none.
    void addRewards(const std::vector<Value>& cells);
    /// What the server has to say, in red.
    void addNotice(const std::string& words);
    void addButtons();
    /// A cell with a picture of the items and a number.
    static Value iconCell(std::string_view icon, int count);

    bool isWin() const { return won; }

    Ref<CustomButton> reportButton;

private:
    void addTitle();
    void addFigures();
    void arrange();
    void land();
    void onSaveReport();

    const Ref<BattleResultData> result;
    bool won = false;
    bool closed = false;
    Ref<Container> board;
    Ref<NineSlice> backdrop;
    Ref<Container> column;
    Ref<Container> crest;
    Ref<Image> title;
    Ref<Container> rewardRow;
    double bottom = 0;
};

}  // namespace game::battle
