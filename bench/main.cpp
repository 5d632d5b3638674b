// Each benchmark runs in a process of its own: what one leaves in memory, or unfinished on the GPU, would count
// against the next.
#include <benchmark/benchmark.h>
#include <sys/wait.h>
#include <unistd.h>

#include <cstdio>
#include <string>
#include <vector>

namespace {

std::vector<std::string> names(const std::string& program) {
    std::vector<std::string> all;
    std::FILE* list = popen(("'" + program + "' --benchmark_list_tests").c_str(), "r");
    std::string line;
    for (int letter; list && (letter = std::fgetc(list)) != EOF;)
        if (letter != '\n')
            line += char(letter);
        else
            all.push_back(std::exchange(line, ""));
    if (list)
        pclose(list);
    return all;
}

std::string literal(const std::string& name) {
    std::string pattern = "^";
    for (const char letter : name) {
        const bool isPlain = std::isalnum(static_cast<unsigned char>(letter));
        pattern += isPlain ? std::string(1, letter) : std::string("[") + letter + "]";
    }
    return pattern + "$";
}

}  // namespace

int main(int count, char** words) {
    if (count > 1) {
        benchmark::Initialize(&count, words);
        return benchmark::RunSpecifiedBenchmarks() == 0;
    }
    int failed = 0;
    for (const std::string& name : names(words[0])) {
        if (const pid_t child = fork(); child == 0) {
            const std::string only = "--benchmark_filter=" + literal(name);
            execl(words[0], words[0], only.c_str(), nullptr);
            _exit(127);
        } else {
            int status = 0;
            waitpid(child, &status, 0);
            failed += status != 0;
        }
    }
    return failed;
}
