#include <fstream>
#include <iostream>

#include "content/composer/GuideVoice.h"
#include "content/composer/Ogg.h"
#include "content/workshop/Files.h"
#include "content/workshop/Workshop.h"

using namespace composer;
using workshop::Workshop;
namespace fs = std::filesystem;

// The program "compose". It makes the sounds whose score has changed, and those that are missing. If its own
// code has changed, it makes all sounds again.
//
//     compose CONTENT-FOLDER APPLICATION-FOLDER
int main(int count, char** arguments) {
    if (count != 3) {
        std::cerr << "usage: compose CONTENT-FOLDER APPLICATION-FOLDER\n";
        return 2;
    }
    try {
        fs::path content = arguments[1];
        std::string composerCode = workshop::contentBelow(content / "composer");
        Workshop soundWorkshop(arguments[2], "sounds");
        for (const fs::path& file : workshop::filesBelow(content / "sounds")) {
            std::ifstream lines(file);
            for (const Score& score : readScores(lines, file)) {
                // The game looks for files that end with .mp3. It recognises the real format, Ogg Vorbis, by
                // the first bytes.
                fs::path target = fs::path("assets/sound") / file.stem() / (score.name + ".mp3");
                soundWorkshop.addOrder(
                    target, score.place, composerCode + score.scoreText, double(score.scoreText.size()), [=] {
                        return std::vector<workshop::File>{{target, encodeOgg(playScore(score))}};
                    });
            }
        }
        std::string texts = workshop::contentOf(content / "language/newGuide.xml");
        for (const Score& score : makeGuideScores(texts)) {
            fs::path target = fs::path("assets/resources/guide/sound") / (score.name + ".mp3");
            soundWorkshop.addOrder(
                target, score.place, composerCode + score.scoreText, double(score.scoreText.size()), [=] {
                    return std::vector<workshop::File>{{target, encodeOgg(playScore(score))}};
                });
        }
        if (std::size_t made = soundWorkshop.carryOutOrders())
            std::cout << "played " << made << " sounds\n";
    } catch (const std::exception& error) {
        std::cerr << error.what() << '\n';
        return 1;
    }
}
