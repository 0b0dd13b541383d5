#pragma once

#include "runtime/Disposable.h"

// The base of what is always held by shared pointers and made by create<T>(): display objects and actions.
class SharedObject : public Disposable, public std::enable_shared_from_this<SharedObject> {
public:
    bool created() const { return _created; }

protected:
    // For set-up that needs the finished object. A subclass calls its base first.
    virtual void init() {}

private:
    template <class T, class... Args>
    friend std::shared_ptr<T> create(Args&&... args);

    void finishCreation() {
        init();
        _created = true;
    }

    bool _created = false;
};

template <class T, class... Args>
std::shared_ptr<T> create(Args&&... args) {
    auto object = std::make_shared<T>(std::forward<Args>(args)...);
    static_cast<SharedObject&>(*object).finishCreation();
    return object;
}
