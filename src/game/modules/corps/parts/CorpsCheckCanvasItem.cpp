#include "game/modules/corps/parts/CorpsCheckCanvasItem.h"

#include "game/controls/Create.h"
#include "game/controls/Doors.h"
#include "game/controls/windows/CustomAlert.h"
#include "game/manager/DataManager.h"
#include "game/manager/ModuleManager.h"
#include "game/modules/corps/CorpsView.h"
#include "game/records/common/UserData.h"
#include "kit/TapElsewhere.h"

namespace game::corps {

namespace {

constexpr double ENTRY = 42, EDGE = 8;

}  // namespace

CorpsCheckCanvasItem::CorpsCheckCanvasItem() {
    setName("memberMenu");
    onTapElsewhere(this, this, &CorpsCheckCanvasItem::close);
}

void CorpsCheckCanvasItem::close() {
    removeFromParent();
    dispatch("onClickSussec");
}

void CorpsCheckCanvasItem::setCorpsCheckData(Ref<CorpsMemberVO> shown) {
    member = std::move(shown);
    entries->clear();
    const bool isOwn = member->user_id == DataManager::userData->id;
    double y = EDGE;
    for (const Choice& choice : isOwn ? ownChoices() : choicesForOther()) {
        const auto entry = entries->add(button("", choice.label), 0, y, WIDTH, ENTRY);
        entry->setFormat(textFormat(24, 0xFFFFFF, true));
        entry->onTap(this, [this, run = choice.run] {
            close();
            run();
        });
        y += ENTRY;
    }
    setSize(WIDTH, y + EDGE);
}

std::vector<CorpsCheckCanvasItem::Choice> CorpsCheckCanvasItem::ownChoices() {
    const bool isLeader = ownPlace == CorpsMemberVO::LEADER;
    std::vector<Choice> all{
        isLeader ? request("corps_jiesangjuntuan", "corps_quedingjiesang", "getOutFamilyRequest", {})
                 : request("corps_tuichujuntuan", "corps_quedingtuichu", "getOutFamilyRequest", {})};
    if (member->voflag && !isLeader)
        addVotes(all);
    if (ownPlace == CorpsMemberVO::VICE_LEADER)
        all.push_back(request("corps_tichugeng", "corps_voteChange", "voteChangeRequest",
                              Value::object({{"type", CorpsMemberVO::REPLACE_LEADER}})));
    return all;
}

void CorpsCheckCanvasItem::addVotes(std::vector<Choice>& choices) {
    constexpr struct {
        int vote, flag;
        const char *label, *question;
    } VOTES[] = {{CorpsMemberVO::DISBAND, 1, "corps_zanchengjies", "corps_agreeCorps"},
                 {CorpsMemberVO::DISBAND, 0, "corps_fanduijies", "corps_againstCorps"},
                 {CorpsMemberVO::REPLACE_LEADER, 1, "corps_zanchenggeng", "corps_agreeLeader"},
                 {CorpsMemberVO::REPLACE_LEADER, 0, "corps_fanduigeng", "corps_againstLeader"}};
    for (const auto& one : VOTES)
        if (one.vote == member->votype)
            choices.push_back(request(one.label, one.question, "voteTicketRequest",
                                      Value::object({{"type", one.vote}, {"flag", one.flag}})));
}

std::vector<CorpsCheckCanvasItem::Choice> CorpsCheckCanvasItem::choicesForOther() {
    std::vector<Choice> all{{text("chat-siliao"), [this] { talk(); }},
                            {text("friendShip_jiahaoyou"), [this] { befriend(); }}};
    if (areAllDoorsOpen())
        all.push_back({text("corps_chakan"), [this] { inspect(); }});
    const Value asMember = Value::object({{"member_id", member->user_id}});
    const auto post = [this](int type) {
        return Value::object({{"type", type}, {"user_id", member->user_id}});
    };
    const bool isVice = member->family_place == CorpsMemberVO::VICE_LEADER;
    if (ownPlace == CorpsMemberVO::LEADER && isVice) {
        all.push_back(request("corps_zhuanrang", "corps_quedingzhuanrang", "changeLeaderRequest", asMember));
        all.push_back(
            request("corps_jiangweituanyuan", "corps_jiangtuanyuan", "changeFamilyPlaceRequest", post(0)));
    } else if (ownPlace == CorpsMemberVO::LEADER) {
        all.push_back(request("corps_jinsheng", "corps_tishengfutuan", "changeFamilyPlaceRequest", post(1)));
    }
    const bool mayExpel =
        ownPlace == CorpsMemberVO::LEADER
            ? !isVice
            : ownPlace == CorpsMemberVO::VICE_LEADER && member->family_place == CorpsMemberVO::MEMBER;
    if (mayExpel)
        all.push_back(request("corps_kaichu", "corps_quedingkaichu", "forceOutFamilyRequest", asMember));
    return all;
}

CorpsCheckCanvasItem::Choice CorpsCheckCanvasItem::request(std::string_view label, std::string_view question,
                                                           const char* intent, Value data) {
    const std::string words = text(question, member->nickname);
    return {text(label), [this, words, intent, data = std::move(data)] {
                CustomAlert::confirm(words, this, [intent, data] { CorpsView::ask(intent, data); });
            }};
}

void CorpsCheckCanvasItem::inspect() {
    CorpsView::ask("checkFamilyUserRequest", Value::object({{"member_id", member->user_id}}));
}

void CorpsCheckCanvasItem::talk() {
    const Value who = Value::object({{"nick_name", member->nickname}});
    ModuleManager::openByName("chat", false);
    ModuleManager::tell("chat", "SetPrivateChatName", who);
}

void CorpsCheckCanvasItem::befriend() {
    ModuleManager::tell("friendShip", "friendShipAddRequest",
                        Value::object({{"user_name", member->nickname}}));
}

}  // namespace game::corps
