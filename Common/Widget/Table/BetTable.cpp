/*
 * Creates the items row by row, centres each in its cell, and keeps them so that updateItem can
 * visit them with the same indices from 1.
 */
#include "Common/Widget/Table/BetTable.h"

namespace slots {

ResultImgTable::ResultImgTable(const Args& args) : update_(args.updateItem) {
    for (int row = 0; row < args.rowNum; ++row) {
        for (int column = 0; column < args.colNum; ++column) {
            const auto item = args.initItem(static_cast<int>(items_.size()) + 1);
            const float right = (static_cast<float>(column) + 0.5F) / static_cast<float>(args.colNum);
            const float down = (static_cast<float>(row) + 0.5F) / static_cast<float>(args.rowNum);
            // With 2 rows and 3 columns in a 300 by 200 rectangle at (0, 0), item 3 goes to (250,
            // 150) and item 4 to (50, 50).
            item->setPosition(args.rect.x + right * args.rect.width,
                              args.rect.y + (1 - down) * args.rect.height);
            items_.push_back(item);
        }
    }
}

void ResultImgTable::updateItem() {
    for (int index = 1; const auto& item : items_) update_(index++, *item);
}

}  // namespace slots
