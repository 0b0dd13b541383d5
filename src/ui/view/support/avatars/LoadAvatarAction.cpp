/*
 * Fetches a picture, checks its measures, and has a worker decode it and scale it to two squares.
 * The steps follow one another through callbacks, from start() to request_completeHandler() to
 * pictures_decodedHandler(), and each failure ends the action with a message. All these actions
 * share one worker and one provider of tickets.
 */
#include "view/support/avatars/LoadAvatarAction.h"

#include "display/PictureHead.h"
#include "net/URLRequestAction.h"
#include "runtime/EventLoop.h"
#include "runtime/Worker.h"
#include "util/disposeObject.h"
#include "util/tickets/TicketsProvidersFactory.h"

#include <algorithm>
#include <array>

namespace {

constexpr std::size_t LARGEST_FILE = 1 << 20;
constexpr int LONGEST_SIDE = 2048; // a small file can unfold to a huge picture

// What all of them share.
struct AvatarsLoading {
    TicketsProvider& tickets = single<TicketsProvidersFactory>().getTicketsProvider(3, TicketsProviderPriority::LOW);
    Worker worker{single<EventLoop>()};
};

// Each pixel is the average of those that it covers.
Bitmap squareOf(const Bitmap& picture, int size) {
    Bitmap square(size, size);
    // Takes the middle of the longer side: of 300 by 200 pixels it uses 200 by 200, beginning at
    // left = 50, top = 0.
    const int side = std::min(picture.width, picture.height);
    const int left = (picture.width - side) / 2;
    const int top = (picture.height - side) / 2;
    for (int y = 0; y < size; ++y) {
        const int firstRow = y * side / size;
        // From a side of 200 to a size of 80, row 0 averages rows 0 and 1, and row 1 averages rows
        // 2 to 4. When the picture is smaller than the square the range could be empty, and the
        // maximum keeps one row in it, so that count is never 0.
        const int endRow = std::max(firstRow + 1, (y + 1) * side / size);
        for (int x = 0; x < size; ++x) {
            const int firstColumn = x * side / size;
            const int endColumn = std::max(firstColumn + 1, (x + 1) * side / size);
            // An int is enough: even 2048 by 2048 pixels of 255 add up to 1,069,547,520.
            std::array<int, 4> sum{};
            for (int row = firstRow; row < endRow; ++row) {
                for (int column = firstColumn; column < endColumn; ++column) {
                    const std::size_t pixel = (std::size_t(top + row) * picture.width + left + column) * 4;
                    for (std::size_t part = 0; part < sum.size(); ++part) {
                        sum[part] += picture.pixels[pixel + part];
                    }
                }
            }
            const int count = (endRow - firstRow) * (endColumn - firstColumn);
            for (std::size_t part = 0; part < sum.size(); ++part) {
                square.pixels[(std::size_t(y) * size + x) * 4 + part] = static_cast<std::uint8_t>(sum[part] / count);
            }
        }
    }
    return square;
}

} // namespace

LoadAvatarAction::LoadAvatarAction(std::string url, int smallSize, int bigSize)
    : AbstractAction(&single<AvatarsLoading>().tickets), _url(std::move(url)), _smallSize(smallSize),
      _bigSize(bigSize) {}

void LoadAvatarAction::start() {
    AbstractAction::start();
    _request = performAction<URLRequestAction>(HttpRequest{.url = _url, .largestReply = LARGEST_FILE});
    _request->triggerOnComplete<&LoadAvatarAction::request_completeHandler>(this);
}

void LoadAvatarAction::onDispose() {
    // The request goes first, so that it does not run on for an action that is gone.
    disposeObject(_request);
    AbstractAction::onDispose();
}

void LoadAvatarAction::request_completeHandler(const URLRequestAction& request) {
    const auto head = readPictureHead(request.data());
    if (!request.success()) {
        setComplete(false, request.errorMessage());
    } else if (!head || std::max(head->width, head->height) > LONGEST_SIDE) {
        setComplete(false, "This is no picture, or a huge one.");
    } else {
        single<AvatarsLoading>().worker.run(
            [file = request.data(), small = _smallSize, big = _bigSize]() -> std::optional<Pictures> {
                const auto picture = Bitmap::decode(file);
                return picture ? std::optional(Pictures{squareOf(*picture, small), squareOf(*picture, big)})
                               : std::nullopt;
            },
            Callback<std::optional<Pictures>>::to<&LoadAvatarAction::pictures_decodedHandler>(this));
    }
}

void LoadAvatarAction::pictures_decodedHandler(const std::optional<Pictures>& pictures) {
    // Stored before setComplete(), because whoever is told of the completion reads the pictures
    // then.
    _pictures = pictures;
    setComplete(pictures.has_value(), pictures ? "" : "The picture is broken.");
}
