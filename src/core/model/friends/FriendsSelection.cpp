#include "model/friends/FriendsSelection.h"

std::vector<std::string> FriendsSelection::selectedIds() const {
    std::vector<std::string> ids;
    for (int i = 0; i < count(); ++i) {
        if (_selected[i]) {
            ids.push_back(_friends[i]->userId);
        }
    }
    return ids;
}

void FriendsSelection::setSelected(int index, bool selected) {
    if (_selected.at(index) != selected) {
        _selected[index] = selected;
        _selectedCount += selected ? 1 : -1;
        changedDelegate.call();
    }
}

void FriendsSelection::setAllSelected(bool selected) {
    _selected.assign(_selected.size(), selected);
    _selectedCount = selected ? count() : 0;
    changedDelegate.call();
}
