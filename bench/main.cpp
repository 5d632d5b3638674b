// Runs each benchmark in a process of its own. Otherwise the memory or the unfinished GPU work of one
// benchmark would slow down the next.
#include <benchmark/benchmark.h>
#include <sys/wait.h>
#include <unistd.h>

#include <cctype>
#include <cstdio>
#include <functional>
#include <string>
#include <vector>

namespace {

/// Runs `work` in a new process. Returns true if `work` has returned 0.
bool runInProcess(const std::function<int()>& work) {
    std::fflush(stdout);
    const pid_t child = fork();
    if (child == 0) {
        const int failed = work();
        std::fflush(stdout);
        _exit(failed);
    }
    int status = -1;
    return child > 0 && waitpid(child, &status, 0) == child && status == 0;
}

int listBenchmarks(std::vector<char*> arguments) {
    char listOption[] = "--benchmark_list_tests";
    arguments.push_back(listOption);
    int count = int(arguments.size());
    arguments.push_back(nullptr);
    benchmark::Initialize(&count, arguments.data());
    benchmark::RunSpecifiedBenchmarks();
    return 0;
}

/// Returns the names of all benchmarks that these arguments select.
std::vector<std::string> selectedBenchmarks(const std::vector<char*>& arguments) {
    std::FILE* list = std::tmpfile();
    if (!list ||
        !runInProcess([&] { return dup2(fileno(list), STDOUT_FILENO) < 0 || listBenchmarks(arguments); }))
        return {};
    std::vector<std::string> names(1);
    std::rewind(list);
    for (int letter; (letter = std::fgetc(list)) != EOF;)
        if (letter == '\n')
            names.emplace_back();
        else
            names.back() += char(letter);
    std::fclose(list);
    names.pop_back();
    return names;
}

// Returns a pattern that matches only this name.
std::string exactPattern(const std::string& name) {
    std::string pattern = "^";
    for (const char letter : name) {
        const bool isPlain = std::isalnum(static_cast<unsigned char>(letter));
        pattern += isPlain ? std::string(1, letter) : std::string("[") + letter + "]";
    }
    return pattern + "$";
}

}  // namespace

int main(int argumentCount, char** arguments) {
    // The benchmarks draw, but need no display.
    setenv("SDL_VIDEODRIVER", "offscreen", 1);
    const std::vector<std::string> names = selectedBenchmarks({arguments, arguments + argumentCount});
    int failed = names.empty();
    for (const std::string& name : names)
        failed += !runInProcess([&] {
            benchmark::Initialize(&argumentCount, arguments);
            return benchmark::RunSpecifiedBenchmarks(exactPattern(name)) == 0;
        });
    return failed;
}
