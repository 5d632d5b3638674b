/*
 * Links the voice SDK with the chat in both directions. Commands go out through ASExtraFunction(),
 * and the SDK reports back with STATUS events that carry an XML text. onStatus() parses this text
 * and chooses by its "jcid": a successful login leads to joining the world room's group, a playing
 * state becomes "TalkPlaying", and onVoiceMessage() turns a voice message into a ChatContentData.
 * ASInitialize() has to run first, because it attaches the listener.
 */
#include "game/manager/LirraTalkManager.h"

#include "engine/core/Event.h"
#include "engine/core/Log.h"
#include "engine/io/Xml.h"
#include "game/manager/BuildSettings.h"
#include "game/manager/DataManager.h"
#include "game/manager/PlatformManager.h"
#include "game/platform/LirraPlatform.h"
#include "game/records/chat/ChatContentData.h"
#include "game/records/common/UserData.h"

namespace game {

using namespace engine;

namespace {

// The values are those of the notice's "type" element, which is cast directly. Any other number
// matches no enumerator, and such a message is passed on without name, id or channel.
enum class TalkType { Private = 1, Group = 2, World = 3 };

int numberIn(const XmlElement& notice, std::string_view name) {
    return clampToInt(leadingInteger(notice.first(name).content()));
}

// The order of the tests matters when ids coincide: family wins over the others, and world over
// room. With familyRoomId 7, and worldRoomId and room_id both 1, group 7 gives FAMILY and group 1
// gives WORLD. An unknown group also counts as WORLD.
int channelOfGroup(int group) {
    const UserData& player = *DataManager::userData;
    if (group == player.familyRoomId)
        return ChatChannel::FAMILY;
    if (group != player.worldRoomId && group == player.room_id)
        return ChatChannel::ROOM;
    return ChatChannel::WORLD;
}

}  // namespace

LirraTalkManager& LirraTalkManager::instance() {
    static const Ref<LirraTalkManager> manager = make<LirraTalkManager>();
    return *manager;
}

void LirraTalkManager::ASInitialize() {
    LirraPlatform& voice = LirraPlatform::getInstance();
    voice.sdkInitialize(BuildSettings::text("voiceAppKey"));
    voice.on(LirraPlatformEvent::STATUS, this, &LirraTalkManager::onStatus);
}

void LirraTalkManager::ASExtraFunction(const std::string& type, const Value& parameter) {
    // A number that the caller left out becomes -1, so it can be told apart from a given 0.
    const auto number = [&](const char* name) { return parameter.has(name) ? parameter[name].toInt() : -1; };
    if (type == "Login")
        LirraPlatform::getInstance().sdkLogin(DataManager::userData->playerName);
    else if (type == "Extra")
        LirraPlatform::getInstance().sdkExtraFunction(number("numer1"), parameter["string1"].toText(),
                                                      number("numer2"), parameter["string2"].toText());
}

void LirraTalkManager::onStatus(Event& event) {
    const XmlDocument document = XmlDocument::parse(event.data["level"].toText(), "voice status");
    const XmlElement notice = document.root();
    const std::string noticeType = notice.first("jcid").content();
    const int code = numberIn(notice, "code");
    log("voice: " + noticeType + " " + std::to_string(code) + " " + notice.first("message").content());
    // The request to join goes through PlatformManager, which drops it while there is no channel
    // manager.
    if (noticeType == "GET_LOGIN_SUCCESS")
        PlatformManager::ASExtraFunction("Extra", {{"numer1", LirraPlatform::JOIN_GROUP},
                                                   {"string1", ""},
                                                   {"numer2", DataManager::userData->worldRoomId},
                                                   {"string2", ""}});
    else if (noticeType == "PLAY_TALK_MESSAGE" && (code == 0 || code == 1))
        dispatch("TalkPlaying", code == 1);
    else if (noticeType == "SHOW_TALK_MESSAGE")
        onVoiceMessage(notice);
}

void LirraTalkManager::onVoiceMessage(const XmlElement& notice) {
    auto message = make<ChatContentData>();
    const std::string speaker = notice.first("name").content();
    const auto type = static_cast<TalkType>(numberIn(notice, "type"));
    if (type == TalkType::Private || type == TalkType::Group || type == TalkType::World) {
        message->playerName = speaker;
        message->talkMessageId = numberIn(notice, "code");
    }
    if (type == TalkType::Group)
        message->channelId = channelOfGroup(numberIn(notice, "groupID"));
    if (type == TalkType::Private) {
        message->channelId = ChatChannel::PRIVATE;
        // pname names the other side of the chat, whoever speaks. If the player Ann speaks to Bob,
        // pname comes from privatePartner(); if Bob speaks, it is the speaker's name.
        const bool isFromPlayer = speaker == DataManager::userData->playerName;
        message->pname = isFromPlayer && privatePartner ? privatePartner() : speaker;
    }
    dispatch("TalkMessage", message);
}

}  // namespace game
