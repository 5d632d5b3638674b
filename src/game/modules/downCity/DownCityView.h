// The window of the underground city: the cells of the floor, what the player has found there, and a compass
// that points to the nearest treasure.
#pragma once

#include "game/controls/Create.h"
#include "game/controls/IconText.h"
#include "game/controls/SceneryClock.h"
#include "game/controls/windows/Window.h"
#include "game/modules/downCity/DownCityModel.h"
#include "kit/List.h"

namespace game::downCity {

class DownCityRankWin;

/// Raises the player's requests:
/// - "onClickBox" {nowID}: dig in this cell, counted from 0
/// - "onClickNext": go down to the next floor
/// - "onClickHintOK": buy a hint
/// - "buyTimes": buy more digs
/// - "openRank": open the ranking
class DownCityView : public ViewOf<DownCityModel, Window> {
public:
    DownCityView();
    ~DownCityView() override;

    /// Shows the floor. `floor` is the server's reply; the cells come from the model.
    void setData(const Value& floor);
    /// Shows the large stones.
    void createStones();
    /// Removes the large stones.
    void removeStone();
    /// Shows what the player has found with a dig.
    void showAwardWin(const Value& found);
    void showRankWin(const Value& ranking);
    /// Stops the animation of a dig. If the player has bought a hint that is still valid, shows it again.
    void stopPlayEffect2();
    /// Tells the player that the underground city is about to be reset, and closes the window.
    void outDownCity();

protected:
    void initialize() override;

private:
    void addFoundTreasures();
    void addHeader();
    void addLeftSide();
    void addCells();
    Ref<FrameClip> addHoe(double fps);
    void startAnimations();

    void turnCompass(const std::string& hintText);
    void updateHintMarker();
    void dig(Event& event);
    /// If the floor has not arrived yet, requests it again and returns false.
    bool hasFloorOrRequestsIt();
    void confirmHintPurchase();

    Ref<SceneryClock> sceneryClock;
    Ref<Image> box, boxMark, keyMark, compassNeedle;
    Ref<AddImageLabel> floorLabel, digsLabel;
    Ref<CustomLabel> hintLabel;
    Ref<CustomButton> btnNext;
    Ref<FrameClip> nextGlow, hintMarker, digClip;
    Ref<List> cellList;
    Ref<Container> stoneLayer;
    Ref<DownCityRankWin> rankPopup;
    /// The number of the cell that the player is digging up, from 0.
    int nowID = 0;
};

}  // namespace game::downCity
