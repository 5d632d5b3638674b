// The window of a chapter. Its upper half describes the selected mission and its rewards. Its lower half
// shows all missions along a road.
#pragma once

#include "game/controls/CustomLabel.h"
#include "game/controls/campaign/StoryTalkPopup.h"
#include "game/controls/windows/Window.h"
#include "game/modules/map/MapModel.h"
#include "game/modules/map/parts/MissionRoad.h"
#include "game/modules/map/parts/QuickFightWin.h"
#include "game/modules/map/parts/RecruitHeroWin.h"
#include "game/modules/map/parts/RewardCanvas.h"
#include "game/modules/map/parts/StrategyCanvas.h"
#include "kit/PickerList.h"

namespace game::map {

/// Raises the player's requests on its parent: "openMapRequest", "openAwardRequest", "fightNpcRequest",
/// "openQuickFightRequest", "quickFightRequest", "FinishGetRewardRequest", "GetRewardHandler" and
/// "GetRecruitReward".
class OrvaliaWarMapWin : public ViewOf<MapModel, Window> {
public:
    /// Call this each time the window appears on the screen.
    void open();
    void close() { onTriggeredClose(); }

    /// Shows the model's chapters in the picker.
    void listChapters();
    /// Selects the model's chapter in the picker. This requests the chapter from the server.
    void selectChapter();
    /// Shows the chapter that the server has sent.
    void showChapter();
    /// Selects the shown chapter in the picker again, because the chapter that the player wanted could not be
    /// loaded.
    void returnToShownChapter();

    void setAwardListData(const Value& awards);
    void setStrategyData(const Value& fightReport);
    /// Selects this mission, if it belongs to the shown chapter.
    void selectMission(int id);
    void requestSweepState();
    void openQuickFightWin(const Value& reply);
    /// Loads the state of the sweep again if the sweep window is open. After a refused or lost request, the
    /// window may show a wrong state.
    void refreshSweepWindow();
    void quickFightFinish();
    void openRecruitView(const Value& offer);

    CustomButton* strategyBtn() const { return strategyBtn_.get(); }
    QuickFightWin& quickFightWin() const { return *sweepWindow; }
    RecruitHeroWin& recruitWin() const { return *recruitWindow; }

protected:
    void initialize() override;
    void onTriggeredClose() override;
    void onDispose() override;

private:
    void addStaminaBar();
    void addMissionPanel();
    void addRewardPanel();
    void addRoad();
    void listenToPopUps();
    std::array<Ref<DisplayObject>, 5> popUps() const;

    void updateOrder();
    void selectWithoutRequest(int index);
    void onChapterSelected();
    void openChapter(int chapter);
    void updateArrows();
    void showChapterStory();
    void onMissionSelected();
    void onFight(Event& event);
    Value sweepTarget() const;
    void showStrategy();

    Ref<Image> staminaFill;
    Ref<CustomLabel> lblStamina, lblDescription;
    Ref<PickerList> chapterPicker;
    Ref<CustomButton> strategyBtn_, btnSweep, btnPreviousChapter, btnNextChapter;
    Ref<MissionRoad> road;
    const Ref<ListCollection> chapters = make<ListCollection>(), awards = make<ListCollection>();

    const Ref<StrategyCanvas> strategyWindow = make<StrategyCanvas>();
    const Ref<QuickFightWin> sweepWindow = make<QuickFightWin>();
    const Ref<StoryTalkPopup> storyWindow = make<StoryTalkPopup>();
    const Ref<RewardCanvas> rewardPreview = make<RewardCanvas>();
    const Ref<RecruitHeroWin> recruitWindow = make<RecruitHeroWin>();

    /// The selected mission, or 0.
    int missionId = 0;
    /// The mission in the sweep window. If an earlier sweep is still running, this is not always the selected
    /// mission.
    int sweptMissionId = 0;
    /// The next chapter if the right arrow leads there, otherwise 0. A new value makes the arrow shine for a
    /// moment.
    int reachableChapterId = 0;
    /// The data of the fight that begins after the dialogue.
    Value fightData;
    Ref<FightReportVO> strategyData;
    bool isRequestSkipped = false;
};

}  // namespace game::map
