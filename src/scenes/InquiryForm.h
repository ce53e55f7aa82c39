#pragma once

// The page on which a player can write to us. It opens in the browser and knows whom it is about.
struct InquiryForm {
    static void Open();
};
