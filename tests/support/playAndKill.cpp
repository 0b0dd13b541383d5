/*
 * Forks the game and gathers through a pipe what it tells, before and after the kill.
 */
#include "support/playAndKill.h"

#include <csignal>
#include <cstdlib>
#include <stdexcept>
#include <sys/wait.h>
#include <thread>
#include <unistd.h>

std::string playAndKill(
    const std::function<void(int pipe)>& play, std::chrono::microseconds time, const std::string& word) {
    int pipe[2];
    if (::pipe(pipe) != 0) {
        throw std::runtime_error("No pipe to the game");
    }
    const pid_t game = fork();
    if (game == 0) {
        close(pipe[0]);
        play(pipe[1]);
        // A child that came back from play would otherwise go on running the caller's code as a
        // second process.
        std::abort();
    }
    // While the parent held this end open, the reading after the kill would never come to an end.
    close(pipe[1]);
    std::string told;
    char buffer[4096];
    const auto read = [&] {
        const auto count = ::read(pipe[0], buffer, sizeof buffer);
        told.append(buffer, static_cast<std::size_t>(std::max<ssize_t>(count, 0)));
        return count > 0;
    };
    while (told.find(word) == std::string::npos && read()) {
    }
    std::this_thread::sleep_for(time);
    kill(game, SIGKILL);
    while (read()) {
    }
    waitpid(game, nullptr, 0);
    close(pipe[0]);
    return told;
}
