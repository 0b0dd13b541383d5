#pragma once

// Where the time comes from, in milliseconds.
class ITimeSource {
public:
    virtual ~ITimeSource() = default;

    // Since the epoch, as the device's user has set it: it may jump.
    virtual double wallTime() const = 0;
    // Since the process started: it only grows.
    virtual double monotonicTime() const = 0;
};

class SystemTime : public ITimeSource {
public:
    double wallTime() const override;
    double monotonicTime() const override;
};

// Stands still until it is moved by hand.
class ManualTime : public ITimeSource {
public:
    explicit ManualTime(double wallTime = 1.7e12) : _wallTime(wallTime) {}

    double wallTime() const override { return _wallTime; }
    double monotonicTime() const override { return _monotonicTime; }

    void advance(double milliseconds) {
        _wallTime += milliseconds;
        _monotonicTime += milliseconds;
    }
    void setWallTime(double wallTime) { _wallTime = wallTime; }

private:
    double _wallTime;
    double _monotonicTime = 0;
};
