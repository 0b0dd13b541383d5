#pragma once

#include "runtime/Callback.h"

#include <atomic>
#include <condition_variable>
#include <deque>
#include <exception>
#include <memory>
#include <mutex>
#include <optional>
#include <thread>
#include <type_traits>
#include <vector>

class EventLoop;

// A thread of its own for work that takes long. It does one thing after another, in the order given, and hands
// each result back on the loop's thread. Its destructor waits until all is done; no result arrives after that.
class Worker {
public:
    // Several threads do several things at a time.
    explicit Worker(EventLoop& loop, int threads = 1);
    ~Worker();

    // The work touches nothing of the game: it runs beside it. It is done also when nobody waits for it any more.
    // An error that leaves it rises on the loop's thread, in place of the result.
    template <class Work, class Result>
    void run(Work work, Callback<Result> done) {
        add(std::make_unique<JobOf<Work, Result>>(std::move(work), std::move(done)));
    }

    // Until no worker has anything to do, and all results wait in the loop. So a test lets no time of the game pass
    // meanwhile, however busy the machine is.
    static void awaitAll();

private:
    struct Job {
        virtual ~Job() = default;
        virtual void work() = 0;
        virtual void deliver() = 0;
    };

    template <class Work, class Result>
    struct JobOf : Job {
        JobOf(Work&& work, Callback<Result>&& done) : _work(std::move(work)), _done(std::move(done)) {}
        void work() override {
            try {
                _result.emplace(_work());
            } catch (...) {
                _error = std::current_exception();
            }
        }
        void deliver() override {
            if (_error) {
                std::rethrow_exception(_error);
            }
            _done(std::move(*_result));
        }

        Work _work;
        Callback<Result> _done;
        std::optional<std::invoke_result_t<Work>> _result;
        std::exception_ptr _error;
    };

    void add(std::unique_ptr<Job> job);
    void workThrough();

    static inline std::atomic<int> _unfinishedJobs = 0; // of all workers

    EventLoop& _loop;
    Lifetime _lifetime;
    std::mutex _mutex;
    std::condition_variable _changed;
    std::deque<std::unique_ptr<Job>> _jobs;
    bool _ending = false;
    std::vector<std::thread> _threads;
};
