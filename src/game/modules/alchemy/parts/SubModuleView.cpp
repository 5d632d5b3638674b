/*
 * Holds what the tab pages share: the texts and label formats, and effects that play once.
 * playDecompose() prepares its frames and hands them to playOnce(), whose callback then shows the
 * gain and raises the event.
 */
#include "game/modules/alchemy/parts/SubModuleView.h"

#include "engine/display/Additive.h"
#include "game/controls/Create.h"
#include "game/controls/windows/CustomAlert.h"

namespace game::alchemy {

std::string poolText(int pool, Colour numberColour) {
    return text("smelt_dangqianjignyan") + coloured(numberColour, std::to_string(pool));
}

void setLabelFormat(CheckBox& box, Colour colour) {
    constexpr Colour FADED = 0xB8A890;
    box.setFormat(textFormat(22, colour, true));
    box.setFormat(Button::State::Disabled, textFormat(22, FADED, true));
}

void SubModuleView::playOnce(Effect effect, Callback<> onEnd) {
    if (effect.frames.empty()) {
        onEnd();
        return;
    }
    const auto clip = add(make<Additive<FrameClip>>(std::move(effect.frames), effect.fps));
    clip->centrePivot();
    clip->place(effect.centre.x, effect.centre.y);
    clip->setScale(effect.scale);
    clip->setLooping(false);
    clip->once("complete", this, [playedClip = clip.get(), onEnd] {
        // Disposing the clip may destroy this handler together with what it captured, so the
        // callback is copied first.
        const Callback<> callback = onEnd;
        playedClip->dispose();
        callback();
    });
    Clock::main().add(clip->motion());
}

void SubModuleView::playDecompose(int gain, std::size_t firstFrame, double fps) {
    auto frames = textures("fenjie", "effect2");
    // If `firstFrame` is beyond the end, all frames are erased, and playOnce() then calls
    // `showGain` at once.
    frames.erase(frames.begin(), frames.begin() + std::min(firstFrame, frames.size()));
    const Callback<> showGain(this, [this, gain] {
        CustomAlert::show(text("smelt_huodejingyan", gain));
        dispatch("DecomposeEffectComplete");
    });
    playOnce({std::move(frames), fps, {235, 225}, 2}, showGain);
}

}  // namespace game::alchemy
