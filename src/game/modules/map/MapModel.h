// The campaign as the server last told of it: the chapters, and the stages of the one that is shown.
#pragma once

#include "game/base/Model.h"
#include "game/controls/FightStarter.h"
#include "game/records/common/WorldMapData.h"
#include "game/records/map/BaseMapData.h"
#include "kit/ListCollection.h"

namespace game::map {

/// Raises "openWorldMapResult", "openNewMap", "openMapResult", "openMapFail", "hasSaoDanging", "openAwardResult",
/// "buyOrderResult", "quickFightResult", "quickFightFinishResult", "quickFightFail", "finishFail",
/// "returnGetAwardData", "showAwardTip", "openRecruitHeroWin", "offerStands" (for a hero of an earlier run) and
/// "closeAllView".
class MapModel : public Model {
public:
    /// Who opens the map.
    enum OpenType { FROM_NAVIGATION = 1, FROM_TASK, FROM_CITY, FROM_TIP };
    static constexpr int FIRST_CHAPTER = 160001, LAST_CHAPTER = 160037;

    static inline int open_type = 0;
    /// The chapter that is shown, or about to be; 0 for none.
    static inline int map_id = 0;

    void initialize() override;

    /// Settles the chapter to show.
    void initOpenMap();
    /// A stage of the chapter last received.
    bool isBeaten(int stage) const;
    /// Takes the reward that the server pushed in the battle just ended.
    void fightNpcFinishCallback(const Value& data);

    /// The open chapters whose level the player has reached.
    std::vector<Ref<WorldMapData>> showWorldArr;
    /// The chapter last received, and its stages.
    Ref<BaseMapData> mapData;
    const Ref<kit::ListCollection> listData = make<kit::ListCollection>();
    /// The last open stage; -1 when none is.
    int openMapIndex = -1;
    /// The stage last chosen, and the difficulty of the last fight.
    int npc_id = 0;
    int fightType = 1;
    /// The purchases of stamina made today.
    int nowProc = 0;
    /// {cid, gold, ctime}; none while no hero waits.
    Value recruitOffer;
    void recruit();
    const Ref<FightStarter> fight = make<FightStarter>();

protected:
    void onDispose() override;

private:
    void addSweeps();
    void onWorldMap(const Reply& reply);
    void settleChapter();
    void findVisibleChapters();
    void listChapters();
    void onChapter(const Reply& reply);
    void applyChapter();
    void unlockNextChapter(bool byLastStage);
    void markVictory();
    void onAward(const Reply& reply);
    void onStaminaPrice(const Reply& reply);
    void onStaminaBought(const Reply& reply);
    void onSweepState(const Reply& reply);
    void onSweepStarted(const Reply& reply);
    void onSweepCollected(const Reply& reply);
    void onSweepFinished(const Reply& reply);
    void onRecruitOffer(const Reply& push);
    void presentOffer();
    void takeUpOffer();
    void onRecruited(const Reply& reply);
    void onCardsRenewed();
    void endOffer();

    std::vector<Ref<WorldMapData>> chapters;
    /// The player's record is as new as the last chapter list.
    bool isRecordFresh = true;
    /// What he had of the hero whom he asked to join, while no answer has come.
    std::optional<int> copiesBefore;
    /// The state of the sweep, and the request that last asked for it.
    Value coldmop, sweepRequest;
};

}  // namespace game::map
