/*
 * Serves pages from a map over a local web server, so that a download can be tested from manifest
 * to archive. The Put methods fill the map and Answer looks requests up in it, both under mLock,
 * so content can change while the server runs. PutFiles builds on PutArchive, which zips the
 * entries and publishes them with a manifest that carries their checksum.
 */
#pragma once

#include "engine/storage/md5.h"
#include "tests/support/web_server.h"
#include "tests/support/zip_file.h"

#include <filesystem>
#include <fstream>
#include <iterator>
#include <map>

namespace OV51 {

// A promotion server: a manifest at "/manifest.json" and the archives that it names. It takes every sign-up and event.
class TPromotionServer {
public:
    using TEntries = std::vector<std::pair<std::string, std::string>>;

    void                     SetSpeed(size_t bytesPerMs) { mServer.SetSpeed(bytesPerMs); }
    std::string              Address() const { return mServer.Address(); }
    std::vector<std::string> Requests() const { return mServer.Requests(); }

    static std::string Zip(const TEntries& entries) {
        std::string path = (std::filesystem::temp_directory_path() / "zip-XXXXXX").string();
        // mkstemp creates a file to claim a free name. It is closed and removed at once, so that
        // WriteZip begins with nothing at that path.
        close(mkstemp(path.data()));
        std::filesystem::remove(path);
        WriteZip(path.c_str(), entries);
        const std::string bytes = ReadFile(path);
        std::filesystem::remove(path);
        return bytes;
    }
    static std::string ReadFile(const std::filesystem::path& path) {
        std::ifstream in(path, std::ios::binary);
        return {std::istreambuf_iterator<char>(in), {}};
    }
    // The checksum is taken from the bytes given here, so they must be the ones served at url.
    // Texts go into the JSON unescaped and must hold no quotes or backslashes.
    std::string Entry(const std::string& file, const std::string& url, const std::string& archive) const {
        return "{\"file\": \"" + file + "\", \"url\": \"" + Address() + url + "\", \"checksum\": \"" +
               Md5(archive).to_string() + "\"}";
    }

    void Put(const std::string& path, const std::string& body) {
        std::lock_guard lock(mLock);
        mPages[path] = body;
    }
    void PutManifest(const std::string& entries) { Put("/manifest.json", "{\"files\": [" + entries + "]}"); }
    void PutArchive(const TEntries& entries) { // the only one
        const std::string archive = Zip(entries);
        // The archive goes in before the manifest, so a client that reads the new manifest finds
        // the new archive.
        Put("/all.zip", archive);
        PutManifest(Entry("all.zip", "/all.zip", archive));
    }
    void PutFiles(const std::map<std::string, std::filesystem::path>& files) {
        TEntries entries;
        for (const auto& [name, file] : files) entries.emplace_back(name, ReadFile(file));
        PutArchive(entries);
    }

private:
    std::string Answer(const std::string& request) {
        if (request.starts_with("POST")) return TWebServer::Ok("");
        std::lock_guard lock(mLock);
        // The path lies between the first two spaces: in "GET /all.zip HTTP/1.1" the second is at
        // 12, which leaves 8 characters from 4 on, "/all.zip".
        const auto      page = mPages.find(request.substr(4, request.find(' ', 4) - 4));
        if (page != mPages.end()) return TWebServer::Ok(page->second);
        return "HTTP/1.1 404 Not Found\r\nConnection: close\r\nContent-Length: 4\r\n\r\noops";
    }

    std::mutex                         mLock;
    std::map<std::string, std::string> mPages;
    // Declared last, so that it is built after the lock and the pages that Answer uses, and
    // destroyed before them.
    TWebServer mServer{[this](const std::string& request) { return Answer(request); }};
};

} // namespace OV51
