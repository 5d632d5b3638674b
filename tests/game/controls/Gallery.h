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
        board = LayerManager::scene()->add(make<Container>(), (GetParam() - 960) / 2, 0);
        board->add(panel(Panel::PANEL_FIVE), 0, 0, 960, 640);
    }

    /// The container for the controls. It is 960 by 640, in the middle of the screen.
    engine::Container& page() { return *board; }
    /// Lets the game run for `afterSeconds`, saves a picture and checks the texts.
    void save(const std::string& name, double afterSeconds = 0) {
        screen.step(afterSeconds);
        screen.save(name + "-" + std::to_string(GetParam()));
        EXPECT_EQ(illegible(), "") << name;
    }
    /// Returns a list of the texts that are cut off or cover each other, or "" if there are none. If a pop-up
    /// is open, only its texts are checked, otherwise those of the page.
    std::string illegible() {
        const auto popUps = kit::PopUps::all();
        return illegible(popUps.empty() ? *board : dynamic_cast<engine::Container&>(*popUps.back()));
    }

    GameScreen screen;

private:
    using Texts = std::vector<const engine::Text*>;

    static void collect(const engine::Container& in, Texts& texts) {
        // A container with a clip cuts off its texts on purpose.
        if (in.clip())
            return;
        for (const auto& child : in.children()) {
            if (!child->isVisible())
                continue;
            if (const auto* text = dynamic_cast<const engine::Text*>(child.get());
                text && !text->text().empty())
                texts.push_back(text);
            else if (const auto* container = dynamic_cast<const engine::Container*>(child.get()))
                collect(*container, texts);
        }
    }

    std::string illegible(const engine::Container& in) {
        Texts texts;
        collect(in, texts);
        std::string found;
        for (std::size_t i = 0; i < texts.size(); ++i) {
            const engine::Rect place = written(*texts[i]);
            if (place.x < 0 || place.y < 0 || place.right() > GetParam() || place.bottom() > 640)
                found += texts[i]->text() + " is cut off\n";
            for (std::size_t j = 0; j < i; ++j)
                if (!place.intersected(written(*texts[j])).isEmpty())
                    found += texts[i]->text() + " lies over " + texts[j]->text() + "\n";
        }
        return found;
    }

    // Returns the area of the letters. The text itself is higher than its letters.
    engine::Rect written(const engine::Text& text) {
        engine::Rect place = text.boundsIn(screen.stage());
        const double spare = place.height * 0.2;
        return {place.x + 1, place.y + spare, place.width - 2, place.height - 2 * spare};
    }

    engine::Ref<engine::Container> board;
};
