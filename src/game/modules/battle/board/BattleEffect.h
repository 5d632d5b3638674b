// The layer in front of the board. It shows the effects of attacks and spells, and the numbers for changes of
// life. It has the same position as the board, so that both use the same coordinates.
#pragma once

#include "engine/time/Tween.h"
#include "game/controls/Animation.h"

namespace game::battle {

class BattleEffect : public Control {
public:
    static constexpr const char* RELEASE = "release";
    static constexpr const char* TRACK = "track";
    static constexpr const char* HIT = "hit";

    BattleEffect();

    // These effects remove themselves after their last frame. Each function returns null if the effect has no
    // pictures.
    Animation* showReleaseEffect(const std::string& res, Point pos, int dir = 1);
    Animation* showHitEffect(const std::string& res, Point pos, int dir = 1);
    Animation* showNormalHitEffect(Point pos, int dir = 1);
    Animation* showJoinEffect(Point pos);
    /// Shows that a hit was critical.
    Animation* baojiEffect(Point pos);
    /// Shows that a hit was blocked.
    Animation* gedangEffect(Point pos);
    /// Shows a projectile that flies to `endPos` and raises "MoveComplete" there. The caller must dispose it.
    /// Returns null if there are no pictures.
    Animation* showTrackEffect(const std::string& res, Point startPos, Point endPos, int dir = 1);

    /// Shows a change of life as a number. `color` is only used for 0: "gre" is green, and "" is red.
    void showNumberEffect(int num, Point pos, int dir = 1, std::string_view color = "", bool isCrit = false);
    /// Shows the name of a spell beside the general at `pos`. If there is also a large picture of the name,
    /// it moves across the screen.
    void showSkillName(const std::string& res, Point pos, int dir);
    /// Shakes the parent, which is the whole screen.
    void showShake(int dir = 1);
    /// Sets the background, a child of the parent. It keeps its position while the screen shakes, so that no
    /// gap opens at the edge of the screen.
    void setFixedBackground(DisplayObject* background) { fixedBackground = background; }

protected:
    void onDispose() override;

private:
    struct Clip {
        std::string atlas, prefix;
        /// The key of the picture's offset in the table battleAssetConfig.
        std::string key;
        double fps = 10;
        int dir = 1;
    };

    Animation* addClip(const Clip& clip, Point pos);
    Animation* playOnce(const Clip& clip, Point pos);
    static Animation* growAndFade(Animation* clip);
    void showBanner(const Ref<Texture>& name, int dir);
    void removeBanner();
    Ref<Tween> shakeTo(double x, double seconds);

    Ref<Tween> shakeTween;
    Weak<DisplayObject> fixedBackground;
    Weak<DisplayObject> nameBand, largeName;
};

}  // namespace game::battle
