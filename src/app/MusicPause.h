#pragma once

// Fades the music out, and in again when it is destroyed.
class MusicPause {
public:
    explicit MusicPause(float fadeSeconds);
    ~MusicPause();
    MusicPause(const MusicPause&) = delete;
    MusicPause& operator=(const MusicPause&) = delete;

private:
    float seconds;
};
