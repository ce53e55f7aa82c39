#pragma once

// Glints and lights that features ask for. Their templates have the same names.
enum class EffectType {
    None,
    KirakiraLoop,    // sparkles for ever
    KirakiraSplash,  // a burst of sparkles
    HaloLoop         // a light that turns
};
