#pragma once

/// What the program itself has allocated since this was made and still holds: not its libraries, nor what a graphics
/// driver keeps.
class OwnMemory {
public:
    OwnMemory();
    ~OwnMemory();
    OwnMemory(const OwnMemory&) = delete;

    double Megabytes() const;
};

/// The first touch of a page costs a virtual machine a hundred times what it costs a phone. Whoever measures single
/// frames has it done before them, and after other programs were started.
void TouchMemory();
