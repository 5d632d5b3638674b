// An animated picture with several named animations. It can switch between them at any time.
#pragma once

#include "engine/display/Image.h"
#include "game/utils/Basics.h"

namespace game {

/// One named animation: its pictures in their order.
struct KeyFrame {
    std::string name;
    std::vector<Ref<Texture>> textures;
};

class MultiStateMovieClip : public FrameClip {
public:
    /// Shows `defaultFrame` from its beginning.
    explicit MultiStateMovieClip(KeyFrame defaultFrame, double fps = 12);

    /// Adds an animation. If there is already one with this name, nothing changes.
    void addKeyFrame(KeyFrame frame);
    /// Removes an animation. If it is being shown, it continues.
    void removeKeyFrame(std::string_view name);
    /// Returns null if there is no animation with this name.
    const KeyFrame* getKeyFrame(std::string_view name) const;
    /// Starts an animation from its beginning. If the name is unknown or the animation has no pictures,
    /// nothing changes.
    void playFrame(std::string_view name);

    /// The size of the current animation's pictures, including the transparent borders that were cut off in
    /// the atlas.
    double actualWidth() const { return size.x; }
    double actualHeight() const { return size.y; }

protected:
    void onDispose() override;

private:
    void showAnimation(const KeyFrame& frame);

    std::vector<KeyFrame> keyFrames;
    Point size;
};

}  // namespace game
