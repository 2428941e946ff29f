#pragma once

#include <string>

namespace testworld {

/// Makes what a content server serves, and the program's packed resources, from a folder of plain files:
///
///     bundles/NAME/...  ->  Android/NAME         a zip file
///                           Android/Android      the bundle that holds the manifest
///                           Android/BundleSize   name and size of each bundle
///     stand-ins.txt                              further names for some of the files in bundles
///     app_cfg.txt       ->  Android/app_cfg.txt  as it is
///     resources/...     ->  resources.zip
///     pages/...         ->  Pages/...            as they are
///
/// The bundle "uiprefab" also gets a plain template for every described class that has no file there
/// or in the resources' folder of that name.
/// The same files give the same bytes wherever and whenever they are packed. What has not changed since
/// the last time is left as it is, and what is no longer wanted is removed. Throws Failure when
/// something cannot be read or written.
void Pack(const std::string& content, const std::string& target);

} // namespace testworld
