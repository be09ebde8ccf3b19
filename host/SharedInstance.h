#pragma once

#include <cassert>

namespace host {

// Base class of the host's services. HostContext owns one object of each; Service::sharedInstance() returns
// it.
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
