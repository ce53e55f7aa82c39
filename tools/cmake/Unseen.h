// The build folder has this in place of every header of src, where the compiler looks last. So it is found
// only if a folder may not see the real header. The warning is fatal, so that no other errors follow.
#pragma clang diagnostic fatal "-W#warnings"
#warning This folder may not include that header: CMakeLists.txt says which folders see which.
