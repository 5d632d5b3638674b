/*
 * Drives the battle display, from the life bars, timer and details box to speech bubbles, buff
 * icons and the loading screen, on a bare BattleScreen without a running battle. The tests feed a
 * control with data, advance the time with screen.step and then read positions, visibility or
 * text. Since many changes are animated, the step lengths are chosen to fall just before or after
 * the moment at which something must happen. The tips and buffs come from the static DataManager,
 * so a test that changes them must put them back.
 */
#include "game/controls/fighters/BattleBuffControls.h"
#include "game/controls/fighters/BattleTalkPanel.h"
#include "game/manager/DataManager.h"
#include "game/modules/battle/BattleScreen.h"
#include "game/modules/battle/hud/BattleBloodControls.h"
#include "game/modules/battle/hud/BattleBloodInfo.h"
#include "game/modules/battle/hud/BattleHeroInfo.h"
#include "game/modules/battle/talk/BattleLoadingPanel.h"
#include "game/records/battle/BattleUserData.h"

using namespace game;
using namespace game::battle;

namespace {

Ref<BattleBloodData> createGeneral(int tid, int hp, int maxHP, const char* name = "云中龙",
                                   const char* career = "51", int capacity = 12840) {
    auto data = make<BattleBloodData>();
    data->tid = tid;
    data->hp = hp;
    data->maxHP = maxHP;
    data->name = name;
    data->career = career;
    data->capacity = capacity;
    return data;
}

}  // namespace

TEST(BattleHud, TheBarFollowsTheLifeAndDeadGeneralsAreMarked) {
    BattleScreen screen;
    const auto panel = screen.battlefield->add(make<BattleBloodInfo>(BattleBloodInfo::RIGHT));
    panel->setData(createGeneral(1, 1000, 1000));
    // Waits 1.1 seconds because the bar needs time to settle, then looks the fill up again, since
    // the object behind the name "fill" can change with the life.
    const auto fillAfterSecond = [&](int hp) {
        panel->setHp(hp);
        screen.step(1.1);
        return panel->find("fill");
    };
    panel->setHp(200);
    screen.step();
    // The full bar is 370 wide, so 200 of 1000 leaves 370 * 0.2 = 74. On the right side the lost
    // part ends at 370 - 74 = 296, where the remaining life begins.
    EXPECT_DOUBLE_EQ(panel->find("wound")->bounds().right(), 370 - 74)
        << "the whole loss must be visible at once";
    const Ref<DisplayObject> green = fillAfterSecond(200);
    EXPECT_FALSE(panel->find("wound")->isVisible());
    EXPECT_DOUBLE_EQ(green->width(), 74);
    EXPECT_DOUBLE_EQ(green->x(), 370 - 74) << "the bar must become shorter towards the portrait";
    // 200 of 1000 still has the first fill, 199 gets another object. A later rise to 1000 keeps
    // this second object.
    const Ref<DisplayObject> red = fillAfterSecond(199);
    EXPECT_NE(red, green);
    EXPECT_EQ(fillAfterSecond(1000), red);
    // One life of 1000 would be 0.37 wide, but a living general keeps a bar of at least 10.
    EXPECT_DOUBLE_EQ(fillAfterSecond(1)->width(), 10);

    // Life below zero is shown as 0. The mark of the dead is still absent after 0.5 seconds and
    // present after 1.1, and life above zero removes it again.
    panel->setHp(-5);
    screen.step(0.5);
    EXPECT_EQ(panel->find<Text>("hp")->text(), "0");
    EXPECT_FALSE(panel->find("dead")->isVisible());
    screen.step(0.6);
    EXPECT_TRUE(panel->find("dead")->isVisible());
    EXPECT_FALSE(red->isVisible());
    fillAfterSecond(3);
    EXPECT_FALSE(panel->find("dead")->isVisible());

    // With a maximum of 0 there is no share to compute, so the fill must be hidden.
    panel->setData(createGeneral(2, 50, 0));
    screen.step(1.1);
    EXPECT_FALSE(panel->find("fill")->isVisible());
}

TEST(BattleHud, ShowsFourGeneralsAndTheTimer) {
    BattleScreen screen(1136);
    const auto hud = screen.battlefield->addCentred(make<BattleBloodControls>(), 0);
    hud->updateUser(0, createGeneral(1, 386, 420));
    hud->updateUser(1, createGeneral(2, 214, 300, "小诸葛", "52", 9120));
    hud->updateUser(2, createGeneral(3, 231, 440, "江东女王", "50", 0));
    hud->updateUser(3, createGeneral(4, 52, 300, "洛神", "53", 8760));
    // Index 4 lies behind the four places, so this general must not appear; the check for 77 below
    // relies on no other general having that number.
    hud->updateUser(4, createGeneral(5, 77, 77));
    hud->updateUserHP(3, 230);
    // No general here has the index or the id 99, so the call must pass without effect.
    hud->updateUserHP(99, 11);
    hud->showLight(2);
    screen.step(0.25);
    EXPECT_NEAR(screen.find("light")->alpha(), 0.5, 0.05);
    EXPECT_TRUE(screen.isReadable("230"));
    EXPECT_TRUE(screen.isReadable("战力:???"));
    EXPECT_FALSE(screen.isReadable("77"));

    hud->hideLight();
    // A timer of 10 already counts as nearly over. The light remains visible although hideLight
    // was called.
    hud->updateTimer(10);
    screen.step(0.25);
    EXPECT_TRUE(screen.find("light")->isVisible());
    EXPECT_NEAR(screen.find("light")->alpha(), 0, 0.1)
        << "the light must blink twice as fast when the time is nearly over";
    hud->updateTimer(9);
    screen.step(0.25);
    EXPECT_TRUE(screen.isReadable("09"));
    screen.save("battle-hud");
    hud->hideTimer();
    hud->updateUserHP(1, 0);
    hud->updateUserHP(4, 0);
    screen.step(1.1);
    EXPECT_FALSE(screen.isReadable("09"));
    screen.save("battle-hud-dead");
}

TEST(BattleHud, TheDetailsOfAGeneralFitTheScreenAndCloseWithATapOutside) {
    BattleScreen screen;
    BattleUserData user;
    user.name = "<b>山贼头目";
    user.career = "77";
    user.hp = 12;
    user.max_hp = 340;
    BattleHeroInfo::show(user, {140, 500});
    screen.step();
    const DisplayObject* info = LayerManager::battle()->children().back().get();
    // The box is opened at y 500, so one taller than 140 must move up to stay within 640.
    EXPECT_LE(info->y() + info->height(), 640);
    EXPECT_TRUE(screen.isReadable("12/340\n将军"));
    EXPECT_TRUE(screen.isReadable("<b>山贼头目"));

    const auto bubble = screen.battlefield->add(make<BattleTalkPanel>(BattleTalkPanel::DIR_RIGHT));
    bubble->setData("你能挡得住我这千军万马般的攻势吗？");
    bubble->placeAbove({880, 240});
    screen.save("battle-general");
    screen.tap(info);
    EXPECT_TRUE(info->isOnStage());
    screen.tap({800, 500});
    EXPECT_FALSE(info->isOnStage());
    BattleHeroInfo::show(user, {140, 100});
    BattleHeroInfo::close();
    EXPECT_FALSE(info->isOnStage());
}

TEST(BattleHud, ASpeechBubbleShowsPlainTextForThreeSeconds) {
    BattleScreen screen;
    const auto bubble = screen.battlefield->add(make<BattleTalkPanel>(BattleTalkPanel::DIR_LEFT));
    bubble->setData("先");
    screen.step(2);
    // New text starts the three seconds again: the bubble is still there 2.9 seconds later, 4.9
    // after the first text, and gone after 3.1.
    bubble->setData("<font size='99'>后");
    screen.step(2.9);
    EXPECT_TRUE(screen.isReadable("<font size='99'>后"));
    bubble->placeAbove({45, 20});
    EXPECT_EQ(bubble->y(), 0) << "the bubble must not leave the screen";
    screen.step(0.2);
    EXPECT_FALSE(bubble->isVisible());
}

TEST(BattleHud, TheIconsOfSeveralBuffsAlternate) {
    BattleScreen screen;
    const auto buffIcons = screen.battlefield->add(make<BattleBuffControls>());
    // The entries at both ends of the map serve as two different buffs, so the map needs at least
    // two with different pictures.
    const auto first = DataManager::buffMap.begin()->second, last = DataManager::buffMap.rbegin()->second;
    const auto* icon = static_cast<Image*>(buffIcons->childAt(0));
    const auto shows = [&](const Ref<BuffData>& buff) {
        return icon->isVisible() && icon->texture() == texture("buff-" + buff->res, "battle");
    };
    buffIcons->addBuff(first);
    buffIcons->addBuff(last);
    EXPECT_TRUE(shows(first));
    // The icon changes about once a second, and the extra 0.05 puts the check behind the change.
    screen.step(1.05);
    EXPECT_TRUE(shows(last));
    buffIcons->removeBuff(last.get());
    screen.step(1);
    EXPECT_TRUE(shows(first));
    buffIcons->removeBuff(first.get());
    screen.step(1);
    EXPECT_FALSE(icon->isVisible());
}

TEST(BattleHud, TheLoadingScreenShowsATipForTheChapter) {
    BattleScreen screen;
    const auto originalTips =
        std::tuple(DataManager::newerTips[0], DataManager::newerTips[1], DataManager::tipMap);
    DataManager::newerTips[0] = {"第一章"};
    DataManager::newerTips[1] = {"第二章"};
    DataManager::tipMap = {"以后"};
    // Chapter 160001 uses the first list, 160002 and 0 the second, and 160003 the general tips.
    // One tip per list makes the choice predictable.
    for (const auto& [chapter, tip] :
         {std::pair{160001, "第一章"}, {160002, "第二章"}, {0, "第二章"}, {160003, "以后"}}) {
        BattleLoadingPanel::show(chapter);
        screen.step();
        EXPECT_TRUE(screen.isReadable(tip)) << chapter;
    }
    // An empty list must not stop the panel from opening. The original tips return right
    // afterwards because later tests share them.
    DataManager::newerTips[0].clear();
    BattleLoadingPanel::show(160001);
    std::tie(DataManager::newerTips[0], DataManager::newerTips[1], DataManager::tipMap) = originalTips;

    BattleLoadingPanel::show(160001);
    // 0.999 is cut to 99% and not rounded, so 100% does not appear too early.
    BattleLoadingPanel::instance().setProgress(0.999);
    screen.step();
    EXPECT_TRUE(screen.isReadable("素材99%"));
    screen.save("battle-loading");
    BattleLoadingPanel::close();
    EXPECT_FALSE(BattleLoadingPanel::instance().isOnStage());
}
