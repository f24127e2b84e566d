/*
 * Turns an animation file into frames and timelines. Read picks a parser by the file's name and
 * lets it fill a fresh object, which replaces this one only when the parser succeeds. The XML
 * parser walks elements and hands each frame its predecessor, while the two binary parsers take
 * their fields from a TByteReader in the exact order of the file. There a bad count or length
 * makes the reader fail, which ends the loops over records, and the parser then answers false.
 * Files in the players' folder have their Lua key frames turned into comments.
 */
#include "engine/render/animation_file.h"

#include "engine/core/system.h"
#include "engine/files/byte_reader.h"
#include "engine/files/file.h"
#include "engine/files/players_folder.h"
#include "engine/files/xml.h"
#include "engine/render/key_framed_animation.h"

#include <cstdlib>

namespace OV51 {

namespace {

// Puts the first letter into the lowest byte: "aniF" gives 0x46696E61. The array of five is four
// letters and the closing zero, so a tag of another length does not compile.
constexpr uint32_t Tag(const char (&t)[5]) {
    return uint32_t(t[0]) | uint32_t(t[1]) << 8 | uint32_t(t[2]) << 16 | uint32_t(t[3]) << 24;
}

// A float holds this number exactly, so comparing with == is enough.
constexpr float kNoTransform = -10000000; // as the first element

// The third number of each triple is fixed at 0, 0 and 1, so the file stores six numbers for nine.
// Only the first one is compared with the mark.
std::optional<TMat3> MakeTransform(const float (&m)[6]) {
    if (m[0] == kNoTransform) return std::nullopt;
    return TMat3(m[0], m[1], 0, m[2], m[3], 0, m[4], m[5], 1);
}

TRect MakeRect(int x, int y, int width, int height) {
    // Damaged numbers must not overflow.
    return {x, y, int32_t(uint32_t(x) + uint32_t(width)), int32_t(uint32_t(y) + uint32_t(height))};
}

// Reads all six numbers even when the first says that there is no transform, or the next field
// would start in the wrong place.
std::optional<TMat3> ReadTransform(TByteReader& reader) {
    float m[6];
    for (float& value : m) value = reader.Float();
    return MakeTransform(m);
}

// An .ani file counts a text's bytes in 16 bits and an .anm file in 32; both are signed.
str ReadText(TByteReader& reader, int length) {
    // A length of 0 is an empty text, but a negative one makes the reader fail on purpose by
    // skipping more than there can be.
    if (length <= 0) {
        if (length < 0) reader.Skip(SIZE_MAX);
        return str();
    }
    const uint8_t* bytes = reader.Bytes(size_t(length));
    return bytes ? str(reinterpret_cast<const char*>(bytes), size_t(length)) : str();
}

// Reads counted records. A count that the bytes left cannot hold damages the whole file.
template <class TRead>
void ReadRecords(TByteReader& reader, int count, const TRead& read) {
    // Asking Ok before each record ends the loop soon after the bytes run out, however large the
    // count claims to be.
    if (count < 0) reader.Skip(SIZE_MAX);
    for (int i = 0; i < count && reader.Ok(); ++i) read();
}

// A key frame waits, shows a frame or carries one command. The command wins over a frame given
// beside it.
T2dKeyFrame ReadKeyFrame(const TiXmlElement* element, bool runsCode) {
    T2dKeyFrame keyFrame;
    keyFrame.name = XmlAttribute(element, "name");
    const str time = XmlAttribute(element, "time");
    keyFrame.time = time.empty()      ? T2dKeyFrame::kDefaultTime
                    : time == "pause" ? T2dKeyFrame::kPause
                                      : time.to_int();

    const str frame = XmlAttribute(element, "frame");
    keyFrame.type = frame.empty() ? T2dKeyFrame::kWait : T2dKeyFrame::kShowFrame;
    // The XML counts frames from 1 and the code from 0, so "1" becomes 0. The lower bound keeps
    // the subtraction from overflowing: the least result is -2147483647 - 1, which still fits.
    keyFrame.frame = frame.empty() ? 0 : std::max(frame.to_int(), -INT32_MAX) - 1;

    static constexpr struct {
        const char* attribute;
        int         type;
    } kCommands[] = {{"jumpto", T2dKeyFrame::kJump},
                     {"switchtotimeline", T2dKeyFrame::kSwitchTimeline},
                     {"lua", T2dKeyFrame::kLua},
                     {"comment", T2dKeyFrame::kComment}};
    // The first attribute in the table's order that is not empty decides, and later ones are not
    // looked at. With frame="3" and jumpto="a" the key frame becomes a jump with frame 0. Without
    // a command the argument stays empty.
    for (const auto& [attribute, type] : kCommands) {
        keyFrame.argument = XmlAttribute(element, attribute);
        if (keyFrame.argument.empty()) continue;
        // Code from the players' folder must not run, so its key frame becomes a comment, which
        // keeps its place, time and text.
        keyFrame.type = type == T2dKeyFrame::kLua && !runsCode ? T2dKeyFrame::kComment : type;
        keyFrame.frame = 0;
        break;
    }
    return keyFrame;
}

// Registration point and transform carry over from the previous frame when their attributes are
// missing. Alpha and anchors do not: they fall back to 1 and to none.
TAnimationFrame ReadFrame(const TiXmlElement* element, const TAnimationFrame& previous) {
    TAnimationFrame frame;
    frame.name = XmlAttribute(element, "name");
    frame.rect =
        MakeRect(XmlInt(element, "x"), XmlInt(element, "y"), XmlInt(element, "w"), XmlInt(element, "h"));
    const str alpha = XmlAttribute(element, "alpha");
    if (!alpha.empty()) frame.alpha = alpha.to_float();
    // Only regx decides whether the frame has its own point; a regy without it is ignored.
    frame.registration = element->Attribute("regx") ? TPoint{XmlInt(element, "regx"), XmlInt(element, "regy")}
                                                    : previous.registration;
    frame.transform = previous.transform;
    if (const char* numbers = element->Attribute("xform")) {
        float m[6] = {};
        // Where strtof finds no number it returns 0 and does not advance, so a short list is
        // filled up with zeros: "1 0 0 1" gives a transform without a shift.
        for (float& value : m) {
            char* end;
            value = std::strtof(numbers, &end);
            numbers = end;
        }
        // The mark as first number yields no transform, which is how a frame can drop an inherited
        // one.
        frame.transform = MakeTransform(m);
    }
    for (auto* a = element->FirstChildElement("anchor"); a; a = a->NextSiblingElement("anchor"))
        frame.anchors.push_back({XmlAttribute(a, "name"), XmlInt(a, "x"), XmlInt(a, "y")});
    return frame;
}

} // namespace

bool TAnimationFile::Read(const str& fileName) {
    const str      name = str(fileName).downcase();
    TAnimationFile file;
    // The extension is searched for anywhere in the lower-case name and in this order, so a name
    // with both ".ani" and ".xml" is read as .ani.
    const bool     read = name.find(".ani") >= 0   ? file.ReadAni(fileName)
                          : name.find(".xml") >= 0 ? file.ReadXml(fileName)
                          : name.find(".anm") >= 0 ? file.ReadAnm(fileName)
                                                   : false;
    if (!read) return false;
    *this = std::move(file);
    return true;
}

// Call this once the timeline has all its key frames, because they are processed here. A later
// timeline with the same name replaces the earlier one.
void TAnimationFile::AddTimeline(const std::shared_ptr<TKeyFramedAnimation>& timeline) {
    timeline->ProcessFrames();
    timelines[timeline->GetName()] = timeline;
}

// All frames in their order, 20 a second.
void TAnimationFile::SetDefaultTimeline() {
    const auto timeline = std::make_shared<TKeyFramedAnimation>("main", 50);
    for (int i = 0; i < int(frames.size()); ++i)
        timeline->AddKeyFrame({T2dKeyFrame::kDefaultTime, i, T2dKeyFrame::kShowFrame, str(), str()});
    timelines["main"] = timeline;
}

// An img node, a framelist node and at least one frame are required. Timelines are optional.
bool TAnimationFile::ReadXml(const str& fileName) {
    const bool    runsCode = !LiesInPlayersFolder(fileName);
    TiXmlDocument document;
    LoadXml(&document, fileName);
    const TiXmlElement* root = document.RootElement();
    const auto          fail = [&](const char* format) {
        qkWriteDbg(str::getFormatted(format, fileName));
        return false;
    };
    if (document.Error() || !root) return fail("Animation %s does not contain a sequence node");
    const TiXmlElement* image = root->FirstChildElement("img");
    if (!image) return fail("Animation %s does not contain an img node");
    imageName = XmlAttribute(image, "name");
    maskName = XmlAttribute(image, "mask");

    const TiXmlElement* list = root->FirstChildElement("framelist");
    if (!list) return fail("Animation %s does not contain a framelist node");
    // The first frame has no predecessor and inherits from a blank one.
    for (auto* f = list->FirstChildElement("frame"); f; f = f->NextSiblingElement("frame"))
        frames.push_back(ReadFrame(f, frames.empty() ? TAnimationFrame() : frames.back()));
    if (frames.empty()) return fail("Animation %s does not contain any frames!");

    for (auto* t = root->FirstChildElement("timeline"); t; t = t->NextSiblingElement("timeline")) {
        const str name = XmlAttribute(t, "name");
        // A negative time counts as 0; cast directly, -1 would become 4294967295.
        const int frameTime = XmlInt(t, "frametime");
        auto      timeline = std::make_shared<TKeyFramedAnimation>(name.empty() ? str("main") : name,
                                                              uint32_t(std::max(frameTime, 0)));
        for (auto* k = t->FirstChildElement("keyframe"); k; k = k->NextSiblingElement("keyframe"))
            timeline->AddKeyFrame(ReadKeyFrame(k, runsCode));
        AddTimeline(timeline);
    }
    if (timelines.empty()) SetDefaultTimeline();
    return true;
}

bool TAnimationFile::ReadAni(const str& fileName) {
    const bool runsCode = !LiesInPlayersFolder(fileName);
    str        bytes;
    if (!TFile::ReadAll(fileName, &bytes)) return false;
    TByteReader reader(bytes.get_utf8(), size_t(bytes.bytes()));
    const auto  text = [&] { return ReadText(reader, reader.S16()); };

    const uint32_t magic = reader.U32();
    if (magic != Tag("aniF")) {
        qkWriteDbg(str::getFormatted("ERROR: Invalid .ani file %s -- header (expected 0x%08x, found 0x%08x)",
                                     fileName, Tag("aniF"), magic));
        return false;
    }
    text(); // the names of the sequence and its source
    text();
    reader.Skip(16); // the sequence's own registration point and size
    imageName = text();
    maskName = text();
    ReadRecords(reader, reader.S16(), [&] {
        // This reference stays valid through the nested records, since those add to the frame's
        // anchors and not to the list of frames.
        TAnimationFrame& frame = frames.emplace_back();
        // Declared one after another because the order is then certain. As arguments of MakeRect
        // the four reads could happen in any order and mix up the numbers.
        const int        x = reader.S32(), y = reader.S32(), width = reader.S32(), height = reader.S32();
        frame.rect = MakeRect(x, y, width, height);
        frame.name = text();
        frame.alpha = reader.Float();
        frame.registration.x = reader.S32();
        frame.registration.y = reader.S32();
        frame.transform = ReadTransform(reader);
        ReadRecords(reader, reader.S16(), [&] {
            TAnimationFrame::TAnchor& anchor = frame.anchors.emplace_back();
            anchor.name = text();
            anchor.x = reader.S32();
            anchor.y = reader.S32();
        });
    });
    ReadRecords(reader, reader.S16(), [&] {
        const str      name = text();
        const uint32_t frameTime = reader.U32();
        auto           timeline = std::make_shared<TKeyFramedAnimation>(name, frameTime);
        ReadRecords(reader, reader.U16(), [&] {
            T2dKeyFrame keyFrame;
            // Taken as stored, without the 1 that is subtracted for XML.
            keyFrame.frame = reader.S32();
            // The type is a signed byte: 255 reads as -1.
            keyFrame.type = int8_t(reader.U8());
            keyFrame.name = text();
            keyFrame.argument = text();
            keyFrame.time = reader.S32();
            if (keyFrame.type == T2dKeyFrame::kLua && !runsCode) keyFrame.type = T2dKeyFrame::kComment;
            timeline->AddKeyFrame(keyFrame);
        });
        AddTimeline(timeline);
    });
    if (timelines.empty()) SetDefaultTimeline();
    // A failure anywhere above shows here, and Read then throws away the half-filled object.
    return reader.Ok();
}

// The oldest layout is split by four-letter tags. Its fields come in another order than in .ani:
// the registration point precedes the rectangle, and an anchor's name follows its position.
bool TAnimationFile::ReadAnm(const str& fileName) {
    str bytes;
    if (!TFile::ReadAll(fileName, &bytes)) return false;
    TByteReader reader(bytes.get_utf8(), size_t(bytes.bytes()));
    // Unlike in .ani, a negative length is no damage here but an empty text.
    const auto  text = [&] { return ReadText(reader, std::max(reader.S32(), 0)); };

    if (reader.U32() != Tag("ANIM")) return false;
    reader.Skip(4);
    const int version = reader.S32();
    text(); // the names of the sequence and its source
    text();
    if (reader.U32() != Tag("IMGN")) return false;
    // Version 1 has 16 bytes more at this place.
    reader.Skip(version == 1 ? 32 : 16);
    imageName = text();
    maskName = text();
    if (reader.U32() != Tag("FRMS")) return false;
    ReadRecords(reader, reader.S32(), [&] {
        TAnimationFrame& frame = frames.emplace_back();
        frame.registration.x = reader.S32();
        frame.registration.y = reader.S32();
        const int x = reader.S32(), y = reader.S32(), width = reader.S32(), height = reader.S32();
        frame.rect = MakeRect(x, y, width, height);
        // Version 1 stores no alpha, so its frames keep the default of 1 and nothing may be read
        // for them.
        if (version >= 2) frame.alpha = reader.Float();
        frame.transform = ReadTransform(reader);
        frame.name = text();
        ReadRecords(reader, reader.S32(), [&] {
            TAnimationFrame::TAnchor& anchor = frame.anchors.emplace_back();
            anchor.x = reader.S32();
            anchor.y = reader.S32();
            anchor.name = text();
        });
    });
    // Has to be asked before the next tag is read: a file may end after its frames, and running
    // out of bytes there is no damage. That is also why the end returns true and not Ok.
    if (!reader.Ok()) return false;
    // A script that follows was to play the frames itself. Nothing runs such scripts any more.
    if (reader.U32() != Tag("SCRP")) SetDefaultTimeline();
    return true;
}

} // namespace OV51
