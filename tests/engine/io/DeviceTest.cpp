/*
 * Checks the identity of the device and how it hands web addresses to the system's browser. A
 * script named xdg-open takes the browser's place through PATH and reports what it received, so
 * the test can look at the other process from outside.
 */
#include "engine/io/Device.h"

#include <gtest/gtest.h>
#include <unistd.h>

#include <chrono>
#include <cstdlib>
#include <filesystem>
#include <fstream>
#include <thread>

#include "engine/io/Files.h"
#include "support/LogCapture.h"

using namespace engine;

TEST(Device, KeepsItsIdAndKnowsItsScreen) {
    EXPECT_EQ(Device::id().size(), 32u);
    EXPECT_EQ(Device::id(), Device::id());
    EXPECT_GT(Device::screenSize().width, 0);
    EXPECT_EQ(Device::systemName(), "Linux");
}

TEST(Device, OpensOnlyWebAddressesAndUsesNoShell) {
    // This script replaces the browser. It writes the received address and the numbers of its open files into a
    // file.
    const std::string folder = Folder::cache().path();
    // The report is written to another name and then renamed, so "opened" appears only when it is
    // complete. A '|' follows each argument, which would reveal an address that was split.
    std::ofstream(folder + "/xdg-open") << "#!/bin/sh\n{ printf '%s|' \"$@\"; ls /proc/$$/fd; } > " + folder +
                                               "/part; mv " + folder + "/part " + folder + "/opened\n";
    std::filesystem::permissions(folder + "/xdg-open", std::filesystem::perms::owner_all);
    // The text is copied because setenv may invalidate the pointer from getenv.
    const std::string path = getenv("PATH");
    setenv("PATH", (folder + ':' + path).c_str(), 1);

    const LogCapture expectedMistakes;
    // These have another scheme, look like an option, lack a host or contain a space.
    for (const char* refused :
         {"file:///etc/hostname", "javascript:x", "--help", "", "http://", "http:///x", "http://a b"})
        EXPECT_FALSE(Device::openWebAddress(refused)) << refused;

    constexpr int FILE_NUMBER = 300;
    // A descriptor made by dup2 stays open in a started program unless someone closes it, so this
    // one would show up in the report.
    ASSERT_EQ(dup2(STDOUT_FILENO, FILE_NUMBER), FILE_NUMBER);
    EXPECT_TRUE(Device::openWebAddress("https://example.com/?a=1&b=$(id);'\""));
    // The script runs in its own process, so the test waits for its file, for about a minute at
    // most.
    for (int i = 0; i < 60000 && !Folder::cache().exists("opened"); ++i)
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
    const Bytes opened = Folder::cache().read("opened").value_or(Bytes());
    const std::string report(opened.begin(), opened.end());
    // The shell characters must arrive unchanged. Only the start is compared, because ls may list
    // further files of the script's shell.
    EXPECT_TRUE(report.starts_with("https://example.com/?a=1&b=$(id);'\"|0\n1\n")) << report;
    EXPECT_EQ(report.find(std::to_string(FILE_NUMBER)), std::string::npos)
        << "the browser must not keep the game's files and connections open";
    close(FILE_NUMBER);

    // No such folder was made, so no xdg-open can be found there.
    setenv("PATH", (folder + "/empty").c_str(), 1);
    EXPECT_FALSE(Device::openWebAddress("https://example.com/")) << "this computer has no browser";
    setenv("PATH", path.c_str(), 1);
}
