#pragma once

#include "bridges/ILinkState.h"
#include "runtime/Disposable.h"
#include "runtime/RepeatingTimer.h"

#include <string>

// The network of the machine that the game runs on.
class MachineLinkState : public ILinkState, public Disposable {
public:
    MachineLinkState();

    LinkType type() const override;
    bool reachable() const override;

private:
    void timerHandler();

    std::string _link;
    RepeatingTimer _timer;
};
