// The half-transparent picture of a card while the player carries it.
#pragma once

#include "game/controls/cards/BaseCardItemRenderer.h"

namespace game {

class CardDragAvatar : public Control {
public:
    explicit CardDragAvatar(double width = 200, double height = 272, double alpha = 0.7);

    /// Sets three pictures that lie on top of each other. Each is as large as this control.
    void setSource(Ref<Texture> background, Ref<Texture> cardSource, Ref<Texture> boxSource);

protected:
    void draw() override;

private:
    std::array<Ref<Image>, 3> layers;
};

}  // namespace game
