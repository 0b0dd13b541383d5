/*
 * Answers HTTP requests on the loopback interface from threads of its own, so that clients go
 * through real sockets. One thread accepts connections and starts another for each, which reads a
 * single request, records it, picks an answer and sends it. The mutex guards what these threads
 * share with the test. Served connections stay open until the destructor, which wakes the blocked
 * threads, joins them, and closes the descriptors last, so that no number is reused while a thread
 * still holds it.
 */
#include "support/LoopbackServer.h"

#include <algorithm>
#include <arpa/inet.h>
#include <cstdlib>
#include <netinet/in.h>
#include <sstream>
#include <sys/socket.h>
#include <unistd.h>

LoopbackServer::LoopbackServer(std::initializer_list<LoopbackAnswer> answers) : _answers(answers) {
    // Clients that heed the proxy variables, such as libcurl, would otherwise send these requests
    // to a proxy set in the environment.
    setenv("no_proxy", "127.0.0.1", 1);
    _socket = socket(AF_INET, SOCK_STREAM, 0);
    sockaddr_in address{};
    address.sin_family = AF_INET;
    address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
    socklen_t size = sizeof address;
    const auto anyAddress = reinterpret_cast<sockaddr*>(&address);
    // Port 0 lets the system pick a free one, which getsockname reads back. Listening starts
    // before the thread does, so clients can connect once the constructor returns.
    if (bind(_socket, anyAddress, size) != 0 || listen(_socket, 16) != 0 ||
        getsockname(_socket, anyAddress, &size) != 0) {
        throw std::runtime_error("no port for the loopback server");
    }
    _port = ntohs(address.sin_port);
    _acceptThread = std::thread(&LoopbackServer::acceptConnections, this);
}

LoopbackServer::~LoopbackServer() {
    {
        const std::lock_guard lock(_mutex);
        _ended = true;
        for (const int connection : _connections) {
            shutdown(connection, SHUT_RDWR);
        }
    }
    _end.notify_all();
    shutdown(_socket, SHUT_RDWR);
    // Only this thread adds to _threads, so once it has ended the list can be walked without the
    // lock.
    _acceptThread.join();
    for (auto& thread : _threads) {
        thread.join();
    }
    for (const int connection : _connections) {
        close(connection);
    }
    close(_socket);
}

std::string LoopbackServer::url(const std::string& path) const {
    return "http://127.0.0.1:" + std::to_string(_port) + path;
}

std::vector<LoopbackRequest> LoopbackServer::requests() const {
    const std::lock_guard lock(_mutex);
    return _requests;
}

void LoopbackServer::acceptConnections() {
    for (;;) {
        const int connection = accept(_socket, nullptr, nullptr);
        const std::lock_guard lock(_mutex);
        // The destructor sets the flag under the same lock, so a new connection is either listed
        // in time to be shut down there or closed here.
        if (connection < 0 || _ended) {
            if (connection >= 0) {
                close(connection);
            }
            return;
        }
        _connections.push_back(connection);
        _threads.emplace_back(&LoopbackServer::serve, this, connection);
    }
}

void LoopbackServer::serve(int connection) {
    auto request = readRequest(connection);
    LoopbackAnswer answer;
    {
        const std::lock_guard lock(_mutex);
        // Recorded before the answer goes out, so a client that has its answer finds its request
        // in requests().
        _requests.push_back(std::move(request));
        answer = _answers.front();
        if (_answers.size() > 1) {
            _answers.pop_front();
        }
    }
    if (!answer.silent) {
        send(connection, answer);
        shutdown(connection, SHUT_RDWR);
    }
}

LoopbackRequest LoopbackServer::readRequest(int connection) const {
    std::string text;
    const auto readUntil = [&](auto complete) {
        char buffer[4096];
        while (!complete()) {
            const auto count = recv(connection, buffer, sizeof buffer, 0);
            if (count <= 0) {
                return;
            }
            text.append(buffer, static_cast<std::size_t>(count));
        }
    };
    std::size_t head = std::string::npos;
    readUntil([&] { return (head = text.find("\r\n\r\n")) != std::string::npos; });

    LoopbackRequest request;
    std::istringstream lines(text.substr(0, head));
    std::string line;
    lines >> request.method >> request.target;
    std::getline(lines, line);
    while (std::getline(lines, line)) {
        const auto colon = std::min(line.find(':'), line.size());
        std::string name = line.substr(0, colon);
        std::ranges::transform(name, name.begin(), [](unsigned char c) { return std::tolower(c); });
        // For "Host: a\r" the colon is at 4, value is 6 and end is 7, which gives "a". For "X:\r"
        // value and end are both 2, so the result is empty.
        const auto value = line.find_first_not_of(' ', colon + 1);
        const auto end = line.find_last_not_of('\r') + 1;
        request.headers[name] = value < end ? line.substr(value, end - value) : "";
    }
    const auto length = request.headers.count("content-length") ? std::stoul(request.headers["content-length"]) : 0;
    readUntil([&] { return text.size() >= head + 4 + length; });
    request.body = text.substr(std::min(text.size(), head + 4));
    return request;
}

void LoopbackServer::send(int connection, const LoopbackAnswer& answer) {
    const auto write = [connection](const std::string& text) {
        for (std::size_t sent = 0; sent < text.size();) {
            // Without MSG_NOSIGNAL, a client that has hung up could end the whole test process
            // with SIGPIPE.
            const auto count = ::send(connection, text.data() + sent, text.size() - sent, MSG_NOSIGNAL);
            if (count <= 0) {
                return;
            }
            sent += static_cast<std::size_t>(count);
        }
    };
    if (!answer.rubbish.empty()) {
        return write(answer.rubbish);
    }
    // Promises the full size even when cutAfter shortens the body: of 100 bytes cut after 30, the
    // client still expects 70 when the connection ends.
    std::string head = "HTTP/1.1 " + std::to_string(answer.status) + " Answer\r\nConnection: close\r\n" +
                       "Content-Length: " + std::to_string(answer.body.size()) + "\r\n";
    for (const auto& [name, value] : answer.headers) {
        head += name + ": " + value + "\r\n";
    }
    write(head + "\r\n");
    const auto body = answer.body.substr(0, answer.cutAfter);
    // With a pause, 25 bytes go out 2 at a time, in 13 portions. The minimum of 1 keeps the loop
    // moving when the body has fewer than 10 bytes.
    const auto portion = answer.pause > 0 ? std::max<std::size_t>(1, body.size() / 10) : body.size();
    for (std::size_t sent = 0; sent < body.size(); sent += portion) {
        if (!pause(answer.pause)) {
            return;
        }
        write(body.substr(sent, portion));
    }
}

bool LoopbackServer::pause(int milliseconds) {
    std::unique_lock lock(_mutex);
    return !_end.wait_for(lock, std::chrono::milliseconds(milliseconds), [this] { return _ended; });
}
