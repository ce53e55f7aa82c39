#pragma once

// The music fades out and rests for as long as one of these is there.
class MusicPause {
public:
    explicit MusicPause(float fadeSeconds);
    ~MusicPause();
    MusicPause(const MusicPause&) = delete;
    MusicPause& operator=(const MusicPause&) = delete;

private:
    float seconds;
};
