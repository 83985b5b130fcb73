using Game.Store;

namespace PlayTests;

public sealed class StoreSamples : Samples
{
    [Sample<UI_Market_BundleConfirmation>]
    const string Confirmation = "bundle LimitedPackage2";

    [Sample<TestStoreWindow>]
    const string TestPurchase = "bundle LimitedPackage2; tap confirm";
}
