// A general as he stands and breathes, 330 by 418.
//
//     add(make<HeroFigure>(), 80, 100)->show(player.career_id, player.sex);
#pragma once

#include "engine/display/Image.h"
#include "game/base/Basics.h"

namespace game {

class HeroFigure : public FrameClip {
public:
    static constexpr double WIDTH = 330, HEIGHT = 418;

    HeroFigure();

    /// The same one again goes on breathing. Its name is the pair, such as "51-0".
    void show(int career, int sex);
};

/// His head, for lists.
Ref<Texture> headOf(int career, int sex);

}  // namespace game
