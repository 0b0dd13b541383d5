#include "runtime/Worker.h"

#include "runtime/EventLoop.h"

#include <SDL_thread.h>

Worker::Worker(EventLoop& loop, int threads) : _loop(loop) {
    for (int i = 0; i < threads; ++i) {
        _threads.emplace_back(&Worker::workThrough, this);
    }
}

Worker::~Worker() {
    {
        const std::lock_guard lock(_mutex);
        _ending = true;
    }
    _changed.notify_all();
    for (std::thread& thread : _threads) {
        thread.join();
    }
}

void Worker::awaitAll() {
    while (const int jobs = _unfinishedJobs) {
        _unfinishedJobs.wait(jobs);
    }
}

void Worker::add(std::unique_ptr<Job> job) {
    ++_unfinishedJobs;
    {
        const std::lock_guard lock(_mutex);
        _jobs.push_back(std::move(job));
    }
    _changed.notify_one();
}

void Worker::workThrough() {
    std::unique_lock lock(_mutex);
    while (true) {
        _changed.wait(lock, [this] { return _ending || !_jobs.empty(); });
        if (_jobs.empty()) {
            SDL_TLSCleanup(); // it remembers an error for each thread
            return;
        }
        std::shared_ptr<Job> job = std::move(_jobs.front());
        _jobs.pop_front();
        lock.unlock();
        job->work();
        // What the job holds of the game must end on the game's thread, so nothing of it stays here.
        _loop.post(Callback<>(_lifetime, [job = std::move(job)] { job->deliver(); }));
        --_unfinishedJobs;
        _unfinishedJobs.notify_all();
        lock.lock();
    }
}
