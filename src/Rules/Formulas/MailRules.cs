namespace Tamberlow.Data;

public static class MailRules
{
    /// <summary>How many mails the server sends at once.</summary>
    public const int PageSize = 20;

    /// <summary>In the place of a battle that can be watched again.</summary>
    public const double NoReplay = -1;
}
