#include <fstream>
#include <iostream>

#include "content/composer/Murmur.h"
#include "content/composer/Ogg.h"
#include "content/workshop/Files.h"
#include "content/workshop/Workshop.h"

using namespace composer;
using workshop::Workshop;
namespace fs = std::filesystem;

// The program "compose". It makes all sounds whose score has changed.
//
//     compose CONTENT-FOLDER APPLICATION-FOLDER
int main(int count, char** words) {
    if (count != 3) {
        std::cerr << "usage: compose CONTENT-FOLDER APPLICATION-FOLDER\n";
        return 2;
    }
    try {
        fs::path content = words[1];
        std::string composerItself = workshop::contentBelow(content / "composer");
        Workshop studio(words[2], "sounds");
        for (const fs::path& file : workshop::filesBelow(content / "sounds")) {
            std::ifstream lines(file);
            for (const Score& score : readScores(lines, file)) {
                // The game looks for files that end with .mp3. It recognises the real format, Ogg Vorbis, by
                // the first bytes.
                fs::path target = fs::path("assets/sound") / file.stem() / (score.name + ".mp3");
                studio.order(target, composerItself + score.source, double(score.source.size()), [=] {
                    return std::vector<workshop::File>{{target, encodeOgg(perform(score))}};
                });
            }
        }
        std::string texts = workshop::contentOf(content / "language/newGuide.xml");
        for (const Score& voice : guideVoices(texts)) {
            fs::path target = fs::path("assets/resources/guide/sound") / (voice.name + ".mp3");
            studio.order(target, composerItself + voice.source, double(voice.source.size()), [=] {
                return std::vector<workshop::File>{{target, encodeOgg(perform(voice))}};
            });
        }
        if (std::size_t made = studio.work())
            std::cout << "played " << made << " sounds\n";
    } catch (const std::exception& error) {
        std::cerr << error.what() << '\n';
        return 1;
    }
}
