/*
 * Reads a configuration file into maps from section to key to value, which Get then searches. Load
 * goes line by line and keeps the current section for the keys that follow.
 */
#include "game/data/ini.h"

#include "engine/files/file.h"

using namespace OV51;

// \r counts as blank, since a split at \n leaves it on lines with Windows endings.
static std::string Trimmed(const std::string& text) {
    const size_t first = text.find_first_not_of(" \t\r"), last = text.find_last_not_of(" \t\r");
    return first == std::string::npos ? "" : text.substr(first, last - first + 1);
}

bool TIni::Load() {
    str bytes;
    if (!TFile::ReadAll(mPath, &bytes, 1 << 20)) return false;
    std::string text = bytes.to_string();
    if (text.starts_with("\xEF\xBB\xBF")) text.erase(0, 3);

    mSections.clear();
    str section;
    for (size_t start = 0, end; start < text.size(); start = end + 1) {
        end = std::min(text.find('\n', start), text.size());
        const std::string line = Trimmed(text.substr(start, end - start));
        if (line.empty() || line[0] == ';' || line[0] == '#') continue;
        if (line[0] == '[') {
            section = Trimmed(line.substr(1, line.find(']') - 1));
            // Enters the section even without keys, so that SectionExist finds it.
            mSections[section];
        } else if (const size_t equals = line.find('='); equals != std::string::npos) {
            // Only the first = splits: a = b = c gives a the value b = c.
            mSections[section][Trimmed(line.substr(0, equals))] = Trimmed(line.substr(equals + 1));
        }
    }
    return true;
}

str TIni::Get(const str& section, const str& key) const {
    const auto keys = mSections.find(section);
    if (keys == mSections.end()) return str();
    const auto value = keys->second.find(key);
    return value == keys->second.end() ? str() : value->second;
}
