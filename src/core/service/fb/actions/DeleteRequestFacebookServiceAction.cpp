/*
 * Deletes one request by using its id as the path.
 */
#include "service/fb/actions/DeleteRequestFacebookServiceAction.h"

#include "net/requestText.h"

// The base gets an encoded copy for the address, while requestId() still returns the id as it was
// given.
DeleteRequestFacebookServiceAction::DeleteRequestFacebookServiceAction(std::string accessToken, std::string requestId)
    : AbstractFacebookServiceAction(encodeForUrl(requestId), std::move(accessToken)),
      _requestId(std::move(requestId)) {}

HttpRequest DeleteRequestFacebookServiceAction::getRequest() const {
    HttpRequest request = AbstractFacebookServiceAction::getRequest();
    request.method = HttpRequest::Method::DELETE;
    // The token goes into the address in addition to the field that the base has set.
    request.url += "?access_token=" + encodeForUrl(accessToken());
    return request;
}
