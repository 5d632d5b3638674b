/*
 * Plays two stages over a layer that covers the screen: the ship's shots, then a hit on each
 * target. play() loads the atlas, showShots() starts the first clip, its end calls showHits(), and
 * the end of the last hit calls finish(). A stage without pictures passes straight on to the next.
 * The isPlaying flag ties the steps together, so callbacks that come after the end do nothing.
 */
#include "game/modules/explore/parts/ExploreShotAnimation.h"

#include "game/controls/Centre.h"
#include "game/controls/Create.h"
#include "game/controls/windows/CustomPopUpManager.h"
#include "game/manager/Atlases.h"
#include "game/manager/GameConfig.h"

namespace game::explore {

namespace {

constexpr const char* SHOT_ATLAS = "1507";

}  // namespace

void ExploreShotAnimation::initialize() {
    setSize(GameConfig::gameWidth, GameConfig::gameHeight);
    add(make<Quad>(width(), height(), 0xFFFFFF, 0.6));
    clips = add(make<Container>());
    on("removedFromStage", this, &ExploreShotAnimation::finish);
}

void ExploreShotAnimation::play(Point newShipPosition, std::vector<Point> newHitPositions) {
    // Ends a run that is still going, which also raises its "complete". On the first call
    // isPlaying is false, so finish() returns before it touches clips.
    finish();
    shipPosition = newShipPosition;
    hitPositions = std::move(newHitPositions);
    isPlaying = true;
    CustomPopUpManager::addPopUp(this, nullptr, false, false);
    Atlases::loadFor(SHOT_ATLAS, this, &ExploreShotAnimation::showShots);
}

// Shows the ship while it fires. Its last picture stays visible while the shots hit the rewards.
void ExploreShotAnimation::showShots() {
    if (!isPlaying)
        return;
    const auto shotClip = addClip(textures("attack", SHOT_ATLAS), 6, &ExploreShotAnimation::showHits);
    if (!shotClip)
        return showHits();
    // Mirrors the clip about its origin, so it extends to the left of shipPosition.
    shotClip->setScaleX(-1);
    shotClip->place(shipPosition.x, shipPosition.y);
}

void ExploreShotAnimation::showHits() {
    if (!isPlaying)
        return;
    Ref<FrameClip> lastClip;
    for (const Point& target : hitPositions) {
        // All hits use the same frames and speed and start together, so the end of the last one
        // stands for all. The loop variable must stay a reference, because the last target is
        // recognised by its address.
        lastClip = addClip(textures("explore/hit_", "modulesUI4"), 16,
                           &target == &hitPositions.back() ? &ExploreShotAnimation::finish : nullptr);
        if (lastClip)
            centreOn(lastClip, target);
    }
    if (!lastClip)
        finish();
}

Ref<FrameClip> ExploreShotAnimation::addClip(std::vector<Ref<Texture>> frames, double fps,
                                             void (ExploreShotAnimation::*onEnd)()) {
    if (frames.empty())
        return nullptr;
    const auto clip = clips->add(make<FrameClip>(std::move(frames), fps));
    clip->setLooping(false);
    if (onEnd)
        clip->once("complete", this, onEnd);
    Clock::main().add(clip->motion());
    return clip;
}

void ExploreShotAnimation::finish() {
    // Clears the flag first, because removeFromParent() below raises "removedFromStage", which
    // calls this method again.
    if (!std::exchange(isPlaying, false))
        return;
    clips->disposeChildren();
    removeFromParent();
    dispatch("complete");
}

}  // namespace game::explore
