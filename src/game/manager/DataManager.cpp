/*
 * Holds the player's data and copies the settings between the store "setting" and `settingData`.
 * One table drives both directions: getSettingData() fills the fields from the store or from
 * defaults, and changeSetting() writes a new value to both. The player's name and the server id
 * must be known before either runs, because they decide whom the personal settings belong to.
 */
#include "game/manager/DataManager.h"

#include "engine/io/Store.h"
#include "game/records/common/SettingData.h"
#include "game/records/common/UserData.h"
#include "game/utils/Hooks.h"

namespace game {

using engine::Ref;
using engine::Value;

const Ref<UserData> DataManager::userData = engine::make<UserData>();
const Ref<SettingData> DataManager::settingData = engine::make<SettingData>();
Value DataManager::account;
int DataManager::isMultiuser = 0;
int DataManager::reConectFight_flag = 0;
int DataManager::hasPassward = 0;

namespace {

// How a setting is saved in the store.
struct SavedSetting {
    std::string_view key;
    std::string_view field;
    // Its type is also the type that a stored value must have.
    Value defaultValue;
    // Whether the setting belongs to one character on one server.
    bool isPersonal = false;
};

// Key and field can differ: "isBatchPush" is kept in the field "isBatch". changeSetting() expects
// the key.
const SavedSetting SAVED_SETTINGS[] = {
    {"isShowBattleGrid", "isShowBattleGrid", true},
    {"isShowTearEffect", "isShowTearEffect", true},
    {"isMusic", "isMusic", 1},
    {"isEffect", "isEffect", 1},
    {"isBatchPush", "isBatch", false},
    {"isBindingMicroBlog", "isBindingMicroBlog", 0},
    {"isBindingMicroBlogTencent", "isBindingMicroBlogTencent", 0},
    {"isAssistant", "isAssistant", false},
    {"isShowBlood", "isShowBlood", true},
    {"isShake", "isShake", true},
    {"sortCard1", "sortCard1", 0, true},
    {"sortCard2", "sortCard2", 0, true},
    {"sortCard3", "sortCard3", 0, true},
    {"sortCardStr1", "sortCardStr1", "", true},
    {"sortCardStr2", "sortCardStr2", "", true},
    {"sortCardStr3", "sortCardStr3", "", true},
};

}  // namespace

void DataManager::getSettingData() {
    const engine::Store& store = engine::Store::named("setting");
    const bool isSameCharacter =
        store.get("nickName", "") == userData->playerName && store["serverId"].toInt() == hooks().serverId();
    for (const SavedSetting& setting : SAVED_SETTINGS) {
        const Value stored = store[setting.key];
        // A stored `true` for "isMusic" is ignored because the default is the number 1. Personal
        // settings of another character also fall back to their defaults.
        const bool isValid =
            stored.kind() == setting.defaultValue.kind() && (isSameCharacter || !setting.isPersonal);
        settingData->set(setting.field, isValid ? stored : setting.defaultValue);
    }
}

void DataManager::changeSetting(std::string_view key, const Value& value) {
    engine::Store& store = engine::Store::named("setting");
    // Keys that are missing from the table are saved as well, but reach no field.
    store.set(key, value);
    for (const SavedSetting& setting : SAVED_SETTINGS) {
        if (setting.key != key)
            continue;
        settingData->set(setting.field, value);
        // Save the value in the type of the field. getSettingData() ignores values of another type.
        store.set(key, settingData->get(setting.field));
        // Marks the personal settings as this character's. getSettingData() compares both entries
        // at the next reading.
        if (setting.isPersonal) {
            store.set("nickName", userData->playerName);
            store.set("serverId", hooks().serverId());
        }
    }
    store.save();
}

}  // namespace game
