#pragma once

#include "view/components/list/ListView.h"

// A list that never rests between two items: it glides on until one stands in the middle. A flick goes on by at least
// one item.
class SnapableListView : public ListView {
public:
    using ListView::ListView;

protected:
    void onScrollBegan() override { _previousCenteredItem = helper().getCenteredItem(position()); }
    void onScrollEnded(double glide) override;

private:
    int _previousCenteredItem = 0;
};
