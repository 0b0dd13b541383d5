#include "view/components/TimeLeftView.h"

#include "assets/Assets.h"
#include "display/Image.h"
#include "runtime/EventLoop.h"
#include "util/Clock.h"
#include "util/TimeUtil.h"
#include "view/components/factories/TextFactory.h"

TimeLeftView::TimeLeftView(double moment, const Options& options)
    : _moment(moment), _options(options),
      _clock(create<Image>(Assets::common().textures.gui.constraint_time_small_icon.get())),
      _text(create<UITextField>(UITextFieldSettings{.font = UITextFonts::BIG_FONT,
          .sizeMultiplier = options.textScale,
          .color = TextFactory::BLUE_COLOR,
          .autoScale = true,
          .hAlign = HorizontalAlign::LEFT})),
      _timer(single<EventLoop>().timers(), 1s, Callback<>::to<&TimeLeftView::tick>(this)) {
    _clock->setScale(options.clockScale);
    addChild(_clock);
    addChild(_text);
    tick();
    _timer.start();
}

void TimeLeftView::draw() {
    UIElement::draw();
    _text->setSize(width() - textOffset(), height());
    place();
}

void TimeLeftView::place() {
    const double textX = textOffset();
    const double free = width() - textX - _text->textBounds().width;
    const double x = _options.centered ? std::max(free / 2, 0.0) : 0;
    _clock->setPosition(x, (height() - _clock->height()) / 2);
    _text->setX(x + textX);
}

double TimeLeftView::textOffset() const {
    constexpr double GAP = 10;
    return _clock->width() + GAP;
}

void TimeLeftView::tick() {
    const double seconds = std::max((_moment - Clock::time()) / 1000, 0.0);
    const std::size_t lengthBefore = _text->text().size();
    _text->setText(TimeUtil::secondsToStr(seconds, {.shortForm = true, .limit = _options.units}));
    if (_text->text().size() != lengthBefore) { // else it would tremble with each digit
        place();
    }
}
