/*
 * Keeps a list of named animations and hands the pictures of one of them to FrameClip. playFrame()
 * looks up a name and showAnimation() replaces the frames and the recorded size together. The list
 * serves only for lookup, so changes to it do not touch what is being shown.
 */
#include "game/controls/MultiStateMovieClip.h"

#include <algorithm>

namespace game {

MultiStateMovieClip::MultiStateMovieClip(KeyFrame defaultFrame, double fps) : FrameClip({}, fps) {
    // Must come before the move, which may leave `defaultFrame` without its pictures.
    showAnimation(defaultFrame);
    keyFrames.push_back(std::move(defaultFrame));
}

void MultiStateMovieClip::showAnimation(const KeyFrame& frame) {
    if (frame.textures.empty())
        return;
    // The first picture gives the size for the whole animation; the test above ensures that there
    // is one.
    size = {frame.textures[0]->width(), frame.textures[0]->height()};
    setFrames(frame.textures);
}

void MultiStateMovieClip::addKeyFrame(KeyFrame frame) {
    if (!getKeyFrame(frame.name))
        keyFrames.push_back(std::move(frame));
}

void MultiStateMovieClip::removeKeyFrame(std::string_view name) {
    std::erase_if(keyFrames, [&](const KeyFrame& frame) { return frame.name == name; });
}

// The pointer leads into the vector, so adding or removing an animation can make it invalid.
const KeyFrame* MultiStateMovieClip::getKeyFrame(std::string_view name) const {
    const auto found = std::find_if(keyFrames.begin(), keyFrames.end(),
                                    [&](const KeyFrame& frame) { return frame.name == name; });
    return found == keyFrames.end() ? nullptr : &*found;
}

void MultiStateMovieClip::playFrame(std::string_view name) {
    if (const KeyFrame* frame = getKeyFrame(name))
        showAnimation(*frame);
}

void MultiStateMovieClip::onDispose() {
    keyFrames.clear();
    FrameClip::onDispose();
}

}  // namespace game
