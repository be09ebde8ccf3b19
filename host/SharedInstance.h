#pragma once

#include <cassert>

namespace host {

// Base class of classes with a single object, which sharedInstance() returns: HostContext and the services
// that it owns.
template <class Service>
class SharedInstance {
  public:
    static Service& sharedInstance() {
        assert(instance_);
        return static_cast<Service&>(*instance_);
    }
    SharedInstance(const SharedInstance&) = delete;
    SharedInstance& operator=(const SharedInstance&) = delete;

  protected:
    SharedInstance() { instance_ = this; }
    ~SharedInstance() { instance_ = nullptr; }

  private:
    inline static SharedInstance* instance_ = nullptr;
};

}  // namespace host
