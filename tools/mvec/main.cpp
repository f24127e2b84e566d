// Turns a TrueType or OpenType font into the engine's own format:
//
//   mvec FONT OUTPUT [RANGES] [--bolder UNITS]
//
// RANGES are the characters to take, hexadecimal ("20-7e,a0-17f"); without them all of the font's. An output
// that ends with .cpp becomes the source of the font that is built into the engine. --bolder thickens every stem
// by so many thousandths of an em.

#include "tools/mvec/outline.h"

#include <ft2build.h>
#include FT_FREETYPE_H
#include FT_BBOX_H
#include FT_OUTLINE_H

#include <cmath>
#include <cstdint>
#include <cstdio>
#include <cstdlib>
#include <cstring>
#include <fstream>
#include <map>
#include <sstream>
#include <stdexcept>
#include <string>

namespace {

// Coordinates are written as signed 16-bit numbers, so a glyph can reach just under two ems (32767
// / 16384) from its origin before Coordinate refuses it.
constexpr int    kStepsPerEm = 128 * 128; // an em of 128 units leaves room for the tallest accents below 256
// One entry of the glyph table: 4 bytes of code point, 5 * 2 of measures, 4 of offset. Convert
// computes the offsets from it, so it has to change together with what the table loop writes.
constexpr size_t kRecordSize = 18;

enum EOpcode : uint8_t { kFillA = 2, kMove = 4, kLine = 5, kCurve = 6, kEnd = 8 };

struct TBytes {
    std::string text;

    // Lowest byte first, whatever the computer's own order: Number(0x1234, 2) appends 34 12. Bits
    // above the given bytes are dropped.
    void Number(uint32_t value, int bytes) {
        for (int i = 0; i < bytes; ++i) text += char(value >> (8 * i));
    }
    // The range is checked before the cast, which would otherwise wrap silently. Negative values
    // keep their two's complement: -2 becomes FE FF.
    void Coordinate(long value) {
        if (value < INT16_MIN || value > INT16_MAX) throw std::runtime_error("a glyph is too large");
        Number(uint32_t(value), 2);
    }
    void Position(TPosition p) {
        Coordinate(p.x);
        Coordinate(p.y);
    }
};

struct TGlyph {
    TBytes measures; // left, right, top, bottom, advance
    TBytes program;
};

// Owns the library and the face. Copying is forbidden because two owners would release both twice.
struct TFace {
    FT_Library library = nullptr;
    FT_Face    face = nullptr;

    explicit TFace(const char* file) {
        if (FT_Init_FreeType(&library) || FT_New_Face(library, file, 0, &face))
            throw std::runtime_error("cannot read the font " + std::string(file));
    }
    ~TFace() {
        // The face goes first, since closing the library also discards the faces that still belong
        // to it.
        FT_Done_Face(face);
        FT_Done_FreeType(library);
    }
    TFace(const TFace&) = delete;
    TFace& operator=(const TFace&) = delete;

    // Font units to steps, rounded to the nearest: with 1000 units per em, 500 becomes 8192.
    int Scale(long fontUnits) const {
        return int(std::lround(double(fontUnits) * kStepsPerEm / face->units_per_EM));
    }
    // FreeType's y grows upwards and the outline's downwards, hence the minus.
    TPosition Position(const FT_Vector& v) const { return {Scale(v.x), -Scale(v.y)}; }
};

// What FreeType hands out contour by contour
struct TReading {
    const TFace& face;
    TOutline     outline;
    // Where the current contour began, and where its last segment ended. FreeType names just the
    // end of a segment, so each callback must leave the pen there for the next one.
    TPosition    start, pen;

    static TReading& Of(void* user) { return *static_cast<TReading*>(user); }

    static int Move(const FT_Vector* to, void* user) {
        // Ends the contour before this one. At the first call pen and start are both zero, and
        // AddLine drops the empty line. A callback that returned something other than 0 would stop
        // the decomposition.
        Of(user).Close();
        Of(user).start = Of(user).pen = Of(user).face.Position(*to);
        return 0;
    }
    static int Line(const FT_Vector* to, void* user) {
        Of(user).LineTo(Of(user).face.Position(*to));
        return 0;
    }
    static int Conic(const FT_Vector* control, const FT_Vector* to, void* user) {
        TReading&       reading = Of(user);
        const TPosition end = reading.face.Position(*to);
        AddQuadratic(&reading.outline, reading.pen, reading.face.Position(*control), end);
        reading.pen = end;
        return 0;
    }
    static int Cubic(const FT_Vector* control1, const FT_Vector* control2, const FT_Vector* to, void* user) {
        TReading&       reading = Of(user);
        const TPosition end = reading.face.Position(*to);
        AddCubic(&reading.outline, reading.pen, reading.face.Position(*control1),
                 reading.face.Position(*control2), end);
        reading.pen = end;
        return 0;
    }
    void LineTo(TPosition to) {
        AddLine(&outline, pen, to);
        pen = to;
    }
    // Adds nothing when the pen is already back at the start.
    void Close() { LineTo(start); }
};

// A move is written just where a segment does not begin at the end of the one before. A triangle
// takes 2 bytes of fill, 5 of move, 3 * 5 of lines and 1 of end: 23 in all.
TBytes WriteProgram(const TOutline& outline) {
    TBytes program;
    program.Number(kFillA, 1);
    program.Number(1, 1);
    const TPosition* pen = nullptr;
    for (const TCurve& curve : outline) {
        if (!pen || *pen != curve.from) {
            program.Number(kMove, 1);
            program.Position(curve.from);
        }
        program.Number(curve.IsStraight() ? kLine : kCurve, 1);
        // A line leaves out its control point, which would repeat its beginning.
        if (!curve.IsStraight()) program.Position(curve.control);
        program.Position(curve.to);
        pen = &curve.to;
    }
    program.Number(kEnd, 1);
    return program;
}

// Loads the glyph in font units, thickens it, collects its contours through TReading and merges
// them. The measures come from the thickened outline, so the thickening has to stand before both.
TGlyph ReadGlyph(const TFace& face, unsigned long codePoint, unsigned index, int bolder) {
    if (FT_Load_Glyph(face.face, index, FT_LOAD_NO_SCALE | FT_LOAD_NO_HINTING))
        throw std::runtime_error("cannot read a glyph");
    FT_GlyphSlot slot = face.face->glyph;
    // Whole font units, cut towards zero: 2048 units per em and a bolder of 20 give 40. The
    // advance grows by the same amount below, so that heavier letters keep their distance.
    const long   thickness = long(face.face->units_per_EM) * bolder / 1000;
    if (thickness) FT_Outline_Embolden(&slot->outline, thickness);

    static const FT_Outline_Funcs functions = {
        TReading::Move, TReading::Line, TReading::Conic, TReading::Cubic, 0, 0};
    TReading reading{face, {}, {}, {}};
    FT_Outline_Decompose(&slot->outline, &functions, &reading);
    // Move closes a contour when the next one begins, so the last one is closed here.
    reading.Close();
    // An open outline is only reported; the glyph is still written.
    if (!MergeOverlaps(&reading.outline))
        std::fprintf(stderr, "mvec: the outline of U+%04lX does not close\n", codePoint);

    // A glyph without points, such as a space, keeps the zero box and still gets its advance.
    FT_BBox box = {};
    if (slot->outline.n_points) FT_Outline_Get_BBox(&slot->outline, &box);
    TGlyph glyph;
    // Top and bottom change sign and place as y turns over: a box from -200 to 700 has its top at
    // -700 and its bottom at 200.
    for (const long measure :
         {box.xMin, box.xMax, -box.yMax, -box.yMin, slot->metrics.horiAdvance + thickness})
        glyph.measures.Coordinate(face.Scale(measure));
    glyph.program = WriteProgram(reading.outline);
    return glyph;
}

// Control characters, the private use area and anything above 16 bits are left out even when the
// ranges name them. Both ends of a range belong to it.
bool IsWanted(unsigned long codePoint, const std::string& ranges) {
    if (codePoint < 0x20 || codePoint > 0xFFFF || (codePoint >= 0xE000 && codePoint < 0xF900)) return false;
    if (ranges.empty()) return true;
    std::istringstream list(ranges);
    for (std::string range; std::getline(list, range, ',');) {
        const size_t        dash = range.find('-');
        // Reading stops at the dash, so "20-7e" gives 0x20 here and 0x7e below; without a dash the
        // range is one character. Text that does not begin with a hexadecimal number makes stoul
        // throw, which main reports.
        const unsigned long first = std::stoul(range, nullptr, 16);
        const unsigned long last =
            dash == range.npos ? first : std::stoul(range.substr(dash + 1), nullptr, 16);
        if (codePoint >= first && codePoint <= last) return true;
    }
    return false;
}

std::string Convert(const char* file, const std::string& ranges, int bolder) {
    const TFace                     face(file);
    std::map<unsigned long, TGlyph> glyphs;
    FT_UInt                         index = 0;
    // An index of 0 marks the end of the character map; the code cannot, as 0 may be a character
    // too.
    for (FT_ULong code = FT_Get_First_Char(face.face, &index); index;
         code = FT_Get_Next_Char(face.face, code, &index))
        if (IsWanted(code, ranges)) glyphs[code] = ReadGlyph(face, code, index, bolder);

    TBytes image;
    image.text = "MVC4";
    // Two bytes are enough because IsWanted lets no code above 0xFFFF through.
    image.Number(uint32_t(glyphs.size()), 2);
    image.Number(0, 4);
    image.Number(0, 2);
    // Offsets count from the start of the image. With two glyphs the first program stands at 12 +
    // 2 * 18 = 48, the second right after it.
    size_t offset = image.text.size() + kRecordSize * glyphs.size();
    for (const auto& [code, glyph] : glyphs) {
        image.Number(uint32_t(code), 4);
        image.text += glyph.measures.text;
        image.Number(uint32_t(offset), 4);
        offset += glyph.program.text.size();
    }
    // The programs must follow in the order of the table, which the sorted map gives both times.
    for (const auto& [code, glyph] : glyphs) image.text += glyph.program.text;
    return image.text;
}

std::string AsSource(const std::string& image) {
    std::ostringstream source;
    source << "#include \"engine/text/built_in_font.h\"\n\n"
              "const unsigned char OV51::kBuiltInFont[] = {";
    for (size_t i = 0; i < image.size(); ++i)
        source << (i % 32 ? "," : i ? ",\n" : "\n") << int(uint8_t(image[i]));
    source << "};\nconst unsigned OV51::kBuiltInFontSize = sizeof kBuiltInFont;\n";
    return source.str();
}

} // namespace

int main(int argc, char** argv) {
    std::string ranges;
    int         bolder = 0;
    for (int i = 3; i < argc; ++i) {
        if (!strcmp(argv[i], "--bolder") && i + 1 < argc)
            bolder = atoi(argv[++i]);
        else
            ranges = argv[i];
    }
    if (argc < 3) {
        std::fprintf(stderr, "usage: mvec FONT OUTPUT [RANGES] [--bolder UNITS]\n");
        return 2;
    }
    try {
        const std::string output = argv[2];
        // Converted before the output is opened, so a font that cannot be read leaves an older
        // output untouched.
        const std::string image = Convert(argv[1], ranges, bolder);
        const bool        source = output.size() > 4 && output.substr(output.size() - 4) == ".cpp";
        std::ofstream     file(output, std::ios::binary);
        file << (source ? AsSource(image) : image);
        // Buffered bytes may fail only when they are really written, so the stream is flushed
        // before it is tested.
        if (!file.flush()) throw std::runtime_error("cannot write " + output);
    } catch (const std::exception& error) {
        std::fprintf(stderr, "mvec: %s\n", error.what());
        return 1;
    }
}
