#pragma once

// The resident memory of this process; 0 on systems that don't tell it.
int megabytesInUse();
