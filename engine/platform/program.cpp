/*
 * Starts desktop programs without waiting for them and looks names up in PATH; the ids of started
 * programs are kept so that later calls can collect the ended ones.
 */
#include "engine/platform/program.h"

#include <cstdlib>
#include <spawn.h>
#include <sstream>
#include <sys/wait.h>
#include <unistd.h>

namespace OV51 {

bool StartProgram(std::vector<std::string> words) {
    static std::vector<pid_t> started;
    // waitpid gives 0 for a program still running, which stays listed. An id or -1 takes it off;
    // uncollected, ended programs would linger as zombies.
    std::erase_if(started, [](pid_t program) { return waitpid(program, nullptr, WNOHANG) != 0; });

    std::vector<char*> arguments;
    for (std::string& word : words) arguments.push_back(word.data());
    arguments.push_back(nullptr);
    pid_t program;
    if (posix_spawnp(&program, arguments[0], nullptr, nullptr, arguments.data(), environ) != 0) return false;
    started.push_back(program);
    return true;
}

bool HasProgram(const std::string& name) {
    const char*        path = std::getenv("PATH");
    std::istringstream folders(path ? path : "");
    for (std::string folder; std::getline(folders, folder, ':');)
        if (access((folder + "/" + name).c_str(), X_OK) == 0) return true;
    return false;
}

} // namespace OV51
