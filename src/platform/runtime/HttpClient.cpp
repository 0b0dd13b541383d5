/*
 * Runs HTTP requests with curl on one background thread and reports back on the event loop's
 * thread. load() queues a job, and the worker's thread takes it over, sets up its curl handle and
 * drives it along with the others until curl says it is done. Status, progress and the result are
 * posted to the loop together with the transfer's watch. Both threads meet only at the queue of
 * new jobs and the end flag, which the mutex guards. The list of running jobs belongs to the
 * worker's thread until that is joined.
 */
#include "runtime/HttpClient.h"

#include "runtime/EventLoop.h"

#include <algorithm>
#include <curl/curl.h>
#include <mutex>
#include <thread>
#include <vector>

namespace {

// Makes a deleter out of a C function. It holds no state, and unique_ptr doesn't call it for null.
template <auto Free>
struct Freed {
    template <class T>
    void operator()(T* object) const {
        Free(object);
    }
};
using Curl = std::unique_ptr<CURL, Freed<curl_easy_cleanup>>;
using CurlMulti = std::unique_ptr<CURLM, Freed<curl_multi_cleanup>>;
using CurlHeaders = std::unique_ptr<curl_slist, Freed<curl_slist_free_all>>;

// Joins the fields in the multimap's order, sorted by name, and repeats a name that comes several
// times. The fields a="1 2" and b="&" give "a=1%202&b=%26".
std::string encoded(const FormFields& fields) {
    const auto escaped = [](const std::string& text) {
        // The length is passed along, so a zero byte within the text is escaped instead of ending
        // it.
        const std::unique_ptr<char, Freed<curl_free>> result(
            curl_easy_escape(nullptr, text.data(), static_cast<int>(text.size())));
        return std::string(result.get());
    };
    std::string form;
    for (const auto& [name, value] : fields) {
        form += form.empty() ? "" : "&";
        form += escaped(name) + "=" + escaped(value);
    }
    return form;
}

} // namespace

// The caller's end of a request: it lives and is called on the event loop's thread.
class HttpClient::Transfer : public HttpTransfer {
public:
    Transfer(std::shared_ptr<Worker> worker, HttpListener listener)
        : _worker(std::move(worker)), _listener(std::move(listener)) {}
    // The transfer shares the worker, so the worker stays alive even when the client goes first.
    ~Transfer() override;

    const HttpListener& listener() const { return _listener; }
    Lifetime::Watch watch() const { return _lifetime.watch(); }

private:
    std::shared_ptr<Worker> _worker;
    HttpListener _listener;
    Lifetime _lifetime;
};

// The network's end of the requests. Its thread starts with the first of them.
class HttpClient::Worker {
public:
    explicit Worker(EventLoop& loop) : _loop(loop), _multi(curl_multi_init()) {}
    ~Worker();

    void start(HttpRequest request, const Transfer& transfer);
    void wakeUp() { curl_multi_wakeup(_multi.get()); }

private:
    // Held by pointer and never moved once prepared: curl keeps the job's address for its
    // handlers, and also points into its body and headers.
    struct Job {
        Worker* worker;
        HttpRequest request;
        const Transfer* transfer; // to be touched by the loop's thread only, while the watch holds
        Lifetime::Watch watch;
        Curl curl;
        CurlHeaders headers;
        std::string reply;
        bool tooLong = false;
        bool statusTold = false;
        // Bytes loaded and sent at the last report, to notice whether anything has moved since.
        curl_off_t flown = 0;
    };

    void run();
    void takeNewJobs();
    void dropClosedJobs();
    void finishJobs();
    void prepare(Job& job);
    void finish(Job& job, CURLcode result);
    void tellStatus(Job& job);
    template <class Message>
    void tell(const Job& job, Message message);

    static std::size_t dataHandler(const char* data, std::size_t, std::size_t size, void* job);
    static int progressHandler(void* job, curl_off_t total, curl_off_t loaded, curl_off_t, curl_off_t sent);

    EventLoop& _loop;
    CurlMulti _multi;
    std::vector<std::unique_ptr<Job>> _jobs;
    std::mutex _mutex; // for the two below
    std::vector<std::unique_ptr<Job>> _newJobs;
    bool _ended = false;
    std::thread _thread;
};

template <>
IHttpClient* singles::make() {
    return new HttpClient(single<EventLoop>());
}

HttpClient::HttpClient(EventLoop& loop) {
    // Must come before any other use of curl, and the worker's constructor already creates a
    // handle. So the worker is made here in the body.
    curl_global_init(CURL_GLOBAL_DEFAULT);
    _worker = std::make_shared<Worker>(loop);
}

std::unique_ptr<HttpTransfer> HttpClient::load(HttpRequest request, HttpListener listener) {
    auto transfer = std::make_unique<Transfer>(_worker, std::move(listener));
    _worker->start(std::move(request), *transfer);
    return transfer;
}

// The lifetime ends before the wake-up. The other way round, the thread could look for closed jobs
// too early, find this one still open and go back to sleep.
HttpClient::Transfer::~Transfer() {
    _lifetime.end();
    _worker->wakeUp();
}

HttpClient::Worker::~Worker() {
    if (_thread.joinable()) {
        {
            // The lock is released before the join, because run() needs it to see the flag.
            const std::lock_guard lock(_mutex);
            _ended = true;
        }
        wakeUp();
        _thread.join();
    }
    for (const auto& job : _jobs) {
        // A handle has to leave the multi handle before it is freed. Jobs still in the queue were
        // never added, so they need no such step.
        curl_multi_remove_handle(_multi.get(), job->curl.get());
    }
}

void HttpClient::Worker::start(HttpRequest request, const Transfer& transfer) {
    auto job = std::make_unique<Job>(Job{this, std::move(request), &transfer, transfer.watch(), {}, {}, {}});
    {
        // The job is in the queue before the thread is started or woken, so its next round finds
        // it.
        const std::lock_guard lock(_mutex);
        _newJobs.push_back(std::move(job));
    }
    if (_thread.joinable()) {
        wakeUp();
    } else {
        _thread = std::thread(&Worker::run, this);
    }
}

void HttpClient::Worker::run() {
    for (;;) {
        {
            const std::lock_guard lock(_mutex);
            if (_ended) {
                return;
            }
        }
        dropClosedJobs();
        takeNewJobs();
        int running = 0;
        // The data and progress handlers are called from in here, so they run on this thread too.
        curl_multi_perform(_multi.get(), &running);
        finishJobs();
        constexpr int LONGEST_WAIT = 60'000;
        // The minute is only an upper bound: network traffic, curl's own timers and wakeUp() end
        // the wait sooner. A wake-up that comes just before the wait isn't lost, it makes the wait
        // return at once.
        curl_multi_poll(_multi.get(), nullptr, 0, LONGEST_WAIT, nullptr);
    }
}

void HttpClient::Worker::takeNewJobs() {
    std::vector<std::unique_ptr<Job>> newJobs;
    {
        const std::lock_guard lock(_mutex);
        // Swapping keeps the lock short: the jobs are prepared without it, and start() doesn't
        // hold up the loop's thread meanwhile.
        newJobs.swap(_newJobs);
    }
    for (auto& job : newJobs) {
        prepare(*job);
        curl_multi_add_handle(_multi.get(), job->curl.get());
        _jobs.push_back(std::move(job));
    }
}

void HttpClient::Worker::dropClosedJobs() {
    std::erase_if(_jobs, [this](const auto& job) {
        const bool closed = job->watch.expired();
        if (closed) {
            curl_multi_remove_handle(_multi.get(), job->curl.get());
        }
        return closed;
    });
}

void HttpClient::Worker::finishJobs() {
    int left = 0;
    while (const CURLMsg* message = curl_multi_info_read(_multi.get(), &left)) {
        // Copied now, since curl's message doesn't outlive the removal of the handle.
        const auto result = message->data.result;
        const auto job = std::ranges::find_if(
            _jobs, [curl = message->easy_handle](const auto& candidate) { return candidate->curl.get() == curl; });
        finish(**job, result);
        curl_multi_remove_handle(_multi.get(), (*job)->curl.get());
        _jobs.erase(job);
    }
}

void HttpClient::Worker::prepare(Job& job) {
    job.curl.reset(curl_easy_init());
    CURL* curl = job.curl.get();
    HttpRequest& request = job.request;
    const bool get = request.method == HttpRequest::Method::GET;
    if (!request.fields.empty()) {
        if (get) {
            // "/a?x=1" with the field b=2 becomes "/a?x=1&b=2"; without a query the fields start
            // one with "?".
            request.url += (request.url.find('?') == std::string::npos ? '?' : '&') + encoded(request.fields);
        } else {
            request.body = encoded(request.fields);
        }
    }
    if (!get) {
        // The explicit size lets a body hold zero bytes or be empty. Curl doesn't copy the body,
        // so it has to stay in the job unchanged.
        curl_easy_setopt(curl, CURLOPT_POSTFIELDSIZE_LARGE, static_cast<curl_off_t>(request.body.size()));
        curl_easy_setopt(curl, CURLOPT_POSTFIELDS, request.body.data());
    }
    if (request.method == HttpRequest::Method::DELETE) {
        // This replaces only the method's name; the body is still sent as with a POST.
        curl_easy_setopt(curl, CURLOPT_CUSTOMREQUEST, "DELETE");
    }
    request.headers.try_emplace("Expect"); // none: it would cost a round trip
    for (const auto& [name, value] : request.headers) {
        const auto header = name + ": " + value;
        // Appending returns the head of the list. The old head is released first, or reset() would
        // free the list it has just been given.
        job.headers.reset(curl_slist_append(job.headers.release(), header.c_str()));
    }
    curl_easy_setopt(curl, CURLOPT_HTTPHEADER, job.headers.get());

    curl_easy_setopt(curl, CURLOPT_URL, request.url.c_str());
    curl_easy_setopt(curl, CURLOPT_PATH_AS_IS, 1L);
    curl_easy_setopt(curl, CURLOPT_PROTOCOLS_STR, "http,https");
    // Never from a protected address to one where others can read and change everything.
    const bool isProtected = request.url.starts_with("https:");
    curl_easy_setopt(curl, CURLOPT_REDIR_PROTOCOLS_STR, isProtected ? "https" : "http,https");
    curl_easy_setopt(curl, CURLOPT_FOLLOWLOCATION, 1L);
    curl_easy_setopt(curl, CURLOPT_MAXREDIRS, 10L);
    curl_easy_setopt(curl, CURLOPT_ACCEPT_ENCODING, ""); // all that curl knows
    // Turns a status of 400 and above into a failed transfer, which finish() reports as an error.
    curl_easy_setopt(curl, CURLOPT_FAILONERROR, 1L);
    curl_easy_setopt(curl, CURLOPT_NOSIGNAL, 1L);
    curl_easy_setopt(curl, CURLOPT_QUICK_EXIT, 1L); // a closed request doesn't wait for a slow name server

    curl_easy_setopt(curl, CURLOPT_WRITEFUNCTION, &Worker::dataHandler);
    curl_easy_setopt(curl, CURLOPT_WRITEDATA, &job);
    // Curl calls the progress handler only when this is off.
    curl_easy_setopt(curl, CURLOPT_NOPROGRESS, 0L);
    curl_easy_setopt(curl, CURLOPT_XFERINFOFUNCTION, &Worker::progressHandler);
    curl_easy_setopt(curl, CURLOPT_XFERINFODATA, &job);
}

void HttpClient::Worker::finish(Job& job, CURLcode result) {
    // A reply without a body never reaches dataHandler(), so its status is told here, before the
    // end.
    tellStatus(job);
    if (result == CURLE_OK) {
        tell(job, [reply = std::move(job.reply)](
                      const HttpListener& listener) mutable { listener.complete(std::move(reply)); });
        return;
    }
    long status = 0;
    curl_easy_getinfo(job.curl.get(), CURLINFO_RESPONSE_CODE, &status);
    // No text of curl's that could hold the address: credentials travel in it.
    std::string error = job.tooLong ? "The reply is too long" : curl_easy_strerror(result);
    if (result == CURLE_HTTP_RETURNED_ERROR) {
        error = "The server answered with status " + std::to_string(status);
    }
    tell(job, [error = std::move(error)](const HttpListener& listener) { listener.error(error); });
}

void HttpClient::Worker::tellStatus(Job& job) {
    long status = 0;
    curl_easy_getinfo(job.curl.get(), CURLINFO_RESPONSE_CODE, &status);
    // The status is 0 while no response has come, as after a failed connection; then the listener
    // hears only the error.
    if (status != 0 && !std::exchange(job.statusTold, true)) {
        tell(job, [status](const HttpListener& listener) { listener.status(static_cast<int>(status)); });
    }
}

template <class Message>
void HttpClient::Worker::tell(const Job& job, Message message) {
    // The job may be gone when the loop gets to this, so the message owns its data and takes the
    // watch and the transfer's pointer along, but nothing of the job.
    _loop.post(Callback<>(job.watch,
        [transfer = job.transfer, message = std::move(message)]() mutable { message(transfer->listener()); }));
}

std::size_t HttpClient::Worker::dataHandler(const char* data, std::size_t, std::size_t size, void* target) {
    Job& job = *static_cast<Job*>(target);
    job.worker->tellStatus(job);
    // Counts the bytes after unpacking. With a limit of 10 and 8 bytes held, 2 more are accepted,
    // but 3 end the transfer: returning less than was offered makes curl stop with an error.
    job.tooLong = job.reply.size() + size > job.request.largestReply;
    if (job.tooLong) {
        return 0;
    }
    job.reply.append(data, size);
    return size;
}

int HttpClient::Worker::progressHandler(
    void* source, curl_off_t total, curl_off_t loaded, curl_off_t, curl_off_t sent) {
    Job& job = *static_cast<Job*>(source);
    // Curl also calls when nothing has moved. Going from 100 to 150 bytes is reported once, and
    // another call at 150 is not. Sent bytes trigger a report as well, though it carries only the
    // loaded ones.
    if (std::exchange(job.flown, loaded + sent) != loaded + sent) {
        job.worker->tell(job, [loaded, total](const HttpListener& listener) {
            listener.progress(static_cast<double>(loaded), static_cast<double>(total));
        });
    }
    // Anything else could end the transfer.
    return 0;
}
