// The chapter window: above what one reads of a stage, below the road with all of them.
#pragma once

#include "game/controls/CustomLabel.h"
#include "game/controls/campaign/StoryTalkPopup.h"
#include "game/controls/windows/Window.h"
#include "game/modules/map/parts/QuickFightWin.h"
#include "game/modules/map/parts/RecruitHeroWin.h"
#include "game/modules/map/parts/RewardCanvas.h"
#include "game/modules/map/parts/StageRoad.h"
#include "game/modules/map/parts/StrategyCanvas.h"
#include "kit/PickerList.h"

namespace game::map {

class MapModel;

/// Raises on its parent "openMapRequest", "openAwardRequest", "fightNpcRequest", "openQuickFightRequest",
/// "quickFightRequest", "FinishGetRewardRequest", "GetRewardHandler" and "GetRecruitReward".
class OrvaliaWarMapWin : public Window {
public:
    /// Each time it comes on the screen.
    void open();
    void close() { onTriggeredClose(); }

    /// Takes the model's chapters into the picker.
    void listChapters();
    /// Picks the model's chapter, which asks for it.
    void selectChapter();
    /// Shows the chapter that the model has received.
    void showChapter();
    /// The one that was picked can't be had.
    void returnToShownChapter();

    void setAwardListData(const Value& awards);
    void setStrategyData(const Value& fightReport);
    /// If the shown chapter has it.
    void selectStage(int id);
    void askForSweep();
    void openQuickFightWin(const Value& reply);
    /// Its window may be wrong: one may run although its start or end was refused, or not answered.
    void watchSweep();
    void quickFightFinish();
    void openRecruitView(const Value& offer);

    CustomButton* strategyBtn() const { return strategy.get(); }
    QuickFightWin& quickFightWin() const { return *sweepWindow; }
    RecruitHeroWin& recruitWin() const { return *recruit; }

protected:
    void initialize() override;
    void onTriggeredClose() override;
    void onDispose() override;

private:
    MapModel& campaign() const;
    void addStamina();
    void addStagePanel();
    void addRewardPanel();
    void addRoad();
    void listenToPopUps();
    std::array<Ref<DisplayObject>, 5> popUps() const;

    void updateOrder();
    void pickQuietly(int index);
    void onPicked();
    void turnTo(int chapter);
    void showArrows();
    void tellOpening();
    void onStageSelected();
    void onFight(Event& event);
    Value sweepTarget() const;
    void showStrategy();

    Ref<Image> staminaFill;
    Ref<CustomLabel> stamina, description;
    Ref<PickerList> picker;
    Ref<CustomButton> strategy, sweep, leftArrow, rightArrow;
    Ref<StageRoad> road;
    const Ref<ListCollection> chapters = make<ListCollection>(), awards = make<ListCollection>();

    const Ref<StrategyCanvas> strategies = make<StrategyCanvas>();
    const Ref<QuickFightWin> sweepWindow = make<QuickFightWin>();
    const Ref<StoryTalkPopup> story = make<StoryTalkPopup>();
    const Ref<RewardCanvas> preview = make<RewardCanvas>();
    const Ref<RecruitHeroWin> recruit = make<RecruitHeroWin>();

    /// The selected stage; 0 for none.
    int stageId = 0;
    /// The one that the sweep window tells of: an earlier sweep may have been for another.
    int sweptId = 0;
    /// The chapter that the right arrow has offered last; 0 while it leads nowhere.
    int shownWayOn = 0;
    /// The fight that waits for the end of its dialogue.
    Value fightData;
    Ref<FightReportVO> strategyData;
    bool isPickingQuietly = false;
};

}  // namespace game::map
