// Who speaks to the new player: a sheet of paper with a tapping hand, and for the tutorial its hostess.
#pragma once

#include "engine/display/Image.h"
#include "engine/time/Tween.h"
#include "game/controls/CustomButton.h"
#include "game/controls/CustomLabel.h"
#include "game/controls/Panel.h"

namespace game::newGuide {

class NewGuideBaseTalker : public Control {
public:
    void setData(std::string_view text);

protected:
    void initialize() override;
    void draw() override;

    /// Where the sheet begins, below the origin.
    virtual double panelY() const { return 0; }

private:
    std::string data;
    Ref<Panel> plate;
    Ref<engine::NineSlice> paper;
    Ref<CustomLabel> words;
    Ref<engine::FrameClip> hand;
};

/// The designer of this world, who leads through the tutorial. Some servers show her words alone.
class NewGuideTalker : public NewGuideBaseTalker {
public:
    /// Loads her picture, so that it is there when she first speaks.
    NewGuideTalker();

protected:
    void initialize() override;
    double panelY() const override { return 180; }

private:
    Ref<DisplayObject> hostess;
};

/// Large white words on the battle, with a small button in the gap that the text leaves for it.
class NewGuideLabel : public Control {
public:
    void setData(std::string_view text, std::string_view icon, Point iconPlace);

protected:
    void initialize() override;
    void draw() override;

private:
    std::string data, icon;
    Point iconPlace;
    Ref<Panel> ground;
    Ref<CustomLabel> words;
    Ref<CustomButton> sample;
};

/// A blinking frame round a part of the screen.
class NewGuideGridTip : public engine::NineSlice {
public:
    NewGuideGridTip();

    void play();
    void stop();

private:
    Ref<engine::Tween> blinking;
};

}  // namespace game::newGuide
