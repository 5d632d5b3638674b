// The latest chat message, at the lower edge of the city.
#pragma once

#include "game/controls/CustomLabel.h"
#include "game/records/chat/ChatContentData.h"

namespace game::scene {

class SceneChatPanel : public Control {
public:
    SceneChatPanel();

    const Ref<ChatContentData>& data() const { return line; }
    void setData(Ref<ChatContentData> newest) { update(this, line, std::move(newest), Flag::Data); }

protected:
    void initialize() override;
    void draw() override;

private:
    Ref<ChatContentData> line;
    Ref<DisplayObject> strip;
    Ref<CustomLabel> content;
};

}  // namespace game::scene
