/*
 * Shows the short-lived pictures of a battle on a layer that ignores touches: clips, projectiles,
 * life numbers and spell names. Clips go through addClip(), which returns null if the atlas has no
 * matching frames; the helpers pass this null on, so callers must expect it. Shakes and the large
 * spell name act on the parent of this layer, and are skipped while there is none. That is why the
 * banner must be removed separately when the layer is disposed.
 */
#include "game/modules/battle/board/BattleEffect.h"

#include "engine/display/Additive.h"
#include "engine/display/Motion.h"
#include "game/controls/fighters/OptionalTextures.h"
#include "game/manager/GameConfig.h"
#include "game/manager/ResourceManager.h"
#include "game/modules/battle/BattleModel.h"
#include "game/modules/battle/board/BattleDamageNumber.h"

namespace game::battle {

namespace {

constexpr const char* ATLAS = "battleEffect";
constexpr double TRACK_SPEED = 900;
constexpr double NUMBER_SPACING = 38;
/// How far a shake moves the screen, in pixels.
constexpr double SHAKE_DISTANCE = 15;

// Shortens a duration when the battle runs faster: 0.3 seconds become 0.15 at a rate of 2.
double atBattleSpeed(double seconds) {
    return seconds / BattleModel::playRate;
}

Ref<Image> namePicture(const Ref<Texture>& texture) {
    const auto image = make<Image>(texture);
    image->setScale(ResourceManager::TEXTURE_SCALE);
    image->setTouchable(false);
    return image;
}

// The object disposes itself at the end, so callers needn't keep it. The tween is returned so that
// they can animate further properties along with the fade.
Tween* fadeAway(DisplayObject* object, double delay, double seconds, Easing easing) {
    return tween(object, seconds, easing)
        ->animate(&DisplayObject::alpha, &DisplayObject::setAlpha, 0)
        ->setDelay(delay)
        ->onComplete(object, &DisplayObject::dispose);
}

}  // namespace

BattleEffect::BattleEffect() {
    setTouchable(false);
}

void BattleEffect::onDispose() {
    // Loops over a copy of the list, because toPool() removes the number from its parent. The
    // numbers must leave before the base class disposes the layer, since the pool will use them
    // again.
    for (const Ref<DisplayObject>& child : std::vector(children()))
        if (auto* number = dynamic_cast<BattleDamageNumber*>(child.get()))
            BattleDamageNumber::toPool(number);
    removeBanner();
    Control::onDispose();
}

// Clips ---------------------------------------------------------------------------------------------------

Animation* BattleEffect::addClip(const Clip& clip, Point pos) {
    KeyFrame frames{clip.prefix, framesOf(clip.atlas, clip.prefix)};
    if (frames.textures.empty())
        return nullptr;
    // The list of children keeps the clip alive, and the caller gets a plain pointer that must not
    // be used after the clip is disposed.
    return add(make<Animation>(clip.key, std::move(frames), clip.fps, clip.dir,
                               ResourceManager::TEXTURE_SCALE),
               pos.x, pos.y)
        .get();
}

Animation* BattleEffect::playOnce(const Clip& clip, Point pos) {
    Animation* animation = addClip(clip, pos);
    if (animation) {
        animation->setLoop(false);
        // Dispose the animation only after the event, because other listeners may still need it.
        animation->once("complete", animation, [animation] {
            // Hidden at once, so that the last frame doesn't stay visible until the disposal.
            animation->setVisible(false);
            after(0, animation, &Animation::dispose);
        });
    }
    return animation;
}

// Makes the clip grow and fade in every frame of the screen. So it looks smooth, although it has few frames
// per second.
Animation* BattleEffect::growAndFade(Animation* clip) {
    if (clip) {
        // The growth and the fade end together with the last frame. 6 frames at 10 per second last
        // 0.6 seconds: the fade starts after 0.33 and takes 0.27.
        const double seconds = static_cast<double>(clip->mc()->frames().size()) / clip->mc()->fps();
        scaleTo(clip, clip->scale() * 1.12, seconds, ease::out);
        fadeTo(clip, 0, seconds * 0.45)->setDelay(seconds * 0.55);
    }
    return clip;
}

Animation* BattleEffect::showReleaseEffect(const std::string& res, Point pos, int dir) {
    return playOnce({res, RELEASE, res + "/release", 10, dir}, pos);
}

Animation* BattleEffect::showHitEffect(const std::string& res, Point pos, int dir) {
    return growAndFade(playOnce({res, HIT, res + "/hit", 10, dir}, pos));
}

Animation* BattleEffect::showNormalHitEffect(Point pos, int dir) {
    return growAndFade(playOnce({ATLAS, "shouji/hit", "shouji", 10, dir}, pos));
}

// The frame rate follows the battle speed, unlike that of the release and hit clips, which stay at
// 10.
Animation* BattleEffect::showJoinEffect(Point pos) {
    return playOnce({ATLAS, "join/release", "join", 30.0 * BattleModel::playRate}, pos);
}

Animation* BattleEffect::baojiEffect(Point pos) {
    return growAndFade(playOnce({ATLAS, "baoji/release", "baoji", 12.0 * BattleModel::playRate}, pos));
}

Animation* BattleEffect::gedangEffect(Point pos) {
    return growAndFade(playOnce({ATLAS, "gedang/hit", "gedang", 12.0 * BattleModel::playRate}, pos));
}

Animation* BattleEffect::showTrackEffect(const std::string& res, Point startPos, Point endPos, int dir) {
    // Point the projectile in the direction of its flight, even if the target is behind the attacker.
    const int facing = endPos == startPos ? -dir : endPos.x < startPos.x ? -1 : 1;
    Animation* track = addClip({res, TRACK, res + "/track", 10, facing}, startPos);
    if (!track)
        return nullptr;
    // The light is a child of the projectile, so it flies, grows and disappears with it. Index 0
    // puts it behind the other children.
    const auto light = track->addAt(make<Additive<Image>>(optionalTexture(ATLAS, "ground-light")), 0);
    light->place(-light->width() / 2, 36 - light->height() / 2);
    // Begin small, so that the tail doesn't cover the attacker.
    track->setScale(ResourceManager::TEXTURE_SCALE * 0.3);
    scaleTo(track, ResourceManager::TEXTURE_SCALE, 0.1);
    track->move(endPos, TRACK_SPEED, true);
    return track;
}

// If several numbers begin at the same position in the same frame, each begins higher than the previous one.
void BattleEffect::showNumberEffect(int num, Point pos, int dir, std::string_view color, bool isCrit) {
    const auto isNumberThere = [&](const Ref<DisplayObject>& child) {
        const auto* number = dynamic_cast<BattleDamageNumber*>(child.get());
        return number && number->isStartingAt(pos);
    };
    // `pos` is captured by reference, so each round tests the new height. Three numbers at y = 200
    // begin at 200, 162 and 124. Numbers already in motion don't count.
    while (std::ranges::any_of(children(), isNumberThere))
        pos.y -= NUMBER_SPACING;
    BattleDamageNumber::fromPool(num, color, isCrit)->show(*this, pos, dir);
}

// Shake ---------------------------------------------------------------------------------------------------

void BattleEffect::showShake(int dir) {
    // A shake in progress is not restarted. Each of the three moves stores its own tween in
    // `shakeTween`, so this test covers the whole sequence.
    if (!parent() || (shakeTween && !shakeTween->isDone()))
        return;
    // With `dir` 1, the screen goes to -15, then to 15 and back to 0, in 0.18 seconds at normal
    // speed.
    shakeTo(-SHAKE_DISTANCE * dir, 0.05)->onComplete(this, [this, dir] {
        shakeTo(SHAKE_DISTANCE * dir, 0.08)->onComplete(this, [this] { shakeTo(0, 0.05); });
    });
}

Ref<Tween> BattleEffect::shakeTo(double x, double seconds) {
    const auto shift = [this](double to) {
        // Tested on each update, because the layer can lose its parent during the shake.
        if (!parent())
            return;
        // The background moves against its parent and so seems to stand still: when the parent
        // goes from 0 to -15, the background goes from 0 to 15. This needs the parent's old
        // position, so it must come before setX().
        if (fixedBackground)
            fixedBackground->setX(fixedBackground->x() + parent()->x() - to);
        parent()->setX(to);
    };
    return shakeTween = tween(this, atBattleSpeed(seconds))
                            ->animate([this] { return parent() ? parent()->x() : 0; }, shift, x);
}

// Names ---------------------------------------------------------------------------------------------------

void BattleEffect::showSkillName(const std::string& res, Point pos, int dir) {
    // The small picture is required. Without it, the large one isn't shown either.
    const Ref<Texture> smallPicture = optionalTexture(ATLAS, "name/" + res);
    if (!smallPicture || !parent())
        return;
    if (const Ref<Texture> largePicture = optionalTexture(ATLAS, "name/big_" + res))
        showBanner(largePicture, dir);
    const Point from{std::trunc(pos.x) + (dir == 1 ? -215 : 40), std::trunc(pos.y - 90)};
    Image* name = add(namePicture(smallPicture), from.x, from.y).get();
    // With `dir` 1, the name slides from 215 to 15 pixels left of `pos`; with -1, from 40 pixels
    // right to 160 left.
    moveTo(name, from.x + 200 * dir, from.y, atBattleSpeed(0.3), ease::outBack);
    // The second for reading is not scaled, so the name stays readable in a fast battle.
    fadeAway(name, atBattleSpeed(0.3) + 1, atBattleSpeed(0.3), ease::linear);
}

// Shows the large name of a spell on a dark band. The band lies behind the units, so that it doesn't cover
// their numbers.
void BattleEffect::showBanner(const Ref<Texture>& picture, int dir) {
    removeBanner();
    const double screenWidth = GameConfig::gameWidth;
    // The band is wider than the screen by the shake distance on both sides, so that a shake
    // doesn't uncover its ends.
    const auto background = make<Quad>(screenWidth + 2 * SHAKE_DISTANCE, 100, 0x000000, 0.75);
    nameBand =
        parent()->addAt(background, fixedBackground ? parent()->indexOf(fixedBackground.get()) + 1 : 0).get();
    nameBand->place(-SHAKE_DISTANCE, 70);
    nameBand->setTouchable(false);
    nameBand->setName("skillBand");
    fadeAway(nameBand.get(), atBattleSpeed(1.34), atBattleSpeed(0.34), ease::in);

    // The name goes directly below this layer, so numbers and clips are drawn over it. The index
    // is read after the band was inserted, because that can shift it.
    const Ref<Image> name = parent()->addAt(namePicture(picture), parent()->indexOf(this));
    const double left = -name->width();
    largeName = name.get();
    name->place(dir == 1 ? left : screenWidth, 95);
    // With a screen of 1000 and a name of 400 pixels, the name goes from -400 to 300, rests there,
    // and leaves towards 1000 if `dir` is 1. At normal speed it arrives after 0.34 seconds, leaves
    // at 1.34 and is gone at 1.68.
    moveTo(name.get(), std::floor((screenWidth + left) / 2), 95, atBattleSpeed(0.34), ease::out);
    fadeAway(name.get(), atBattleSpeed(1.34), atBattleSpeed(0.34), ease::in)
        ->animate(&DisplayObject::x, &DisplayObject::setX, dir == 1 ? screenWidth : left);
}

void BattleEffect::removeBanner() {
    // A part that has already faded out and been released gives null here, so calling this without
    // a banner does nothing.
    for (const Ref<DisplayObject>& part : {nameBand.lock(), largeName.lock()})
        if (part)
            part->dispose();
}

}  // namespace game::battle
