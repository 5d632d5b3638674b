// The half-transparent picture of a card while the player carries it.
#pragma once

#include "game/controls/cards/BaseCardItemRenderer.h"

namespace game {

class CardDragAvatar : public Control {
public:
    explicit CardDragAvatar(double width = 200, double height = 272, double alpha = 0.7);

    /// Sets pictures that lie on top of each other. Each is as large as this control. The flames are between
    /// the card and the box.
    void setSource(Ref<Texture> background, Ref<Texture> cardSource, Ref<Texture> boxSource,
                   Ref<Texture> flames = nullptr);

protected:
    void draw() override;

private:
    std::array<Ref<Image>, 4> layers;
};

}  // namespace game
