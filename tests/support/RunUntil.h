#pragma once

#include "runtime/EventLoop.h"
#include "runtime/Single.h"

#include <chrono>
#include <gtest/gtest.h>
#include <thread>

// Real turns of the event loop until the condition holds, for so long at most: a busy machine takes its time. Tells
// whether it does.
template <class Condition>
bool runUntil(const Condition& condition, std::chrono::seconds longest = 60s) {
    const auto end = std::chrono::steady_clock::now() + longest;
    while (!condition() && std::chrono::steady_clock::now() < end) {
        single<EventLoop>().turn();
        std::this_thread::sleep_for(1ms);
    }
    return condition();
}

// Returns the action when it has ended.
template <class Action>
std::shared_ptr<Action> finish(std::shared_ptr<Action> action) {
    EXPECT_TRUE(runUntil([&action] { return action->complete(); }));
    return action;
}
