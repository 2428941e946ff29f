// With the sanitizers, what is still allocated when the tests end counts as a leak. The graphics driver
// keeps some memory, which can be told from ours only while the driver stays loaded.
#ifdef __SANITIZE_ADDRESS__

extern "C" int dlclose(void*) {
    return 0;
}

extern "C" const char* __lsan_default_suppressions() {
    return "leak:_dri.so\n";
}

#endif
