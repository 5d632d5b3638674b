// The texts of the guide: on a sheet of paper, beside the woman who leads through the tutorial, or in large
// letters over a battle. There is also a blinking frame, which shows what a text is about.
#pragma once

#include "engine/display/Image.h"
#include "engine/time/Tween.h"
#include "game/controls/CustomButton.h"
#include "game/controls/CustomLabel.h"
#include "game/controls/Panel.h"

namespace game::newGuide {

/// Returns a tapping hand, which shows that a tap continues.
Ref<DisplayObject> tappingHand();

/// A text on a sheet of paper.
class NewGuideBaseTalker : public Control {
public:
    void setData(std::string_view text);

protected:
    void initialize() override;
    void draw() override;

    /// Returns the distance between the top of this object and the sheet.
    virtual double sheetY() const { return 0; }

private:
    std::string data;
    Ref<Panel> frame;
    Ref<engine::NineSlice> paper;
    Ref<CustomLabel> textLabel;
    Ref<DisplayObject> hand;
};

/// A sheet of paper with the woman who leads through the tutorial. Some game servers hide her picture.
class NewGuideTalker : public NewGuideBaseTalker {
public:
    /// Begins to load the woman's picture, so that it is ready when she says something for the first time.
    NewGuideTalker();

protected:
    void initialize() override;
    double sheetY() const override { return 180; }

private:
    Ref<DisplayObject> hostessPicture;
};

/// Large white text over a battle. The text has a gap, in which a small button is shown.
class NewGuideLabel : public Control {
public:
    void setData(std::string_view text, std::string_view icon, Point position);

protected:
    void initialize() override;
    void draw() override;

private:
    std::string data, icon;
    Point iconPosition;
    Ref<Panel> background;
    Ref<CustomLabel> textLabel;
    Ref<CustomButton> buttonPicture;
    Ref<DisplayObject> hand;
};

/// A blinking frame around a part of the screen.
class NewGuideGridTip : public engine::NineSlice {
public:
    NewGuideGridTip();

    void play();
    void stop();

private:
    Ref<engine::Tween> blinkTween;
};

}  // namespace game::newGuide
