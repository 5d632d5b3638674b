/*
 * Feeds the server's messages into the player's data and the badges of the lower buttons.
 * initialize() ties each push to a handler and fills the button list. Most handlers write to
 * DataManager::userData, whose update events SceneController listens to, while notifications go
 * through setNavitionFlag() to the button list. Some changes are also passed on to other modules.
 */
#include "game/modules/scene/SceneModel.h"

#include "game/controls/OpenLevels.h"
#include "game/manager/DataManager.h"
#include "game/manager/ModuleManager.h"
#include "game/net/cmd/SceneCmd.h"
#include "game/records/common/UserData.h"
#include "game/records/scene/UserInfoChangeData.h"

namespace game::scene {

namespace {

// The request for the player's stamina. It has the same address as the requests of the campaign.
constexpr Command UPDATE_ORDER{6, 11};

constexpr int BLUE_DIAMOND_RACE = 1001;

// The skin's name is built from the icon: "role-navition" becomes "role-navition-up-skin". An icon
// from another atlas than "sceneIcons" must name it.
Ref<NavitionData> makeButton(std::string name, const std::string& icon, std::string atlas = "sceneIcons") {
    auto button = make<NavitionData>();
    button->name = std::move(name);
    button->upSkin = icon + "-up-skin";
    button->atlas = std::move(atlas);
    return button;
}

Ref<BuildData> makeBuilding(FeatureName name, std::string res, int x, int y) {
    auto building = make<BuildData>();
    // The required level is looked up by the building's name, so this name must be one that
    // requiredLevel() knows.
    building->openLV = requiredLevel(name);
    building->name = name;
    building->res = std::move(res);
    building->x = x;
    building->y = y;
    return building;
}

}  // namespace

const std::vector<Ref<BuildData>>& SceneModel::BUILD_INFO() {
    // Built at the first call and then kept, along with the levels read at that time. Callers
    // share the same BuildData objects, so a change to one is seen by the others.
    static const std::vector<Ref<BuildData>> buildings{
        makeBuilding("摇钱树", "yaoqian", 585, 160),   makeBuilding("副本", "fuben", 300, 450),
        makeBuilding("竞技场", "jingji", 495, 315),    makeBuilding("铁匠铺", "tiejiang", 770, 245),
        makeBuilding("卡牌进化", "lianjin", 730, 435), makeBuilding("军团", "juntuan", 340, 160),
        makeBuilding("联盟", "lianmeng", 175, 290)};
    return buildings;
}

void SceneModel::initialize() {
    addPush(SceneCmd::UPDATE_USER_INFO, &SceneModel::onUpdateUserInfo);
    addPush(SceneCmd::NEW_NOTIFICATION, &SceneModel::onNewNotification);
    addPush(SceneCmd::ADD_USER_INFO, &SceneModel::onAddUserInfo);
    addPush(SceneCmd::ONLINE_ACTIVITY_FLAG, &SceneModel::onOnlineActivityFlag);
    addService("updateOrder", UPDATE_ORDER, &SceneModel::onUpdateOrder, {.coversScreen = false});

    // The names are keys: setNavitionFlag() finds a button by them, and SceneController uses them
    // to find the module to open. Change them in all these places together.
    navitionListCollection->replaceAll(
        std::vector{makeButton("人物", "role-navition"), makeButton("卡牌", "card-navition"),
                    makeButton("任务", "task-navition"), makeButton("邮件", "mail-navition"),
                    makeButton("好友", "friend-navition", "scene"), makeButton("更多", "other_navition")});
}

Ref<NavitionData> SceneModel::getNavitionDataByName(std::string_view name) const {
    for (const Value& entry : navitionListCollection->items())
        if (const auto button = entry.as<NavitionData>(); button->name == name)
            return button;
    return nullptr;
}

void SceneModel::setNavitionFlag(std::string_view name, int flag) {
    const auto button = getNavitionDataByName(name);
    if (!button)
        return;
    // The record found is the one in the collection, so the flag changes in place. The collection
    // cannot notice this by itself and has to be told with update().
    button->flag = flag;
    navitionListCollection->update(button);
}

void SceneModel::onNewNotification(const Reply& reply) {
    // The button that gets a badge, for each type of message.
    static const std::map<int, const char*> BUTTON_OF_TYPE{{SceneCmd::MAIN_TASK_BADGE, "任务"},
                                                           {SceneCmd::BRANCH_TASK_BADGE, "任务"},
                                                           {SceneCmd::MAIL_BADGE, "邮件"},
                                                           {SceneCmd::FRIENDS_BADGE, "好友"}};
    // The message's type itself becomes the flag, so the button can tell the kinds apart. Both
    // task types share "任务", where the later one replaces the earlier. Unknown types are ignored.
    if (const auto found = BUTTON_OF_TYPE.find(reply.value["type"].toInt()); found != BUTTON_OF_TYPE.end())
        setNavitionFlag(found->second, found->first);
}

void SceneModel::onUpdateUserInfo(const Reply& reply) {
    UserData& player = *DataManager::userData;
    // Counts the month values within this one reply. With three rewards, the first two are stored
    // silently; the third brings the index to 3, which resets it and raises a single event.
    // Surplus or missing values raise none of their own.
    std::size_t monthIndex = 0;
    for (const Value& entry : reply.value["list"]) {
        const std::string type = entry["type"].toText();
        if (type == "month_reward_data") {
            // These values arrive one by one. Tell the listeners when the last one is there.
            Value& rewards = player.month_reward_data;
            if (monthIndex >= rewards.size())
                continue;
            rewards.setItem(monthIndex, entry["value"]);
            if (++monthIndex < rewards.size())
                continue;
            monthIndex = 0;
            player.dispatch(UserData::UPDATE_VALUE, {{"type", type}});
        } else if (type == "box_consume") {
            ModuleManager::tell("boxConsume", "watch");
        } else {
            // An entry that does not convert is skipped, and the rest of the list is still
            // handled.
            const auto change = entry.to<UserInfoChangeData>();
            if (!change)
                continue;
            player.updateValue(change->type, change->value);
            // The new id is stored before the corps module is told, so a listener that reads it
            // finds the current one. An id above 0 counts as membership.
            if (type == "family_id")
                ModuleManager::tell("corps", "guildChanged", change->value > 0);
        }
    }
}

// Uses addValue() where onUpdateUserInfo() uses updateValue(), so the two messages must not be
// merged.
void SceneModel::onAddUserInfo(const Reply& reply) {
    for (const auto& change : reply.value["list"].records<UserInfoChangeData>())
        DataManager::userData->addValue(change->type, change->value);
}

void SceneModel::onOnlineActivityFlag(const Reply& reply) {
    const Value first = reply.value["list"][0];
    if (first.isNone())
        return;
    const int flag = first["value"].toInt();
    // Type 1 counts only with the value 1001: type 1 with value 5 is dropped, whereas type 2 with
    // value 5 is stored.
    if (first["type"].toInt() != 1 || flag == BLUE_DIAMOND_RACE)
        DataManager::userData->updateValue("online_activity_flag", flag);
}

void SceneModel::onUpdateOrder(const Reply& reply) {
    // A refused or empty reply leaves the stored stamina as it was.
    if (reply.accepted() && !reply.value.isNone())
        DataManager::userData->updateValue("order", reply.value["orders"].toInt());
}

}  // namespace game::scene
