// A frame clip that knows several animations by name and switches between them in place.
#pragma once

#include "engine/display/Image.h"
#include "game/base/Basics.h"

namespace game {

/// One animation of an actor.
struct KeyFrame {
    std::string name;
    std::vector<Ref<Texture>> textures;
};

class MultiStateMovieClip : public FrameClip {
public:
    /// Shows the first animation from the start.
    explicit MultiStateMovieClip(KeyFrame defaultFrame, double fps = 12);

    /// The first one of a name stays.
    void addKeyFrame(KeyFrame frame);
    /// What is shown does not change.
    void removeKeyFrame(std::string_view name);
    /// Null when there is none.
    const KeyFrame* getKeyFrame(std::string_view name) const;
    /// Starts an animation at its first frame. One that is unknown or empty changes nothing.
    void playFrame(std::string_view name);

    /// Of the animation on show, without what its atlas cut off.
    double actualWidth() const { return size.x; }
    double actualHeight() const { return size.y; }

protected:
    void onDispose() override;

private:
    void show(const KeyFrame& frame);

    std::vector<KeyFrame> keyFrames;
    Point size;
};

}  // namespace game
