#pragma once

#include "runtime/Disposable.h"
#include "service/fb/vo/FacebookUserProfile.h"
#include "util/delegate/Delegate.h"

// Which of some friends get what the player sends. At first all do.
class FriendsSelection : public Disposable {
public:
    explicit FriendsSelection(FacebookUserProfiles friends)
        : _friends(std::move(friends)), _selected(_friends.size(), true), _selectedCount(count()) {}

    Delegate<> changedDelegate;

    int count() const { return static_cast<int>(_friends.size()); }
    int selectedCount() const { return _selectedCount; }

    const FacebookUserProfile& getFriend(int index) const { return *_friends.at(index); }
    bool isSelected(int index) const { return _selected.at(index); }
    std::vector<std::string> selectedIds() const;

    void setSelected(int index, bool selected);
    void setAllSelected(bool selected);

private:
    FacebookUserProfiles _friends;
    std::vector<bool> _selected;
    int _selectedCount;
};
