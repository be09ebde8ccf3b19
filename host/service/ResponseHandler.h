#pragma once

#include <functional>
#include <map>
#include <stdexcept>
#include <string>

#include "host/Types.h"

namespace host {

// Thrown by whoever reads an answer that lacks what it needs.
class InvalidResponse : public std::runtime_error {
  public:
    using std::runtime_error::runtime_error;
};

// Hands the server's responses of one zone to the game: one function for each name, the last registration
// wins. Scalars of the table are texts, lists are lists. A response may come without a table (null).
class ResponseHandler {
  public:
    using Function = std::function<void(const std::string& name, const Json& table)>;

    void registerResponseHandler(const std::string& response, Function f) {
        functions_[response] = std::move(f);
    }
    void unregisterResponseHandler(const std::string& response) { functions_.erase(response); }
    // False: the function could do nothing with it.
    bool deliver(const std::string& response, const Json& table);

  private:
    std::map<std::string, Function> functions_;
};

}  // namespace host
