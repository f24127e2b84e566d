/*
 * Finds sound files by the extensions that have a registered builder, and opens them through it.
 */
#include "engine/sound/data_source.h"

#include "engine/core/system.h"
#include "engine/files/file.h"

#include <utility>
#include <vector>

namespace OV51 {

namespace {

using TBuilders = std::vector<std::pair<str, TSoundDataSource::TBuilder>>; // in the order of the search

TBuilders& Builders() {
    // Created on first use, so RegisterBuilder also works while other files' statics are still
    // being set up.
    static TBuilders builders;
    return builders;
}

const TSoundDataSource::TBuilder* FindBuilder(const str& fileName) {
    // The last dot counts: "rain.old.ogg" has the extension "ogg".
    const int dot = fileName.find('.', str::kReverse);
    if (dot < 0) return nullptr;
    const str extension = fileName.substr(dot + 1);
    for (const auto& [name, builder] : Builders()) {
        if (name == extension) return &builder;
    }
    return nullptr;
}

} // namespace

void TSoundDataSource::RegisterBuilder(const str& extension, TBuilder builder) {
    for (auto& [name, existing] : Builders()) {
        if (name == extension) {
            // Replaced in place, so the extension keeps its rank in FindFile's search.
            existing = std::move(builder);
            return;
        }
    }
    Builders().emplace_back(extension, std::move(builder));
}

str TSoundDataSource::FindFile(const str& name) {
    // With "ogg" and "wav" registered in that order, "step" tries step.ogg before step.wav. A
    // missing "step.wav" goes through the list too, as step.wav.ogg first.
    if (FindBuilder(name) && TFile::Exists(name)) return name;
    for (const auto& [extension, builder] : Builders()) {
        const str fileName = name + "." + extension;
        if (TFile::Exists(fileName)) return fileName;
    }
    return str();
}

std::unique_ptr<TSoundDataSource> TSoundDataSource::Create(const str& fileName) {
    // A name without a known extension fails here, so a bare one has to pass through FindFile
    // first.
    const TBuilder*                   builder = FindBuilder(fileName);
    std::unique_ptr<TSoundDataSource> source = builder ? (*builder)(fileName) : nullptr;
    if (!source) qkWriteDbg(str::getFormatted("TSoundDataSource::Create: can't read the sound %s", fileName));
    return source;
}

} // namespace OV51
