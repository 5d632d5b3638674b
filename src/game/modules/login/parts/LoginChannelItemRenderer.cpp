#include "game/modules/login/parts/LoginChannelItemRenderer.h"

#include "game/controls/Create.h"

namespace game::login {

void LoginChannelItemRenderer::initialize() {
    BaseListItemRenderer::initialize();
    face = add(make<LoginButton>(LoginButton::SERVER));
    face->setTouchable(false);
    mark = add(make<Image>());
    mark->setTouchable(false);
}

void LoginChannelItemRenderer::commitData() {
    const auto server = data().as<ChannelData>();
    if (!server)
        return;
    face->setText(server->name);
    mark->setTexture(texture(server->isNew ? "new-icon" : "hot-icon", "login"));
    mark->adoptSize();
    mark->setX(face->width() - mark->width());
}

}  // namespace game::login
