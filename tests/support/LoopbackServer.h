#pragma once

#include <condition_variable>
#include <deque>
#include <map>
#include <mutex>
#include <string>
#include <thread>
#include <vector>

// How the server treats one request.
struct LoopbackAnswer {
    std::string body = {};
    int status = 200;
    std::map<std::string, std::string> headers = {};
    std::size_t cutAfter = std::string::npos; // bytes of the body; then the connection breaks
    int pause = 0; // milliseconds before each tenth of the body
    bool silent = false; // take the request and never answer
    std::string rubbish = {}; // sent in place of an answer
};

struct LoopbackRequest {
    std::string method;
    std::string target; // path and query
    std::map<std::string, std::string> headers; // names in lower case
    std::string body;
};

// A real little HTTP server on this machine. It gives its answers in turn, and the last one again and again.
class LoopbackServer {
public:
    LoopbackServer(std::initializer_list<LoopbackAnswer> answers);
    ~LoopbackServer();

    // "http://127.0.0.1:port" + path
    std::string url(const std::string& path = "/") const;

    // All that have come so far.
    std::vector<LoopbackRequest> requests() const;

private:
    void acceptConnections();
    void serve(int connection);
    LoopbackRequest readRequest(int connection) const;
    void send(int connection, const LoopbackAnswer& answer);
    bool pause(int milliseconds); // false when the server ends

    int _socket;
    int _port;
    mutable std::mutex _mutex;
    std::condition_variable _end;
    bool _ended = false;
    std::deque<LoopbackAnswer> _answers;
    std::vector<LoopbackRequest> _requests;
    std::vector<int> _connections;
    std::vector<std::thread> _threads;
    std::thread _acceptThread;
};
