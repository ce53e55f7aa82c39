#pragma once

// The news, which the player can open at any time.
struct NoticePage {
    static void Open();
};
