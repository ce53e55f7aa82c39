#pragma once

struct Sound {
    float seconds = 0;
};
