/*
 * Implements two native extensions, one for voice messages and one for restarting, and registers a
 * factory for each under its platform id. The game calls an extension by function name through
 * call(), which returns 0, and the real answer travels back as a status text in XML through
 * report(). The voice extension delays its answers to login and joining a group, so they arrive
 * after call() has returned. The restart extension shares one flag with isRestartWanted().
 * provideStandInExtensions() has to run before the game opens either service.
 */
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

// Inserts `content` as it is, so that elements can be nested. Free text must be escaped first.
std::string xmlElement(const std::string& name, const std::string& content) {
    return "<" + name + ">" + content + "</" + name + ">";
}

/// A voice service that records nothing. The server tells the other players that somebody has spoken. When
/// they play the message, they hear a murmur.
class MurmuringVoice : public NativeExtension {
public:
    int call(std::string_view function, const Value& arguments) override {
        if (function == "Init") {
            // The game may have been started again in the same program. Then end what it was recording or
            // playing before.
            isRecording = false;
            // If a murmur is still playing, this also reports its end to the game.
            stopPlaying();
        } else if (function == "Login") {
            speaker = arguments[0].toText();
            reportLater(0.2, statusText("GET_LOGIN_SUCCESS", 1));
        } else if (function == "Extra") {
            callOperation(arguments[0].toInt(), arguments[2].toInt());
        }
        return 0;
    }

private:
    // `number` is the group when joining or starting to record, but the recording when playing.
    void callOperation(int operation, int number) {
        if (operation == LirraPlatform::JOIN_GROUP) {
            group = number;
            reportLater(0.1, statusText("CREATE_GROUP", 1));
        } else if (operation == LirraPlatform::START_RECORDING) {
            group = number;
            isRecording = true;
        } else if (operation == LirraPlatform::STOP_RECORDING && std::exchange(isRecording, false)) {
            // The condition has already cleared the flag, so a second stop without a new start
            // sends nothing.
            reportRecording();
        } else if (operation == LirraPlatform::PLAY) {
            play(number);
        }
    }

    // Sends no sound, only the player's id and token.
    void reportRecording() {
        HttpRequest::post("http://" + BuildSettings::text("webHost") + "/voice",
                          {{"player", DataManager::userData->id}, {"token", SocketManager::_token}}, this,
                          &MurmuringVoice::onRecordingReported);
    }

    // Shows the speaker his own message. If the server did not accept the message, tells him so.
    void onRecordingReported(const HttpReply& reply) {
        // The number at the start of the reply becomes the status code. The speaker's name is
        // escaped because it is free text inside XML.
        if (reply.succeeded())
            return report("status",
                          statusText("SHOW_TALK_MESSAGE", clampToInt(leadingInteger(reply.text())),
                                     xmlElement("type", "3") + xmlElement("name", escaped(speaker)) +
                                         xmlElement("groupID", std::to_string(group))));
        window =
            make<SdkWindow>("语音服务", "语音没有发送成功，请稍后再试。", std::vector<std::string>{"知道了"});
        window->open();
    }

    void play(int recording) {
        constexpr const char* MURMURS[] = {"voice-low", "voice-middle", "voice-high"};
        stopPlaying();
        // The same recording always gets the same murmur: 7 % 3 = 1 chooses "voice-middle". The
        // cast to unsigned keeps the index valid for negative numbers too.
        playingSound = ResourceManager::instance().playSound(
            MURMURS[static_cast<unsigned>(recording) % std::size(MURMURS)]);
        if (!playingSound)
            return;
        report("status", statusText("PLAY_TALK_MESSAGE", 1));
        // A murmur that ends by itself takes the same path as an interrupted one, so code 0
        // follows code 1 in both cases.
        playingSound->on("complete", this, &MurmuringVoice::stopPlaying);
    }

    void stopPlaying() {
        if (!playingSound)
            return;
        // Clears the field before stopping the sound, so a nested call would return early and not
        // report the end twice.
        std::exchange(playingSound, nullptr)->stop();
        report("status", statusText("PLAY_TALK_MESSAGE", 0));
    }

    static std::string statusText(const std::string& id, int code, const std::string& details = "") {
        return xmlElement("status",
                          xmlElement("jcid", id) + xmlElement("code", std::to_string(code)) + details);
    }

    // The closure owns the text, because the caller's string is gone when the timer fires.
    void reportLater(double seconds, std::string level) {
        after(seconds, this, [this, level = std::move(level)] { report("status", level); });
    }

    std::string speaker;
    int group = 0;
    bool isRecording = false;
    Ref<PlayingSound> playingSound;
    Ref<SdkWindow> window;
};

// Stays true once set. It lives outside Restarter so that isRestartWanted() needs no instance.
bool hasRestartRequest = false;

class Restarter : public NativeExtension {
public:
    int call(std::string_view function, const Value& arguments) override {
        if (function != "Logout")
            return 0;
        // The arguments arrive as message, title and button label, but the window takes the title
        // first.
        window = make<SdkWindow>(arguments[1].toText(), arguments[0].toText(),
                                 std::vector<std::string>{arguments[2].toText()});
        window->on("closed", this, &Restarter::restart);
        window->open();
        return 0;
    }

private:
    void restart() {
        // Set before the report, so that code reacting to the status already sees the request.
        hasRestartRequest = true;
        report("status", "<status><jcid>4</jcid><code>1</code><message>restarting</message></status>");
    }

    Ref<SdkWindow> window;
};

}  // namespace

void provideStandInExtensions() {
    NativeExtension::registerFactory(LirraPlatform::ID,
                                     [] { return Ref<NativeExtension>(make<MurmuringVoice>()); });
    NativeExtension::registerFactory(RestartPlatform::ID,
                                     [] { return Ref<NativeExtension>(make<Restarter>()); });
}

bool isRestartWanted() {
    return hasRestartRequest;
}

}  // namespace game
