/*
 * Runs the salvo and then the hits as a chain of callbacks: play(), fire(), hit(), finish(). Each
 * link checks isPlaying first, so a late atlas or clip can't revive a run that has ended. Where a
 * clip can't be made, the chain calls its next link directly.
 */
#include "game/modules/explore/parts/ExploreStrike.h"

#include "game/controls/Centre.h"
#include "game/controls/Create.h"
#include "game/controls/windows/CustomPopUpManager.h"
#include "game/manager/Atlases.h"
#include "game/manager/GameConfig.h"

namespace game::explore {

namespace {

constexpr const char* SALVO = "1507";

}  // namespace

void ExploreStrike::initialize() {
    setSize(GameConfig::gameWidth, GameConfig::gameHeight);
    add(make<Quad>(width(), height(), 0xFFFFFF, 0.6));
    clips = add(make<Container>());
    // If something else takes the veil off the stage, the run still ends and listeners still get
    // "complete".
    on("removedFromStage", this, &ExploreStrike::finish);
}

void ExploreStrike::play(Point from, std::vector<Point> at) {
    finish();
    ship = from;
    hits = std::move(at);
    // Must be set before the atlas is requested, because fire() does nothing while the flag is
    // false.
    isPlaying = true;
    CustomPopUpManager::addPopUp(this, nullptr, false, false);
    Atlases::need(SALVO, this, &ExploreStrike::fire);
}

// The ship's picture is mirrored. It stays visible while the shots hit the rewards.
void ExploreStrike::fire() {
    if (!isPlaying)
        return;
    const auto salvo = addClip(textures("attack", SALVO), 6, &ExploreStrike::hit);
    if (!salvo)
        return hit();
    salvo->setScaleX(-1);
    salvo->place(ship.x, ship.y);
}

void ExploreStrike::hit() {
    if (!isPlaying)
        return;
    Ref<FrameClip> last;
    for (const Point& target : hits) {
        last = addClip(textures("explore/hit_", "modulesUI4"), 16,
                       &target == &hits.back() ? &ExploreStrike::finish : nullptr);
        if (last)
            centreOn(last, target);
    }
    // Reached with null if there are no targets or no frames; no clip would then be left to call
    // finish().
    if (!last)
        finish();
}

Ref<FrameClip> ExploreStrike::addClip(std::vector<Ref<Texture>> frames, double fps,
                                      void (ExploreStrike::*onEnd)()) {
    if (frames.empty())
        return nullptr;
    const auto clip = clips->add(make<FrameClip>(std::move(frames), fps));
    clip->setLooping(false);
    if (onEnd)
        clip->once("complete", this, onEnd);
    // The clock drives the clip. Without it the clip would stay on one frame and its "complete"
    // would not move the chain on.
    Clock::main().add(clip->motion());
    return clip;
}

void ExploreStrike::finish() {
    // Reads and clears the flag in one step, so "complete" is raised once even though removing the
    // veil calls finish() again.
    if (!std::exchange(isPlaying, false))
        return;
    clips->clear();
    removeFromParent();
    dispatch("complete");
}

}  // namespace game::explore
