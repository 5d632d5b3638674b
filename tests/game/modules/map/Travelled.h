// The whole game, with functions for tests of the campaign.
#pragma once

#include "game/manager/DataManager.h"
#include "game/modules/battle/Fought.h"
#include "game/modules/map/MapModel.h"
#include "game/modules/map/MapView.h"
#include "game/net/cmd/MapCmd.h"
#include "game/records/common/UserData.h"
#include "game/records/map/ArmyInfoData.h"

namespace game::map {

class Travelled : public battle::Fought {
public:
    /// Begins shortly after a quarter of an hour. The next point of stamina, which comes every quarter, would
    /// disturb the tests.
    explicit Travelled(int width = 960) : Fought(width) {
        server().switches.setTimeOfDay(9 * 60);
        pass(11);
    }

    static MapModel& campaign() { return *ModuleManager::model<MapModel>(); }
    List& road() { return *find<List>("listNode"); }
    int selectedStage() { return road().selectedItem()["id"].toInt(); }
    static bool isTelling() {
        return std::ranges::any_of(PopUps::all(),
                                   [](auto& one) { return dynamic_cast<StoryTalkPopup*>(one.get()); });
    }
    int asked(int cmd) { return requests(MapCmd::DEST, cmd); }

    /// Loads the campaign as a player who has won every mission up to this one.
    void reach(int beaten) {
        player().own("campaign").set("beaten", beaten);
        StoryTalkPopup::markRead(MapModel::FIRST_CHAPTER);
        MapModel::map_id = 0;
        campaign().request("openWorldMap");
        pass(0.5);
    }
    void openMap() {
        ModuleManager::tell("scene", "TapNavition", "冒险");
        pass(1.5);
    }
    void readOn() {
        for (int line = 0; line < 8 && isTelling(); ++line) {
            pass(1);
            tap({480, 300});
        }
        pass(0.5);
    }
    void settle() override { pass(0.5); }
    void beginFight() {
        press("fight");
        readOn();
        ASSERT_TRUE(awaitTurn());
    }
    void endFight() {
        leave();
        pass(1);
    }
    void fightTo(int winner) {
        beginFight();
        ASSERT_TRUE(localserver::Battle::of(player()));
        localserver::Battle::of(player())->decide(winner);
        endFight();
    }

    /// Returns one character for each mission: B if it is beaten, O if it is open, and - if it is closed.
    static std::string stages() {
        std::string marks;
        for (const Value& stage : campaign().listData->items())
            marks += stage["is_beat"].toBool() ? 'B' : stage["open"].toBool() ? 'O' : '-';
        return marks;
    }
    void expectAgreement() {
        for (const char* field : {"order", "gold", "silver", "exp", "max_exp", "level", "star_num"})
            EXPECT_EQ(DataManager::userData->get(field).toInt(), player().number(field)) << field;
    }
};

}  // namespace game::map
