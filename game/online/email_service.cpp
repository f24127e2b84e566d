/*
 * Keeps one address per profile in the defaults store and posts it to the server, with a second
 * dictionary for the profiles whose address was taken. SubscribeEmail stores before it posts, so
 * an address whose post fails is still there for PostEmailsIfUnsent. The answer comes through a
 * callback, which marks the address as sent. IsValidEmail stands apart and checks only the form of
 * a text.
 */
#include "game/online/email_service.h"

#include "engine/core/platform.h"
#include "game/online/server_connector.h"

#include <algorithm>
#include <string_view>

using namespace OV51;

static constexpr char kEmails[] = "EMAIL_DICTIONARY";  // profile -> address
static constexpr char kAlreadySent[] = "ALREADY_SENT"; // profile -> when the server took this address

void EmailService::SubscribeEmail(const str& email, const str& profile, std::function<void(bool)> done) {
    StoreEmail(email, profile);
    PostEmail(email, profile, std::move(done));
}

void EmailService::StoreEmail(const str& email, const str& profile) {
    TDefaultsStore& store = mServer->GetStore();
    auto            emails = store.GetDictionary(kEmails);
    const auto [stored, isNew] = emails.emplace(profile, email);
    // The same address again changes nothing here and keeps its sent mark.
    if (!isNew && stored->second == email) return;
    stored->second = email;
    auto sent = store.GetDictionary(kAlreadySent);
    // The mark goes before the new address is saved: if the program ends in between, the old
    // address is sent again, but the new one can't pass for sent.
    if (sent.erase(profile)) store.SetDictionary(kAlreadySent, sent);
    store.SetDictionary(kEmails, emails);
}

void EmailService::PostEmail(const str& email, const str& profile, std::function<void(bool)> done) {
    mServer->PostToServer("api/email/", {{"email", email}, {"profile_id", profile}},
                          [this, email, profile, done = std::move(done)](bool taken) {
                              // Marked first, so that done already finds the new state. The
                              // callback holds this, so the service has to outlive the request.
                              if (taken) SetEmailSent(email, profile);
                              if (done) done(taken);
                          });
}

void EmailService::PostEmailsIfUnsent() {
    const auto sent = mServer->GetStore().GetDictionary(kAlreadySent);
    for (const auto& [profile, email] : mServer->GetStore().GetDictionary(kEmails))
        if (!sent.contains(profile)) PostEmail(email, profile, nullptr);
}

// The player may have given another address while this one was on its way.
void EmailService::SetEmailSent(const str& email, const str& profile) {
    if (GetEmail(profile) != email) return;
    auto sent = mServer->GetStore().GetDictionary(kAlreadySent);
    sent[profile] = TPlatform::FormatTime("%Y-%m-%d %H:%M:%S");
    mServer->GetStore().SetDictionary(kAlreadySent, sent);
}

str EmailService::GetEmail(const str& profile) {
    return mServer->GetStore().GetDictionary(kEmails)[profile];
}

bool EmailService::HasAlreadySentEmail(const str& profile) {
    return mServer->GetStore().GetDictionary(kAlreadySent).contains(profile);
}

// Addresses

static bool IsLetter(char c) {
    return (c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z');
}
static bool IsLetterOrDigit(char c) {
    return IsLetter(c) || (c >= '0' && c <= '9');
}

// The first character has the narrower choice: a.b passes, .a does not.
static bool IsLocalPart(std::string_view text) {
    static constexpr std::string_view kFirst = "_$+-", kLater = "_$+!&*/=?^|~#.-";
    return !text.empty() && (IsLetterOrDigit(text[0]) || kFirst.find(text[0]) != kFirst.npos) &&
           std::all_of(text.begin(), text.end(),
                       [](char c) { return IsLetterOrDigit(c) || kLater.find(c) != kLater.npos; });
}

static bool IsDomainLabel(std::string_view text) {
    return !text.empty() && text.front() != '-' && text.back() != '-' &&
           std::all_of(text.begin(), text.end(), [](char c) { return IsLetterOrDigit(c) || c == '-'; });
}

bool EmailService::IsValidEmail(const str& text) {
    const std::string      email = text.to_string();
    const std::string_view all = email;
    const size_t           at = all.find('@'), lastDot = all.rfind('.');
    if (at == all.npos || lastDot == all.npos || lastDot < at || !IsLocalPart(all.substr(0, at)))
        return false;
    const std::string_view ending = all.substr(lastDot + 1);
    if (ending.size() < 2 || ending.size() > 4 || !std::all_of(ending.begin(), ending.end(), IsLetter))
        return false;
    // Checks each label before the last dot. If the domain ab.cd.ef starts at 2, the last dot is
    // at 7: the labels start at 2 and 5, and the next start, 8, ends the loop. An empty label, as
    // between two dots, is refused.
    for (size_t start = at + 1; start <= lastDot; start = all.find('.', start) + 1)
        if (!IsDomainLabel(all.substr(start, all.find('.', start) - start))) return false;
    return true;
}
