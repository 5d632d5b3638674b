// The page on which the player hires soldiers for his defence, and improves them.
#pragma once

#include "game/controls/AddImageLabel.h"
#include "game/controls/Create.h"
#include "game/controls/cards/BaseCardItemRenderer.h"
#include "game/records/rankArena/DefendCardVO.h"
#include "kit/List.h"

namespace game::rankArena {

class ArenaCardTips;
class RankArenaModel;

/// Raises "getHireConsumeRequest" and "upHireSoldierRequest" on `arenaView`, the window of the arena. The
/// data of both is {cid, type}.
class RankArenaDefendSoldierWin : public Control {
public:
    RankArenaDefendSoldierWin(View& arenaView, RankArenaModel& arena);
    ~RankArenaDefendSoldierWin() override;

protected:
    void initialize() override;

private:
    void addList();
    void addUpgrade();
    Ref<TapCardItemRenderer> addCard(double x);

    void onSoldiers(Event& event);
    void restoreSelection();
    void onSelected();
    void onPrices(Event& event);
    void showPrice(const Value& prices);
    void requestSoldier(int type);
    void selectLastHired();

    View& arenaView;
    RankArenaModel& arena;
    /// True if the next reply has to fill the list again: at the beginning, and after each request to hire or
    /// improve a soldier.
    bool needsNewList = true;
    Ref<DefendCardVO> selectedSoldier;
    int selectedPosition = 0;
    /// The position of the hired soldier whom the player has selected last, or -1.
    int lastHiredPosition = -1;
    Ref<List> list;
    Ref<Container> upgradeArea;
    /// Shown in the place of `upgradeArea` while the selected soldier is not hired.
    Ref<CustomLabel> hireHint;
    Ref<TapCardItemRenderer> currentCard, nextCard;
    Ref<DisplayObject> arrow;
    Ref<CustomLabel> currentTitle, nextTitle;
    Ref<AddImageLabel> lblPrice;
    Ref<CustomButton> btnUpgrade;
    const Ref<ArenaCardTips> hirePopup;
};

}  // namespace game::rankArena
