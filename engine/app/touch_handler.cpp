/*
 * Registers a handler with the touch manager for as long as it lives, and converts a touch's point
 * to device coordinates.
 */
#include "engine/app/touch_handler.h"

#include "engine/app/touch_manager.h"
#include "engine/core/platform.h"

namespace OV51 {

OV_NOT_CREATABLE(TTouchHandler)

TTouchHandler::TTouchHandler() {
    if (TTouchManager* touches = TTouchManager::GetInstance()) touches->RegisterTouchHandler(this);
}

TTouchHandler::~TTouchHandler() {
    if (TTouchManager* touches = TTouchManager::GetInstance()) touches->UnregisterTouchHandler(this);
}

TPoint TTouch::GetDeviceLocation() const {
    const TPlatform::TDisplayMode mode = TPlatform::GetInstance()->GetDisplay();
    // The game picture is centred: width 1000 on a device of 1100 adds 50.
    return {position.x + (mode.deviceWidth - mode.width) / 2,
            position.y + (mode.deviceHeight - mode.height) / 2};
}

} // namespace OV51
