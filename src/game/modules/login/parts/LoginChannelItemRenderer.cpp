#include "game/modules/login/parts/LoginChannelItemRenderer.h"

#include "game/controls/Create.h"

namespace game::login {

void LoginChannelItemRenderer::initialize() {
    BaseListItemRenderer::initialize();
    btnServer = add(make<LoginButton>(LoginButton::SERVER));
    btnServer->setTouchable(false);
    mark = add(make<Image>());
    mark->setTouchable(false);
}

void LoginChannelItemRenderer::commitData() {
    const auto server = data().as<ChannelData>();
    if (!server)
        return;
    btnServer->setText(server->name);
    mark->setTexture(texture(server->isNew ? "new-icon" : "hot-icon", "login"));
    mark->adoptTextureSize();
    mark->setX(btnServer->width() - mark->width());
}

}  // namespace game::login
