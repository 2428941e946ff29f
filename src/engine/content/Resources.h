#pragma once

#include "engine/content/Bundle.h"

namespace engine {

/// The content that comes with the program: what it shows before anything is downloaded, and what
/// every screen shares. The folder or zip file "resources" beside the program, unless another is opened.
Bundle& Resources();

/// Opens others in their place; everything loaded from the former ones ends. Throws Failure when
/// there are none, and the former stay. Without a name: those beside the program.
void OpenResources(const std::string& folderOrZip = {});

/// A bundle that comes with the program, a file of the folder "asset_bundles" beside it; null when there is
/// none that is any good.
std::unique_ptr<Bundle> OpenPackedBundle(const std::string& name);

} // namespace engine
