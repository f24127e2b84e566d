#pragma once

#include "engine/core/str.h"

#include <functional>
#include <utility>
#include <vector>

namespace OV51 {

// Posts an HTML form and tells the outcome later, on the main thread. Any complete response is a success,
// whatever its status.
struct TFormReply {
    int id = 0;
    bool complete = false; // false: the server was not reached, or broke off
    str text;              // the response, or what went wrong
};
using TFormFields = std::vector<std::pair<str, str>>;

int PostForm(const str& url, const TFormFields& fields,
             std::function<void(const TFormReply&)> done); // its id
void CancelFormPost(int id);                               // nothing more is heard of it
void CancelFormPosts();                                    // nor of any other

bool IsNetworkReachable(); // an interface is up and knows a way out; asks nobody

} // namespace OV51
