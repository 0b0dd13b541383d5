#include "view/components/list/SnapableListView.h"

void SnapableListView::onScrollEnded(double movement, bool flick) {
    int item = helper().getCenteredItem(position() + movement * (flick ? FLICK_DISTANCE : 1));
    if (flick && item == _previousCenteredItem && movement != 0) {
        item += movement > 0 ? 1 : -1;
    }
    scrollToPosition(helper().getPositionOfCentered(item), SCROLL_TIME, "easeOut");
}
