#pragma once

#include <string>

struct HttpRequest;

// A request for the log. Its fields stand there by name, and only the action also with its value: the others tell who
// the player is, what he has paid, or the whole log once more.
std::string getRequestString(const HttpRequest& request);

// The URL, without the values of tokens in its query.
std::string maskedUrl(const std::string& url);

// A text as a part of an address: with a code in place of all that means something there.
std::string encodeForUrl(const std::string& text);
