#pragma once

#include <functional>
#include <string>

namespace engine {

// The card payment's own screens. This platform has none, so nobody can pay, unless a start option takes their place:
// payment.answer is what the service says, as JSON text, or "cancelled"; else that comes from the address
// payment.screen, to which the code is posted; whoever plays the screen there may take as long as people do.

bool TakesPayments();

/// A message box of the device, outside the game's picture; here it goes to the journal.
void ShowDeviceDialog(const std::string& title, const std::string& message);

/// Opens the payment screen for an authorisation code. The answer comes in a later frame: completed with
/// the service's result as JSON text, or cancelled with a reason. A screen that ends without a word has completed with
/// an empty text: nobody knows then whether it was paid.
void StartPayment(bool sandbox, const std::string& authorisation,
                  std::function<void(bool completed, const std::string& result)> answer);

} // namespace engine
