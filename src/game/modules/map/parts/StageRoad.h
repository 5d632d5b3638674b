// The stages of a chapter as boards along a road through its land. Only their list takes touches.
#pragma once

#include "engine/display/Image.h"
#include "engine/display/ImageLoader.h"
#include "engine/time/Tween.h"
#include "game/base/View.h"
#include "kit/List.h"

namespace game::map {

/// Raises the "fightNpc" of its cells.
class StageRoad : public Control {
public:
    StageRoad();

    List& list() const { return *stages; }
    /// Selects the stage at `furthest`, the last open one, and scrolls there.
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
    /// Tells one chapter from another.
    int firstStageId = 0;
    /// How far the way is open, in stages; it glides.
    double progress = 0;
    double time = 0;
    bool isMistNext = false;
};

}  // namespace game::map
