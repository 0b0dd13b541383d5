#pragma once

#include "assets/BundlesLoader.h"
#include "assets/StartupAssetsBundles.h"
#include "view/components/UIElement.h"

class ProgressBarWithBackgroundComponent;

// What the player sees until the menu stands: a blue glow while the screen's own pictures load, then the splash picture
// with a bar that follows the game's loading. The very first time a story comes after it.
class StartupScreenView : public UIElement {
public:
    explicit StartupScreenView(bool withStory);

    // Calls back when its own pictures are there, which may be at once.
    void load(Callback<> onReady);

    // Whose progress the bar shows. The loader outlives the screen's loading.
    void follow(ILoader& loader);

    // Tells the story, if there is one, and calls back when the next screen may come.
    void playOutro(const Callback<>& onDone);

    void draw() override;

private:
    void loader_completeHandler();

    StartupAssetsBundle _startupBundle;
    std::unique_ptr<StoryAssetsBundle> _storyBundle;
    std::unique_ptr<BundlesLoader> _loader;
    Callback<> _onReady;
    std::shared_ptr<UIElement> _background;
    std::shared_ptr<ProgressBarWithBackgroundComponent> _bar;
};
