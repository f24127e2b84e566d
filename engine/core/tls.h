#pragma once

#include <cstdint>
#include <memory>

namespace OV51 {

struct TQkTLSData;

// One pointer-sized value for each thread, 0 until that thread sets it.
class TQkTLS {
public:
    TQkTLS();
    virtual ~TQkTLS();
    TQkTLS(const TQkTLS&) = delete;
    TQkTLS& operator=(const TQkTLS&) = delete;

    void     SetValue(intptr_t value);
    intptr_t GetValue() const;

private:
    std::unique_ptr<TQkTLSData> mData;
};

} // namespace OV51
