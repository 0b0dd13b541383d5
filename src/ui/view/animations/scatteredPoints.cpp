/*
 * Lays out a three by three grid round the middle of an area, shifts each point at random and
 * shuffles the order.
 */
#include "view/animations/scatteredPoints.h"

#include "util/randomizers/shuffle.h"

std::vector<Point> scatteredPoints(double width, double height) {
    constexpr int SIDE = 3;
    constexpr double DISTANCE = 300;
    constexpr double JITTER = 250;
    auto& random = single<IRandom>();
    std::vector<Point> points;
    for (int row = 0; row < SIDE; ++row) {
        for (int column = 0; column < SIDE; ++column) {
            const double middleIsLower = column == 1 ? DISTANCE / 2 : 0;
            // Before the random shift the rows lie at -375, -75 and 225 from the middle, and the
            // middle column 150 lower.
            points.push_back({width / 2 + (column - 1) * DISTANCE + (random.next() - 0.5) * JITTER,
                height / 2 + (row - 1.25) * DISTANCE + middleIsLower + (random.next() - 0.5) * JITTER});
        }
    }
    shuffle(points, random);
    return points;
}
