#include "game/platform/StandInExtensions.h"

#include "engine/Program.h"
#include "engine/time/Clock.h"
#include "game/platform/LirraPlatform.h"
#include "game/platform/RestartPlatform.h"
#include "game/platform/SdkWindow.h"

namespace game {

using namespace engine;

namespace {

std::string element(const std::string& name, const std::string& content) {
    return "<" + name + ">" + content + "</" + name + ">";
}

/// Hands every recording back after a moment, as if the player's group had heard it. Now and then somebody
/// else in that group speaks.
class EchoingVoice : public NativeExtension {
public:
    int call(std::string_view function, const Value& arguments) override {
        if (function == "Init" && others) {
            // A game that starts anew is in no group yet.
            std::exchange(others, nullptr)->cancel();
        } else if (function == "Login") {
            speaker = arguments[0].toText();
            later(0.2, notice("GET_LOGIN_SUCCESS", 1));
        } else if (function == "Extra") {
            extra(arguments[0].toInt(), arguments[2].toInt());
        }
        return 0;
    }

private:
    static constexpr double PLAYING_SECONDS = 2;
    static constexpr double SILENCE_SECONDS = 300;

    void extra(int operation, int number) {
        if (operation == LirraPlatform::JOIN_GROUP) {
            group = number;
            later(0.1, notice("CREATE_GROUP", 1));
            if (!others)
                others = every(SILENCE_SECONDS, this, &EchoingVoice::letOthersSpeak);
        } else if (operation == LirraPlatform::START_RECORDING) {
            group = number;
            isRecording = true;
        } else if (operation == LirraPlatform::STOP_RECORDING && std::exchange(isRecording, false)) {
            later(0.3, message(speaker));
        } else if (operation == LirraPlatform::PLAY) {
            later(0, notice("PLAY_TALK_MESSAGE", 1));
            later(PLAYING_SECONDS, notice("PLAY_TALK_MESSAGE", 0));
        }
    }

    void letOthersSpeak() {
        const char* const names[] = {"司马长风", "上官若兰", "令狐云飞", "慕容听雪"};
        report("status", message(names[recordings % std::size(names)]));
    }

    std::string message(const std::string& name) {
        return notice(
            "SHOW_TALK_MESSAGE", ++recordings,
            element("type", "3") + element("name", name) + element("groupID", std::to_string(group)));
    }

    static std::string notice(const std::string& what, int code, const std::string& more = "") {
        return element("status", element("jcid", what) + element("code", std::to_string(code)) + more);
    }

    void later(double seconds, std::string level) {
        after(seconds, this, [this, level = std::move(level)] { report("status", level); });
    }

    std::string speaker;
    int group = 0;
    unsigned recordings = 0;
    bool isRecording = false;
    Ref<DelayedCall> others;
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
    NativeExtension::provide(LirraPlatform::ID, [] { return Ref<NativeExtension>(make<EchoingVoice>()); });
    NativeExtension::provide(RestartPlatform::ID, [] { return Ref<NativeExtension>(make<Restarter>()); });
}

bool isRestartWanted() {
    return restartWanted;
}

}  // namespace game
