/*
 * Shows short effects directly on the stage. A banner is one picture moved by tweens; an animation
 * runs in a container that may also hold a cover. Each effect disposes itself after its last step,
 * so callers keep nothing. If pictures or the stage are missing, nothing appears.
 */
#include "game/manager/EffectManager.h"

#include "engine/display/Image.h"
#include "engine/display/Motion.h"
#include "engine/display/Stage.h"
#include "game/manager/GameConfig.h"
#include "game/manager/ResourceManager.h"
#include "game/manager/SoundManager.h"

namespace game {

namespace {

// Plays an animation once in `overlay`, and then disposes the overlay with everything in it.
void playOnce(std::string_view name, std::string_view atlas, double x, double y, double fps,
              const Ref<Container>& overlay) {
    std::vector<Ref<Texture>> frames = ResourceManager::instance().getTextures(name, atlas);
    // Leaving before the overlay reaches the stage matters: with no clip to send "complete", a
    // cover would stay and block touches.
    if (frames.empty() || !Stage::current())
        return;
    const auto clip = overlay->add(make<FrameClip>(std::move(frames), fps), x, y);
    clip->setScale(ResourceManager::TEXTURE_SCALE);
    clip->setTouchable(false);
    clip->setLooping(false);
    // The handler captures a plain pointer, because the overlay holds the clip, and a Ref here
    // would close a circle of owners.
    clip->on("complete", overlay.get(), [overlay = overlay.get()] { overlay->dispose(); });
    Clock::main().add(clip->motion());
    Stage::current()->add(overlay);
}

}  // namespace

void EffectManager::showSuccessEffect(std::string_view name, double offsetX, double offsetY) {
    SoundManager::playEffect("succeed");
    // The sound has already started, so it is heard even if the picture is missing.
    const Ref<Texture> texture = ResourceManager::instance().getTexture(name, "effect");
    if (!texture || !Stage::current())
        return;
    const auto banner = make<Image>(texture);
    const double scale = ResourceManager::TEXTURE_SCALE;
    banner->setName(name);
    banner->centrePivot();
    banner->setScale(scale);
    banner->setTouchable(false);
    Stage::current()->add(banner, GameConfig::gameWidth / 2.0 + offsetX,
                          GameConfig::gameHeight / 2.0 + offsetY);
    // Two runs of 0.2 seconds, there and back, end at 0.4. The fade starts at 0.9 and ends at 1.4,
    // when the banner is disposed.
    scaleTo(banner.get(), 2 * scale, 0.2)->setRepeat(2)->setReverse();
    fadeTo(banner.get(), 0, 0.5)->setDelay(0.9)->onComplete(banner.get(), [image = banner.get()] {
        image->dispose();
    });
}

void EffectManager::showEffect(std::string_view name, double xPos, double yPos, double fps,
                               std::string_view effectName) {
    playOnce(name, effectName, xPos, yPos, fps, make<Container>());
}

void EffectManager::showEffectByModel(std::string_view name, double xPos, double yPos, double fps,
                                      std::string_view effectName, double alpha) {
    const auto overlay = make<Container>();
    // The cover goes in first, so that the clip added by playOnce() lies in front of it.
    overlay->add(make<Quad>(GameConfig::gameWidth, GameConfig::gameHeight, 0, alpha));
    playOnce(name, effectName, xPos, yPos, fps, overlay);
}

}  // namespace game
