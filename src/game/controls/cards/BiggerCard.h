// The large picture of a card, 280 by 390 pixels, with its name and its numbers.
#pragma once

#include "engine/display/Image.h"
#include "engine/display/ImageLoader.h"
#include "engine/text/Text.h"
#include "game/base/View.h"
#include "game/controls/CustomLabel.h"
#include "game/records/common/CardData.h"

namespace game {

// A control that shows whatever card its data holds. setData does not touch the pictures: it hands
// the card over with the data flag, and the next draw fills the parts that initialize has created.
class BiggerCard : public Control {
public:
    static constexpr double WIDTH = 280;
    static constexpr double HEIGHT = 390;

    const Value& data() const { return data_; }
    virtual void setData(const Value& card) { update(this, data_, card, Flag::Data); }

protected:
    void initialize() override;
    void draw() override;

private:
    void showCard(const CardData& card);
    void showNumbers(const CardData& card);

    // Read as CardData when drawing; a value of another kind changes nothing on the screen.
    Value data_;
    Ref<ImageLoader> background;
    Ref<ImageLoader> figure;
    Ref<Image> frame;
    Ref<Image> halo;
    Ref<Image> flames;
    Ref<Image> careerIcon;
    Ref<Image> stars;
    Ref<Image> damageIcon;
    Ref<Image> lifeIcon;
    Ref<Text> roundsText;
    Ref<Text> damageText;
    Ref<Text> lifeText;
    Ref<Text> gradeText;
    Ref<Text> nameText;
};

}  // namespace game
