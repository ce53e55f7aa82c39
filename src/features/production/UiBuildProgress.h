#pragma once

#include "features/production/FarmBalloon.h"

// The balloon over a building site. While it is open, the site's UiBuildProgressBar is hidden.
class UiBuildProgress : public FarmBalloon {
public:
    static bool IsOpenFor(const DecoObject& site);
    void SetUp(const Handle<DecoObject>& deco) override;
    void OnBackButton();
    void OnCreated() override;

protected:
    float Height() const override { return 275; }

private:
    static Handle<UiBuildProgress> current;
};
