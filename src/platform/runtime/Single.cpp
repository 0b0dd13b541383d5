#include "runtime/Single.h"

#include <vector>

namespace {

std::vector<void (*)()>& disposers() {
    static std::vector<void (*)()> list;
    return list;
}

} // namespace

void singles::add(void (*dispose)()) { disposers().push_back(dispose); }

void disposeSingles() {
    while (!disposers().empty()) {
        const auto dispose = disposers().back();
        disposers().pop_back();
        dispose();
    }
}
