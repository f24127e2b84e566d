#include "engine/network/status_file_handler.h"

#include "engine/files/file.h"

namespace OV51 {

static std::string CsvField(const str& value) {
    const std::string text = value.to_string();
    if (text.find_first_of(",\"\r\n") == std::string::npos) return text;
    std::string quoted = "\"";
    for (const char c : text) quoted += c == '"' ? std::string("\"\"") : std::string(1, c);
    return quoted + '"';
}

TStatusFileHandler::TStatusFileHandler() {
    TFile().Open(kFile, kFileWrite);
}

void TStatusFileHandler::OnBlock(const str& name, const std::vector<str>& values) {
    std::string line = CsvField(name);
    for (const str& value : values) line += ',' + CsvField(value);
    line += '\n';
    TFile file; // opened for each line: whenever the game ends, the file is whole
    if (file.Open(kFile, kFileAppend)) file.Write(line.data(), line.size());
}

} // namespace OV51
