#pragma once

#include "view/popups/AbstractPopup.h"
#include "view/popups/PopupShowElementsAnimator.h"

// A popup on a band across the whole screen. Its content is 1100 wide and as high as the band. It comes from above,
// or from below when it stands at the lower edge.
class AbstractWideStylePopup : public AbstractPopup {
public:
    void open(Callback<> onShown) override;
    void close(Callback<> onClosed) override;
    void draw() override;

protected:
    enum class Band { BIG, SMALL };

    explicit AbstractWideStylePopup(Band band, int verticalOffset = 0);

    void place() override;
    void onDispose() override;

    PopupShowElementsAnimator _elementsAnimator;

private:
    AbstractWideStylePopup(std::shared_ptr<ImageSimple> band, int verticalOffset);

    std::shared_ptr<ImageSimple> _band;
};
