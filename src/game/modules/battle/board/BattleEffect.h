// The layer over the board on which blows, spells and numbers show. It knows no rules, takes no touches, and
// lies at the board's place, so that both have the same coordinates.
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

    // Clips remove themselves after their last frame. Each gives null when there are no such frames.
    Animation* showReleaseEffect(const std::string& res, Point pos, int dir = 1);
    Animation* showHitEffect(const std::string& res, Point pos, int dir = 1);
    Animation* showNormalHitEffect(Point pos, int dir = 1);
    Animation* showJoinEffect(Point pos);
    /// A critical hit, and a blocked one.
    Animation* baojiEffect(Point pos);
    Animation* gedangEffect(Point pos);
    /// Raises "MoveComplete" when it is there, and stays until the caller disposes it.
    Animation* showTrackEffect(const std::string& res, Point startPos, Point endPos, int dir = 1);

    void showNumberEffect(int num, Point pos, int dir = 1, std::string_view color = "", bool isCrit = false);
    /// The name of a spell beside the general at `pos`, and across the screen.
    void showSkillName(const std::string& res, Point pos, int dir);
    /// Shakes the parent.
    void showShake(int dir = 1);
    /// A child of the parent that a shake leaves where it is, so that no gap opens at the screen's edge.
    void keepStill(DisplayObject* background) { still = background; }

protected:
    void onDispose() override;

private:
    struct Clip {
        std::string atlas, prefix;
        /// Finds its offset in the table.
        std::string key;
        double fps = 10;
        int dir = 1;
    };

    Animation* addClip(const Clip& clip, Point pos);
    Animation* playOnce(const Clip& clip, Point pos);
    static Animation* dieAway(Animation* clip);
    void showBanner(const Ref<Texture>& name, int dir);
    void removeBanner();
    Ref<Tween> shakeTo(double x, double seconds);

    Ref<Tween> shaking;
    Weak<DisplayObject> still;
    Weak<DisplayObject> band, bigName;
};

}  // namespace game::battle
