/*
 * Sends one blocking GET through libcurl and hands back the body with the HTTP status. The text is
 * percent-encoded before it joins the address, and Append gathers the answer piece by piece while
 * the transfer runs.
 */
#include "cloud/local/WebGet.h"

#include <curl/curl.h>

#include <memory>
#include <stdexcept>

namespace cloud {
namespace {

constexpr long kTimeoutSeconds = 15;

// libcurl breaks off the transfer if the returned number differs from the bytes it passed. The
// ignored size is always 1, so count is the number of bytes.
size_t Append(char* bytes, size_t, size_t count, void* body) {
  static_cast<std::string*>(body)->append(bytes, count);
  return count;
}

}  // namespace

WebReply WebGet(const std::string& address, const std::string& text) {
  const std::unique_ptr<CURL, decltype(&curl_easy_cleanup)> curl(curl_easy_init(), curl_easy_cleanup);
  const std::unique_ptr<char, decltype(&curl_free)> encoded(curl_easy_escape(curl.get(), text.c_str(), static_cast<int>(text.size())),
                                                            curl_free);
  if (!curl || !encoded) throw std::runtime_error("the web request could not be prepared");

  WebReply reply;
  // libcurl copies the address, so the temporary string may end with this statement.
  curl_easy_setopt(curl.get(), CURLOPT_URL, (address + "?text=" + encoded.get()).c_str());
  curl_easy_setopt(curl.get(), CURLOPT_PROTOCOLS_STR, "http,https");
  curl_easy_setopt(curl.get(), CURLOPT_TIMEOUT, kTimeoutSeconds);
  curl_easy_setopt(curl.get(), CURLOPT_NOSIGNAL, 1L);
  curl_easy_setopt(curl.get(), CURLOPT_WRITEFUNCTION, Append);
  curl_easy_setopt(curl.get(), CURLOPT_WRITEDATA, &reply.body);
  // Only a failed transfer throws. An answer such as 404 counts as a success here and reaches the
  // caller through httpStatus.
  if (const CURLcode code = curl_easy_perform(curl.get()); code != CURLE_OK) throw std::runtime_error(curl_easy_strerror(code));

  long status = 0;
  curl_easy_getinfo(curl.get(), CURLINFO_RESPONSE_CODE, &status);
  reply.httpStatus = static_cast<int>(status);
  return reply;
}

}  // namespace cloud
