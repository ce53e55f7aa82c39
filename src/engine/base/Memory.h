#pragma once

// What the program holds of the machine's memory now; 0 where the system doesn't tell.
int megabytesInUse();
