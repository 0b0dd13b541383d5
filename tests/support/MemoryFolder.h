#pragma once

#include <filesystem>
#include <string>
#include <unistd.h>

// Where games store that are killed again and again: there is no disk to wait for.
struct MemoryFolder {
    // An earlier process with the same number may have been killed itself.
    MemoryFolder() { std::filesystem::remove_all(path); }
    ~MemoryFolder() { std::filesystem::remove_all(path); }
    MemoryFolder(const MemoryFolder&) = delete;
    MemoryFolder& operator=(const MemoryFolder&) = delete;

    const std::string path = "/dev/shm/killed-game-" + std::to_string(getpid());
};
