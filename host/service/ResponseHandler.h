#pragma once

#include <functional>
#include <map>
#include <stdexcept>
#include <string>

#include "host/Types.h"

namespace host {

// Thrown when a response lacks a required field or has an invalid value.
class InvalidResponse : public std::runtime_error {
  public:
    using std::runtime_error::runtime_error;
};

// Passes the responses of one server zone to the game. A response name has at most one function; a new
// registration replaces it. Scalar fields arrive as strings.
class ResponseHandler {
  public:
    using Function = std::function<void(const std::string& name, const Json& table)>;

    void registerResponseHandler(const std::string& response, Function f) {
        functions_[response] = std::move(f);
    }
    void unregisterResponseHandler(const std::string& response) { functions_.erase(response); }
    // Returns false if the function could not read the response.
    bool deliver(const std::string& response, const Json& table);

  private:
    std::map<std::string, Function> functions_;
};

}  // namespace host
