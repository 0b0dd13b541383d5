/*
 * Serves update files from the app's storage by their path after ADDRESS, and says 404 for a
 * missing one.
 */
#include "outside/UpdateServer.h"

#include "runtime/Files.h"

namespace {

const std::string ADDRESS = "https://updates.test/";

} // namespace

UpdateServer::UpdateServer(Servers& servers) {
    servers.answerAll(ADDRESS, Callback<const HttpRequest&, ServerAnswer&>::to<&UpdateServer::handOut>(this));
}

void UpdateServer::handOut(const HttpRequest& request, ServerAnswer& answer) {
    const std::string path = request.url.substr(ADDRESS.size());
    const FileContent file = single<Files>().read("app-storage:/outside/updates/" + path);
    if (file && path.find("..") == std::string::npos) {
        answer.body = file.bytes;
    } else if (path == "versions.json") {
        // An empty object, not 404.
        answer.body = "{}";
    } else {
        answer.status = 404;
    }
}
