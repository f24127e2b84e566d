#pragma once

#include "engine/core/str.h"

#include <functional>

// Notes that call an absent player back, and the question whether he wants any.
class TLocalNotifications {
public:
    using TNotificationAlertCallback = std::function<void(bool accepted)>;

    // Asks over the screen that is shown, once it stands. The answer comes once, later; if the screen goes before it,
    // never. A second question takes the place of the first.
    static void DisplayNotificationAlert(TNotificationAlertCallback callback, const OV51::str& title,
                                         const OV51::str& message, const OV51::str& no, const OV51::str& yes);

    static bool IsAvailable(); // else the rest does nothing
    static void ScheduleNotification(const OV51::str& text, unsigned seconds);
    static void CancelAllNotifications();
};
