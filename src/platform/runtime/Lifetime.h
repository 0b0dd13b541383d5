#pragma once

#include <memory>

// Tells those who keep a callback whether its listener is still there. The listener owns the lifetime, which
// ends with it or before; everybody else holds a watch on it. Watches may be passed between threads.
class Lifetime {
public:
    using Watch = std::weak_ptr<const void>;

    Lifetime() = default;
    Lifetime(const Lifetime&) = delete;
    Lifetime& operator=(const Lifetime&) = delete;

    Watch watch() const { return _token; }

    void end() { _token.reset(); }
    bool ended() const { return !_token; }

private:
    std::shared_ptr<const void> _token = std::make_shared<char>();
};
