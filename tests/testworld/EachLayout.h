/*
 * Loads each .prefab and .json file of the sample bundles and of the named resource folders as a
 * template and hands it to the visitor; a file that cannot be read counts as a failure, but the
 * rest are still visited.
 */
#pragma once

#include "engine/content/Resources.h"
#include "engine/scene/Template.h"
#include "tests/Bundles.h"

#include <gtest/gtest.h>

/// Calls `visit(layout, path)` with every template by hand, of the bundles and of what comes with the program.
template <class Visit> void EachLayout(Visit visit) {
    const auto folder = [&](engine::AssetSource& home, const std::filesystem::path& start, const std::string& name) {
        for (const auto& file : std::filesystem::recursive_directory_iterator(start / name)) {
            const std::filesystem::path& path = file.path();
            if (path.extension() != ".prefab" && path.extension() != ".json")
                continue;
            // Templates are loaded by their path from `start`, not from `name`: a file a.json in
            // scenes is asked for as scenes/a.json.
            if (const Ref<engine::Template> layout =
                    home.Load<engine::Template>(path.lexically_relative(start).string()))
                visit(*layout, path);
            else
                ADD_FAILURE() << path << " cannot be read: see above";
        }
    };
    OpenSampleBundles();
    for (const auto& [name, bundle] : Global().New_AssetBundles)
        folder(*bundle, SampleBundles() / name, "");
    for (const char* name : {"Actors", "effects", "scenes", "templates", "TITLE", "uiprefab"})
        folder(engine::Resources(), SampleBundles().parent_path() / "resources", name);
}
