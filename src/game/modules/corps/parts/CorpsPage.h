// A page of the guild's window. Its places are those of the window, whose tabs stay in reach.
#pragma once

#include "engine/core/Event.h"
#include "game/controls/Create.h"
#include "game/modules/corps/CorpsModel.h"

namespace game::corps {

/// Stands in place of what the server has not told yet.
inline constexpr const char* UNKNOWN = "loading...";

class CorpsPage : public Control {
public:
    explicit CorpsPage(CorpsModel& guild) : guild(guild) {}

protected:
    /// Keeps the garden behind it quiet.
    void addVeil(double width, double height) {
        add(picture("ArmyGroup/veil", "guild", {24, 24, 16, 16}), 11, 86, width, height);
    }

    CorpsModel& guild;
};

/// "军团等级：6"
inline std::string withCaption(std::string_view key, const Value& value) {
    std::string caption = text(key);
    if (!caption.ends_with("："))
        caption += "：";
    return caption + value.toText();
}
inline std::string membersOf(const CorpsVO& guild) {
    return withCaption("corps_juntuanrenshu",
                       std::to_string(guild.cur_player) + "/" + std::to_string(guild.max_player));
}

}  // namespace game::corps
