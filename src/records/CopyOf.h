#pragma once

/// A record as it starts.
template <class Record> Record Fresh() {
    Record record;
    record.Initialize();
    return record;
}

/// A record with storage of its own. A plain copy shares its arrays with the first.
template <class Record> Record CopyOf(const Record& record) {
    auto copy = Fresh<Record>();
    copy.Assign(record);
    return copy;
}
