// The missions of a chapter, as boards along a road through a landscape. Only the list of the boards receives
// touches.
#pragma once

#include "engine/display/Image.h"
#include "engine/display/ImageLoader.h"
#include "engine/time/Tween.h"
#include "game/base/View.h"
#include "kit/List.h"

namespace game::map {

/// Raises "fightNpc" when the player begins a mission.
class MissionRoad : public Control {
public:
    MissionRoad();

    List& list() const { return *missionList; }
    /// Shows the missions of a chapter, selects the last open one, and scrolls to it. `lastOpen` is its
    /// index, or -1 if no mission is open.
    void showChapter(Ref<ListCollection> missions, int lastOpen);

protected:
    void initialize() override;

private:
    void showLandscape(int firstMissionId);
    void onLandscapeLoaded();
    void raiseBoards();
    void scrollToMission(int index);
    void setProgress(double missionIndex);
    void onSelected();
    void onScroll();
    void animateScenery();

    const Ref<List> missionList;
    Ref<Container> landscapeLayer, layerBehindBoards, layerInFrontOfBoards, trail;
    Ref<ImageLoader> landscape;
    Ref<Image> mist, lowMist, selectionLight, rider;
    Ref<Tween> progressTween, riderTween;
    /// The id of the chapter's first mission, by which a new chapter is recognised.
    int firstMissionId = 0;
    /// How far the road is open, as the index of a mission. When a new mission opens, the value rises
    /// gradually.
    double progress = 0;
    double animationSeconds = 0;
    bool isMistNext = false;
};

}  // namespace game::map
