#pragma once

#include "bridges/ILinkState.h"

// A network that is switched by hand. It begins as on a device without any.
class SimulatedLinkState : public ILinkState {
public:
    LinkType type() const override { return _type; }
    bool reachable() const override { return _reachable; }

    void change(bool reachable, LinkType type = LinkType::WIFI) {
        _reachable = reachable;
        _type = type;
        changedSignal.call();
    }

private:
    LinkType _type = LinkType::OTHER;
    bool _reachable = false;
};
