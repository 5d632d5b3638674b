#include "game/platform/StandInExtensions.h"

#include "engine/core/Conversions.h"
#include "engine/io/Http.h"
#include "engine/io/Sound.h"
#include "engine/text/Characters.h"
#include "engine/time/Clock.h"
#include "game/manager/BuildSettings.h"
#include "game/manager/DataManager.h"
#include "game/manager/ResourceManager.h"
#include "game/net/SocketManager.h"
#include "game/platform/LirraPlatform.h"
#include "game/platform/RestartPlatform.h"
#include "game/platform/SdkWindow.h"
#include "game/records/common/UserData.h"

namespace game {

using namespace engine;

namespace {

std::string element(const std::string& name, const std::string& content) {
    return "<" + name + ">" + content + "</" + name + ">";
}

/// A voice service that records nothing. The server tells the other players that somebody has spoken. When
/// they play the message, they hear a murmur.
class MurmuringVoice : public NativeExtension {
public:
    int call(std::string_view function, const Value& arguments) override {
        if (function == "Init") {
            // After a restart, the game no longer expects the end of a recording or of a sound.
            isRecording = false;
            stopPlaying();
        } else if (function == "Login") {
            speaker = arguments[0].toText();
            later(0.2, notice("GET_LOGIN_SUCCESS", 1));
        } else if (function == "Extra") {
            extra(arguments[0].toInt(), arguments[2].toInt());
        }
        return 0;
    }

private:
    void extra(int operation, int number) {
        if (operation == LirraPlatform::JOIN_GROUP) {
            group = number;
            later(0.1, notice("CREATE_GROUP", 1));
        } else if (operation == LirraPlatform::START_RECORDING) {
            group = number;
            isRecording = true;
        } else if (operation == LirraPlatform::STOP_RECORDING && std::exchange(isRecording, false)) {
            send();
        } else if (operation == LirraPlatform::PLAY) {
            play(number);
        }
    }

    void send() {
        HttpRequest::post(
            "http://" + BuildSettings::text("webHost") + "/voice",
            Value::object({{"player", DataManager::userData->id}, {"token", SocketManager::_token}}), this,
            &MurmuringVoice::onSent);
    }

    // The other players are informed by the server, and the speaker by this event.
    void onSent(const HttpReply& reply) {
        if (reply.succeeded())
            return report("status", notice("SHOW_TALK_MESSAGE", clampToInt(leadingInteger(reply.text())),
                                           element("type", "3") + element("name", escaped(speaker)) +
                                               element("groupID", std::to_string(group))));
        window =
            make<SdkWindow>("语音服务", "语音没有发送成功，请稍后再试。", std::vector<std::string>{"知道了"});
        window->open();
    }

    void play(int recording) {
        constexpr const char* MURMURS[] = {"voice-low", "voice-middle", "voice-high"};
        stopPlaying();
        heard = ResourceManager::instance().playSound(
            MURMURS[static_cast<unsigned>(recording) % std::size(MURMURS)]);
        if (!heard)
            return;
        report("status", notice("PLAY_TALK_MESSAGE", 1));
        heard->on("complete", this, &MurmuringVoice::stopPlaying);
    }

    void stopPlaying() {
        if (!heard)
            return;
        std::exchange(heard, nullptr)->stop();
        report("status", notice("PLAY_TALK_MESSAGE", 0));
    }

    static std::string notice(const std::string& what, int code, const std::string& more = "") {
        return element("status", element("jcid", what) + element("code", std::to_string(code)) + more);
    }

    void later(double seconds, std::string level) {
        after(seconds, this, [this, level = std::move(level)] { report("status", level); });
    }

    std::string speaker;
    int group = 0;
    bool isRecording = false;
    Ref<PlayingSound> heard;
    Ref<SdkWindow> window;
};

bool restartWanted = false;

class Restarter : public NativeExtension {
public:
    int call(std::string_view function, const Value& arguments) override {
        if (function != "Logout")
            return 0;
        window = make<SdkWindow>(arguments[1].toText(), arguments[0].toText(),
                                 std::vector<std::string>{arguments[2].toText()});
        window->on("closed", this, &Restarter::restart);
        window->open();
        return 0;
    }

private:
    void restart() {
        restartWanted = true;
        report("status", "<status><jcid>4</jcid><code>1</code><message>restarting</message></status>");
    }

    Ref<SdkWindow> window;
};

}  // namespace

void provideStandInExtensions() {
    NativeExtension::provide(LirraPlatform::ID, [] { return Ref<NativeExtension>(make<MurmuringVoice>()); });
    NativeExtension::provide(RestartPlatform::ID, [] { return Ref<NativeExtension>(make<Restarter>()); });
}

bool isRestartWanted() {
    return restartWanted;
}

}  // namespace game
