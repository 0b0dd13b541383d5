/*
 * Lists the calling functions with module and offset, using backtrace() and dladdr() where
 * execinfo.h exists; elsewhere the text is empty.
 */
#include "util/log/stackTrace.h"

#include "util/sprintf.h"

#if __has_include(<execinfo.h>)

#include <dlfcn.h>
#include <execinfo.h>

std::string stackTrace() {
    // The first frame is stackTrace() itself and is left out, which leaves room for 30 callers.
    constexpr int OWN_FRAMES = 1;
    void* frames[OWN_FRAMES + 30];
    const int count = backtrace(frames, std::size(frames));
    std::string text;
    for (void** frame = frames + OWN_FRAMES; frame < frames + count; ++frame) {
        // A frame is where its call returns to: behind one that never returns, another function begins.
        const char* const call = static_cast<char*>(*frame) - 1;
        Dl_info place;
        if (dladdr(call, &place) == 0) {
            continue;
        }
        // Counted from where the module is loaded, so it stays the same when the module lands at
        // another address.
        const auto offset = call - static_cast<char*>(place.dli_fbase);
        const std::string module = place.dli_fname;
        // "/usr/lib/libc.so" is shortened to "libc.so". Without a slash, npos + 1 is 0 and the
        // whole name stays.
        text += util::sprintf("\tat %s (%s+%#x)\n", place.dli_sname ? demangle(place.dli_sname) : "?",
            module.substr(module.rfind('/') + 1), offset);
    }
    return text;
}

#else

std::string stackTrace() { return {}; }

#endif
