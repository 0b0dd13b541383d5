/*
 * Does the arithmetic of a scrolled list: from a position it works out the range of items that
 * have a renderer, and from that range the item of each renderer. Only setPosition() changes the
 * state, which is _position and _withRenderer; the other methods read it or compute from the
 * options and the number of items.
 */
#include "view/components/list/ListHelper.h"

#include "runtime/Error.h"

#include <algorithm>
#include <cmath>

ListHelper::ListHelper(const Options& options, int itemsCount) : _options(options), _itemsCount(itemsCount) {
    if (options.itemSize <= 0) {
        throw Error("Item height can't be equal or less than 0!");
    }
    if (options.viewSize <= 0) {
        throw Error("View rect height can't be equal or less than 0!");
    }
    const double rows = options.viewSize / options.itemSize;
    const int rowsSeen = static_cast<int>(std::ceil(rows)) + 1; // when both ends are cut off
    _itemRenderersCount = (rowsSeen + 2 * options.extraRenderersCount) * options.gridSize;
    setPosition(0);
}

double ListHelper::size() const {
    // Rounds up, as the last row may be partly filled: 7 items in a grid of 3 take 3 rows.
    const int rows = (_itemsCount + _options.gridSize - 1) / _options.gridSize;
    return _options.paddingFirst + _options.itemSize * rows + _options.spacing * std::max(0, rows - 1) +
           _options.paddingLast;
}

double ListHelper::maxPosition() const { return std::max(0.0, size() - _options.viewSize); }

double ListHelper::normalizePosition(double position) const {
    // Clamping would let NaN through, and it must not reach the casts to int.
    return std::isnan(position) ? 0 : std::clamp(position, 0.0, maxPosition());
}

std::optional<int> ListHelper::getItemOfRenderer(int renderer) const {
    const int first = _withRenderer.first;
    // With 5 renderers and items from 7 on, renderer 1 is (1 - 2 + 5) % 5 = 4 steps after the
    // first and shows item 11. Adding the count keeps the remainder from being negative.
    const int distance = (renderer - first % _itemRenderersCount + _itemRenderersCount) % _itemRenderersCount;
    return first + distance <= _withRenderer.last ? std::optional(first + distance) : std::nullopt;
}

double ListHelper::getItemPosition(int item) const {
    const int row = normalizeIndex(item) / _options.gridSize;
    return _options.paddingFirst + row * (_options.itemSize + _options.spacing);
}

int ListHelper::getItemGridIndex(int item) const { return normalizeIndex(item) % _options.gridSize; }

double ListHelper::getPositionOfCentered(int item) const {
    return normalizePosition(getItemPosition(item) - (_options.viewSize - _options.itemSize) / 2);
}

int ListHelper::getCenteredItem(double position) const {
    const Range visible = visibleRange(normalizePosition(position));
    return normalizeIndex((visible.first + visible.last) / 2);
}

int ListHelper::normalizeIndex(int item) const { return std::clamp(item, 0, std::max(0, _itemsCount - 1)); }

ListHelper::Range ListHelper::visibleRange(double position) const {
    // At position 250 with a first padding of 50, items of 100, no spacing and a view of 300,
    // begin is 200 and the rows are 2 to 4; the - 1 leaves out row 5, which starts just where the
    // view ends.
    const double begin = position - _options.paddingFirst;
    const double rowDistance = _options.itemSize + _options.spacing;
    const int gridSize = _options.gridSize;
    // Within the first padding both round towards zero, so that the first row counts as seen.
    return {.first = static_cast<int>(begin / rowDistance) * gridSize,
        .last = static_cast<int>((begin + _options.viewSize - 1) / rowDistance) * gridSize + gridSize - 1};
}

std::vector<int> ListHelper::setPosition(double position) {
    // When items 7 to 11 become 8 to 12 on 5 renderers, only renderer 2 differs: it had 7 and gets
    // 12.
    std::vector<std::optional<int>> before(_itemRenderersCount);
    for (int i = 0; i < _itemRenderersCount; ++i) {
        before[i] = getItemOfRenderer(i);
    }
    _position = normalizePosition(position);
    const Range visible = visibleRange(_position);
    const int extra = _options.extraRenderersCount;
    _withRenderer = {.first = std::max(0, visible.first - extra),
        .last = std::min(_itemsCount - 1, std::min(_itemsCount - 1, visible.last) + extra)};

    std::vector<int> changed;
    for (int i = 0; i < _itemRenderersCount; ++i) {
        if (getItemOfRenderer(i) != before[i]) {
            changed.push_back(i);
        }
    }
    return changed;
}
