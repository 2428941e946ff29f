#pragma once

/// A record with storage of its own. A plain copy shares its arrays with the first.
template <class Record> Record CopyOf(const Record& record) {
    Record copy;
    copy.Initialize();
    copy.Assign(record);
    return copy;
}
