#include "controller/UncaughtErrorsController.h"

#include "assets/Assets.h"
#include "assets/UpdatedAssets.h"
#include "display/ErrorPicture.h"
#include "display/FrameClock.h"
#include "display/Screen.h"
#include "display/Stage.h"
#include "runtime/UncaughtErrors.h"
#include "util/log/Log.h"
#include "view/popups/MobileFatalErrorPopup.h"
#include "view/popups/PopupsLayer.h"

UncaughtErrorsController::UncaughtErrorsController(std::string_view errorPicture, Callback<> restart)
    : _pictureFile(errorPicture), _restart(std::move(restart)) {
    single<UncaughtErrors>().setHandler(
        Callback<const Error&>::to<&UncaughtErrorsController::uncaughtErrorHandler>(this));
}

void UncaughtErrorsController::uncaughtErrorHandler(const Error& error) {
    if (error.id() == 0) { // else it is in the log already
        Log::f(error, "main");
    }
    const bool updateEnds = error.id() != Error::ACCOUNT_REFUSED && single<UpdatedAssets>().reject();
    const auto popup = _popup.lock();
    if (_picture || (popup && !popup->disposed())) { // an error may return with every frame
        return;
    }
    const bool canShowPopup = PopupsLayer::getInstance()->stage() && Assets::common().isLoadingComplete() &&
                              Assets::fonts().isLoadingComplete() && Assets::strings().isLoadingComplete();
    if (!canShowPopup) {
        goOnWithoutPopup(updateEnds);
        return;
    }
    try {
        showPopup(updateEnds);
    } catch (const std::exception& popupError) {
        Log::f(Error(popupError.what()), "main");
        goOnWithoutPopup(updateEnds);
    }
}

void UncaughtErrorsController::showPopup(bool updateEnds) {
    constexpr auto TIME_TO_OPEN = 2s;
    PopupsLayer& layer = *PopupsLayer::getInstance();
    layer.reset(); // it may have been in the middle of an opening or closing
    const auto popup = create<MobileFatalErrorPopup>();
    _popup = popup;
    popup->setOkHandler({lifetime(), [this] { _restart(); }});
    _timeToOpen = single<FrameClock>().timers().once(
        TIME_TO_OPEN, popup->lifetime(), [this, updateEnds] { goOnWithoutPopup(updateEnds); });
    layer.add(
        popup, {.isLast = true, .onShown = Callback<>::to<&UncaughtErrorsController::popup_shownHandler>(this)});
    layer.parent()->addChild(PopupsLayer::getInstance()); // above tutorials and effects
}

void UncaughtErrorsController::popup_shownHandler() { single<FrameClock>().timers().cancel(_timeToOpen); }

void UncaughtErrorsController::goOnWithoutPopup(bool updateEnds) {
    single<FrameClock>().timers().cancel(_timeToOpen);
    updateEnds ? _restart() : showPicture(); // without the update the game may well begin
}

void UncaughtErrorsController::showPicture() {
    _picture = create<ErrorPicture>(_pictureFile);
    single<Screen>().stage().setTouchable(false);
    single<Screen>().overlay().addChild(_picture);
}
