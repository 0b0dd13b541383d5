#pragma once

#include <optional>
#include <vector>

// Works out which items of a long list are seen, and which one each of a few renderers shows: item i is always shown
// by renderer i modulo their number, so that scrolling changes only those whose item went out of sight. All lengths
// lie along the list. A row holds one item, or several in a grid.
class ListHelper {
public:
    struct Options {
        double itemSize;
        double viewSize; // of the window on the list
        int gridSize = 1; // items in a row
        int extraRenderersCount = 0; // kept on either side of what is seen
        double paddingFirst = 0;
        double paddingLast = 0;
        double spacing = 0; // between rows
    };

    ListHelper(const Options& options, int itemsCount = 0);

    int itemsCount() const { return _itemsCount; }
    int itemRenderersCount() const { return _itemRenderersCount; }

    double size() const;
    double maxPosition() const;
    double position() const { return _position; }
    double normalizePosition(double position) const;

    // Tells which renderers have another item now.
    std::vector<int> setPosition(double position);

    // None for a renderer that shows nothing.
    std::optional<int> getItemOfRenderer(int renderer) const;

    // Where the item begins, and its place in the row.
    double getItemPosition(int item) const;
    int getItemGridIndex(int item) const;

    // Where the list must stand for it.
    double getPositionOfCentered(int item) const;

    // The item in the middle, when the list stands there.
    int getCenteredItem(double position) const;

private:
    struct Range {
        int first = 0;
        int last = -1;
    };

    int normalizeIndex(int item) const;
    // Whole rows, which may go beyond the items.
    Range visibleRange(double position) const;

    Options _options;
    int _itemsCount;
    int _itemRenderersCount;
    double _position = 0;
    Range _withRenderer;
};
