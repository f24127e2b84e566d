/*
 * Reads text of COLLADA elements into numbers, names and matrices, and keeps the document's data
 * sources by id. A source is parsed in two steps: its arrays are stored first, then its accessor
 * becomes a table that points into one of them and says which numbers form an item. Tables are
 * checked against their array before they are kept. GetFloats and GetNames find a table by the
 * reference of an input element, so the source must have been parsed by then.
 */
#include "engine/models/dae_sources.h"

#include "engine/core/system.h"

#include <charconv>
#include <cmath>

namespace OV51 {

// Elements

const TiXmlElement* Child(const TiXmlElement* parent, const char* name) {
    // Null in gives null out, so calls can be nested along a path without a check at each step.
    return parent ? parent->FirstChildElement(name) : nullptr;
}

// Direct children of that name, in document order; a null parent gives an empty list.
std::vector<const TiXmlElement*> Children(const TiXmlElement* parent, const char* name) {
    std::vector<const TiXmlElement*> children;
    for (auto* child = Child(parent, name); child; child = child->NextSiblingElement(name))
        children.push_back(child);
    return children;
}

str XmlText(const TiXmlElement* element) {
    const char* text = element ? element->GetText() : nullptr;
    return text ? str(text) : str();
}

// Drops the leading "#" of a local reference: "#Hips" becomes "Hips".
str XmlReference(const TiXmlElement* element, const char* attribute) {
    return XmlAttribute(element, attribute).substr(1);
}

// Numbers

namespace {

constexpr const char* kWhiteSpace = " \t\r\n";

// A count beyond what the text holds is made up with zeros, but not without end.
constexpr int64_t kMostMissing = 0x10000;

// The word is passed as pointers into the text, without a terminator at its end, so it has to be
// used or copied within the call.
template <class TUse>
void ForEachWord(const str& text, const TUse& use) {
    const char* at = text.get_utf8();
    // strspn stops at the terminator too, so trailing white space ends the loop instead of giving
    // an empty word.
    while (*(at += strspn(at, kWhiteSpace))) {
        const char* end = at + strcspn(at, kWhiteSpace);
        use(at, end);
        at = end;
    }
}

// A word gives exactly one number, even if it can't be read, so that the numbers after it keep
// their places: "1 x 3" becomes 1, 0, 3.
template <class T>
std::vector<T> ReadNumbers(const str& text) {
    std::vector<T> numbers;
    ForEachWord(text, [&](const char* at, const char* end) {
        T value = 0;
        // from_chars takes no leading "+", so it is stepped over. On failure, or when the number
        // is out of range, the value stays 0.
        std::from_chars(at + (*at == '+'), end, value);
        // from_chars does accept "inf" and "nan", which would spread through later arithmetic.
        if constexpr (std::is_floating_point_v<T>)
            if (!std::isfinite(value)) value = 0;
        numbers.push_back(value);
    });
    return numbers;
}

} // namespace

std::vector<float> ReadFloats(const str& text) {
    return ReadNumbers<float>(text);
}

std::vector<int> ReadInts(const str& text) {
    return ReadNumbers<int>(text);
}

// Gives exactly count numbers or none. With 4 in the text, a count of 6 adds two zeros and a count
// of 2 cuts the rest. A negative count, or one with more than 65536 numbers missing, gives an
// empty list.
std::vector<int> ReadInts(const str& text, int64_t count) {
    std::vector<int> numbers = ReadInts(text);
    if (count < 0 || count - int64_t(numbers.size()) > kMostMissing) return {};
    numbers.resize(size_t(count));
    return numbers;
}

// Takes 16 numbers row by row. The scale touches the translation alone, the last number of the
// first three rows: with 0.01, a 250 there becomes 2.5. Rotation and the last row have no unit to
// convert.
static TMat4 MakeMatrix(const float* numbers, float scale) {
    TMat4 matrix;
    for (int i = 0; i < 4; ++i, numbers += 4) {
        matrix.m[i] = {numbers[0], numbers[1], numbers[2], numbers[3]};
        if (i < 3) matrix.m[i].w *= scale;
    }
    return matrix;
}

bool ScanMatrix(const TiXmlElement* element, float scale, TMat4* matrix) {
    const std::vector<float> numbers = ReadFloats(XmlText(element));
    // With too few numbers the caller's matrix is left untouched; numbers after the sixteenth are
    // ignored.
    if (numbers.size() < 16) return false;
    *matrix = MakeMatrix(numbers.data(), scale);
    return true;
}

std::vector<TMat4> ReadMat4s(const TFloatSource& source, float scale) {
    std::vector<TMat4> matrices;
    // An item too small for a matrix gives an empty list, which ParseAnimation reports as a fault.
    if (source.GetComponents() < 16) return matrices;
    for (size_t i = 0; i < source.GetCount(); ++i) {
        float numbers[16];
        for (size_t k = 0; k < 16; ++k) numbers[k] = source(i, k);
        matrices.push_back(MakeMatrix(numbers, scale));
    }
    return matrices;
}

// Accessors

static size_t ParamTypeToNumComponents(str type) {
    // Lower case first, as the keys are, so "Float4x4" is found as well. A type that is not in the
    // table counts as one component.
    type.downcase();
    static const std::map<str, size_t> kSizes = {
        {"bool2", 2},     {"float2", 2},   {"int2", 2},     {"bool3", 3},     {"float3", 3},
        {"int3", 3},      {"bool4", 4},    {"float4", 4},   {"int4", 4},      {"float2x2", 4},
        {"int2x2", 4},    {"float2x3", 6}, {"float3x2", 6}, {"float7", 7},    {"float2x4", 8},
        {"float4x2", 8},  {"float3x3", 9}, {"int3x3", 9},   {"float3x4", 12}, {"float4x3", 12},
        {"float4x4", 16}, {"int4x4", 16}};
    const auto size = kSizes.find(type);
    return size == kSizes.end() ? 1 : size->second;
}

// The table keeps a pointer to the array and no copy, so the array must outlive it and stay in
// place. The stride is at least 1 because IsInArray divides by it.
template <class T>
ArrayAccessor<T>::ArrayAccessor(const TiXmlElement* accessor, const std::vector<T>* array)
    : mArray(array->empty() ? nullptr : array)
    , mCount(XmlAttribute(accessor, "count").to_uint())
    , mStride(std::max(XmlAttribute(accessor, "stride").to_uint(), 1ul))
    , mOffset(XmlAttribute(accessor, "offset").to_uint()) {
    size_t place = 0;
    for (const TiXmlElement* param : Children(accessor, "param")) {
        const size_t size = ParamTypeToNumComponents(XmlAttribute(param, "type"));
        // A param without a name still takes up its place but is not read: the floats X, nameless
        // and Z give the components 0 and 2. One named float4x4 gives 0 to 15.
        for (size_t i = 0; i < size && !XmlAttribute(param, "name").empty(); ++i)
            mComponents.push_back(place + i);
        place += size;
    }
}

template <class T>
bool ArrayAccessor<T>::IsInArray() const {
    if (!GetCount() || mComponents.empty()) return true; // nothing is ever read
    // Places only grow while the components are gathered, so the last one is the highest.
    const size_t size = mArray->size(), last = mComponents.back();
    // Divides instead of multiplying, so a huge count or stride can't overflow. With 12 numbers,
    // stride 3, offset 0 and last component 2, the limit is 9 / 3 = 3: a count of 4 fits and 5
    // does not. The first two tests must come first, as they keep the unsigned subtractions from
    // wrapping.
    return mOffset < size && last < size - mOffset && (mCount - 1) <= (size - mOffset - last - 1) / mStride;
}

// The member bodies above are in this source file, so the two types used elsewhere are
// instantiated here.
template class ArrayAccessor<float>;
template class ArrayAccessor<str>;

// Sources

bool TDaeSources::ParseAllIn(const TiXmlElement* parent) {
    bool good = true;
    for (const TiXmlElement* source : Children(parent, "source")) good &= Parse(source);
    return good;
}

bool TDaeSources::Parse(const TiXmlElement* source) {
    bool       good = true;
    str        last;
    // Remembers the id of the array read last, in the order of the calls below and not of the
    // document. AddSource needs it for accessors that don't name an array.
    const auto add = [&](const char* kind, const auto& read) {
        const TiXmlElement* array = Child(source, kind);
        if (!array) return;
        good &= read(array);
        last = XmlAttribute(array, "id");
    };
    add("float_array", [this](const TiXmlElement* array) { return AddFloats(array); });
    // Just the id is noted, so that an accessor to integers is not taken for a fault, though it
    // gives no table.
    add("int_array", [this](const TiXmlElement* array) {
        mIntArrays.insert(XmlAttribute(array, "id"));
        return true;
    });
    add("Name_array", [this](const TiXmlElement* array) { return AddNames(array); });
    add("IDREF_array", [this](const TiXmlElement* array) { return AddNames(array); });
    // AddSource comes first in the condition, so the accessor is handled even after a faulty
    // array.
    return AddSource(source, last) && good;
}

bool TDaeSources::AddFloats(const TiXmlElement* array) {
    const str id = XmlAttribute(array, "id");
    if (mFloatArrays.count(id)) return true; // the first of an id counts
    std::vector<float> numbers = ReadFloats(XmlText(array));
    const size_t       count = XmlAttribute(array, "count").to_uint();
    if (count > numbers.size()) {
        qkWriteDbg(str::getFormatted("The array %s is left out: it should have %u numbers and has %u.", id,
                                     unsigned(count), unsigned(numbers.size())));
        return false;
    }
    // Numbers beyond the stated count are dropped.
    numbers.resize(count);
    mFloatArrays[id] = std::move(numbers);
    return true;
}

// Unlike floats, names that are too few are kept and filled up with empty ones: a count of 4 with
// 3 names stores an empty fourth and returns false. At most 65536 are added.
bool TDaeSources::AddNames(const TiXmlElement* array) {
    const str id = XmlAttribute(array, "id");
    if (mNameArrays.count(id)) return true;
    std::vector<str>& names = mNameArrays[id];
    ForEachWord(XmlText(array),
                [&](const char* at, const char* end) { names.emplace_back(at, size_t(end - at)); });
    const size_t count = XmlAttribute(array, "count").to_uint();
    const bool   enough = count <= names.size();
    names.resize(std::min(count, names.size() + size_t(kMostMissing)));
    return enough;
}

bool TDaeSources::AddSource(const TiXmlElement* source, const str& lastArray) {
    const str           id = XmlAttribute(source, "id");
    const TiXmlElement* accessor = Child(Child(source, "technique_common"), "accessor");
    // The first source of an id counts here as well, and one without an accessor is no fault.
    if (!accessor || mFloats.count(id) || mNames.count(id)) return true;

    const str  named = XmlReference(accessor, "source");
    // An accessor may refer to its own source instead of an array; then the array read last from
    // that source is meant.
    const str  array = named == id ? lastArray : named;
    const auto add = [&](const auto& arrays, auto* sources) {
        const auto found = arrays.find(array);
        if (found == arrays.end()) return false;
        // The address stays valid because a std::map does not move its elements when others are
        // added.
        typename std::remove_reference_t<decltype(*sources)>::mapped_type table(accessor, &found->second);
        if (table.IsInArray()) return sources->emplace(id, std::move(table)).second;
        qkWriteDbg(str::getFormatted("The source %s is left out: it reaches beyond its array.", id));
        return false;
    };
    // Floats come first, integers pass without a table, and an id that is in none of the maps
    // fails in the lookup of names.
    if (mFloatArrays.count(array)) return add(mFloatArrays, &mFloats);
    return mIntArrays.count(array) || add(mNameArrays, &mNames);
}

// Null if the source was not parsed or was left out; otherwise a pointer to the table in the map,
// which the map still owns.
template <class T>
static const T* FindSource(const std::map<str, T>& sources, const TiXmlElement* input) {
    const auto found = sources.find(XmlReference(input, "source"));
    return found == sources.end() ? nullptr : &found->second;
}

const TFloatSource* TDaeSources::GetFloats(const TiXmlElement* input) const {
    return FindSource(mFloats, input);
}

const TNameSource* TDaeSources::GetNames(const TiXmlElement* input) const {
    return FindSource(mNames, input);
}

} // namespace OV51
