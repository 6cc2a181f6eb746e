namespace Tamberlow.Data;

public static class SignedIn
{
    /// <summary>All that the game knows of its player.</summary>
    public static UserDataManager User => UserDataManager.GetInstance();
}
