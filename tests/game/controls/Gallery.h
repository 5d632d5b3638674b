// Tests that fill a page with controls, on the narrowest and on the widest screen. Look at the pictures in
// build/pictures.
//
//     TEST_P(Gallery, Buttons) {
//         page().add(button("blue48", "确定"), 20, 20);
//         save("gallery-buttons");     // gallery-buttons-960.png and gallery-buttons-1136.png
//     }
//
// A test fails if one of its texts extends beyond the screen or covers another text.
#pragma once

#include "engine/text/Text.h"
#include "game/controls/Create.h"
#include "game/manager/LayerManager.h"
#include "game/support/GameScreen.h"
#include "kit/PopUps.h"

class Gallery : public testing::TestWithParam<int> {
protected:
    Gallery() : screen(GetParam(), 640) {
        using namespace game;
        page_ = LayerManager::scene()->add(make<Container>(), (GetParam() - 960) / 2, 0);
        page_->add(panel(Panel::PANEL_FIVE), 0, 0, 960, 640);
    }

    /// The container for the controls. It is 960 by 640, in the middle of the screen.
    engine::Container& page() { return *page_; }
    /// Lets the game run for `afterSeconds`, saves a picture and checks the texts.
    void save(const std::string& name, double afterSeconds = 0) {
        screen.step(afterSeconds);
        screen.save(name + "-" + std::to_string(GetParam()));
        EXPECT_EQ(textProblems(), "") << name;
    }
    /// Returns a list of the texts that are cut off or cover each other, or "" if there are none. If a pop-up
    /// is open, only its texts are checked, otherwise those of the page.
    std::string textProblems() {
        const auto popUps = kit::PopUps::all();
        return textProblems(popUps.empty() ? *page_ : dynamic_cast<engine::Container&>(*popUps.back()));
    }

    GameScreen screen;

private:
    using Texts = std::vector<const engine::Text*>;

    static void collectTexts(const engine::Container& container, Texts& texts) {
        // A container with a clip cuts off its texts on purpose.
        if (container.clip())
            return;
        for (const auto& child : container.children()) {
            if (!child->isVisible())
                continue;
            if (const auto* text = dynamic_cast<const engine::Text*>(child.get());
                text && !text->text().empty())
                texts.push_back(text);
            else if (const auto* innerContainer = dynamic_cast<const engine::Container*>(child.get()))
                collectTexts(*innerContainer, texts);
        }
    }

    std::string textProblems(const engine::Container& container) {
        Texts texts;
        collectTexts(container, texts);
        std::string problems;
        for (std::size_t i = 0; i < texts.size(); ++i) {
            const engine::Rect area = letterArea(*texts[i]);
            if (area.x < 0 || area.y < 0 || area.right() > GetParam() || area.bottom() > 640)
                problems += texts[i]->text() + " is cut off\n";
            for (std::size_t j = 0; j < i; ++j)
                if (!area.intersected(letterArea(*texts[j])).isEmpty())
                    problems += texts[i]->text() + " lies over " + texts[j]->text() + "\n";
        }
        return problems;
    }

    // Returns the area of the letters. The text itself is higher than its letters.
    engine::Rect letterArea(const engine::Text& text) {
        engine::Rect area = text.boundsIn(screen.stage());
        const double spare = area.height * 0.2;
        return {area.x + 1, area.y + spare, area.width - 2, area.height - 2 * spare};
    }

    engine::Ref<engine::Container> page_;
};
