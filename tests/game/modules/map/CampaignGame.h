// The whole game, with functions for tests of the campaign.
#pragma once

#include "game/manager/DataManager.h"
#include "game/modules/battle/BattleGame.h"
#include "game/modules/map/MapModel.h"
#include "game/modules/map/MapView.h"
#include "game/net/cmd/MapCmd.h"
#include "game/records/common/UserData.h"
#include "game/records/map/ArmyInfoData.h"

namespace game::map {

class CampaignGame : public battle::BattleGame {
public:
    /// Begins shortly after nine o'clock. The player gets a point of stamina at each quarter of an hour,
    /// which would disturb the tests.
    explicit CampaignGame(int width = 960) : BattleGame(width) {
        server().switches.setTimeOfDay(9 * 60);
        passSeconds(11);
    }

    static MapModel& campaign() { return *ModuleManager::model<MapModel>(); }
    List& missionList() { return *find<List>("listNode"); }
    int selectedMission() { return missionList().selectedItem()["id"].toInt(); }
    static bool isStoryShown() {
        return std::ranges::any_of(PopUps::all(),
                                   [](auto& popUp) { return dynamic_cast<StoryTalkPopup*>(popUp.get()); });
    }

    /// Loads the campaign as a player who has won every mission up to this one.
    void winMissionsUpTo(int lastMission) {
        player().own("campaign").set("beaten", lastMission);
        StoryTalkPopup::markRead(MapModel::FIRST_CHAPTER);
        MapModel::map_id = 0;
        campaign().request("openWorldMap");
        passSeconds(0.5);
    }
    void openMap() {
        ModuleManager::tell("scene", "TapNavition", "冒险");
        passSeconds(1.5);
    }
    void readStory() {
        for (int line = 0; line < 8 && isStoryShown(); ++line) {
            passSeconds(1);
            tap({480, 300});
        }
        passSeconds(0.5);
    }
    void waitForServer() override { passSeconds(0.5); }
    void beginFight() {
        tapAndWait("fight");
        readStory();
        ASSERT_TRUE(awaitTurn());
    }
    void endFight() {
        closeResultScreen();
        passSeconds(1);
    }
    void fightWithWinner(int winner) {
        beginFight();
        ASSERT_TRUE(localserver::Battle::of(player()));
        localserver::Battle::of(player())->endNow(winner);
        endFight();
    }

    /// Returns one character for each mission: B if it is beaten, O if it is open, and - if it is closed.
    static std::string missionStates() {
        std::string marks;
        for (const Value& mission : campaign().listData->items())
            marks += mission["is_beat"].toBool() ? 'B' : mission["open"].toBool() ? 'O' : '-';
        return marks;
    }
    void expectSameValuesAsServer() {
        for (const char* field : {"order", "gold", "silver", "exp", "max_exp", "level", "star_num"})
            EXPECT_EQ(DataManager::userData->get(field).toInt(), player().number(field)) << field;
    }
};

}  // namespace game::map
