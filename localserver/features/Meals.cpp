// An activity that offers two free meals a day, lunch and dinner. Each meal restores some of the player's
// stamina.
#include "game/net/cmd/MealCareCmd.h"
#include "localserver/Activities.h"
#include "localserver/Calendar.h"
#include "localserver/Hours.h"
#include "localserver/Server.h"

namespace localserver {

using game::MealCareCmd;

namespace {

constexpr int STAMINA_PER_MEAL = 30;
// The first and the last minute of each meal, counted from midnight. Dinner is ready one minute early, because
// the city already shows the icon of the meals at 17:59.
constexpr Hours SERVING_MINUTES[] = {MEAL_HOURS[0], {MEAL_HOURS[1].first - 1, MEAL_HOURS[1].second}};

// Returns the minute, counted since 1970, in which the present meal began. This number identifies the meal.
// Returns 0 if there is no meal at this time.
int currentMeal(const Server& server) {
    const int minute = server.minutesOfDay();
    for (const auto& [first, last] : SERVING_MINUTES)
        if (minute >= first && minute <= last)
            return secondsNow(server) / 60 - (minute - first);
    return 0;
}

MealCareCmd::Status statusFor(Player& player, int meal) {
    if (meal == 0)
        return MealCareCmd::NONE;
    return player.own("meals")["last"].toInt() == meal ? MealCareCmd::EATEN : MealCareCmd::SERVED;
}

Value eatMeal(Player& player, int meal) {
    if (const auto status = statusFor(player, meal); status != MealCareCmd::SERVED)
        refuse(status == MealCareCmd::EATEN ? "这一餐已经吃过了" : "还没到开饭的时间");
    const int restoredStamina =
        std::min(STAMINA_PER_MEAL, player.number("max_order") - player.number("order"));
    refuseIf(restoredStamina <= 0, "当前体力已满");
    player.own("meals").set("last", meal);
    player.add("order", restoredStamina);
    return result(1, "饱餐一顿，恢复了" + std::to_string(restoredStamina) + "点体力");
}

}  // namespace

void meals(Server& server) {
    addActivity(server, {.type = ActivityType::MEALS});
    const auto isServed = [&server](Player& player) {
        return statusFor(player, currentMeal(server)) == MealCareCmd::SERVED;
    };
    server.on.onEnter([isServed](Player& player) {
        player.userData().set("activity_flag", player.number("activity_flag") + isServed(player));
    });
    server.callEvery(10, [&server, isServed, lastMeal = currentMeal(server)]() mutable {
        const int meal = currentMeal(server);
        if (std::exchange(lastMeal, meal) == meal)
            return;
        for (const Ref<Player>& player : std::vector(server.players.all()))
            if (isServed(*player))
                player->set("activity_flag", player->number("activity_flag") + 1);
    });
    server.on(MealCareCmd::MEAL_FOOD, [&server](Player& player) {
        return successReply({{"status", static_cast<int>(statusFor(player, currentMeal(server)))}});
    });
    server.on(MealCareCmd::EAT_FOOD,
              [&server](Player& player) { return eatMeal(player, currentMeal(server)); });
}

}  // namespace localserver
