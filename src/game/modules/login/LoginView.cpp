#include "game/modules/login/LoginView.h"

#include "engine/core/Event.h"
#include "engine/io/Device.h"
#include "engine/io/Store.h"
#include "game/controls/Create.h"
#include "game/manager/GameConfig.h"
#include "game/manager/PlatformManager.h"
#include "game/modules/login/parts/LoginAlertPanel.h"
#include "game/modules/login/parts/LoginChannelPanel.h"
#include "game/modules/login/parts/LoginCheckUpdatePanel.h"

namespace game::login {

namespace {

constexpr double MARGIN = 20, DATE_MARGIN = 90;

Store& accountStore() {
    return Store::named("account");
}

}  // namespace

LoginView::LoginView() {
    setSize(GameConfig::gameWidth, GameConfig::gameHeight);
}

void LoginView::initialize() {
    if (GameConfig::isDebugger) {
        auto date = add(label("font20_bold", text("fabushijian") + "：" + GameConfig::BUILD_TIME));
        date->validate();
        date->place(width() - DATE_MARGIN - date->width(), MARGIN);
    }
    loginAlert_ = make<LoginAlertPanel>();
    auto version = add(label("font20_bold", PlatformManager::versionId));
    version->validate();
    version->place(width() - MARGIN - version->width(), MARGIN);

    btnLogin = addCentred(pictureButton("big-join-up-skin", "big-join-up-skin", {}, "login"), 0);
    btnLogin->setY((height() - btnLogin->height()) / 2 + 220);
    btnLogin->setName("login");
    btnLogin->onTap(this, [] { PlatformManager::Login(); });

    channelPanel = add(make<LoginChannelPanel>());
    channelPanel->setVisible(false);
    channelPanel->on("SelectedChannel", this,
                     [this](Event& event) { chooseServer(event.data.as<ChannelData>()); });

    updatePanel = addCentred(make<LoginCheckUpdatePanel>(), 0);
    updatePanel->setY((height() - updatePanel->height()) / 2);
    updatePanel->setVisible(false);
    updatePanel->on("UpdateGame", this, &LoginView::openUpdate);
    model()->on("ChannelListFailed", this,
                [this] { channelPanel->setNoServersNotice(text("login_wangluoyichang")); });
    model()->channelListCollection->on("change", this, [this] {
        channelPanel->setNoServersNotice("");
        refreshStoredServer();
    });
    if (model()->channelListCollection->size() == 0)
        channelPanel->setNoServersNotice(text("lianjiezhong"));
    useStoredServer();
}

void LoginView::useStoredServer() {
    chosenServer = accountStore()["channelData"].to<ChannelData>();
    if (!chosenServer)
        return;
    PlatformManager::setChannelData(chosenServer);
    channelPanel->setSoonChannelItem(chosenServer);
}

void LoginView::onShowChangeChannelPanel() {
    if (!channelPanel)
        return;
    removeTip();
    btnLogin->setVisible(false);
    channelPanel->setListDataProvider(model()->channelListCollection);
    channelPanel->setVisible(true);
    refreshStoredServer();
}

// The address of the stored server may have changed. If the server is in the list, uses its data from there.
void LoginView::refreshStoredServer() {
    const Ref<ChannelData> listed = chosenServer ? model()->getChannelByID(chosenServer->id) : nullptr;
    if (!listed)
        return;
    chosenServer = listed;
    channelPanel->setSoonChannelItem(chosenServer);
    storeServer(*chosenServer);
}

void LoginView::storeServer(const ChannelData& server) {
    accountStore().set("channelID", server.id);
    accountStore().set("channelData", server.toObject());
    accountStore().save();
}

void LoginView::chooseServer(Ref<ChannelData> server) {
    if (!server)
        return;
    chosenServer = server;
    loginAlert_->addTip("dengluzhong");
    PlatformManager::setChannelData(server);
    storeServer(*server);
    PlatformManager::doLogin();
}

void LoginView::removeTip() {
    if (loginAlert_)
        loginAlert_->removeTip();
}

void LoginView::onShowCheckUpdatel() {
    removeTip();
    if (updatePanel)
        updatePanel->setVisible(true);
}

void LoginView::openUpdate() {
    if (const auto result = model()->loginResult)
        Device::openWebAddress("http://" + result->updateUrl);
}

}  // namespace game::login
