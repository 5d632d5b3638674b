// The campaign's data from the server: the chapters, the missions of one chapter, sweeps, bought stamina, and
// the hero who can be recruited.
#pragma once

#include "game/base/Model.h"
#include "game/controls/FightStarter.h"
#include "game/records/common/WorldMapData.h"
#include "game/records/map/BaseMapData.h"
#include "kit/ListCollection.h"

namespace game::map {

/// Raises these events:
/// - "openWorldMapResult": the list of chapters has changed. "openNewMap": the next chapter has opened.
/// - "openMapResult": the missions of a chapter have changed. "openMapFail": the chapter could not be loaded.
/// - "openAwardResult": the rewards of a mission have arrived.
/// - "buyOrderResult": the player has bought stamina.
/// - "hasSaoDanging", "quickFightResult", "quickFightFinishResult", "quickFightFail", "finishFail",
///   "returnGetAwardData" and "showAwardTip": the state of a sweep has changed, or a request about it has
///   failed.
/// - "openRecruitHeroWin": a hero can be recruited. "closeAllView": the hero has joined. "offerOver": he has
///   left.
/// - "offerStands", after each sign-in: `recruitOffer` contains the hero who is still waiting, or
///   none.
class MapModel : public Model {
public:
    /// From where the map is opened. From the city and from a tip, it shows the newest chapter.
    enum OpenType { FROM_NAVIGATION = 1, FROM_TASK, FROM_CITY, FROM_TIP };
    static constexpr int FIRST_CHAPTER = 160001, LAST_CHAPTER = 160037;

    static inline int open_type = 0;
    /// The id of the chapter that is shown, or that will be shown next. 0: none.
    static inline int map_id = 0;

    void initialize() override;

    /// Chooses the chapter that the map shows when it opens.
    void initOpenMap();
    /// Returns whether the player has won this mission. Always returns false for missions of other chapters
    /// than `mapData`.
    bool isBeaten(int mission) const;
    /// Takes what the server sent during the battle that has just ended. After a victory, marks the mission
    /// as won and opens the next one.
    void fightNpcFinishCallback(const Value& data);

    /// The open chapters whose level the player has reached.
    std::vector<Ref<WorldMapData>> showWorldArr;
    /// The chapter that the server sent last. `listData` contains its missions.
    Ref<BaseMapData> mapData;
    const Ref<kit::ListCollection> listData = make<kit::ListCollection>();
    /// The index of the last open mission, or -1 if none is open.
    int openMapIndex = -1;
    /// The mission that the player selected last.
    int npc_id = 0;
    /// The difficulty of the player's last fight.
    int fightType = 1;
    /// How often the player has bought stamina today.
    int nowProc = 0;
    /// The hero who can be recruited, as {cid, gold, ctime}: his card, his price, and the seconds that he
    /// still waits. None if there is no such hero.
    Value recruitOffer;
    void recruit();
    const Ref<FightStarter> fightStarter = adopt(make<FightStarter>());

private:
    void addSweeps();
    void onWorldMap(const Reply& reply);
    void chooseChapter();
    void findVisibleChapters();
    void announceChapters();
    void onChapter(const Reply& reply);
    void updateMissions();
    void unlockNextChapter(bool isLastMission);
    void markVictory();
    void onAward(const Reply& reply);
    void onStaminaPrice(const Reply& reply);
    void onStaminaBought(const Reply& reply);
    void onSweepState(const Reply& reply);
    void onSweepStarted(const Reply& reply);
    void onSweepCollected(const Reply& reply);
    void onSweepFinished(const Reply& reply);
    void onRecruitOffer(const Reply& push);
    void announceOffer();
    void restoreOffer();
    void onRecruited(const Reply& reply);
    void onCardsRenewed();
    void endOffer();

    std::vector<Ref<WorldMapData>> chapters;
    /// True from each sign-in until the first list of chapters arrives. Then restoreOffer() is called.
    bool hasJustSignedIn = true;
    /// The hero whom the player has tried to recruit. He may have left before the result is known.
    int recruitedCard = 0;
    /// How many copies of this hero the player had before. Empty while no request to recruit him waits for its
    /// result.
    std::optional<int> copiesBeforeRecruiting;
    /// The server's state of the sweep.
    Value coldmop;
    /// The data of the last request for the state of a sweep.
    Value lastSweepRequest;
};

}  // namespace game::map
