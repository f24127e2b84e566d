#include "engine/core/tls.h"

#include "engine/core/system.h"

#include <pthread.h>

namespace OV51 {

struct TQkTLSData {
    pthread_key_t key{};
    bool          usable = false;
};

TQkTLS::TQkTLS()
    : mData(std::make_unique<TQkTLSData>()) {
    const int error = pthread_key_create(&mData->key, nullptr);
    mData->usable = error == 0;
    if (error)
        qkWriteDbg(str::getFormatted("ERROR: TQkTLS failed pthread_key_create.  error code = %d", error));
}

TQkTLS::~TQkTLS() {
    const int error = mData->usable ? pthread_key_delete(mData->key) : 0;
    if (error)
        qkWriteDbg(str::getFormatted("ERROR: TQkTLS failed pthread_key_delete.  error code = %d", error));
}

void TQkTLS::SetValue(intptr_t value) {
    if (mData->usable) pthread_setspecific(mData->key, reinterpret_cast<void*>(value));
}

intptr_t TQkTLS::GetValue() const {
    return mData->usable ? reinterpret_cast<intptr_t>(pthread_getspecific(mData->key)) : 0;
}

} // namespace OV51
