#pragma once

#include <string>

struct HttpRequest;

// A request and its fields for the log. Tokens stand there by name, without their values.
std::string getRequestString(const HttpRequest& request);

// The URL with the same care for its query.
std::string maskedUrl(const std::string& url);
