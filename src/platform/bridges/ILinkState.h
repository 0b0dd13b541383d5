#pragma once

#include "runtime/Signal.h"
#include "runtime/Single.h"

enum class LinkType { MOBILE, WIFI, OTHER };

// Whether the device reaches a network, and over what: single<ILinkState>().
class ILinkState {
public:
    virtual ~ILinkState() = default;

    virtual LinkType type() const = 0;
    virtual bool reachable() const = 0;

    // Look again: it may be the same as before.
    Signal<> changedSignal;
};

template <>
ILinkState* singles::make();
