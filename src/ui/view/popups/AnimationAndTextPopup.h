#pragma once

#include "view/popups/AbstractStylePopup.h"

class AbstractAnimation;
class SkeletonAnimationWrapper;

// Shows a figure and tells something:
//
//     create<AnimationAndTextPopup>(AnimationAndTextPopup::Content{
//         .title = texts.title, .description = texts.description, .animation = &character, .armatureName = "sad"});
class AnimationAndTextPopup : public AbstractStylePopup {
public:
    struct Content {
        AbstractStylePopupType type = AbstractStylePopupType::SMALL;
        bool withCloseButton = false;
        std::string title = {};
        std::string description = {};
        const AbstractAnimation* animation = nullptr; // none shows no figure
        std::string armatureName = {};
        std::string animationName = "animation";
        std::string secondAnimationName = {}; // follows the first, again and again
        std::string okLabel = {}; // none makes no button
        PopupHandler okHandler = {};
    };

    explicit AnimationAndTextPopup(const Content& content);

    void close(Callback<> onClosed) override;

protected:
    void onShowComplete() override;

private:
    void playSecondAnimation();

    std::shared_ptr<SkeletonAnimationWrapper> _animation;
    std::string _secondAnimationName;
};
