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

/// Returns the name of the picture that shows the player himself with his present career. For "female", this
/// is "female-52" or "female-53", but "female" for beginners and 猛将: they look like the general whom the
/// player has chosen when he signed in for the first time.
std::string ownPicture(const std::string& name);

/// Returns the player's own portrait, as it is shown in the city.
Ref<Texture> ownPortrait();

}  // namespace game
