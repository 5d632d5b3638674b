// The latest chat message, at the lower edge of the city. Messages from the system and from battles are not
// shown here.
#pragma once

#include "game/controls/CustomLabel.h"
#include "game/records/chat/ChatContentData.h"

namespace game::scene {

class SceneChatPanel : public Control {
public:
    SceneChatPanel();

    const Ref<ChatContentData>& data() const { return data_; }
    void setData(Ref<ChatContentData> newData) { update(this, data_, std::move(newData), Flag::Data); }

protected:
    void initialize() override;
    void draw() override;

private:
    Ref<ChatContentData> data_;
    Ref<DisplayObject> background;
    Ref<CustomLabel> content;
};

}  // namespace game::scene
