/*
 * Loads the list of servers and the tips, and then carries a login from the login server's answer
 * into the game. doLoginResult() leads to the screen for a new character, directly to enterGame(),
 * or back to the list. enterGame() sends the account data, and enterGameCallback() records that
 * the player is in. These steps share `loginResult`, which must be set before a character is
 * created or the account data is read.
 */
#include "game/modules/login/LoginModel.h"

#include "engine/core/Log.h"
#include "engine/io/Files.h"
#include "engine/io/Xml.h"
#include "game/controls/Create.h"
#include "game/controls/windows/CustomAlert.h"
#include "game/manager/DataManager.h"
#include "game/manager/GameConfig.h"
#include "game/manager/ModuleManager.h"
#include "game/manager/PlatformManager.h"
#include "game/modules/createCharacter/CreateCharacterModule.h"
#include "game/modules/login/LoginView.h"
#include "game/modules/login/ServerLogin.h"
#include "game/net/cmd/LoginCmd.h"

namespace game::login {

using createCharacter::CreateCharacterModule;

void LoginModel::initialize() {
    addService("enterGame", LoginCmd::ENTER_GAME, &LoginModel::enterGameCallback,
               {.dropsRepeats = true, .unansweredNotice = UnansweredNotice::None});
    loadChannelData();
    loadTips();
}

void LoginModel::loadChannelData() {
    // For debugging, a list in the application's own folder takes precedence. Without that file,
    // the list is fetched as usual.
    if (GameConfig::isDebugger) {
        const std::string name = GameConfig::getResourceUrl("channel.xml");
        if (const auto shipped = Folder::application().read(name))
            return onChannelData(XmlDocument::parse(*shipped, name));
    }
    const std::string folder = GameConfig::remoteQuillonAndroidChannelUrl(PlatformManager::versionId);
    // The fetch is kept in a field, so that onDispose() can end it.
    serverListFetch =
        make<RetryingFetch>(folder + "channel.xml", "channel", this, &LoginModel::onChannelData);
    serverListFetch->on("failed", this, [this] { dispatch("ChannelListFailed"); });
}

void LoginModel::onChannelData(const XmlDocument& list) {
    std::vector<Ref<ChannelData>> servers;
    for (const XmlElement& element : list.root().all("channel")) {
        auto server = element.to<ChannelData>();
        server->hostPort = element.integer("hostPort");
        // Only the value 1 marks a server as new.
        server->isNew = element.integer("new") == 1;
        server->assetsSise = element.real("assetsSise");
        servers.push_back(server);
    }
    // The old entries are replaced, so loading the list again creates no duplicates.
    channelListCollection->replaceAll(servers);
}

void LoginModel::loadTips() {
    const std::string name = GameConfig::getResourceUrl("loginTips.xml");
    if (const auto tips = Folder::application().read(name))
        DataManager::analysisTipXML(XmlDocument::parse(*tips, name));
}

Ref<ChannelData> LoginModel::getChannelByID(int id) const {
    for (const Value& server : channelListCollection->items())
        if (server["id"].toInt() == id)
            return server.as<ChannelData>();
    return nullptr;
}

void LoginModel::doLoginResult(const ResultData& result, const Value& data) {
    switch (result.status) {
        case BAN_LOGIN:
            returnToList(text("login_jinzhidenglu"));
            break;
        case CREATE_CHARACTER:
            dispatch("LoginSuccess", data);
            createCharacter();
            break;
        case ENTER_GAME:
        case TEST_LOGIN:
            dispatch("LoginSuccess", data);
            enterGame();
            break;
        case LOGIN_EXCEPTION:
        // A status that is not listed here is treated like a failed login.
        default:
            returnToList(text("login_yichangdenglu"));
            break;
    }
}

bool LoginModel::isAtServerList() const {
    // createCharacter() registers that module when the player leaves the list, so its presence
    // tells which of the two screens is in use.
    return !ModuleManager::getModuleByName(CreateCharacterModule::NAME);
}

void LoginModel::returnToList(const std::string& reason) {
    // The connection is left and the result cleared before the player is told. From then on
    // enterGame() does nothing until a new result is set.
    ServerLogin::instance().leave();
    loginResult = nullptr;
    CustomAlert::show(reason);
    dispatch("LoginFail");
    if (LoginView* view = loginView())
        view->removeTip();
}

void LoginModel::createCharacter() {
    // After a lost connection, the player may still be creating his character. Then he continues with it.
    if (!isAtServerList())
        return;
    auto* module = ModuleManager::registerModule<CreateCharacterModule>();
    // The list of servers stays visible until the next screen appears.
    module->once("CreateCharacterShown", this, [this] { owner()->view()->setVisible(false); });
    module->on("CreateCharacterSuccess", this, [this] {
        // If the connection is lost now, the next login must not create a character again.
        loginResult->status = ENTER_GAME;
        enterGame();
    });
}

Value LoginModel::accountData() const {
    using P = PlatformManager;
    return {{"p_uid", loginResult->p_uid},
            {"p_name", loginResult->p_name},
            {"udid", P::deviceID},
            {"versionid", P::versionId},
            {"devicetype", P::deviceType},
            {"deviceversion", P::deviceVersion},
            {"appid", P::appId},
            {"mac", P::macId},
            {"ad_source", GameConfig::LOGIN_PLATFORM},
            {"channel_id", GameConfig::AD_SOURCE},
            {"token", loginResult->token}};
}

void LoginModel::enterGame() {
    // The result is null after a return to the list, and accountData() would then read through a
    // null reference.
    if (!loginResult)
        return;
    // The data is also kept in DataManager, so that it stays available after the request.
    DataManager::account = accountData();
    request("enterGame", DataManager::account);
}

void LoginModel::enterGameCallback(const Reply& reply) {
    // The reply is handled first, even if the model no longer has an owner. Only the steps after
    // it need the owner.
    if (!ServerLogin::handleEnterReply(reply) || !owner())
        return;
    hasEntered = true;
    // The owner raises this event when the game server has accepted the player. doLoginResult()
    // raises one with the same name on the model, earlier, when only the login server has accepted
    // him.
    owner()->dispatch("LoginSuccess");
}

void LoginModel::onDispose() {
    // The screen for a new character was registered by this model and calls back into it, so it is
    // removed together with the model.
    ModuleManager::removeModule<CreateCharacterModule>();
    loginResult = nullptr;
    // No fetch exists if the list came from the application's own folder.
    if (serverListFetch)
        serverListFetch->dispose();
    Model::onDispose();
}

}  // namespace game::login
