namespace Tamberlow.Platform;

/// <summary>Why a store did not sell; 0 is success.</summary>
public static class StoreError
{
    public const int Cancelled = 4002, Unavailable = 4005, UnknownProduct = 4006, PaymentLimit = 4007;
}
