/*
 * Checks that a workshop refuses a second order with a name already taken, and that the error
 * names the places of both orders.
 */
#include "content/workshop/Workshop.h"

#include <gtest/gtest.h>

#include <filesystem>

TEST(Workshop, RefusesASecondOrderWithTheSameNameAndSaysWhereBothAre) {
    // The process number keeps test runs that happen at the same time out of each other's folder.
    const std::filesystem::path folder =
        std::filesystem::temp_directory_path() / ("workshop-" + std::to_string(getpid()));
    const auto makeNothing = [] { return std::vector<workshop::File>(); };
    std::string message;
    {
        // The inner block destroys the workshop before its folder is removed.
        workshop::Workshop pictures(folder, "pictures");
        pictures.addOrder("icons", "city.txt:2", "a gate", 1, makeNothing);
        pictures.addOrder("lamps", "city.txt:5", "a lamp", 1, makeNothing);
        try {
            pictures.addOrder("icons", "shop.txt:7", "a coin", 1, makeNothing);
        } catch (const std::exception& error) {
            message = error.what();
        }
    }
    std::filesystem::remove_all(folder);
    EXPECT_EQ(message, "shop.txt:7: icons is already in city.txt:2");
}
