/*
 * Finds out from the system's list of network interfaces whether one leads outside, and guesses
 * its type from its name. Both questions read the list afresh; the remembered name serves only the
 * timer, which compares it every two seconds and signals a change.
 */
#include "bridges/MachineLinkState.h"

#include "runtime/EventLoop.h"

#include <ifaddrs.h>
#include <net/if.h>
#include <netinet/in.h>

namespace {

bool leadsOutside(const ifaddrs& link) {
    constexpr unsigned UP = IFF_UP | IFF_RUNNING;
    // The link must be up and running, and no loopback. Some entries have no address at all.
    if ((link.ifa_flags & (UP | IFF_LOOPBACK)) != UP || !link.ifa_addr) {
        return false;
    }
    if (link.ifa_addr->sa_family == AF_INET6) {
        const auto& address = reinterpret_cast<const sockaddr_in6*>(link.ifa_addr)->sin6_addr;
        // A device gives itself link-local addresses even without a router, so they prove nothing.
        return !IN6_IS_ADDR_LINKLOCAL(&address);
    }
    return link.ifa_addr->sa_family == AF_INET;
}

// The name of the link that leads to the network, or none.
std::string findLink() {
    std::string name;
    ifaddrs* links = nullptr;
    if (getifaddrs(&links) == 0) {
        for (const ifaddrs* link = links; link && name.empty(); link = link->ifa_next) {
            name = leadsOutside(*link) ? link->ifa_name : "";
        }
        freeifaddrs(links);
    }
    return name;
}

} // namespace

template <>
ILinkState* singles::make() {
    return new MachineLinkState;
}

MachineLinkState::MachineLinkState()
    : _link(findLink()),
      _timer(single<EventLoop>().timers(), 2s, Callback<>::to<&MachineLinkState::timerHandler>(this)) {
    _timer.start();
}

LinkType MachineLinkState::type() const {
    const auto link = findLink();
    // "wlan0" is WIFI, "wwan0" MOBILE; no link at all gives OTHER.
    if (link.starts_with("wl")) {
        return LinkType::WIFI;
    }
    return link.starts_with("ww") || link.starts_with("ppp") ? LinkType::MOBILE : LinkType::OTHER;
}

bool MachineLinkState::reachable() const { return !findLink().empty(); }

void MachineLinkState::timerHandler() {
    auto link = findLink();
    if (link != _link) {
        // Stored before the signal, so one change is told once.
        _link = std::move(link);
        changedSignal.call();
    }
}
