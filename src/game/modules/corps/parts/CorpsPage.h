// The base class for the pages of the guild window. A page lies at the upper left corner of the window, so
// its children use the coordinates of the window.
#pragma once

#include "engine/core/Event.h"
#include "game/controls/Create.h"
#include "game/modules/corps/CorpsModel.h"

namespace game::corps {

/// The text of a label until the server has sent the data.
inline constexpr const char* LOADING_TEXT = "loading...";

class CorpsPage : public Control {
public:
    explicit CorpsPage(CorpsModel& guild) : guild(guild) {}

protected:
    /// Adds a dark panel. It makes the text easier to read on the picture behind the page.
    void addDarkPanel(double width, double height) {
        add(picture("ArmyGroup/veil", "guild", {24, 24, 16, 16}), 11, 86, width, height);
    }

    CorpsModel& guild;
};

/// Returns a text with its caption, such as "军团等级：6".
inline std::string withCaption(std::string_view key, const Value& value) {
    std::string caption = text(key);
    if (!caption.ends_with("："))
        caption += "：";
    return caption + value.toText();
}
inline std::string memberCountText(const CorpsVO& guild) {
    return withCaption("corps_juntuanrenshu",
                       std::to_string(guild.cur_player) + "/" + std::to_string(guild.max_player));
}

}  // namespace game::corps
