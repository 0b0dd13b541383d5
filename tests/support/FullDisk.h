#pragma once

#include <csignal>
#include <sys/resource.h>

// No file may grow beyond a size, as on a full disk, until this goes.
class FullDisk {
public:
    explicit FullDisk(rlim_t room = 1) {
        std::signal(SIGXFSZ, SIG_IGN); // first, as another thread may be writing
        getrlimit(RLIMIT_FSIZE, &_before);
        const rlimit limit{room, _before.rlim_max};
        setrlimit(RLIMIT_FSIZE, &limit);
    }
    ~FullDisk() { setrlimit(RLIMIT_FSIZE, &_before); }
    FullDisk(const FullDisk&) = delete;
    FullDisk& operator=(const FullDisk&) = delete;

private:
    rlimit _before;
};
