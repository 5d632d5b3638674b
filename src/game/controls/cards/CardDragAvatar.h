// The half transparent card under the finger that carries it.
#pragma once

#include "game/controls/cards/BaseCardItemRenderer.h"

namespace game {

class CardDragAvatar : public Control {
public:
    explicit CardDragAvatar(double width = 200, double height = 272, double alpha = 0.7);

    /// Three pictures on each other, each as large as the avatar.
    void setSource(Ref<Texture> background, Ref<Texture> cardSource, Ref<Texture> boxSource);

protected:
    void draw() override;

private:
    std::array<Ref<Image>, 3> layers;
};

}  // namespace game
