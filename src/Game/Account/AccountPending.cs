namespace Game.Account;

/// <summary>Hooks that other parts of the game still lack for this feature. Remove each line with the work, then the file.</summary>
[StandIn("notifications: settings page and badge, start, cancel at log-out, RefreshPizzaNoti, the registration report")]
[StandIn("redeem codes: settings entry, receivers for RedeemCodeResult and RedeemCodeFail")]
[StandIn("support: the form, the Links table; account deletion; password reset")]
[StandIn("review prompt: at levels 50 and 100, at the second and third stall, on the Battle button")]
static class AccountPending;
