#pragma once

#include "engine/network/form_fields.h"

#include <functional>

namespace OV51 {

// Posts an HTML form and tells the outcome later, on the main thread. Any complete response is a success,
// whatever its status.
struct TFormReply {
    int  id = 0;
    bool complete = false; // false: the server was not reached, or broke off
    str  text;             // the response, or what went wrong
    int  status = 0;       // the response's: 200, 404, ...
};

int  PostForm(const str& url, const TFormFields& fields,
              std::function<void(const TFormReply&)> done); // its id
void CancelFormPost(int id);                                // nothing more is heard of it
void CancelFormPosts();                                     // nor of any other
} // namespace OV51
