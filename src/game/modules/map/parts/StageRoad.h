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
class StageRoad : public Control {
public:
    StageRoad();

    List& list() const { return *stages; }
    /// Shows the missions of a chapter, selects the last open one, and scrolls to it. `lastOpen` is its
    /// index, or -1 if no mission is open.
    void show(Ref<ListCollection> chapter, int furthest);

protected:
    void initialize() override;

private:
    void enterLand(int firstStage);
    void onLandLoaded();
    void raiseBoards();
    void scrollToStage(int index);
    void setProgress(double stage);
    void onSelected();
    void onScroll();
    void drift();

    const Ref<List> stages;
    Ref<Container> lands, behind, before, trail;
    Ref<ImageLoader> land;
    Ref<Image> mist, lowMist, beacon, rider;
    Ref<Tween> advancing, riding;
    /// The id of the chapter's first mission, by which a new chapter is recognised.
    int firstStageId = 0;
    /// How far the road is open, as the index of a mission. When a new mission opens, the value rises
    /// gradually.
    double progress = 0;
    double time = 0;
    bool isMistNext = false;
};

}  // namespace game::map
