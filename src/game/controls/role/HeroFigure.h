// The animated figure of a general. Its size is 330 by 418.
//
//     add(make<HeroFigure>(), 80, 100)->show(player.career_id, player.sex);
#pragma once

#include "engine/display/Image.h"
#include "game/utils/Basics.h"

namespace game {

class HeroFigure : public FrameClip {
public:
    static constexpr double WIDTH = 330, HEIGHT = 418;

    HeroFigure();

    /// Shows the figure for this career and this sex. If it is already shown, its animation goes on. The name
    /// of this control becomes the pair of both numbers, for example "51-0".
    void show(int career, int sex);
};

/// Returns the portrait of a general with this career and this sex, for example for a list.
Ref<Texture> portraitOf(int career, int sex);

}  // namespace game
