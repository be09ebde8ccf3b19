#pragma once

namespace host {

class ShopManager {
  public:
    static void requestItems();  // answered by ShopNeedRefreshViewMessage
};

}  // namespace host
