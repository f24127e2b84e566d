// Turns a PNG into any other picture format that the engine reads, or several of one size into a tile atlas.
#include "engine/files/file.h"
#include "engine/render/images/image_files.h"
#include "tools/picture/encoders.h"

#include <filesystem>
#include <map>

using namespace OV51;

static const char kUsage[] = "picture FROM.png TO [FORMAT]\n"
                             "    TO ends in .jpg .jp2 .wbp .pvr .pvz .mask.png .mask.pal\n"
                             "    FORMAT for .pvr and .pvz: 8888 (else), 4444, 5551, 565, pvrtc4, pvrtc2; "
                             "for .mask.pal: 4 (else) or 1\n"
                             "picture atlas FOLDER ROWS COLUMNS PICTURE.png...\n";

// The engine writes only into the player's folder, which here is the whole disk.
static str ToRead(const std::string& path) {
    return "::" + str(path);
}
static str ToWrite(const std::string& path) {
    // weakly_canonical also accepts a file that does not exist yet, where canonical would throw.
    return "user:" + str(std::filesystem::weakly_canonical(path).string());
}

static bool Write(const std::string& path, const TBytes& bytes) {
    // An encoder that failed may return nothing; an existing file is then left as it was.
    return !bytes.empty() && TFile::ReplaceAll(ToWrite(path), bytes.data(), bytes.size());
}

// The ending of the target picks the encoder. The picture is taken by value because the mask
// branch paints over its pixels.
static bool Convert(TPicture picture, const std::string& to, const std::string& format) {
    static const std::map<std::string, TPVRTexture::EFormat> kFormats = {
        {"", TPVRTexture::k8888},        {"8888", TPVRTexture::k8888}, {"4444", TPVRTexture::k4444},
        {"5551", TPVRTexture::k5551},    {"565", TPVRTexture::k565},   {"pvrtc4", TPVRTexture::kPvrtc4},
        {"pvrtc2", TPVRTexture::kPvrtc2}};
    if (to.ends_with(".mask.png")) {
        // Opacity becomes an opaque grey: alpha 128 gives 128, 128, 128, 255.
        for (TColor32& c : picture.pixels) c = TColor32(c.Alpha(), c.Alpha(), c.Alpha(), 255);
        return EzPngSaveImage(ToWrite(to), picture);
    }
    if (to.ends_with(".mask.pal")) return Write(to, EncodePaletteMask(picture, format == "1" ? 1 : 4));
    if (to.ends_with(".jpg")) return EzJpegSaveImage(ToWrite(to), 0.9f, picture);
    if (to.ends_with(".jp2")) return Write(to, EncodeJp2(picture));
    if (to.ends_with(".wbp")) return Write(to, EncodeWebp(picture));
    // Has to come before at(), which would throw on an unknown format.
    if (!kFormats.contains(format)) return false;
    const TBytes pvr = EncodePvr(picture, kFormats.at(format));
    // A .pvz is the same file deflated. With any other ending the result is false, and main prints
    // the usage.
    return to.ends_with(".pvr") ? Write(to, pvr) : to.ends_with(".pvz") && Write(to, Deflate(pvr));
}

static bool MakeAtlas(const std::string& folder, int rows, int columns, char** files, int count) {
    std::vector<TAtlasPicture> pictures;
    for (int i = 0; i < count; ++i) {
        TPicture picture;
        if (!EzPngLoadImage(ToRead(files[i]), &picture)) return false;
        // Only the file name goes into the atlas, so pictures of the same name from two folders
        // cannot be told apart by it.
        pictures.push_back({std::filesystem::path(files[i]).filename(), std::move(picture)});
    }
    // atoi makes 0 of a word that is no number, so this catches it too. It must precede the casts
    // to unsigned, which would turn -1 into a huge count.
    if (rows < 1 || columns < 1 || pictures.empty()) return false;
    std::filesystem::create_directories(folder);
    const TPackedAtlas atlas = PackAtlas(pictures, unsigned(rows), unsigned(columns), "page.png");
    // The coordinates are written only once the page is saved.
    return EzPngSaveImage(ToWrite(folder + "/page.png"), atlas.page) &&
           Write(folder + "/coords.tal", atlas.coords);
}

int main(int argc, char** argv) {
    // Must run before the first write, since ToWrite builds its paths on this root.
    TFile::SetUserDataDirs("/", "", "", "");
    // Six arguments mean at least one picture. A failed atlas ends with 1 and prints no usage.
    if (argc >= 6 && argv[1] == std::string("atlas"))
        return MakeAtlas(argv[2], atoi(argv[3]), atoi(argv[4]), argv + 5, argc - 5) ? 0 : 1;
    TPicture picture;
    if ((argc == 3 || argc == 4) && EzPngLoadImage(ToRead(argv[1]), &picture) &&
        Convert(std::move(picture), argv[2], argc == 4 ? argv[3] : ""))
        return 0;
    fputs(kUsage, stderr);
    return 1;
}
