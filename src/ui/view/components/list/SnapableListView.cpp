/*
 * Compares the item centred where the glide would end with the one centred at the scroll's start,
 * then tweens to the chosen item's centre.
 */
#include "view/components/list/SnapableListView.h"

void SnapableListView::onScrollEnded(double glide) {
    int item = helper().getCenteredItem(position() + glide);
    if (item == _previousCenteredItem && glide != 0) {
        item += glide > 0 ? 1 : -1;
    }
    scrollToPosition(helper().getPositionOfCentered(item), SCROLL_TIME, "easeOut");
}
