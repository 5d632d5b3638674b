#include "game/modules/login/ServerLogin.h"

#include "engine/core/Log.h"
#include "engine/io/Digest.h"
#include "engine/io/Http.h"
#include "engine/text/Characters.h"
#include "game/controls/Create.h"
#include "game/controls/rooms/RoomModel.h"
#include "game/controls/windows/CustomAlert.h"
#include "game/controls/windows/LoadServiceBar.h"
#include "game/manager/BuildSettings.h"
#include "game/manager/DataManager.h"
#include "game/manager/GameConfig.h"
#include "game/manager/ModuleManager.h"
#include "game/manager/PlatformManager.h"
#include "game/modules/login/LoginModel.h"
#include "game/modules/login/LoginView.h"
#include "game/net/SocketConnection.h"
#include "game/net/SocketManager.h"
#include "game/net/UnansweredNotice.h"
#include "game/net/cmd/LoginCmd.h"
#include "game/records/common/UserData.h"
#include "game/utils/Hooks.h"
#include "kit/PopUps.h"

namespace game::login {

namespace {

constexpr int MAX_ATTEMPTS = 3;
constexpr double RETRY_SECONDS = 10;
// The timer calls disConnect() at most this often: once for each attempt, and once more to end the game.
constexpr int MAX_TIMER_CALLS = 4;

// Closes the messages that are still open. Otherwise they would stay open behind the question whether to
// connect again.
void closeMessages() {
    for (const auto& popUp : kit::PopUps::all())
        if (dynamic_cast<BaseAlert*>(popUp.get()) && popUp != &LoadServiceBar::instance())
            kit::PopUps::hide(popUp.get());
}

Value loginForm() {
    using P = PlatformManager;
    const std::string sign = md5(P::userName + P::userId + BuildSettings::text("loginSigningKey"));
    return {{"appid", P::appId},
            {"udid", P::deviceID},
            {"devicetype", P::deviceType},
            {"deviceversion", P::deviceVersion},
            {"versionid", P::versionId},
            {"mac", GameConfig::os == "android" ? P::deviceID : P::macId},
            {"userName", P::userName},
            {"passWord", P::passWord},
            {"sessionId", P::sessionId},
            {"gameId", P::gameId},
            {"platform", GameConfig::LOGIN_PLATFORM},
            {"channel_id", GameConfig::AD_SOURCE},
            {"isPart", GameConfig::isLoadRemoteResource ? 1 : 0},
            {"userId", P::userId},
            {"sign", sign}};
}

// If the player can still see the list of servers, tells him that the network has failed, and lets him choose
// a server again. Returns false if the list is not there any more.
bool returnToListIfOpen() {
    LoginModel* model = loginModel();
    if (!model || !model->isAtServerList())
        return false;
    SocketManager::endReconnection();
    model->returnToList(text("login_wangluoyichang"));
    return true;
}

void removeTip() {
    if (LoginView* view = loginView())
        view->removeTip();
}

// Closes the connection if the server has not answered: the request is then sent again after the next
// connection. Returns whether the connection is lost.
bool disconnectIfUnanswered(const Value& reply) {
    SocketConnection& socket = SocketConnection::instance();
    if (socket.isConnected() && reply.isNone())
        socket.disconnect();
    return !socket.isConnected();
}

}  // namespace

std::string webAddress(const ChannelData& server) {
    // `hostPort` is 0 if the list of servers does not contain it. Then use the usual port for web pages.
    const int port = server.hostPort ? server.hostPort : 80;
    return "http://" + server.host + ":" + std::to_string(port);
}

LoginModel* loginModel() {
    auto* model = ModuleManager::model<LoginModel>();
    return model && !model->hasEntered ? model : nullptr;
}

LoginView* loginView() {
    return loginModel() ? ModuleManager::view<LoginView>() : nullptr;
}

ServerLogin& ServerLogin::instance() {
    static const Ref<ServerLogin> login = make<ServerLogin>();
    return *login;
}

void ServerLogin::leave() {
    SocketConnection& socket = SocketConnection::instance();
    socket.offAll(this);
    socket.disconnect("leave");
    // The next player must not read about requests of this game when he returns after a lost connection.
    forgetUnansweredNotices();
    SocketManager::endReconnection();
    if (retryCall)
        retryCall->cancel();
    _disConnectCount = 0;
}

void ServerLogin::doLogin() {
    if (loginRequest)
        loginRequest->cancel();
    leave();
    const std::string url =
        webAddress(PlatformManager::channelData()) + "/api/" + GameConfig::MAIN_PLATFORM + "/ioslogin.php";
    log("login: " + url);
    loginRequest = HttpRequest::post(url, loginForm(), this, &ServerLogin::loginRequestCompletedHandler);
}

void ServerLogin::loginRequestCompletedHandler(const HttpReply& reply) {
    // Many web servers end an answer with a line break. It must not become a part of the token.
    const std::vector<std::string> parts = split(withoutOuterBlanks(reply.text()), ':');
    if (reply.succeeded() && parts[0] == "ok") {
        takeResult(parts);
        updateCheck();
        return;
    }
    removeTip();
    if (loginModel())
        loginModel()->dispatch("LoginFail");
    // If the first part contains "<", the reply is a web page, and does not come from the login server.
    if (!reply.succeeded() || parts[0].find('<') != std::string::npos)
        CustomAlert::show(text("login_wangluoyichang"));
    else if (parts.size() < 3 || parts[2].empty())
        CustomAlert::show(text("login_yichangdenglu"));
    else
        CustomAlert::show(parts[2], true, {}, text("comfirm"), text("zhidao"));
}

void ServerLogin::takeResult(const std::vector<std::string>& parts) {
    const auto part = [&](std::size_t index) { return index < parts.size() ? parts[index] : std::string(); };
    auto result = Value::object({{"status", part(1)},
                                 {"user_id", part(2)},
                                 {"user_name", part(3)},
                                 {"p_name", part(4)},
                                 {"p_uid", part(5)},
                                 {"p_status", part(6)},
                                 {"server_id", part(7)},
                                 {"b_new_version", part(8)},
                                 {"b_force_update", part(9)},
                                 {"updateUrl", part(10)},
                                 {"token", part(14)}})
                      .to<ResultData>();
    log("login: " + parts[0] + ", status " + part(1) + ", server " + part(7));
    // If another account was in the game before, its player must not count as this one, who may still have to
    // create his character.
    DataManager::userData->replacePlayer({});

    const ChannelData& server = PlatformManager::channelData();
    SocketManager::_p_uid = result->p_uid;
    SocketManager::_token = result->token;
    PlatformManager::serverId = result->server_id;
    DataManager::isMultiuser = server.isMultiuser;
    GameConfig::host = server.host;
    GameConfig::port = server.port;
    if (loginModel())
        loginModel()->loginResult = result;
}

void ServerLogin::updateCheck() {
    const Ref<ResultData> result = loginModel() ? loginModel()->loginResult : nullptr;
    if (result && result->b_new_version)
        removeTip();
    if (result && result->b_new_version && result->b_force_update)
        loginView()->onShowCheckUpdatel();
    else if (result && result->b_new_version)
        CustomAlert::show(text("ruangengxin"), true, {this, &ServerLogin::updateCommonHandler});
    else
        connect();
}

void ServerLogin::updateCommonHandler(int detail) {
    if (detail == CustomAlert::OK)
        loginView()->openUpdate();
    else
        connect();
}

void ServerLogin::connect() {
    SocketConnection& socket = SocketConnection::instance();
    if (socket.isConnected())
        return;
    socket.on("connect", this, &ServerLogin::onConnect);
    socket.on("error", this, &ServerLogin::onConnectError);
    socket.connect(GameConfig::host, GameConfig::port);
}

void ServerLogin::onConnect() {
    _disConnectCount = 0;
    if (retryCall)
        retryCall->cancel();
    SocketConnection& socket = SocketConnection::instance();
    socket.offAll(this);
    socket.on("close", this, &ServerLogin::onConnectClose);

    if (SocketManager::_p_uid.empty() || SocketManager::_token.empty()) {
        endGame(ExitCode::NoToken);
        return;
    }
    // The message of the login screen is no longer needed: the next request covers the screen and shows that
    // the game is waiting.
    removeTip();
    SocketManager::sendMessage(LoginCmd::VERIFY_SOCKET,
                               {{"p_uid", SocketManager::_p_uid}, {"token", SocketManager::_token}},
                               {this, &ServerLogin::verifySockCallback}, true);
}

void ServerLogin::verifySockCallback(const Value& value) {
    if (disconnectIfUnanswered(value))
        return;
    if (value["result"].toInt() == 1)
        sockVerifySuccess();
    else
        endGame(ExitCode::Refused, value["msg"].toText());
}

void ServerLogin::sockVerifySuccess() {
    LoginModel* model = loginModel();
    if (const Ref<ResultData> result = model ? model->loginResult : nullptr)
        model->doLoginResult(*result, {{"p_name", PlatformManager::userName},
                                       {"passWord", PlatformManager::passWord},
                                       {"guest", result->p_status}});
    else
        enterAgain();
    PlatformManager::PayInit();
}

void ServerLogin::enterAgain() {
    SocketManager::sendMessage(LoginCmd::ENTER_GAME, DataManager::account,
                               {this,
                                [](const Value& value, const Value& sent) {
                                    if (!handleEnterReply(Reply(value, sent)))
                                        return;
                                    // A connection lost during the guide for new players ends the game. So the
                                    // guide is over here, even if the server does not know it yet.
                                    DataManager::userData->is_newer = 1;
                                    SocketManager::startHeartbeat();
                                    gameEvents().dispatch("BackInGame");
                                }},
                               true);
}

bool ServerLogin::handleEnterReply(const Reply& reply) {
    if (disconnectIfUnanswered(reply.value))
        return false;
    if (!reply.accepted()) {
        endGame(ExitCode::Refused, reply.result().msg);
        return false;
    }
    DataManager::userData->replacePlayer(reply.value["playerVO"]);
    // The server may have kept the player's seat in a room, but the client only knows a room after it has
    // entered it.
    DataManager::userData->room_flag = 0;
    SocketManager::storePushes();
    return true;
}

void ServerLogin::onConnectError() {
    SocketConnection::instance().off("error", this, &ServerLogin::onConnectError);
    if (!returnToListIfOpen())
        retryCall = every(RETRY_SECONDS, this, &ServerLogin::disConnect, MAX_TIMER_CALLS);
}

void ServerLogin::onConnectClose() {
    SocketConnection& socket = SocketConnection::instance();
    socket.offAll(this);
    socket.on("connect", this, &ServerLogin::onConnect);
    socket.on("error", this, &ServerLogin::onConnectError);
    if (hooks().isLoggedInElsewhere() || returnToListIfOpen())
        return;
    closeMessages();
    const bool isGuideRunning = DataManager::userData->id != 0 && DataManager::userData->isGuideRunning();
    // The guide for new players can only continue after a restart of the game. So if the guide was
    // running, the game ends after this message.
    CustomAlert::alert(text(isGuideRunning ? "login_jiaochengduankai" : "login_duankai"),
                       {this, &ServerLogin::disConnect},
                       text(isGuideRunning ? "login_exitGame" : "login_chonglian"))
        ->keepOnTop();
}

void ServerLogin::disConnect() {
    reConnectAction();
    log("reconnecting, attempt " + std::to_string(_disConnectCount + 1));
    if (_disConnectCount >= MAX_ATTEMPTS) {
        endGame(ExitCode::NoConnection);
        return;
    }
    ++_disConnectCount;
    SocketConnection::instance().connect(GameConfig::host, GameConfig::port);
}

void ServerLogin::reConnectAction() {
    UserData& player = *DataManager::userData;
    const bool isSignedIn = player.id != 0;
    // The new player's guide can only continue after a restart of the game.
    if (isSignedIn && player.isGuideRunning())
        return PlatformManager::exitGame(ExitCode::GuideInterrupted);
    if (hooks().isInBattle()) {
        ModuleManager::tell("battle", "Close");
        DataManager::reConectFight_flag = 1;
        log("战斗中 心跳停了！是否重连战斗：1");
    } else {
        log("正常游戏中 心跳停了！");
    }
    if (const int room = std::exchange(player.room_flag, 0))
        ModuleManager::tell(room == RoomModel::IN_DUNGEON ? "copy" : "arena", "CloseRoom");
    gameEvents().dispatch("ConnectionLost");
    ModuleManager::closeAllModule();
    kit::PopUps::hideAll();
    SocketManager::beginReconnection();
}

void ServerLogin::endGame(ExitCode code, const std::string& reason) {
    removeTip();
    instance().leave();
    const char* standardReason =
        code == ExitCode::NoConnection ? "login_wangluoyichang" : "login_yichangdenglu";
    CustomAlert::alert(reason.empty() ? text(standardReason) : reason,
                       {&instance(), [code] { PlatformManager::exitGame(code); }});
}

}  // namespace game::login
