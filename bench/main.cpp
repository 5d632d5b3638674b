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
bool apart(const std::function<int()>& work) {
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

int listBenchmarks(std::vector<char*> words) {
    char onlyList[] = "--benchmark_list_tests";
    words.push_back(onlyList);
    int count = int(words.size());
    words.push_back(nullptr);
    benchmark::Initialize(&count, words.data());
    benchmark::RunSpecifiedBenchmarks();
    return 0;
}

/// Returns the names of all benchmarks that these arguments select.
std::vector<std::string> chosen(const std::vector<char*>& words) {
    std::FILE* list = std::tmpfile();
    if (!list || !apart([&] { return dup2(fileno(list), STDOUT_FILENO) < 0 || listBenchmarks(words); }))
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
    const std::vector<std::string> names = chosen({words, words + count});
    int failed = names.empty();
    for (const std::string& name : names)
        failed += !apart([&] {
            benchmark::Initialize(&count, words);
            return benchmark::RunSpecifiedBenchmarks(literal(name)) == 0;
        });
    return failed;
}
