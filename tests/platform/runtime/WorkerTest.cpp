/*
 * Checks that a worker runs jobs away from the loop and that their results arrive when the loop
 * turns. Results and errors are written to one log, so it also shows that they come in the order
 * of the jobs.
 */
#include "runtime/Worker.h"
#include "runtime/Disposable.h"
#include "runtime/Error.h"
#include "runtime/EventLoop.h"
#include "runtime/Single.h"

#include <gtest/gtest.h>

namespace {

TEST(Worker, ReturnsResultsAndErrorsToTheLoop) {
    auto& loop = single<EventLoop>();
    Disposable listener;
    Disposable gone;
    std::string log;
    single<UncaughtErrors>().setHandler({listener.lifetime(), [&log](const Error& error) { log += error.what(); }});
    const auto note = [&log](int result) { log += std::to_string(result); };
    {
        Worker worker(loop);
        worker.run([] { return 1; }, Callback<int>(listener.lifetime(), note));
        worker.run([] { return 2; }, Callback<int>(gone.lifetime(), note));
        worker.run([]() -> int { throw std::runtime_error(" fault "); }, Callback<int>(listener.lifetime(), note));
        worker.run([] { return 3; }, Callback<int>(listener.lifetime(), note));
        // Disposed of before the turn, so the 2 is dropped though its job was given to the worker.
        gone.dispose();
        Worker::awaitAll();
        loop.turn();
        EXPECT_EQ(log, "1 fault 3");
        // The worker ends with this block, before the loop turns again, and takes the result with
        // it.
        worker.run([] { return 4; }, Callback<int>(listener.lifetime(), note));
    }
    loop.turn();
    EXPECT_EQ(log, "1 fault 3") << "nothing comes after the worker's end";
}

} // namespace
