#include "game/modules/battle/talk/BattleChatPanel.h"

#include <array>

#include "game/controls/Create.h"

namespace game::battle {

namespace {

// The language keys of the texts on the buttons. The message that a button sends has the same key with a "c"
// at the end.
using Phrases = std::array<const char*, 4>;
constexpr Phrases TO_ALLIES{"battle-woxian", "battle-nixian", "battle-cuicu", "battle-biefang"};
constexpr Phrases TO_RIVALS{"battle-chaofeng", "battle-cuicu", "battle-chenzan", "battle-qiurao"};

}  // namespace

BattleChatPanel::BattleChatPanel(std::string_view type) {
    setSize(380, 180);
    double x = 20;
    for (const std::string key : type == FUBEN ? TO_ALLIES : TO_RIVALS) {
        add(button("blue48", text(key)), x, 25, 82, 60)->onTap(this, [this, key] { send(text(key + "c")); });
        x += 86;
    }
    input = add(make<TextInput>(), 20, 105, 245, 50);
    input->setName("line");
    input->setMaxLength(36);
    input->on("enter", this, &BattleChatPanel::onSend);
    add(button("red48", text("battle-fasong")), 270, 100, 90, 60)->onTap(this, &BattleChatPanel::onSend);
}

void BattleChatPanel::onSend() {
    const std::string line = input->text();
    if (!canSend || line.empty())
        return;
    input->setText("");
    input->unfocus();
    send(line);
}

void BattleChatPanel::send(const std::string& line) {
    if (!std::exchange(canSend, false))
        return;
    after(1, this, [this] { canSend = true; });
    dispatch("Say", line);
    dispatch("Hide");
}

}  // namespace game::battle
